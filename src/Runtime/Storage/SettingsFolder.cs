namespace Runtime;

/// <summary>
/// The files of the settings. A new one is written completely before it replaces the old one, which is kept, too. So whenever the game or the
/// machine stops, an undamaged file has at least the last successful save.
/// </summary>
sealed class SettingsFolder(string folder, IHost host)
{
    // The most files from elsewhere that are kept in one run; then each new one replaces the latest. If two games use the same folder and no lock
    // could prevent that, each keeps setting the other's files aside, which would fill the disk.
    const int MostFound = 10;

    // About how many bytes of a file are read; the rest is ignored. A full save is far smaller, but a damaged file might not fit into memory.
    const int MostBytes = 8 << 20;

    readonly string _current = Path.Combine(folder, "settings.txt");
    readonly string _previous = Path.Combine(folder, "settings.previous.txt");

    // Names for the new file. If one can't be written, for example because a folder has that name, the next is tried.
    readonly string[] _next = [Path.Combine(folder, "settings.next.txt"), Path.Combine(folder, "settings.next-2.txt"), Path.Combine(folder, "settings.next-3.txt")];

    readonly Dictionary<string, byte[]> _known = [];   // what this run last read from each path or successfully wrote there
    readonly List<string> _damaged = [];
    readonly List<string> _found = [];

    // The current write. While it runs, only its thread may use the files, `_known`, `_damaged` and `_found`.
    Task? _write;
    Task? _answer;   // ends with the write, or when the disk hasn't responded for too long
    UnreadableException? _unread;

    public bool IsWriting => _write is { IsCompleted: false };

    /// <summary>True if the last change to the files has failed, or if the disk doesn't respond.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>The values of the second-best file when the settings were read, usually the save before the newest; null if there was none.</summary>
    public Dictionary<string, object>? Previous { get; private set; }

    /// <summary>What was lost because files were damaged or missing; null if no loss is known.</summary>
    public SettingsLosses? Losses { get; private set; }

    /// <summary>The new name of the latest file that was set aside because this run neither read nor wrote it; null if there is none.</summary>
    public string? Found { get; private set; }

    /// <summary>True if the newest file that this run read or wrote is gone or was replaced. Only valid while nothing is being written.</summary>
    public bool IsReplaced => _known.ContainsKey(_current) && !(File.Exists(_current) && IsKnown(_current));

    /// <summary>Reads the settings from the newest file or, where that is damaged or missing, from the one before.</summary>
    /// <exception cref="UnreadableException">A file can't be read, and may have what the others lack. Nothing was changed.</exception>
    public Dictionary<string, object> Read()
    {
        var current = ReadFile(_current);
        var previous = ReadFile(_previous);
        var swap = FindCutShortSwap();
        var newest = swap?.Copy ?? current;
        if (newest is not { IsWhole: true })
        {
            if (_unread != null)
                throw _unread;
            NoteDamage(_previous, previous);
        }
        NoteDamage(_current, current);

        // Values that the damage may have changed come last.
        List<SettingsCopy> copies = [.. new[] { swap?.Copy, current, previous }.OfType<SettingsCopy>().OrderBy(copy => !copy.IsProven)];
        var values = Merge(copies);
        foreach (var key in values.Keys.Except(newest?.Keys ?? values.Keys).ToList())
            values.Remove(key);   // deleted since the previous file was written
        Previous = copies.ElementAtOrDefault(1)?.Values;
        Losses = copies is [] ? null : SettingsLosses.Of(values, newest, copies);
        foreach (var path in _damaged)
        {
            var outcome = values.Count == 0 ? "the game begins without settings or progress" : "what is whole in the newest file is read, and the rest from the previous one, if that has it";
            host.Report(Severity.Warning, $"[Settings] {path} is damaged, and will be set aside at the next save; {outcome}", null);
        }

        try
        {
            if (swap != null)
                SwapIn(swap.Value.Path);
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            Fail(error.Message, error);
        }
        return values;
    }

    /// <summary>Starts writing, and returns without waiting for the disk.</summary>
    public void BeginWrite(byte[] text)
    {
        _write = Disk.Begin(() => Write(text), after: Task.CompletedTask);
        _answer = _write.WaitAsync(Disk.LongestWait);
    }

    /// <summary>If the disk hasn't responded in time, treats that like a failed write.</summary>
    public void NoteSilence()
    {
        // In this order, because a write that ends between the two checks would otherwise seem to be late.
        if (_answer is { IsCompleted: true } && IsWriting)
            Fail("The disk doesn't answer.");
    }

    /// <summary>Waits for the current write, if there is one, and notes whether it has failed. False if the disk doesn't respond.</summary>
    /// <param name="isLast">True if the game is closing. A slow disk then gets more time.</param>
    public bool FinishWrite(bool isLast)
    {
        if (_write is not { } write)
            return true;

        Task.WaitAny(isLast ? write.WaitAsync(Disk.LongestEnd) : _answer!);
        NoteSilence();
        if (IsWriting)
            return false;

        _write = null;
        Found = _found.LastOrDefault();
        try
        {
            write.GetAwaiter().GetResult();
            HasFailed = false;
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            Fail(error.Message, error);
        }
        return true;
    }

    /// <summary>Writes a new file, and replaces the current one. Waits for the disk, so it runs on another thread. Doesn't touch the world.</summary>
    void Write(byte[] text)
    {
        Directory.CreateDirectory(folder);
        string next;
        using (var file = CreateNext())
        {
            file.Write(text);
            Disk.Flush(file);
            next = file.Name;
        }
        _known[next] = text;
        SwapIn(next);
    }

    FileStream CreateNext()
    {
        for (var i = 0; ; i++)
        {
            try
            {
                // Keeps only complete files. An incomplete one is probably just an interrupted write.
                if (!IsKnown(_next[i]) && SettingsText.Read(Disk.Read(_next[i], MostBytes)).IsWhole)
                    KeepStrangerAside(_next[i]);
                return File.Create(_next[i]);
            }
            catch (Exception error) when (Disk.Refuses(error) && i < _next.Length - 1)
            {
                // The next name may work.
            }
        }
    }

    void SwapIn(string next)
    {
        // First sets damaged files aside. They never replace a good previous one, and the player may still rescue them.
        for (; _damaged is [var path, ..]; _damaged.RemoveAt(0))
        {
            if (File.Exists(path))
                File.Move(path, FreeName("damaged"));
        }
        foreach (var path in new[] { _previous, _current })
        {
            if (Directory.Exists(path))
                Directory.Move(path, FreeName("folder"));
            else if (!IsKnown(path))
                KeepStrangerAside(path);
        }

        if (File.Exists(_current))
            Move(_current, _previous);
        Move(next, _current);
    }

    void Move(string from, string to)
    {
        File.Move(from, to, overwrite: true);
        if (_known.Remove(from, out var content))
            _known[to] = content;
    }

    /// <summary>True if there is no file, or if it has exactly what this run has read from it or written there.</summary>
    bool IsKnown(string path)
    {
        try
        {
            return !File.Exists(path) || (_known.TryGetValue(path, out var content) && Disk.Read(path, MostBytes).AsSpan().SequenceEqual(content));
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            return false;   // for example because it belongs to another user
        }
    }

    /// <summary>Sets aside a file that this run neither read nor wrote, for example one that came with the synchronisation of the folder.</summary>
    void KeepStrangerAside(string path)
    {
        var aside = _found.Count < MostFound ? FreeName("found") : Path.Combine(folder, _found[^1]);
        File.Move(path, aside, overwrite: true);
        if (_found.Count < MostFound)
            _found.Add(Path.GetFileName(aside));
    }

    string FreeName(string kind) => Disk.FreeName(Path.Combine(folder, $"settings.{kind}-"), ".txt");

    /// <summary>
    /// Finds a complete new file that hasn't replaced the current one, for example because of a power cut. One that is older than the current or
    /// the previous file is out of date, and doesn't count.
    /// </summary>
    (string Path, SettingsCopy Copy)? FindCutShortSwap()
    {
        foreach (var path in _next)
        {
            if (ReadFile(path) is { IsWhole: true } copy && !IsOlder(path, than: _current) && !IsOlder(path, than: _previous))
                return (path, copy);
        }
        return null;
    }

    static bool IsOlder(string path, string than) => File.Exists(than) && File.GetLastWriteTimeUtc(path) < File.GetLastWriteTimeUtc(than);

    void NoteDamage(string path, SettingsCopy? copy)
    {
        if (copy is { IsWhole: false })
            _damaged.Add(path);
    }

    /// <summary>Combines the values of several files, the best one first: the first that has a value decides. Stops after a whole file.</summary>
    static Dictionary<string, object> Merge(List<SettingsCopy> copies)
    {
        var values = new Dictionary<string, object>();
        foreach (var copy in copies)
        {
            foreach (var (key, value) in copy.Values)
                values.TryAdd(key, value);
            if (copy.IsWhole)
                break;
        }
        return values;
    }

    void Fail(string why, Exception? error = null)
    {
        if (!HasFailed)
            host.Report(Severity.Error, $"[Settings] Can't write to {folder}: {why} The game goes on and keeps trying", error);
        HasFailed = true;
    }

    SettingsCopy? ReadFile(string path)
    {
        try
        {
            return Disk.HasFile(path) ? SettingsText.Read(_known[path] = Disk.Read(path, MostBytes)) : null;
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            _unread ??= new UnreadableException(path, error);
            return null;
        }
    }
}
