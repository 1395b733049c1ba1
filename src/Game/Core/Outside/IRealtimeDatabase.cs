namespace Lampway;

/// <summary>The online database: a tree of texts with paths such as <c>users/id/username</c>. Players see and change only what their account allows.</summary>
public interface IRealtimeDatabase
{
    /// <summary>Reads everything at a path and below it.</summary>
    void Read(string path, Action<Reply<DataSnapshot>> replied);

    /// <summary>Writes all of these texts, or none if that fails.</summary>
    /// <param name="texts">By path. Null removes everything at that path and below it.</param>
    void Update(IReadOnlyDictionary<string, string?> texts, Action<bool> isWritten);

    /// <summary>Calls back after each change at a path, until the result is disposed.</summary>
    IDisposable Watch(string path, Action<DataSnapshot> changed);

    /// <summary>Makes a name that no other entry has.</summary>
    string NewKey();
}

/// <summary>A part of the database at one moment. The keys are paths below the one that was asked for.</summary>
public sealed class DataSnapshot(IReadOnlyDictionary<string, string> texts)
{
    /// <summary>The text at the path itself, or below it under this name; null if there is none.</summary>
    public string? Text(string name = "") => texts.GetValueOrDefault(name);

    public int Int(string name, int or) => int.TryParse(Text(name), out var number) ? number : or;

    /// <summary>The entries directly below the path, each with all that is below it.</summary>
    public IEnumerable<(string Name, DataSnapshot Data)> Children => texts.Where(it => it.Key != "")
        .GroupBy(it => it.Key.Split('/')[0])
        .Select(entry => (entry.Key, new DataSnapshot(entry.ToDictionary(it => it.Key == entry.Key ? "" : it.Key[(entry.Key.Length + 1)..], it => it.Value))));
}
