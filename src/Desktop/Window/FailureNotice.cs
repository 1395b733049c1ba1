using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>Says why the game can't begin or go on: in the log, on the error stream, and in a box for who sees neither.</summary>
/// <param name="hasBox">Who starts the game with options reads what comes back; who gives none may just have clicked its icon.</param>
sealed class FailureNotice(bool hasBox)
{
    const int ErrorSign = 0x10;

    readonly Lock _box = new();
    bool _isRead;

    /// <summary>Null if this run keeps none.</summary>
    public LogFile? Log { get; set; }

    /// <summary>Which language the player reads.</summary>
    public Func<string> Language { get; set; } = () => DesktopHost.LanguageOf(DesktopHost.LocaleVariable).Split('-')[0];

    /// <summary>At once, since what is cleared away after a failure may fail too.</summary>
    /// <returns>True, for an exception filter.</returns>
    public bool Note(Exception failure)
    {
        Log?.Finish($"The game breaks off: {failure}");
        return true;
    }

    public ExitCode Tell(Exception failure)
    {
        Console.Error.Say(MissingLibrary(failure) is { } missing ? $"A library is missing: {missing}" : failure is Refusal or UnreadableException ? failure.Message : $"{failure}");
        Show(failure);
        return (failure as Refusal)?.Code ?? ExitCode.Failed;
    }

    /// <summary>Returns when the player has read it. What fails meanwhile on other threads gets no second box, and waits too.</summary>
    public void Show(Exception failure)
    {
        lock (_box)
        {
            if (hasBox && !_isRead)
                ShowBox(failure is UnreadableException { Path: var path } ? string.Format(Text("failure/save"), path) : Text(ReasonFor(failure)));
            _isRead = true;
        }
    }

    /// <summary>What the system says of a library that it couldn't load, if that is behind the failure.</summary>
    public static string? MissingLibrary(Exception? failure) => failure is null or DllNotFoundException ? failure?.Message : MissingLibrary(failure.InnerException);

    static string ReasonFor(Exception failure) => MissingLibrary(failure) is { } missing
        ? missing.Contains("GLIBC_") ? "failure/system" : "failure/library"   // a version of the system's own library that this Linux doesn't have yet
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
            // The library that shows the box is the one that is missing, as on every Linux that is too old for it.
            Notifier.ShowBox(LockScene.Title, text);
        }
    }

    /// <summary>The program carries these texts itself: the game's own files may be what is damaged.</summary>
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
