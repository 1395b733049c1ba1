namespace Bake.Art;

/// <summary>All drawn parts by their ids. It never changes, so that all jobs can share it.</summary>
sealed class PartLibrary
{
    const string Folder = "art/parts";

    readonly Dictionary<string, Part> _parts;

    PartLibrary(Dictionary<string, Part> parts) => _parts = parts;

    public static PartLibrary Of(ContentFiles files) => files.Shared(Folder, static (files, folder) =>
        files.List(folder, ".svg").Aggregate(new PartLibrary([]), (library, path) => library.With(files.Read(path)!, path, firstLine: 1)));

    /// <summary>Returns the shared parts, and those that are drawn in the figure's own file.</summary>
    public static PartLibrary Of(ContentFiles files, Figure figure) => files.Shared(figure.File, (files, _) =>
        figure.Drawings is var (svg, line) ? Of(files).With(svg, figure.File, line) : Of(files));

    /// <summary>Returns a library that also has the parts of an SVG, which begins at <paramref name="firstLine"/> of a file.</summary>
    public PartLibrary With(string svgText, string file, int firstLine)
    {
        var parts = new Dictionary<string, Part>(_parts);
        foreach (var part in new SvgReader(file, firstLine).Read(svgText))
        {
            if (!parts.TryAdd(part.Id, part))
                throw part.Source.Mistake($"there is a part '{part.Id}' already, in {parts[part.Id].Source.File}({parts[part.Id].Source.Number})");
        }
        return new PartLibrary(parts);
    }

    public Part Get(string id, SourceLine askedBy) => _parts.GetValueOrDefault(id) ?? throw askedBy.Unknown("part", id, _parts.Keys);
}
