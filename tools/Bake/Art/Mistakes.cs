namespace Bake.Art;

/// <summary>The checks that all sources of pictures share.</summary>
static class Mistakes
{
    /// <summary>The same lines, if no two begin with the same word.</summary>
    public static List<SourceLine> EachNamedOnce(this List<SourceLine> lines) =>
        lines.GroupBy(line => line[0]).SelectMany(alike => alike.Skip(1)).FirstOrDefault() is { } second
            ? throw second.Mistake($"'{second[0]}' is there already")
            : lines;
}
