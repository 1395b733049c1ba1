using Newtonsoft.Json;

namespace Lampway;

/// <summary>The hosted database as one file, in which each text stands under its whole path.</summary>
public sealed class LocalDatabase(LocalBackend backend) : IRealtimeDatabase
{
    public const string File = "database.json";

    Dictionary<string, string>? _texts;

    Dictionary<string, string> Texts => _texts ??= Load();

    public void Read(string path, Action<Reply<string>> replied) => backend.Answer(() => Find(path) is { } text ? new(text) : new(null, ReplyStatus.NotFound), replied);

    public void Update(IReadOnlyDictionary<string, string> texts, Action<bool> isWritten) =>
        backend.Answer<object>(() => new(null, Set(texts) ? ReplyStatus.Ok : ReplyStatus.Unavailable), reply => isWritten(reply.Status == ReplyStatus.Ok));

    /// <summary>Keys sort by the time at which they were made.</summary>
    public string NewKey() => $"{(long)(World.Current.Clock.Utc * 1000):x12}{World.Current.Looks.Next():x8}";

    public string? Find(string path) => Texts.GetValueOrDefault(path);

    /// <summary>False, and nothing has changed, if the disk refuses.</summary>
    public bool Set(IReadOnlyDictionary<string, string> texts)
    {
        var next = new Dictionary<string, string>(Texts);
        foreach (var (path, text) in texts)
            next[path] = text;
        if (!backend.Files.Write(File, JsonConvert.SerializeObject(next, Formatting.Indented)))
            return false;

        _texts = next;
        return true;
    }

    Dictionary<string, string> Load()
    {
        if (backend.Files.Read(File) is not { } json)
            return [];

        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(json) ?? [];
        }
        catch (JsonException)
        {
            var aside = $"{File}.damaged-{NewKey()}";
            backend.Files.Write(aside, json);
            backend.Files.Write(File, "{}");
            Log.Warning($"[Backend] {File} is damaged and begins anew; its text is kept as {aside}");
            return [];
        }
    }
}
