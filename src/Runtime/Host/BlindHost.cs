namespace Runtime;

/// <summary>Lets a game run without a window, as in tests and balance runs. Records what the game asks of the machine instead of doing it.</summary>
public sealed class BlindHost : IHost, IDevice
{
    /// <summary>The date and time at which the clock of a new host starts.</summary>
    public static readonly DateTimeOffset FirstMoment = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);

    double _utcAtStart = FirstMoment.ToUnixTimeSeconds();
    double _sleptSeconds;

    /// <summary>The seconds since 1970. Advances as the current world is stepped, not with the machine's clock. Set it to make it jump.</summary>
    public double Utc
    {
        get => _utcAtStart + World.Current.Clock.RealNow;
        set => _utcAtStart = value - World.Current.Clock.RealNow;
    }

    public double Uptime => _sleptSeconds + World.Current.Clock.RealNow;
    public string? DataFolder { get; set; }
    public string? BackupFolder { get; set; }
    public Vector2 ScreenSize { get; set; } = new(1280, 720);
    public IDevice Device => this;
    public string Name => "blind";
    public string Language { get; set; } = "en";
    public TimeZoneInfo TimeZone { get; set; } = TimeZoneInfo.Utc;
    public int FrameRate { get; set; } = 60;
    public int CaptureFrameRate { get; set; }
    public float RenderScale { get; set; } = 1;
    public int GraphicsMegabytes { get; set; } = 2048;

    public List<(Severity How, string What, Exception? Error)> Reports { get; } = [];

    /// <summary>What the game has asked of the device, like "Quit" or "CopyText abc".</summary>
    public List<string> Requests { get; } = [];

    /// <summary>Lets time pass without a tick, as when the machine sleeps.</summary>
    public void Sleep(TimeSpan time)
    {
        _utcAtStart += time.TotalSeconds;
        _sleptSeconds += time.TotalSeconds;
    }

    public void Report(Severity how, string what, Exception? error) => Reports.Add((how, what, error));
    public void Quit() => Requests.Add("Quit");
    public void OpenAddress(string address) => Requests.Add($"OpenAddress {address}");
    public void CopyText(string text) => Requests.Add($"CopyText {text}");
    public void Vibrate() => Requests.Add("Vibrate");
    public void Notify(string title, string text) => Requests.Add($"Notify {title}: {text}");
    public void SavePicture(string file, bool isCutOut) => Requests.Add($"SavePicture {file}");
}
