namespace Lampway;

/// <summary>All that the server stores except backups, as texts by path. The game itself uses <see cref="DatabaseLine"/>.</summary>
public sealed class LocalDatabase
{
    public const int MostNotes = 100;

    const string Failure = $"[Backend] {LeafFile.Name} can't be written and stays as it is until the next change";

    /// <summary>
    /// Logs of which only the latest <see cref="MostNotes"/> entries are kept. `Key`: which part of a text's path is the entry's key, counted from 0;
    /// `Texts`: how many texts an entry has; `Owed`: texts that begin with this are never removed.
    /// </summary>
    static readonly ImmutableArray<(string Path, int Key, int Texts, string? Owed)> Notes =
        [(FirebaseRDB.Descriptions, 2, 2, null), (FirebaseRDB.PurchaseLog, 1, 8, null), (LocalStore.Purchases, 1, 1, LocalStore.Paid)];

    readonly LeafFile? _file;
    readonly Dictionary<string, string> _texts = [];
    readonly DiskQueue _disk = World.Current.Disk;

    /// <summary>
    /// The task that reads the stored texts; null if there is nothing left to read. The game stands still for it only in the constructor: later, it
    /// would also have to wait for everything still being written.
    /// </summary>
    Task<IReadOnlyDictionary<string, string>>? _loading;

    public LocalDatabase(string? folder)
    {
        if (folder == null)
            return;

        _file = new LeafFile(folder);
        _loading = _disk.Do(_file.Load, $"[Backend] {LeafFile.Name} can't be read; the game starts without its data");
        Task.WaitAny([_loading], Disk.LongestWait);

        // If the folder is deleted while the game runs, the file is written again, even if no text changes any more.
        World.Current.Settings.Writing += () => _disk.Do(_file.BringBack, Failure);
    }

    /// <summary>Called after a caller has changed or deleted texts, with their paths. A deleted path also stands for all texts below it.</summary>
    public event Action<IReadOnlyList<string>>? Changed;

    /// <summary>Completes when the server's data has been read from disk, or reading has failed.</summary>
    public Task Loaded => _loading ?? Task.CompletedTask;

    /// <summary>The texts by path. If the disk is late, its texts don't replace those set in the meantime.</summary>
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

    /// <summary>A new, unique key. Keys sort by the time at which they were made.</summary>
    public static string NewKey() => $"{(long)(World.Current.Clock.Utc * 1000):x12}{World.Current.Looks.Next():x8}";

    public string? Find(string path) => Texts.GetValueOrDefault(path);

    /// <summary>All texts whose path begins with the given one, by the rest of their path.</summary>
    public Dictionary<string, string> Below(string path) =>
        Texts.Where(it => it.Key.StartsWith(path, StringComparison.Ordinal)).ToDictionary(it => it.Key[path.Length..], it => it.Value);

    /// <summary>Changes texts. If the disk refuses, the task fails, and they are written with the next ones.</summary>
    /// <param name="texts">Texts by path. Null deletes the one at that path and all below it.</param>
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
            // Purchases that are still owed to a player stay: they look old if the clock was set back, or if the player stayed away for long.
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
