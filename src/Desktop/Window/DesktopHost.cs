using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>Gives a world access to the player's machine: its clock, folders, language and notifications.</summary>
sealed class DesktopHost : IHost, IDevice, IDisposable
{
    const double EchoSeconds = 2;   // the system, the terminal and the start script may all pass on the same signal: within this time, they count as one

    readonly BlindHost? _fixedTime;
    readonly PosixSignalRegistration[] _signals;
    readonly double _bootSecondsAtStart = BootClock.Seconds;
    readonly ManualResetEventSlim _hasEnded = new();
    volatile bool _wantsToQuit, _isSignalled;
    double _signalledAt;
    bool _hasLostTerminal;

    /// <param name="hasFixedTime">True if the game's clock starts at the same time in every run, so that saved pictures don't differ.</param>
    public DesktopHost(int width, int height, bool hasFixedTime)
    {
        ScreenSize = new Vector2(width, height);
        _fixedTime = hasFixedTime ? new BlindHost() : null;

        // A run that only saves a picture has no profile to save first, so signals may end it at once.
        _signals = hasFixedTime ? [] :
        [
            PosixSignalRegistration.Create(PosixSignal.SIGTERM, OnSignal),
            PosixSignalRegistration.Create(PosixSignal.SIGINT, OnSignal),
            PosixSignalRegistration.Create(PosixSignal.SIGHUP, OnTerminalClosed),
        ];
    }

    public static string UsersFolder => ChosenFolder
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), LockScene.Title);

    /// <summary>The environment's locale, like "de_DE.UTF-8", or nothing. Only on Linux: elsewhere, a console may set one nobody chose.</summary>
    public static string[] LocaleVariable =>
        OperatingSystem.IsLinux() && (Variable("LC_ALL") ?? Variable("LC_MESSAGES") ?? Variable("LANG")) is { } locale ? [locale] : [];

    /// <summary>The folder for backups: usually in the player's documents or, if they chose a data folder, beside that.</summary>
    static string UsersBackups => ChosenFolder is { } home ? $"{home}-backups"
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments) is { Length: > 0 } documents ? documents
            : Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), LockScene.Title);

    public double Utc => _fixedTime?.Utc ?? (DateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds;
    public double Uptime => _fixedTime?.Uptime ?? BootClock.Seconds - _bootSecondsAtStart;
    public string? DataFolder { get; init; }

    /// <summary>Null if this run writes no log.</summary>
    public LogFile? Log { get; init; }

    /// <summary>True if everything that is reported is also written to the terminal. Otherwise only errors are, without their details.</summary>
    public bool IsTalkative { get; init; }

    public string? BackupFolder => DataFolder == null ? null : UsersBackups;
    public Vector2 ScreenSize { get; set; }
    public IDevice Device => this;
    public string Name => Environment.MachineName;
    public string Language { get; } = LanguageOf([.. LocaleVariable, .. Sdl.PreferredLocales()]);
    public TimeZoneInfo TimeZone => _fixedTime?.TimeZone ?? TimeZoneInfo.Local;
    public int FrameRate { get; set; } = 60;
    public int CaptureFrameRate { get; set; }
    public float RenderScale { get; set; } = 1;

    /// <summary>A fixed number, because OpenGL has no common way to ask for the graphics card's memory. Enough for the full frame rate.</summary>
    public int GraphicsMegabytes => 2048;

    /// <summary>True once the system or the terminal has asked the game to end. Perhaps nobody sees its window any more.</summary>
    public bool IsSignalled => _isSignalled;

    public bool HasReportedErrors { get; private set; }

    /// <summary>All files in which the next frame is to be saved, each without the background if its IsCutOut is true.</summary>
    public Queue<(string File, bool IsCutOut)> PicturesWanted { get; } = new();

    /// <summary>Converts names like "pt_BR.UTF-8" to "pt-BR". Returns the first that the game speaks, else just the first, or "en" for none.</summary>
    public static string LanguageOf(IEnumerable<string> locales)
    {
        var names = locales.Select(locale => locale.Split('.', '@')[0] is var name and not ("C" or "POSIX") ? name.Replace('_', '-') : Languages.English).ToList();
        return names.Find(name => Languages.Codes.Contains(name.Split('-')[0])) ?? names.FirstOrDefault(Languages.English);
    }

    public void Report(Severity how, string what, Exception? error)
    {
        var line = error == null ? $"{how}: {what}" : $"{how}: {what}\n{error}";
        Log?.Add(line);
        if (IsTalkative || how == Severity.Error)
            (how == Severity.Info ? Console.Out : Console.Error).Say(IsTalkative ? line : $"{how}: {what}");
        if (how == Severity.Error && !HasReportedErrors)
        {
            HasReportedErrors = true;
            Log?.PointOut();
        }
    }

    public void Quit() => _wantsToQuit = true;

    /// <summary>True if the player, the game or the system has asked to quit since the last call.</summary>
    public bool TakeWishToQuit() => Interlocked.Exchange(ref _wantsToQuit, false);

    public void OpenAddress(string address)
    {
        // The address may come from outside the game, and other kinds than these could start a program.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Report(Severity.Warning, $"[Device] '{address}' is no web or mail address and is not opened", null);
            return;
        }

        try
        {
            // Windows needs this way: its explorer would cut the address at the first comma.
            using var opener = OperatingSystem.IsWindows()
                ? Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })
                : Process.Start(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]);
        }
        catch (Win32Exception error)
        {
            Report(Severity.Warning, $"[Device] {address} can't be opened: {error.Message}", null);
        }
    }

    public void CopyText(string text) => Sdl.CopyText(text);

    public void Vibrate() { }

    public void Notify(string title, string text)
    {
        // Also written to the log, because the desktop may show no notifications.
        Report(Severity.Info, $"[Notice] {title}: {text}", null);
        Notifier.Show(title, text);
    }

    public void SavePicture(string file, bool isCutOut) => PicturesWanted.Enqueue((file, isCutOut));

    /// <summary>Stops listening for the system's signals. Call it when everything is saved: on Windows, the process may end right after it.</summary>
    public void Dispose()
    {
        _hasEnded.Set();
        Array.ForEach(_signals, signal => signal.Dispose());
    }

    /// <summary>The folder in LAMPWAY_HOME, or null. As a full path, because the name of the backups' folder is made from it.</summary>
    static string? ChosenFolder => Variable("LAMPWAY_HOME") is { } home ? Path.TrimEndingDirectorySeparator(Path.GetFullPath(home)) : null;

    static string? Variable(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    /// <summary>The first signal ends the game properly. One after <see cref="EchoSeconds"/> ends it at once, in case it hangs or waits.</summary>
    void OnSignal(PosixSignalContext signal)
    {
        var now = BootClock.Seconds;
        var first = Interlocked.CompareExchange(ref _signalledAt, now, 0);
        signal.Cancel = first == 0 || now < first + EchoSeconds;
        if (first == 0)
            AskToEnd(signal.Signal);
    }

    /// <summary>Ends the game properly. Another call changes nothing: shell and system may both report the closed terminal.</summary>
    void OnTerminalClosed(PosixSignalContext signal)
    {
        signal.Cancel = true;
        if (!Interlocked.Exchange(ref _hasLostTerminal, true))
            AskToEnd(signal.Signal);

        // On Windows, the process ends as soon as this method returns.
        if (OperatingSystem.IsWindows())
            _hasEnded.Wait();
    }

    void AskToEnd(PosixSignal signal)
    {
        Log?.Add($"{signal}: the game is asked to end");
        _isSignalled = true;
        Quit();
    }
}
