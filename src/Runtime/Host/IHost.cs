namespace Runtime;

public enum Severity { Info, Warning, Error }

/// <summary>What a world runs in: a window, or a test.</summary>
public interface IHost
{
    /// <summary>Seconds since 1970: the one source of the time of day.</summary>
    double Utc { get; }

    /// <summary>Seconds since the game began, hitches and the machine's sleep included. Setting the time of day doesn't move it.</summary>
    double Uptime { get; }

    /// <summary>Where files may be kept from run to run; null if this run keeps nothing.</summary>
    string? DataFolder { get; }

    /// <summary>Where copies are kept that shall outlive that folder; null if this run keeps nothing.</summary>
    string? BackupFolder { get; }

    /// <summary>The size of what shows the game, in pixels; only its shape matters.</summary>
    Vector2 ScreenSize { get; }

    IDevice Device { get; }

    void Report(Severity how, string what, Exception? error);
}

/// <summary>What the game may ask of the machine.</summary>
public interface IDevice
{
    /// <summary>As its owner has called it.</summary>
    string Name { get; }

    /// <summary>The player's language as the system names it: "en", "pt-BR", "zh-CN".</summary>
    string Language { get; }

    /// <summary>How far the player's own clock is ahead of UTC.</summary>
    TimeSpan UtcOffset { get; }

    /// <summary>Frames a second, at most.</summary>
    int FrameRate { get; set; }

    /// <summary>So many frames make a second of game time, however long each takes; with 0, time follows the clock.</summary>
    int CaptureFrameRate { get; set; }

    /// <summary>The share of the window's resolution at which the game is drawn: 1 is all of it.</summary>
    float RenderScale { get; set; }

    int GraphicsMegabytes { get; }

    void Quit();

    void OpenAddress(string address);

    void CopyText(string text);

    void Vibrate();

    void Notify(string title, string text);

    /// <summary>Saves the next frame as a PNG file.</summary>
    /// <param name="isCutOut">Its left half shows something on black, its right half the same on white: only that is saved, without a background.</param>
    void SavePicture(string file, bool isCutOut = false);
}
