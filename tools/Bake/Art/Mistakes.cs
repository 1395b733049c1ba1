namespace Bake.Art;

/// <summary>The checks that all sources of pictures share.</summary>
static class Mistakes
{
    public static ContentException Unknown(this SourceLine line, string kind, string name, IEnumerable<string> known) =>
        line.Mistake($"no {kind} '{name}'{Spelling.Hint(name, known)}");

    public static float Positive(this SourceLine line, string word) =>
        line.Float(word) is > 0 and var value ? value : throw line.Mistake($"'{word}' must be above 0");

    /// <summary>The same lines, if no two begin with the same word.</summary>
    public static List<SourceLine> EachNamedOnce(this List<SourceLine> lines) =>
        lines.GroupBy(line => line[0]).SelectMany(alike => alike.Skip(1)).FirstOrDefault() is { } second
            ? throw second.Mistake($"'{second[0]}' is there already")
            : lines;
}
