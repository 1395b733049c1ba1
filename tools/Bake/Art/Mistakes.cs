namespace Bake.Art;

/// <summary>Finds mistakes that can be made in several kinds of picture sources.</summary>
static class Mistakes
{
    /// <summary>Returns the same lines. Throws if two begin with the same name.</summary>
    public static List<SourceLine> EachNamedOnce(this List<SourceLine> lines) =>
        lines.GroupBy(line => line[0]).SelectMany(alike => alike.Skip(1)).FirstOrDefault() is { } second
            ? throw second.Mistake($"two lines begin with '{second[0]}'")
            : lines;
}
