using Bake.Art;

namespace Bake.Figures;

/// <summary>One page for each skin of each figure: its parts from the front and from behind, and its portrait.</summary>
static class FigureJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files) => Figure.Names(files).SelectMany(name => JobsFor(files, name));

    static List<Job> JobsFor(ContentFiles files, string name)
    {
        try
        {
            var figure = Figure.Find(files, name)!;
            var library = figure.Drawings is var (svg, line) ? PartLibrary.Of(files).With(svg, figure.File, line) : PartLibrary.Of(files);
            return [.. figure.Skins.Select(skin => JobFor(skin, library, skin.PaletteFrom(Palette.Of(files))))];
        }
        catch (ContentException mistake)
        {
            // Told as this figure's own failure, so that the others are baked all the same.
            return [new Job(name, mistake.Message, _ => throw mistake)];
        }
    }

    static Job JobFor(FigureSkin skin, PartLibrary library, Palette palette)
    {
        var figure = skin.Figure;
        var parts = skin.Slots.Values.DistinctBy(slot => slot.Part).Select(slot => library.Get(slot.Part, slot.Line)).ToList();
        var head = skin.Slots.TryGetValue("head", out var slot) ? library.Get(slot.Part, slot.Line).Without("back") : null;

        // A large figure is seen larger; a small one keeps its pixels for the screens that show it close.
        var density = figure.Density * Math.Max(1, figure.Scale);
        var recipe = $"{density} {figure.Portrait} {head?.Id} {string.Concat(parts.Select(part => part.Recipe(palette)))}";
        return new Job(skin.Name, recipe, output =>
        {
            var page = new PageWriter(new SourceLine(figure.File, 1, []));
            foreach (var part in parts)
            {
                var (front, behind) = (part.Without("back"), part.Without("front"));
                AddPart(page, skin.PicturesOf(part.Id, behind: false), front.Light(palette, density), density);
                if (behind != front)
                    AddPart(page, skin.PicturesOf(part.Id, behind: true), behind.Light(palette, density), density);
            }
            if (head != null)
                page.Add($"portraits/{skin.Name}", Portraits.Paint(head, palette, figure.Portrait.Centre, figure.Portrait.Radius));
            page.Write(output, $"figures/{skin.Name}");
        });
    }

    static void AddPart(PageWriter page, (string Edge, string Fill) names, LitPart part, float density)
    {
        if (!part.Edge.IsEmpty)
            page.Add(names.Edge, part.Edge, density);
        page.Add(names.Fill, part.Fill, density);
    }
}
