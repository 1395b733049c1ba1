using System.Xml.Linq;
using SkiaSharp;

namespace Bake.Art;

/// <summary>Finds the ground that heroes and soldiers can walk on: everything but water, cliffs, woods, and large things that stand there.</summary>
sealed class Footing(Land land)
{
    // In screen units.
    const float Cell = 4, Tolerance = 5, Rounding = 7, LaneRoom = 10, RailRoom = 6, BridgeEnd = 22, PlaceRoom = 22, RimWidth = 12;
    const float NarrowestObstacle = 30, LeastDepth = 22;
    const float DepthPart = .55f;
    static readonly Vector2 TreeFoot = new(30, 24);

    readonly SKRect _field = land.Map.Field;

    /// <summary>Writes the largest piece of open ground, and the obstacles in it, as a template's <c>WalkArea</c>.</summary>
    public XElement WalkArea(IEnumerable<Prop> plants)
    {
        using var open = OpenGround(plants);
        using var boundary = open.GetBoundaryPath()!;
        var rims = boundary.Loops(stride: 1)
            .Select(loop => Straightened([.. loop.Append(loop[0]).Select(step => new Vector2(_field.Left, _field.Top) + step.Place * Cell)]).SkipLast(1).ToArray())
            .Where(rim => rim.Length > 2)
            .OrderByDescending(rim => Math.Abs(Area(rim)))
            .ToList();

        // The outline of a hole runs the other way round.
        using var inside = Curves.Polygon(rims[0]);
        var holes = rims.Where(rim => Area(rim) * Area(rims[0]) < 0 && rim.Any(corner => inside.Contains(corner)));
        return new XElement("WalkArea", Templates.Points("walkable", rims[0]), holes.Select(rim => new XElement("blocked", Templates.Points("points", rim))));
    }

    SKRegion OpenGround(IEnumerable<Prop> plants)
    {
        var columns = (int)(_field.Width / Cell);
        var rows = (int)(_field.Height / Cell);
        using var image = Skia.Paint(columns, rows, canvas =>
        {
            canvas.Scale(1 / Cell);
            canvas.Translate(-_field.Left, -_field.Top);
            using (canvas.Melted(Color.Black, Rounding))
                PaintObstacles(canvas, plants);
            ClearPlay(canvas);
        });

        using var pixels = image.PeekPixels();
        var open = new SKRegion();
        for (var y = 0; y < rows; y++)
        {
            var from = 0;
            for (var x = 0; x <= columns; x++)
            {
                if (x < columns && pixels.GetPixelColor(x, y).Alpha < byte.MaxValue / 2)
                    continue;
                open.Op(new SKRectI(from, y, x, y + 1), SKRegionOperation.Union);
                from = x + 1;
            }
        }
        return open;
    }

    void PaintObstacles(SKCanvas canvas, IEnumerable<Prop> plants)
    {
        using var ink = Skia.Brush(Color.Black);
        foreach (var (top, height) in land.Plateaus)
        {
            for (var drop = 0f; drop <= height * 1.1f; drop += Cell)
                canvas.Stroke(top, Color.Black, RimWidth, shift: new Vector2(0, drop));
        }
        canvas.DrawPath(land.Water, ink);
        foreach (var area in land.Map.Blocked.Select(Curves.Polygon))
            canvas.DrawPath(area, ink);
        foreach (var plant in plants)
            canvas.DrawOval(Skia.Around(plant.Place - new Vector2(0, TreeFoot.Y / 3), TreeFoot * plant.Scale), ink);

        // A large figure blocks the ground in its shadow and, if it is as solid as a mill, all that it covers above the shadow.
        foreach (var figure in land.Map.Figures)
        {
            var reach = figure.Skin!.Figure.Rig.Shadow * figure.Skin.Figure.Scale * figure.Place.ScaleY;
            if (2 * reach <= NarrowestObstacle)
                continue;

            canvas.DrawOval(Skia.Around(figure.Foot, new Vector2(reach, reach * .7f)), ink);
            if (!new Silhouette(figure.Pieces.MaxBy(piece => piece.Bounds.Bottom)!).IsSolid)
                continue;

            // Parts that reach beyond the sides of the shadow, like the sails of a mill, don't block: one can walk below them.
            using var overShadow = new SKAutoCanvasRestore(canvas);
            canvas.ClipRect(Skia.Around(figure.Foot, new Vector2(reach, _field.Height)));
            Array.ForEach(figure.Pieces, piece => new Silhouette(piece).Draw(canvas));
        }

        // A standing thing that isn't narrow blocks the ground from its foot upwards, to a depth that depends on its size.
        foreach (var prop in land.Map.Props.Where(prop => prop.Part.Stands))
        {
            var bounds = (prop with { Part = prop.Part with { Forms = [.. prop.Part.Forms.Where(form => !form.Glows)] } }).Bounds;
            var depth = Math.Max(LeastDepth, Math.Min(bounds.Width, bounds.Height) * DepthPart);
            if (bounds.Width > NarrowestObstacle)
                canvas.DrawRoundRect(bounds with { Top = bounds.Bottom - depth }, PlaceRoom, PlaceRoom, ink);
        }

        // Solid things like houses block all the ground that they cover: behind one, a hero would be hidden or seem to stand on its front.
        foreach (var solid in plants.Concat(land.Map.Props).Where(prop => prop.Part.Stands).Select(prop => new Silhouette(prop.Piece)).Where(it => it.IsSolid))
            solid.Draw(canvas);
    }

    /// <summary>Frees the roads (on bridges, only between the rails) and the places of soldiers and heroes, whatever was painted there.</summary>
    void ClearPlay(SKCanvas canvas)
    {
        using var eraser = Skia.Brush(Color.Black, blend: SKBlendMode.Clear);
        using var banks = land.Water.Widened(2 * BridgeEnd);
        foreach (var (line, width) in land.Lanes)
        {
            using var road = line.Widened(width + LaneRoom);
            using var bridge = line.Widened(width - RailRoom);
            canvas.DrawPath(bridge, eraser);
            using var dry = new SKAutoCanvasRestore(canvas);
            canvas.ClipPath(land.Water, SKClipOperation.Difference);
            canvas.ClipPath(banks, SKClipOperation.Difference);
            canvas.DrawPath(road, eraser);
        }
        foreach (var place in land.Map.Rallies.Concat(land.Map.HeroPlaces))
            canvas.DrawCircle(place, PlaceRoom, eraser);
    }

    /// <summary>Returns a line with fewer points, which strays from the given one by <see cref="Tolerance"/> at most.</summary>
    static List<Vector2> Straightened(Vector2[] line)
    {
        var (farthest, distance) = line.Select((point, i) => (i, Distance: Vector2.Distance(point, Geometry.NearestOnLine(line[0], line[^1], point)))).MaxBy(it => it.Distance);
        return distance <= Tolerance ? [line[0], line[^1]] : [.. Straightened(line[..(farthest + 1)]).SkipLast(1), .. Straightened(line[farthest..])];
    }

    static float Area(Vector2[] rim) => rim.Select((corner, i) => Vector2.Cross(corner, rim[(i + 1) % rim.Length])).Sum() / 2;
}
