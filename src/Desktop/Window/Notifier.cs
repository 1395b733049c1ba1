using System.ComponentModel;
using System.Diagnostics;

namespace Lampway.Desktop;

/// <summary>Shows a notice through the desktop's own programs, where it has them.</summary>
static class Notifier
{
    // The words are the script's arguments and never part of it.
    const string Script = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";

    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsLinux())
            Start("notify-send", $"--app-name={LockScene.Title}", "--", title, WithoutMarkup(text))?.Dispose();
        else if (OperatingSystem.IsMacOS())
            Start("osascript", "-e", Script, "--", title, text)?.Dispose();
    }

    /// <summary>For a game that ends. Waits until the player has read it, unless the desktop has no box.</summary>
    public static void ShowBox(string title, string text)
    {
        Environment.SetEnvironmentVariable("LC_ALL", "C.UTF-8");   // zenity refuses letters that the locale doesn't know
        using var box = Start("zenity", "--error", "--no-markup", "--width=480", $"--title={title}", $"--text={text}") ?? Start("kdialog", "--title", title, "--error", text);
        if (box == null)
            Show(title, text);
        else
            box.WaitForExit();
    }

    /// <summary>Null if this desktop has no such program.</summary>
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
