using System.Xml.Linq;
using SkiaSharp;

namespace Bake.Art;

/// <summary>
/// Bakes each line of <c>art/towers.txt</c> as a tower's picture, its icon, and the template <c>TowerLooks/NAME</c>, in which figures move between
/// the tower's layers. A line with a single layer, like the empty build spot, gets no template.
/// </summary>
static class Towers
{
    public const string File = "art/towers.txt";

    const string CrewFolder = "crews/";
    const float BattleScale = .41f;   // screen units for each unit in which towers are drawn
    const float LayerDepth = .0001f;  // so small that no unit can be between two layers

    // In screen units: the longer side of a tower's icon; how far it is raised, so that its roof reaches above its round button; the button's radius.
    const float IconSide = 68, IconRise = 6, IconOpening = 25;

    public static IEnumerable<Job> Plan(ContentFiles files) =>
        files.Lines(File).EachNamedOnce().GroupBy(line => line[0].Split('-')[0]).Select(family => PlanFamily(files, family.Key, [.. family]));

    public static Stack Get(ContentFiles files, string name, SourceLine askedBy) => Stack.Read(
        files.Lines(File).Find(line => line[0] == name) ?? throw askedBy.Unknown("tower", name, files.Lines(File).Select(line => line[0])), files);

    /// <summary>Returns the tower without its plinth. That looks much the same under all towers, so icons use the room for the rest.</summary>
    public static Stack Bare(Stack tower) => tower.Layers is [_, _, ..] ? new Stack(tower.Layers[1..]) : tower;

    static Job PlanFamily(ContentFiles files, string family, SourceLine[] lines)
    {
        var towers = lines.Select(line => (Name: line[0], Stack: Stack.Read(line, files))).ToList();
        return new Job($"towers/{family}", string.Join('\n', towers.Select(tower => $"{tower.Name} {tower.Stack.Recipe}")), output =>
        {
            var page = new PageWriter(lines[0]);
            foreach (var (name, stack) in towers)
            {
                page.Add($"towers/{name}", stack.PaintWithShadow(BattleScale * PageWriter.UsualDensity));
                page.Add($"towers/{name}-icon", PaintIcon(stack));
                if (stack.Layers.Length > 1)
                    output.Write($"objects/TowerLooks/{name}.xml", $"{Look($"towers/{name}", stack, page)}\n");
            }
            page.Write(output, $"towers/{family}");
        });
    }

    /// <summary>Paints the tower for a round button: cut to the circle below its middle, while the top may rise above the rim.</summary>
    static Cutout PaintIcon(Stack tower)
    {
        var icon = Bare(tower).Fitted(IconSide).At(Skia.Place(new Vector2(0, -IconRise), 1));
        return Cutout.Paint(icon.Bounds, PageWriter.UsualDensity, canvas =>
        {
            using var opening = new SKPathBuilder();
            opening.AddCircle(0, 0, IconOpening);
            opening.AddRect(icon.Bounds with { Bottom = 0 });
            using var cut = opening.Detach();
            canvas.ClipPath(cut, antialias: true);
            icon.Draw(canvas);
        });
    }

    /// <summary>Writes the tower's template. Crew members are named "crew0", "crew1" and so on, other figures like their files.</summary>
    static XElement Look(string name, Stack tower, PageWriter page)
    {
        var look = new XElement("towerlook", new XAttribute("plinth", $"{name}.0"));
        var crew = 0;
        foreach (var (index, layer) in tower.Layers.Index())
        {
            if (layer.Skin is { } skin)
            {
                var who = skin.Name.StartsWith(CrewFolder) ? $"crew{crew++}" : Path.GetFileName(skin.Figure.Name);
                var scale = layer.Place.ScaleX * BattleScale / Figure.BattleSize;
                look.Add(Templates.Object(who, layer.Foot * BattleScale, -index * LayerDepth, scale, Templates.Puppet(layer)));
                continue;
            }

            page.Add($"{name}.{index}", new Stack([layer]).PaintWithShadow(BattleScale * PageWriter.UsualDensity));
            if (index > 0)
                look.Add(Templates.Object(null, Vector2.Zero, -index * LayerDepth, 1, Templates.Sprite($"{name}.{index}", "unit")));
        }
        return look;
    }
}
