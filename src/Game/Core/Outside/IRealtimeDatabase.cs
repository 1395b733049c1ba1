namespace Lampway;

/// <summary>
/// The online database: a tree of texts with paths such as <c>users/id/username</c>. Players see and change only what their account allows.
/// </summary>
public interface IRealtimeDatabase
{
    /// <summary>Reads everything at a path and below it.</summary>
    void Read(string path, Action<Reply<DataSnapshot>> replied);

    /// <summary>Writes all of these texts, or none if that fails. If one of them is a backup, success only means that this one was written.</summary>
    /// <param name="texts">By path. Null removes everything at that path and below it.</param>
    void Update(IReadOnlyDictionary<string, string?> texts, Action<bool> isWritten);

    /// <summary>Calls back with all texts at a path and below it whenever one changes, unless none is left. Dispose the result to end this.</summary>
    IDisposable Watch(string path, Action<DataSnapshot> changed);

    /// <summary>Makes a name that no other entry has.</summary>
    string NewKey();
}

/// <summary>The text at a path of the database and all texts below it, at one moment.</summary>
/// <param name="texts">The texts by the rest of their path. That of the text at the path itself is empty.</param>
public sealed class DataSnapshot(IReadOnlyDictionary<string, string> texts)
{
    /// <summary>The text below the path under this name or, without a name, at the path itself. Null if there is none.</summary>
    public string? Text(string name = "") => texts.GetValueOrDefault(name);

    public int Int(string name, int or) => int.TryParse(Text(name), out var number) ? number : or;

    /// <summary>The entries directly below the path, each with all that is below it.</summary>
    public IEnumerable<(string Name, DataSnapshot Data)> Children => texts.Where(it => it.Key != "")
        .GroupBy(it => it.Key.Split('/')[0])
        .Select(entry => (entry.Key, new DataSnapshot(entry.ToDictionary(it => it.Key == entry.Key ? "" : it.Key[(entry.Key.Length + 1)..], it => it.Value))));
}
