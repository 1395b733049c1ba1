namespace Runtime;

/// <summary>
/// The settings' files. A new one is written whole and only then swapped in, and the one before it is kept, so that
/// whenever the game or the machine stops, an intact file holds at least what was last confirmed.
/// </summary>
sealed class SettingsFolder(string folder, IHost host)
{
    // Two games that no lock could keep apart would each keep the other's file aside at every write, and fill the disk.
    // From this number on, only the latest is kept.
    const int MostFound = 10;

    // Hundreds of times what a finished career takes. A longer file is damaged, and only so much of it is read: the whole might not fit into memory.
    const int MostBytes = 8 << 20;

    readonly string _current = Path.Combine(folder, "settings.txt");
    readonly string _previous = Path.Combine(folder, "settings.previous.txt");

    // The first that can be written. What another user left there, or a directory, mustn't stop the saving.
    readonly string[] _next = [Path.Combine(folder, "settings.next.txt"), Path.Combine(folder, "settings.next-2.txt"), Path.Combine(folder, "settings.next-3.txt")];

    // While a write is under way, it alone touches the files and these.
    readonly Dictionary<string, byte[]> _known = [];   // what this run last read from a path, or wrote there
    readonly List<string> _damaged = [];
    readonly List<string> _found = [];
    Task? _write;
    Task? _answer;   // the write's, or that there was none in time
    UnreadableException? _unread;

    public bool IsWriting => _write is { IsCompleted: false };

    /// <summary>Whether the last write that was finished went wrong, or the disk has been waited for in vain.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>What the file before the one that was read still holds; null if there was none.</summary>
    public Dictionary<string, object>? Previous { get; private set; }

    /// <summary>What damaged files have cost; null if nothing.</summary>
    public SettingsLosses? Losses { get; private set; }

    /// <summary>The name under which the latest file is kept that this run neither read nor wrote and that lay in its way.</summary>
    public string? Found { get; private set; }

    /// <summary>While none is being written: whether the newest file is gone, or no longer the one that this run last read or wrote.</summary>
    public bool IsReplaced => _known.ContainsKey(_current) && !(File.Exists(_current) && IsKnown(_current));

    /// <summary>The values of the newest file. If that is damaged, what it lacks is taken from the file before.</summary>
    /// <exception cref="UnreadableException">A file can't be read, and may hold what the others lack. Nothing has been changed.</exception>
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

        // Values that may have been changed by the damage come last.
        List<SettingsCopy> copies = [.. new[] { swap?.Copy, current, previous }.OfType<SettingsCopy>().OrderBy(copy => !copy.IsProven)];
        var values = Merge(copies);
        foreach (var key in values.Keys.Except(newest?.Keys ?? values.Keys).ToList())
            values.Remove(key);   // deleted since the file before
        Previous = copies.ElementAtOrDefault(1)?.Values;
        Losses = copies is [] ? null : SettingsLosses.Of(values, newest, copies);
        foreach (var path in _damaged)
        {
            var outcome = values.Count == 0 ? "the game begins without settings" : "what is whole in it is read, and the rest from the previous file, if that has it";
            host.Report(Severity.Warning, $"[Settings] {path} is damaged and is kept aside; {outcome}", null);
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

    /// <summary>Hands the text to the disk and returns before that has answered.</summary>
    public void BeginWrite(byte[] text)
    {
        _write = Disk.Begin(() => Write(text), after: Task.CompletedTask);
        _answer = _write.WaitAsync(Disk.LongestWait);
    }

    /// <summary>A disk that hasn't answered in time counts as one that refuses.</summary>
    public void NoteSilence()
    {
        // The answer first: a write that ends between the two looks would seem to be late.
        if (_answer is { IsCompleted: true } && IsWriting)
            Fail("The disk doesn't answer.");
    }

    /// <summary>Waits for the write that was begun, if any, and takes note of how it went. False if the disk doesn't answer.</summary>
    /// <param name="isLast">The world ends, and a slow disk gets its time.</param>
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

    /// <summary>Waits for the disk, so it never runs inside the tick. It touches nothing of the world.</summary>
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
                // Half a file is one that a full disk cut short.
                if (!IsKnown(_next[i]) && SettingsText.Read(Disk.Read(_next[i], MostBytes)).IsWhole)
                    KeepStrangerAside(_next[i]);
                return File.Create(_next[i]);
            }
            catch (Exception error) when (Disk.Refuses(error) && i < _next.Length - 1)
            {
                // The next name may do.
            }
        }
    }

    void SwapIn(string next)
    {
        // So a damaged file never takes the place of a good previous one, and can still be rescued by hand.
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

    /// <summary>Whether nothing lies there but what this run has read from it, or written there.</summary>
    bool IsKnown(string path)
    {
        try
        {
            return !File.Exists(path) || (_known.TryGetValue(path, out var content) && Disk.Read(path, MostBytes).AsSpan().SequenceEqual(content));
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            return false;   // as another user's
        }
    }

    /// <summary>It came into the folder while the game ran: mounted late, synchronised, or put there by hand.</summary>
    void KeepStrangerAside(string path)
    {
        var aside = _found.Count < MostFound ? FreeName("found") : Path.Combine(folder, _found[^1]);
        File.Move(path, aside, overwrite: true);
        if (_found.Count < MostFound)
            _found.Add(Path.GetFileName(aside));
    }

    string FreeName(string kind) => Disk.FreeName(Path.Combine(folder, $"settings.{kind}-"), ".txt");

    /// <summary>
    /// A whole next file is one whose swap was cut short, or undone by a power cut. Half a one was never confirmed. One that is older
    /// than the others couldn't be removed, and has been overtaken.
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

    /// <summary>The first that has a value says what it is.</summary>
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
