using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>The player's machine, as a world sees it.</summary>
sealed class DesktopHost : IHost, IDevice, IDisposable
{
    const double EchoSeconds = 2;   // the system, the terminal and the script that runs the game may each pass on the same request

    readonly BlindHost? _fixedTime;
    readonly PosixSignalRegistration[] _signals;
    readonly double _bootSecondsAtStart = BootClock.Seconds;
    readonly ManualResetEventSlim _hasEnded = new();
    volatile bool _wantsToQuit;
    double _signalledAt;
    bool _hasLostTerminal;

    /// <param name="hasFixedTime">The time of day is the same in every run, as in a blind one.</param>
    public DesktopHost(int width, int height, bool hasFixedTime)
    {
        ScreenSize = new Vector2(width, height);
        _fixedTime = hasFixedTime ? new BlindHost() : null;

        // A run that only saves a picture has nothing to keep, and ends at once.
        _signals = hasFixedTime ? [] :
        [
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal),
            PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal),
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, OnTerminalClosed),
        ];
    }

    public static string UsersFolder => ChosenFolder
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), LockScene.Title);

    /// <summary>None, or one. Only Linux is told its language so; elsewhere a console may set one that the player never chose.</summary>
    public static string[] LocaleVariable =>
        OperatingSystem.IsLinux() && (Variable("LC_ALL") ?? Variable("LC_MESSAGES") ?? Variable("LANG")) is { } locale ? [locale] : [];

    /// <summary>Where the player keeps what is dear to him; with a data folder of his choice, beside that.</summary>
    static string UsersBackups => ChosenFolder is { } home ? $"{home}-backups"
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments) is { Length: > 0 } documents ? documents
            : Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), LockScene.Title);

    public double Utc => _fixedTime?.Utc ?? (DateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds;
    public double Uptime => _fixedTime?.Uptime ?? BootClock.Seconds - _bootSecondsAtStart;
    public string? DataFolder { get; init; }

    /// <summary>Null if this run keeps none.</summary>
    public LogFile? Log { get; init; }

    public string? BackupFolder => DataFolder == null ? null : UsersBackups;
    public Vector2 ScreenSize { get; set; }
    public IDevice Device => this;
    public string Name => Environment.MachineName;
    public string Language { get; } = LanguageOf([.. LocaleVariable, .. Sdl.PreferredLocales()]);
    public TimeSpan UtcOffset => _fixedTime?.UtcOffset ?? DateTimeOffset.Now.Offset;
    public int FrameRate { get; set; } = 60;
    public int CaptureFrameRate { get; set; }
    public float RenderScale { get; set; } = 1;

    /// <summary>OpenGL has no common way to ask, and whatever opens the window has enough.</summary>
    public int GraphicsMegabytes => 2048;

    public bool HasReportedErrors { get; private set; }

    /// <summary>The files that the next frame is to be saved as.</summary>
    public Queue<(string File, bool IsCutOut)> PicturesWanted { get; } = new();

    /// <summary>"pt-BR" from "pt_BR.UTF-8": the first that the game speaks, else simply the first.</summary>
    public static string LanguageOf(IEnumerable<string> locales)
    {
        var names = locales.Select(locale => locale.Split('.', '@')[0] is var name and not ("C" or "POSIX") ? name.Replace('_', '-') : Languages.English).ToList();
        return names.Find(name => Languages.Codes.Contains(name.Split('-')[0])) ?? names.FirstOrDefault(Languages.English);
    }

    public void Report(Severity how, string what, Exception? error)
    {
        HasReportedErrors |= how == Severity.Error;
        var line = error == null ? $"{how}: {what}" : $"{how}: {what}\n{error}";
        (how == Severity.Info ? Console.Out : Console.Error).Say(line);
        Log?.Add(line);
    }

    public void Quit() => _wantsToQuit = true;

    /// <summary>Whether the player, the game or the system has asked for the end since the last call.</summary>
    public bool TakeWishToQuit() => Interlocked.Exchange(ref _wantsToQuit, false);

    public void OpenAddress(string address)
    {
        // An address may come from outside, and any other kind could start a program.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Report(Severity.Warning, $"[Device] '{address}' is no web or mail address and is not opened", null);
            return;
        }

        try
        {
            // Windows' explorer would open only what stands before the first comma.
            using var opener = OperatingSystem.IsWindows()
                ? Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })
                : Process.Start(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]);
        }
        catch (Win32Exception error)
        {
            Report(Severity.Warning, $"[Device] nothing here opens {address}: {error.Message}", null);
        }
    }

    public void CopyText(string text) => Sdl.CopyText(text);

    public void Vibrate() { }

    public void Notify(string title, string text)
    {
        // Always in the log: a notifier that starts may still find no desktop to show it on.
        Report(Severity.Info, $"[Notice] {title}: {text}", null);
        Notifier.Show(title, text);
    }

    public void SavePicture(string file, bool isCutOut) => PicturesWanted.Enqueue((file, isCutOut));

    /// <summary>When all is saved.</summary>
    public void Dispose()
    {
        _hasEnded.Set();
        Array.ForEach(_signals, signal => signal.Dispose());
    }

    /// <summary>Whole, also if the player has named it from where he stands: what lies beside it is found by its path.</summary>
    static string? ChosenFolder => Variable("LAMPWAY_HOME") is { } home ? Path.TrimEndingDirectorySeparator(Path.GetFullPath(home)) : null;

    static string? Variable(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    /// <summary>The first signal ends the game in good order; a later one ends a game that hangs, or that waits for the player.</summary>
    void OnSignal(PosixSignalContext signal)
    {
        var now = BootClock.Seconds;
        var first = Interlocked.CompareExchange(ref _signalledAt, now, 0);
        signal.Cancel = first == 0 || now < first + EchoSeconds;
        if (first == 0)
            AskToEnd(signal.Signal);
    }

    /// <summary>The shell and the system may each say so, and neither insists: it ends the game like the window's cross, once.</summary>
    void OnTerminalClosed(PosixSignalContext signal)
    {
        signal.Cancel = true;
        if (!Interlocked.Exchange(ref _hasLostTerminal, true))
            AskToEnd(signal.Signal);

        // There the process ends as soon as this returns.
        if (OperatingSystem.IsWindows())
            _hasEnded.Wait();
    }

    void AskToEnd(PosixSignal signal)
    {
        Log?.Add($"{signal}: the game is asked to end");
        Quit();
    }
}
