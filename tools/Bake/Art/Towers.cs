using System.Xml.Linq;
using SkiaSharp;

namespace Bake.Art;

/// <summary>
/// Each line of <c>art/towers.txt</c> makes a tower's picture, its icon, and the template <c>TowerLooks/NAME</c>, in which its figures
/// move between its layers. A family (<c>archer-…</c>) shares a page.
/// </summary>
static class Towers
{
    public const string File = "art/towers.txt";

    const string CrewFolder = "crews/";
    const float BattleScale = .41f;   // screen units to a unit of the kit
    const float LayerDepth = .0001f;  // so little that no unit comes between two layers

    // In screen units: an icon stands in a round button, with its roof above the rim.
    const float IconSide = 68, IconRise = 6, IconOpening = 25;

    public static IEnumerable<Job> Plan(ContentFiles files) =>
        files.Lines(File).EachNamedOnce().GroupBy(line => line[0].Split('-')[0]).Select(family => PlanFamily(files, family.Key, [.. family]));

    public static Stack Get(ContentFiles files, string name, SourceLine askedBy) => Stack.Read(
        files.Lines(File).Find(line => line[0] == name) ?? throw askedBy.Unknown("tower", name, files.Lines(File).Select(line => line[0])), files);

    /// <summary>Without the plinth, which all have and which would leave less room for what tells them apart.</summary>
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

    /// <summary>Its foot is cut to the button; what is above the middle may break the rim.</summary>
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

    /// <summary>The crew are named "crew0", "crew1"; any other figure as its file is.</summary>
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
