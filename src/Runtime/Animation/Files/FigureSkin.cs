using System.Collections.Immutable;

namespace Runtime;

/// <summary>One way in which a figure is dressed.</summary>
/// <param name="Name">As a puppet's <c>skin</c> names it: "dawnblade", "dawnblade/ember".</param>
public sealed record FigureSkin(Figure Figure, string Name)
{
    /// <summary>For each slot that isn't empty: its part, and the line that says so.</summary>
    public ImmutableSortedDictionary<string, (string Part, SourceLine Line)> Slots { get; private init; } =
        ImmutableSortedDictionary.Create<string, (string, SourceLine)>(StringComparer.Ordinal);

    ImmutableList<(string[] Bindings, SourceLine Line)> Colors { get; init; } = [];

    /// <summary>Null if there is no such figure, or if it has no such skin.</summary>
    public static FigureSkin? Find(ContentFiles files, string name) =>
        (Figure.Find(files, name) ?? Figure.Find(files, name[..Math.Max(0, name.LastIndexOf('/'))]))?.Skins.FirstOrDefault(skin => skin.Name == name);

    public Palette PaletteFrom(Palette shared) => Colors.Aggregate(shared, (palette, colors) => palette.With(colors.Bindings, colors.Line));

    /// <summary>The names of a part's two pictures, which measure in the units of the drawings.</summary>
    public (string Edge, string Fill) PicturesOf(string part, bool behind)
    {
        var stem = $"figures/{Name}/{part}{(behind ? ".behind" : "")}";
        return (stem + ".edge", stem + ".fill");
    }

    internal FigureSkin Wearing(SourceLine line, string slot, string part) =>
        this with { Slots = part == "-" ? Slots.Remove(slot) : Slots.SetItem(slot, (part, line)) };

    internal FigureSkin Dyed(SourceLine line, IEnumerable<string> bindings) => this with { Colors = Colors.Add(([.. bindings], line)) };

    /// <summary>From a line <c>skin NAME slot=part colour=value …</c>.</summary>
    internal FigureSkin Varied(SourceLine line) => line.Words.Skip(2).Aggregate(this with { Name = $"{Name}/{line[1]}" }, (skin, word) =>
        word.Split('=') is [var slot, var part] && Figure.HasSlot(slot) ? skin.Wearing(line, slot, part) : skin.Dyed(line, [word]));
}
