namespace Runtime;

/// <summary>
/// The settings' files. A new one is written whole and only then swapped in, and the one before it is kept, so that
/// whenever the game or the machine stops, an intact file holds at least what was last confirmed.
/// </summary>
sealed class SettingsFolder(string folder, IHost host)
{
    readonly string _current = Path.Combine(folder, "settings.txt");
    readonly string _previous = Path.Combine(folder, "settings.previous.txt");
    readonly string _next = Path.Combine(folder, "settings.next.txt");

    // While a write is under way, it alone touches the files and this list.
    readonly List<string> _damaged = [];
    Task? _write;

    public bool IsWriting => _write is { IsCompleted: false };

    /// <summary>Whether the last write that was finished went wrong.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>The values of the intact file before the one that was read; null if there was none.</summary>
    public Dictionary<string, object>? Previous { get; private set; }

    /// <summary>The values of the newest intact file; null if there is none.</summary>
    public Dictionary<string, object>? Read()
    {
        var values = ReadOrNoteDamage(_current) ?? ReadOrNoteDamage(_previous);
        foreach (var path in _damaged)
        {
            var outcome = values == null ? "the game begins without settings" : "the previous file is read";
            host.Report(Severity.Warning, $"[Settings] {path} is damaged and is kept aside; {outcome}", null);
        }

        // A whole next file is one whose swap was cut short, or undone by a power cut. Half a one was never confirmed.
        var next = ReadFile(_next);
        Previous = next != null ? values : ReadFile(_previous);
        try
        {
            PutDamagedAside();
            if (next != null)
                SwapIn();
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            Fail(error);
        }
        return next ?? values;
    }

    /// <summary>Hands the text to the disk and returns before that has answered.</summary>
    public void BeginWrite(byte[] text) => _write = Write(text);

    /// <summary>Waits for the write that was begun, if any, and takes note of how it went.</summary>
    public void FinishWrite()
    {
        if (_write is not { } write)
            return;

        _write = null;
        try
        {
            write.GetAwaiter().GetResult();
            HasFailed = false;
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            Fail(error);
        }
    }

    async Task Write(byte[] text)
    {
        Directory.CreateDirectory(folder);

        // What follows waits for the disk, so it must never go on inside the tick. It touches nothing of the world.
        await File.WriteAllBytesAsync(_next, text).ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        using (var file = File.OpenHandle(_next, access: FileAccess.Write))
            RandomAccess.FlushToDisk(file);
        PutDamagedAside();
        SwapIn();
    }

    void SwapIn()
    {
        if (File.Exists(_current))
            File.Move(_current, _previous, overwrite: true);
        File.Move(_next, _current);
    }

    /// <summary>So a damaged file never takes the place of a good previous one, and can still be rescued by hand.</summary>
    void PutDamagedAside()
    {
        for (var number = 1; _damaged is [var path, ..]; number++)
        {
            var aside = Path.Combine(folder, $"settings.damaged-{number}.txt");
            if (Path.Exists(aside))
                continue;

            if (File.Exists(path))
                File.Move(path, aside);
            _damaged.RemoveAt(0);
        }
    }

    Dictionary<string, object>? ReadOrNoteDamage(string path)
    {
        var values = ReadFile(path);
        if (values == null && File.Exists(path))
            _damaged.Add(path);
        return values;
    }

    void Fail(Exception error)
    {
        if (!HasFailed)
            host.Report(Severity.Error, $"[Settings] Can't write to {folder}: {error.Message} The game goes on and keeps trying", error);
        HasFailed = true;
    }

    static Dictionary<string, object>? ReadFile(string path)
    {
        try
        {
            return File.Exists(path) ? SettingsText.Read(File.ReadAllBytes(path)) : null;
        }
        catch (Exception error) when (IsOfDisk(error))
        {
            return null;
        }
    }

    static bool IsOfDisk(Exception error) => error is IOException or UnauthorizedAccessException;
}
