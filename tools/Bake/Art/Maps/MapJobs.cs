/*
 * Plans one job for each map file, and the job turns the parsed map into pictures and an XML
 * template. One Land is built first and handed to all painters, so they agree on outlines and
 * share one sequence of random choices. Flat props are painted into the ground, while standing
 * ones go to the scenery; the icon then combines both.
 */
using System.Xml.Linq;

namespace Bake.Art;

/// <summary>Bakes each map file: a picture of the ground, those of what stands on it, the template that combines them, and the map's icon.</summary>
static class MapJobs
{
    const float WayStride = 25;   // screen units between the points of a road in the template
    const float IconHeight = 180;

    /// <summary>
    /// The map is parsed while the jobs are listed, so a mistake in its file is thrown here, before
    /// Make runs.
    /// </summary>
    public static IEnumerable<Job> Plan(ContentFiles files) =>
        from path in files.List(MapSource.Folder, MapSource.Ending)
        let name = path[MapSource.Folder.Length..^MapSource.Ending.Length]
        let map = new MapSource(files, path)
        select new Job($"maps/{name}", map.Recipe, output => Make(output, name, map), Effort: 20);

    static void Make(Output output, string name, MapSource map)
    {
        var land = new Land(map);
        var plants = new Woods(land).Plant();
        var props = plants.Concat(map.Props).ToLookup(prop => prop.Part.Stands);

        var ground = PaintGround(land, plants, flat: [.. props[false]]);
        PageWriter.WriteOpaque(output, $"maps/{name}", ground);

        var scenery = new Scenery(name, land, props[true]);
        scenery.Write(output, $"maps/{name}.props");

        var icon = PaintIcon(map, ground, scenery);
        foreach (var picture in map.Icons.Append($"maps/{name}-icon"))
            PageWriter.WriteOpaque(output, picture, icon);
        // The icon is drawn from this image, so it can't be released earlier.
        ground.Image.Dispose();

        // Without lanes this is null, which XElement skips, so the template has no WalkArea.
        var walkArea = map.Lanes.Count > 0 ? new Footing(land).WalkArea(plants) : null;
        var template = new XElement("object", PlanOf(name, land), walkArea, Templates.Sprite($"maps/{name}", "map"), scenery.Objects);
        output.Write($"objects/Scenery/{name}.xml", $"{template}\n");
    }

    static Cutout PaintGround(Land land, List<Prop> plants, List<Prop> flat) => Cutout.PaintSheet(land.Map.Sheet, PageWriter.UsualDensity, canvas =>
    {
        var grass = new Grass(land);
        grass.Paint(canvas, land.Map.Sheet);
        new Cliffs(land, grass).Paint(canvas);
        new Waters(land).Paint(canvas);
        new Roads(land).Paint(canvas);
        grass.PaintCover(canvas);
        grass.PaintShade(canvas, plants);

        // In the order of the map file: flat things have no near and far.
        flat.ForEach(prop => (prop with { Part = prop.Part.Without("shines") }).Draw(canvas));
        // Daylight multiplies all that is painted so far; shining parts follow it so that they
        // keep their full colour.
        new Daylight(land).Paint(canvas);
        flat.ForEach(prop => (prop with { Part = prop.Part.Shining }).Draw(canvas));
    });

    /// <summary>
    /// The density is chosen so that a map of any size gets the same icon height: 20.48 by 11.52
    /// world units become 320 by 180, times the usual density. The side margins fall outside the
    /// field.
    /// </summary>
    static Cutout PaintIcon(MapSource map, Cutout ground, Scenery scenery) => Cutout.PaintSheet(map.Field, IconHeight / map.Size.Y * PageWriter.UsualDensity, canvas =>
    {
        canvas.DrawImage(ground.Image, map.Sheet, Skia.Shrinking);
        scenery.Draw(canvas);
    });

    static XElement PlanOf(string name, Land land)
    {
        var map = land.Map;
        var size = map.Size / Screen.UnitsPerWorldUnit;
        // Walk stops short of the line's end, so the last point is appended: a road 60 long gives
        // points at 0, 25, 50 and 60.
        return new XElement("MapPlan",
            new XAttribute("title", map.Title), new XAttribute("icon", $"maps/{name}-icon"), new XAttribute("size", $"{size.X:0.###},{size.Y:0.###}"),
            Templates.Points("spots", map.Spots), Templates.Points("rallies", map.Rallies), Templates.Points("heroPlaces", map.HeroPlaces),
            land.Ways.Select(way => new XElement("roads", Templates.Points("points", way.Walk(WayStride).Select(step => step.Place).Append(way.LastPoint)))));
    }
}
