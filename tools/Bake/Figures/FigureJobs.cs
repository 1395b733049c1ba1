using Bake.Art;

namespace Bake.Figures;

/// <summary>Bakes the pictures of each skin of each figure: its parts from the front and from behind, and its head, if any, as a portrait.</summary>
static class FigureJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files) => Figure.Names(files).SelectMany(name => JobsFor(files, name));

    static List<Job> JobsFor(ContentFiles files, string name)
    {
        try
        {
            return [.. Figure.Find(files, name)!.Skins.Select(skin => JobFor(skin, files))];
        }
        catch (ContentException mistake)
        {
            // Reported as this figure's own failure, so that all others are still baked.
            return [new Job(name, mistake.Message, _ => throw mistake)];
        }
    }

    static Job JobFor(FigureSkin skin, ContentFiles files)
    {
        var figure = skin.Figure;
        var library = PartLibrary.Of(files, figure);
        var palette = skin.PaletteFrom(Palette.Of(files));
        var parts = skin.Slots.Values.DistinctBy(slot => slot.Part).Select(slot => library.Get(slot.Part, slot.Line)).ToList();
        var head = Portraits.Head(skin, files);

        // Figures that battles enlarge need more pixels. Small ones keep theirs, because some screens show them close up.
        var density = figure.Density * Math.Max(1, figure.Scale);
        var recipe = $"{density} {head?.Recipe} {string.Concat(parts.Select(part => part.Recipe(palette)))}";
        return new Job(skin.Name, recipe, output =>
        {
            var page = new PageWriter(new SourceLine(figure.File, 1, []));
            foreach (var part in parts)
            {
                var front = part.Without("back");
                var behind = part.Without("front");
                AddPart(page, skin.PicturesOf(part.Id, behind: false), front.Light(palette, density), density);
                if (behind != front)
                    AddPart(page, skin.PicturesOf(part.Id, behind: true), behind.Light(palette, density), density);
            }
            if (head != null)
                page.Add($"portraits/{skin.Name}", head.Paint(PageWriter.UsualDensity));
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
