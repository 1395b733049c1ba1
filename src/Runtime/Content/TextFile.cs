namespace Runtime;

/// <summary>A file of the content, as text.</summary>
/// <param name="path">Counted from <c>content/</c>, with its extension.</param>
public sealed class TextFile(string path, string text)
{
    object? _parsed;

    public string Path => path;

    /// <summary>Without folder and extension.</summary>
    public string Name { get; } = System.IO.Path.GetFileNameWithoutExtension(path);

    public string Text => text;

    /// <summary>What its text says, found out once for all worlds: it must never change afterwards. A file is parsed in one way only.</summary>
    public T Parsed<T>(Func<TextFile, T> parse) where T : class => (T)(_parsed ??= parse(this));

    public override string ToString() => path;

    /// <summary>The file of that path. Its extension may be left out, unless two files differ in nothing else.</summary>
    internal static TextFile? Find(ContentFiles files, string path) => files.Shared(path, static (files, path) =>
    {
        if (files.Read(path) is { } text)
            return new TextFile(path, text);

        var folder = path[..(path.LastIndexOf('/') + 1)];
        return files.List(folder, "").FindAll(it => System.IO.Path.ChangeExtension(it, null) == path) is [var only] ? Find(files, only) : null;
    });
}
