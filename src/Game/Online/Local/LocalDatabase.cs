using Newtonsoft.Json;

namespace Lampway;

/// <summary>The hosted database as one file, in which each text stands under its whole path.</summary>
public sealed class LocalDatabase : IRealtimeDatabase
{
    public const string File = "database.json";
    public const int MostNotes = 100;

    /// <summary>What gets longer with every occasion, and of how many texts each entry is made.</summary>
    static readonly ImmutableArray<(string Path, int Texts)> Notes = [(FirebaseRDB.Descriptions, 2), (FirebaseRDB.PurchaseLog, 4), (LocalStore.Purchases, 1)];

    readonly LocalBackend _backend;

    /// <summary>Read at once: later, it would have to wait for all that is being written.</summary>
    readonly Dictionary<string, string> _texts;

    public LocalDatabase(LocalBackend backend)
    {
        _backend = backend;
        _texts = Load();
    }

    public void Read(string path, Action<Reply<string>> replied) => _backend.Answer(() => Find(path) is { } text ? new(text) : new(null, ReplyStatus.NotFound), replied);

    public void Update(IReadOnlyDictionary<string, string> texts, Action<bool> isWritten) => _backend.Answer(() => Set(texts), isWritten);

    /// <summary>Keys sort by the time at which they were made.</summary>
    public string NewKey() => $"{(long)(World.Current.Clock.Utc * 1000):x12}{World.Current.Looks.Next():x8}";

    public string? Find(string path) => _texts.GetValueOrDefault(path);

    /// <summary>All texts under that path, by what follows it.</summary>
    public Dictionary<string, string> Below(string path) => _texts.Where(it => it.Key.StartsWith(path)).ToDictionary(it => it.Key[path.Length..], it => it.Value);

    /// <summary>The task fails if the disk refuses; the texts are then written with the next.</summary>
    public Task Set(IReadOnlyDictionary<string, string> texts)
    {
        foreach (var (path, text) in texts)
            _texts[path] = text;
        ForgetOldNotes();
        return _backend.Files.Write(File, JsonConvert.SerializeObject(_texts, Formatting.Indented));
    }

    /// <summary>None of these is ever overwritten: so the oldest go.</summary>
    void ForgetOldNotes()
    {
        foreach (var (folder, texts) in Notes)
        {
            var notes = _texts.Keys.Where(path => path.StartsWith(folder)).Order(StringComparer.Ordinal);
            foreach (var path in notes.SkipLast(MostNotes * texts).ToList())
                _texts.Remove(path);
        }
    }

    Dictionary<string, string> Load()
    {
        if (_backend.Files.Read(File) is not { } json)
            return [];

        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(json) ?? [];
        }
        catch (JsonException)
        {
            var aside = $"{File}.damaged-{NewKey()}";
            _backend.Files.Write(aside, json);
            _backend.Files.Write(File, "{}");
            Log.Warning($"[Backend] {File} is damaged and begins anew; its text is kept as {aside}");
            return [];
        }
    }
}
