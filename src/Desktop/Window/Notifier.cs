using System.ComponentModel;
using System.Diagnostics;

namespace Lampway.Desktop;

/// <summary>Shows notifications and message boxes through programs that a Linux or Mac desktop may have.</summary>
static class Notifier
{
    // Shows a notification on a Mac. Title and text are passed as arguments, so that nothing in them can run as a command.
    const string Script = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";

    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsLinux())
            Start("notify-send", $"--app-name={LockScene.Title}", "--", title, WithoutMarkup(text))?.Dispose();
        else if (OperatingSystem.IsMacOS())
            Start("osascript", "-e", Script, "--", title, text)?.Dispose();
    }

    /// <summary>Shows a message box for a game that is about to end, and waits until it is closed. If the desktop has none, shows a notification.</summary>
    public static void ShowBox(string title, string text)
    {
        Environment.SetEnvironmentVariable("LC_ALL", "C.UTF-8");   // zenity refuses letters that the system's locale doesn't have
        using var box = Start("zenity", "--error", "--no-markup", "--width=480", $"--title={title}", $"--text={text}") ?? Start("kdialog", "--title", title, "--error", text);
        if (box == null)
            Show(title, text);
        else
            box.WaitForExit();
    }

    /// <summary>Starts a program; null if this desktop doesn't have it.</summary>
    static Process? Start(string program, params string[] arguments)
    {
        try
        {
            return Process.Start(program, arguments);
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    static string WithoutMarkup(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;").Replace(@"\", @"\\");
}
