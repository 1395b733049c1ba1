using SkiaSharp;

namespace Bake.Art;

/// <summary>Builds and measures the lines and areas of a landscape.</summary>
static class Curves
{
    const float WobbleStep = 3;   // screen units: short enough to look like a curve

    /// <summary>A place on a line, and the line's direction there.</summary>
    public readonly record struct Step(Vector2 Place, Vector2 Along)
    {
        public Vector2 Across => new(Along.Y, -Along.X);
    }

    /// <summary>Draws a smooth line through all the points.</summary>
    public static SKPath Through(Vector2[] points, bool closed)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (var i = 0; i < (closed ? points.Length : points.Length - 1); i++)
            path.CubicTo(At(i) + (At(i + 1) - At(i - 1)) / 6, At(i + 1) - (At(i + 2) - At(i)) / 6, At(i + 1));
        if (closed)
            path.Close();
        return path.Detach();

        Vector2 At(int i) => points[closed ? (i + points.Length) % points.Length : Math.Clamp(i, 0, points.Length - 1)];
    }

    /// <summary>Draws straight lines between the points and rounds the corners off. Unlike <see cref="Through"/>, the line never swings out beyond them.</summary>
    public static SKPath Rounded(Vector2[] points, float reach)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (var i = 1; i < points.Length - 1; i++)
        {
            path.LineTo(Towards(points[i], points[i - 1]));
            path.QuadTo(points[i], Towards(points[i], points[i + 1]));
        }
        path.LineTo(points[^1]);
        return path.Detach();

        Vector2 Towards(Vector2 corner, Vector2 next) => Vector2.Lerp(corner, next, Math.Min(.5f, reach / Vector2.Distance(corner, next)));
    }

    /// <summary>Returns the corners, and evenly spaced places between them, about this distance apart.</summary>
    public static IEnumerable<Vector2> Evenly(Vector2[] corners, float apart) => corners.Zip(corners[1..]).SelectMany(side =>
    {
        var count = Math.Max(1, (int)MathF.Round(Vector2.Distance(side.First, side.Second) / apart));
        return Enumerable.Range(0, count).Select(i => Vector2.Lerp(side.First, side.Second, (float)i / count));
    }).Append(corners[^1]);

    public static SKPath Polygon(IEnumerable<Vector2> corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([.. corners.Select(corner => (SKPoint)corner)], close: true);
        return path.Detach();
    }

    /// <summary>Returns the area that a line of this width covers.</summary>
    public static SKPath Widened(this SKPath line, float width)
    {
        using var pen = Skia.Pen(Color.White, width);
        return pen.GetFillPath(line, PageWriter.UsualDensity)!;
    }

    /// <summary>Merges areas into one with a common outline.</summary>
    public static SKPath Joined(IEnumerable<SKPath> areas, SourceLine source) =>
        areas.Aggregate(new SKPath(), (all, area) => all.Op(area, SKPathOp.Union)
            ?? throw source.Mistake("lines of this map are too tangled; move one a little"));

    /// <summary>Makes an area look drawn by hand: its edge strays by up to this distance in x and in y, in waves of about the given length.</summary>
    public static SKPath Wobbled(this SKPath area, Luck luck, float by, float wave, int layer = 0)
    {
        using var path = new SKPathBuilder { FillType = area.FillType };
        foreach (var loop in area.Loops(WobbleStep))
            path.AddPoly([.. loop.Select(step => (SKPoint)(step.Place + new Vector2(Stray(step, layer), Stray(step, layer + 1))))], close: true);
        return path.Detach();

        float Stray(Step step, int hills) => (luck.Hills(step.Place / wave, hills) * 2 - 1) * by;
    }

    /// <summary>Returns places at even distances along a line, or round an area.</summary>
    public static IEnumerable<Step> Walk(this SKPath path, float stride) => path.Loops(stride).SelectMany(loop => loop);

    public static bool Contains(this SKPath area, Vector2 place) => area.Contains(place.X, place.Y);

    /// <summary>Like <see cref="Walk"/>, but with a list for each separate outline.</summary>
    public static IEnumerable<List<Step>> Loops(this SKPath path, float stride)
    {
        using var measure = new SKPathMeasure(path, resScale: PageWriter.UsualDensity);
        do
        {
            var loop = new List<Step>();
            for (var way = 0f; way < measure.Length && measure.GetPositionAndTangent(way, out var place, out var along); way += stride)
                loop.Add(new Step(place, along));
            yield return loop;
        }
        while (measure.NextContour());
    }
}
