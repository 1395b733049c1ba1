namespace Runtime;

/// <summary>A text file of the content.</summary>
/// <param name="path">The path below <c>content/</c>, with its extension.</param>
public sealed class TextFile(string path, string text)
{
    object? _parsed;

    public string Path => path;

    /// <summary>The file's name, without folder and extension.</summary>
    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(path);

    public string Text => text;

    /// <summary>Parses the text, and keeps the result for all worlds. The result must never change. Always use the same parser for a file.</summary>
    public T Parsed<T>(Func<TextFile, T> parse) where T : class => (T)(_parsed ??= parse(this));

    public override string ToString() => path;

    /// <summary>The file with this path, or else the only one with this path and any extension. Null if there is none, or several.</summary>
    internal static TextFile? Find(ContentFiles files, string path) => files.Shared(path, static (files, path) =>
    {
        if (files.Read(path) is { } text)
            return new TextFile(path, text);

        var folder = path[..(path.LastIndexOf('/') + 1)];
        return files.List(folder, "").FindAll(it => System.IO.Path.ChangeExtension(it, null) == path) is [var only] ? Find(files, only) : null;
    });
}
