namespace Lampway;

/// <summary>All that the server keeps, but for the backups: texts, each under its whole path. The game itself comes in by <see cref="DatabaseLine"/>.</summary>
public sealed class LocalDatabase
{
    public const int MostNotes = 100;

    const string Failure = $"[Backend] {LeafFile.Name} can't be written and stays as it is";

    /// <summary>What gets longer with every occasion: where in its paths the key stands, of how many texts each entry is made, and how one begins that is still owed.</summary>
    static readonly ImmutableArray<(string Path, int Key, int Texts, string? Owed)> Notes =
        [(FirebaseRDB.Descriptions, 2, 2, null), (FirebaseRDB.PurchaseLog, 1, 8, null), (LocalStore.Purchases, 1, 1, LocalStore.Paid)];

    readonly LeafFile? _file;
    readonly Dictionary<string, string> _texts = [];
    readonly DiskQueue _disk = World.Current.Disk;

    /// <summary>Read at once, and only here waited for: later it would have to wait for all that is being written.</summary>
    Task<IReadOnlyDictionary<string, string>>? _loading;

    public LocalDatabase(string? folder)
    {
        if (folder == null)
            return;

        _file = new LeafFile(folder);
        _loading = _disk.Do(_file.Load, $"[Backend] {LeafFile.Name} can't be read and begins anew");
        Task.WaitAny([_loading], Disk.LongestWait);

        // A folder that was removed in play comes back whole, also if nothing changes here any more.
        World.Current.Settings.Writing += () => _disk.Do(_file.BringBack, Failure);
    }

    /// <summary>Hears which paths were set together and are no longer as they were. What has changed may stand there, or below them.</summary>
    public event Action<IReadOnlyList<string>>? Changed;

    /// <summary>Ends when all is there that the disk had.</summary>
    public Task Loaded => _loading ?? Task.CompletedTask;

    /// <summary>What the disk brings late joins what has been set meanwhile.</summary>
    Dictionary<string, string> Texts
    {
        get
        {
            if (_loading is not { IsCompleted: true } loaded)
                return _texts;

            _loading = null;
            if (loaded.IsCompletedSuccessfully)
            {
                foreach (var (path, text) in loaded.Result)
                    _texts.TryAdd(path, text);
            }
            return _texts;
        }
    }

    /// <summary>Keys sort by the time at which they were made.</summary>
    public static string NewKey() => $"{(long)(World.Current.Clock.Utc * 1000):x12}{World.Current.Looks.Next():x8}";

    public string? Find(string path) => Texts.GetValueOrDefault(path);

    /// <summary>All texts whose path begins so, by what follows.</summary>
    public Dictionary<string, string> Below(string path) =>
        Texts.Where(it => it.Key.StartsWith(path, StringComparison.Ordinal)).ToDictionary(it => it.Key[path.Length..], it => it.Value);

    /// <summary>The task fails if the disk refuses; the texts are then written with the next.</summary>
    /// <param name="texts">Null removes what stands there, and all below it.</param>
    public Task Set(IReadOnlyDictionary<string, string?> texts)
    {
        Dictionary<string, string?> changes = [];
        List<string> news = [];
        foreach (var (path, text) in texts)
        {
            var before = Texts.GetValueOrDefault(path);
            var count = Texts.Count;
            if (text != null)
                changes[path] = Texts[path] = text;
            else
                Remove(Texts.Keys.Where(it => it == path || it.StartsWith($"{path}/", StringComparison.Ordinal)));
            if (text == null ? Texts.Count < count : text != before)
                news.Add(path);
        }
        foreach (var (folder, key, length, owed) in Notes)
        {
            // With a clock that was set back the latest look old, and a player may come late for what he has paid for: that stays in any case.
            var paths = Texts.Keys.Where(path => path.StartsWith(folder, StringComparison.Ordinal) && (owed == null || !Texts[path].StartsWith(owed, StringComparison.Ordinal)));
            Remove(paths.OrderBy(path => path.Split('/').ElementAtOrDefault(key), StringComparer.Ordinal).SkipLast(MostNotes * length));
        }

        var written = _file == null ? Task.CompletedTask : _disk.Do(() => _file.Write(changes), Failure);
        if (news.Count > 0)
            Changed?.Invoke(news);
        return written;

        void Remove(IEnumerable<string> paths)
        {
            foreach (var path in paths.ToList())
            {
                Texts.Remove(path);
                changes[path] = null;
            }
        }
    }

    public Task Set(string path, string? text) => Set(new Dictionary<string, string?> { [path] = text });
}
