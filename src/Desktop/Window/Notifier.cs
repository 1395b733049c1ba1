using System.ComponentModel;
using System.Diagnostics;

namespace Lampway.Desktop;

/// <summary>Shows a notice through the desktop's own notifier, where there is one.</summary>
static class Notifier
{
    // The words are the script's arguments and never part of it.
    const string Script = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";

    public static void Show(string title, string text)
    {
        try
        {
            if (OperatingSystem.IsLinux())
                Process.Start("notify-send", [$"--app-name={Startup.Title}", "--", title, WithoutMarkup(text)]).Dispose();
            else if (OperatingSystem.IsMacOS())
                Process.Start("osascript", ["-e", Script, "--", title, text]).Dispose();
        }
        catch (Win32Exception)
        {
            // This desktop has none.
        }
    }

    static string WithoutMarkup(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;").Replace(@"\", @"\\");
}
