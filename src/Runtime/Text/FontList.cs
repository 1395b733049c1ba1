namespace Runtime;

/// <summary>Which font files are used for which font and language. Read from <c>fonts/fonts.txt</c>.</summary>
public sealed class FontList
{
    public const string Folder = "fonts/", File = Folder + "fonts.txt";

    /// <summary>A font file: either a face of a <paramref name="Font"/>, or the fallback for a <paramref name="Language"/>.</summary>
    public sealed record Entry(string Name, Font? Font, string? Language, SourceLine Line)
    {
        public string Source => Folder + Name;
    }

    FontList(List<SourceLine> lines) => Entries = lines.ConvertAll(Read);

    public IReadOnlyList<Entry> Entries { get; }

    public static FontList Of(ContentFiles files) => files.Shared(File, static (files, path) => new FontList(SourceLine.Split(path, files.Read(path) ?? "")));

    /// <summary>The font files for a text, in the order of trying: the font's own faces, the language's fallback, then all other fallbacks.</summary>
    public IEnumerable<Entry> Serving(Font font, string language) =>
        Entries.Where(it => it.Font == font).Concat(Entries.Where(it => it.Language != null).OrderBy(it => it.Language != language));

    static Entry Read(SourceLine line) => line[0] switch
    {
        "body" => new Entry(line[1], Font.Body, null, line),
        "title" => new Entry(line[1], Font.Title, null, line),
        "fallback" => new Entry(line[2], null, line[1], line),
        var word => throw line.Mistake($"a line begins with body, title or fallback, not with '{word}'"),
    };
}
