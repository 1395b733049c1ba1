namespace Runtime;

public enum Severity { Info, Warning, Error }

/// <summary>What a running game gets from the program around it, with or without a window: the time, folders, the player's machine.</summary>
public interface IHost
{
    /// <summary>The current time, in seconds since the beginning of 1970 in UTC.</summary>
    double Utc { get; }

    /// <summary>The seconds since the game was started, including pauses and the machine's sleep. Setting the clock doesn't change them.</summary>
    double Uptime { get; }

    /// <summary>The folder for files that are kept between runs; null if this run keeps nothing.</summary>
    string? DataFolder { get; }

    /// <summary>The folder for backups, which must survive if the data folder is lost; null if this run keeps nothing.</summary>
    string? BackupFolder { get; }

    /// <summary>The size of the window in pixels. Only its shape matters to the game.</summary>
    Vector2 ScreenSize { get; }

    IDevice Device { get; }

    void Report(Severity how, string what, Exception? error);
}

/// <summary>What the game can ask of the player's machine.</summary>
public interface IDevice
{
    /// <summary>The machine's name, which its owner can choose.</summary>
    string Name { get; }

    /// <summary>The language of the player's system, like "en", "pt-BR" or "zh-CN".</summary>
    string Language { get; }

    /// <summary>The player's time zone, which knows when summer time begins and ends.</summary>
    TimeZoneInfo TimeZone { get; }

    /// <summary>How many frames per second are drawn at most.</summary>
    int FrameRate { get; set; }

    /// <summary>If above 0, this many frames make a second of game time, however long they take. With 0, time follows the clock.</summary>
    int CaptureFrameRate { get; set; }

    /// <summary>The resolution at which the game is drawn, as a share of the window's.</summary>
    float RenderScale { get; set; }

    int GraphicsMegabytes { get; }

    void Quit();

    void OpenAddress(string address);

    void CopyText(string text);

    void Vibrate();

    void Notify(string title, string text);

    /// <summary>Saves the next frame as a PNG file.</summary>
    /// <param name="isCutOut">True if the frame shows a thing on black at the left and on white at the right. Saves it without a background.</param>
    void SavePicture(string file, bool isCutOut = false);
}
