namespace Lampway;

/// <summary>The hosted database: a tree of texts, reached by paths such as <c>users/id/username</c>. It shows and changes only what the player's account may.</summary>
public interface IRealtimeDatabase
{
    /// <summary>All that stands at a path and below it.</summary>
    void Read(string path, Action<Reply<DataSnapshot>> replied);

    /// <summary>Sets all of the paths or none.</summary>
    /// <param name="texts">Null removes what stands there and below.</param>
    void Update(IReadOnlyDictionary<string, string?> texts, Action<bool> isWritten);

    /// <summary>Tells how a path stands after each change there, until it is disposed.</summary>
    IDisposable Watch(string path, Action<DataSnapshot> changed);

    /// <summary>A name that no other entry has.</summary>
    string NewKey();
}

/// <summary>Part of the database at one moment: each text under what follows the path that was asked for.</summary>
public sealed class DataSnapshot(IReadOnlyDictionary<string, string> texts)
{
    /// <summary>What stands at the path itself, or below it under that name; null if nothing does.</summary>
    public string? Text(string name = "") => texts.GetValueOrDefault(name);

    public int Int(string name, int or) => int.TryParse(Text(name), out var number) ? number : or;

    /// <summary>What stands below it, each entry by itself.</summary>
    public IEnumerable<(string Name, DataSnapshot Data)> Children => texts.Where(it => it.Key != "")
        .GroupBy(it => it.Key.Split('/')[0])
        .Select(entry => (entry.Key, new DataSnapshot(entry.ToDictionary(it => it.Key == entry.Key ? "" : it.Key[(entry.Key.Length + 1)..], it => it.Value))));
}
