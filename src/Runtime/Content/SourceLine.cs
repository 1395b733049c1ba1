namespace Runtime;

/// <summary>A mistake in a file of the content, with the file's name and line.</summary>
public sealed class ContentException(string file, int line, string mistake) : Exception($"{file}({line}): {mistake}")
{
    public string File => file;
    public int Line => line;
    public string Mistake => mistake;
}

/// <summary>One line of a file that consists of words, such as a rig, a map or a list of pictures.</summary>
public sealed record SourceLine(string File, int Number, string[] Words)
{
    public int Count => Words.Length;

    public string this[int index] => index < Count ? Words[index] : throw Mistake($"'{this}' ends too early");

    /// <summary>The lines of a text, without empty ones and comments. A comment begins with a # that stands alone: #RRGGBB is a colour.</summary>
    public static List<SourceLine> Split(string file, string text) =>
    [
        .. text.Split('\n')
            .Select((line, index) => new SourceLine(file, index + 1, [.. line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => word != "#")]))
            .Where(line => line.Count > 0),
    ];

    public float Float(int index) => Float(this[index]);

    public float Float(string word) => float.TryParse(word, out var value) && float.IsFinite(value) ? value : throw Mistake($"'{word}' is no number");

    public float Positive(string word) => Float(word) is > 0 and var value ? value : throw Mistake($"'{word}' must be above 0");

    public int Int(int index) => int.TryParse(this[index], out var value) ? value : throw Mistake($"'{this[index]}' is no whole number");

    /// <summary>Reads two numbers, written like <c>3,-1.5</c>.</summary>
    public Vector2 Point(string word) => word.Split(',') is [var x, var y] ? new Vector2(Float(x), Float(y)) : throw Mistake($"'{word}' is no point like 3,-1.5");

    /// <summary>The value of an option written like <c>name=value</c>, such as a font's scale; null if there is none.</summary>
    public string? Option(string name) => Words.LastOrDefault(word => word.StartsWith(name + '='))?[(name.Length + 1)..];

    public ContentException Mistake(string what) => new(File, Number, what);

    /// <summary>Makes an error like "no bone 'haed'; did you mean 'head'?"</summary>
    public ContentException Unknown(string kind, string name, IEnumerable<string> known) => Mistake($"no {kind} '{name}'{Spelling.Hint(name, known)}");

    public override string ToString() => string.Join(' ', Words);
}
