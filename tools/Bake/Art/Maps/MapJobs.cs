using System.Xml.Linq;
using SkiaSharp;

namespace Bake.Art;

/// <summary>Makes of each map file a picture of its ground, a page of what stands on it, and the template that puts them together.</summary>
static class MapJobs
{
    const string Folder = "art/maps/", Ending = ".map";
    const float DepthPerHeight = .1f;   // z = y / 10, as units have it

    public static IEnumerable<Job> Plan(ContentFiles files) =>
        from path in files.List(Folder, Ending)
        let name = path[Folder.Length..^Ending.Length]
        let map = new MapSource(files, path)
        select new Job($"maps/{name}", map.Recipe, output => Make(output, name, map));

    static void Make(Output output, string name, MapSource map)
    {
        var land = new Land(map);
        var plants = new Woods(land).Plant();
        var props = plants.Concat(map.Props).ToLookup(prop => prop.Part.Stands);

        using var ground = PaintGround(land, plants, flat: props[false]);
        PageWriter.WriteOpaque(output, $"maps/{name}", new Cutout(ground, new Vector2(ground.Width, ground.Height) / 2));

        var scenery = new XElement("object", Sprite($"maps/{name}", "map"), WriteProps(output, name, land, props[true]));
        output.Write($"objects/Scenery/{name}.xml", $"{scenery}\n");
    }

    static SKImage PaintGround(Land land, List<Prop> plants, IEnumerable<Prop> flat)
    {
        var sheet = land.Map.Sheet;
        return Skia.Paint((int)(sheet.Width * PageWriter.UsualDensity), (int)(sheet.Height * PageWriter.UsualDensity), canvas =>
        {
            canvas.Scale(PageWriter.UsualDensity);
            canvas.Translate(-sheet.Left, -sheet.Top);
            var grass = new Grass(land);
            grass.Paint(canvas, sheet);
            new Cliffs(land, grass).Paint(canvas);
            new Waters(land).Paint(canvas);
            new Roads(land).Paint(canvas);
            grass.PaintCover(canvas);
            grass.PaintShade(canvas, plants);
            Prop.DrawAll(canvas, flat);
            new Daylight(land).Paint(canvas);
        });
    }

    /// <summary>Props of one part and hue share a picture, as large as the largest of them.</summary>
    static List<XElement> WriteProps(Output output, string name, Land land, IEnumerable<Prop> props)
    {
        var (page, daylight, objects) = (new PageWriter(land.Map.Head), new Daylight(land), new List<XElement>());
        foreach (var alike in props.GroupBy(prop => (prop.Part, prop.Palette)))
        {
            var (part, palette) = alike.Key;
            var hue = Array.IndexOf(land.Biome.Foliage, palette) + 1;
            var (picture, largest) = ($"maps/{name}/{part.Id}{(hue > 0 ? $".{hue}" : "")}", alike.Max(prop => prop.Scale));
            page.Add(picture, Stack.Of(part, palette).PaintWithShadow(largest * Prop.UsualSize * PageWriter.UsualDensity));
            objects.AddRange(alike.Select(prop => Standing(prop.Place, prop.Scale / largest, Sprite(picture, "unit", daylight.At(prop.Place)))));
        }
        page.Write(output, $"maps/{name}.props");
        return objects;
    }

    static XElement Standing(Vector2 place, float scale, XElement sprite)
    {
        var (x, y) = (place.X / Screen.UnitsPerWorldUnit, -place.Y / Screen.UnitsPerWorldUnit);
        return new XElement("object", Number("x", x), Number("y", y), Number("z", y * DepthPerHeight), Number("scale", scale), sprite);

        static XAttribute Number(string name, float value) => new(name, $"{value:0.####}");
    }

    static XElement Sprite(string picture, string sortingLayer, Color? tint = null) =>
        new("Sprite", new XAttribute("picture", picture), new XAttribute("sortingLayer", sortingLayer), tint == null ? null : new XAttribute("color", tint));
}
