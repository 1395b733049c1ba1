using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>Tells the player why the game can't start or continue: in the log, on the terminal and in a message box.</summary>
/// <param name="hasBox">True to show the message box. A game started without options may have been started by its icon, where nobody sees the terminal.</param>
sealed class FailureNotice(bool hasBox)
{
    const int ErrorSign = 0x10;

    readonly Lock _box = new();
    bool _isRead;

    /// <summary>Null if this run writes no log.</summary>
    public LogFile? Log { get; set; }

    /// <summary>Returns the code of the player's language.</summary>
    public Func<string> Language { get; set; } = () => DesktopHost.LanguageOf(DesktopHost.LocaleVariable).Split('-')[0];

    /// <summary>Writes a failure to the log at once, because cleaning up after it may fail, too.</summary>
    /// <returns>Always true, for use in an exception filter.</returns>
    public bool Note(Exception failure)
    {
        Log?.Finish($"The game breaks off: {failure}");
        return true;
    }

    public ExitCode Tell(Exception failure)
    {
        Console.Error.Say(MissingLibrary(failure) is { } missing ? $"A library can't be loaded: {missing}" : failure is Refusal or UnreadableException ? failure.Message : $"{failure}");
        Log?.PointOut();
        Show(failure);
        return (failure as Refusal)?.Code ?? ExitCode.Failed;
    }

    /// <summary>Shows the message box, if any, and waits until it is closed. Other threads that fail meanwhile wait, but show no second box.</summary>
    public void Show(Exception failure)
    {
        lock (_box)
        {
            if (hasBox && !_isRead)
                ShowBox(failure is UnreadableException { Path: var path } ? string.Format(Text("failure/save"), path) : Text(ReasonFor(failure)));
            _isRead = true;
        }
    }

    /// <summary>The system's message if a library that couldn't be loaded has caused the failure, otherwise null.</summary>
    public static string? MissingLibrary(Exception? failure) => failure is null or DllNotFoundException ? failure?.Message : MissingLibrary(failure.InnerException);

    static string ReasonFor(Exception failure) => MissingLibrary(failure) is { } missing
        ? missing.Contains("GLIBC_") ? "failure/system" : "failure/library"   // this Linux is too old for a library that the game needs
        : failure is Refusal ? "failure/window" : AreFilesWhole() ? "failure/play" : "failure/content";

    static bool AreFilesWhole()
    {
        try
        {
            Startup.Files.Check();
            return true;
        }
        catch (Exception error) when (error is TypeInitializationException || Disk.Refuses(error))
        {
            return false;
        }
    }

    void ShowBox(string text)
    {
        if (File.Exists(Log?.Path))
            text += $"\n\n{string.Format(Text("failure/log"), Log.Path)}";
        try
        {
            if (OperatingSystem.IsWindows())
                _ = MessageBoxW(0, text, LockScene.Title, ErrorSign);
            else
                Sdl.ShowFailure(LockScene.Title, text);
        }
        catch (Exception error) when (MissingLibrary(error) != null)
        {
            // The library that can't be loaded is the one that shows the box, as can happen on a Linux that is too old.
            Notifier.ShowBox(LockScene.Title, text);
        }
    }

    /// <summary>A text in the player's language. Comes from the program itself, because the content files may be damaged.</summary>
    string Text(string key)
    {
        return Find(Language()) ?? Find(Languages.English)!;

        string? Find(string language)
        {
            var path = $"text/{language}.csv";
            if (typeof(FailureNotice).Assembly.GetManifestResourceStream(path) is not { } table)
                return null;

            using var reader = new StreamReader(table);
            return TextTable.Of(ContentFiles.None().With((path, reader.ReadToEnd())), language)!.Find(key);
        }
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint window, string text, string title, int look);
}
