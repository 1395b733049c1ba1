using SkiaSharp;

namespace Bake.Art;

/// <summary>The lines and areas of a landscape.</summary>
static class Curves
{
    const float WobbleStep = 3;   // screen units: short enough to pass for a curve

    /// <summary>A place on a line, and the way that the line runs there.</summary>
    public readonly record struct Step(Vector2 Place, Vector2 Along)
    {
        public Vector2 Across => new(Along.Y, -Along.X);
    }

    /// <summary>A smooth line through all the points.</summary>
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

    public static SKPath Polygon(IEnumerable<Vector2> corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([.. corners.Select(corner => (SKPoint)corner)], close: true);
        return path.Detach();
    }

    /// <summary>The area that a line of this width covers.</summary>
    public static SKPath Widened(this SKPath line, float width)
    {
        using var pen = Skia.Pen(Color.White, width);
        return pen.GetFillPath(line, PageWriter.UsualDensity)!;
    }

    /// <summary>One area with one shore.</summary>
    public static SKPath Joined(IEnumerable<SKPath> areas, SourceLine source) =>
        areas.Aggregate(new SKPath(), (all, area) => all.Op(area, SKPathOp.Union)
            ?? throw source.Mistake("lines of this map are too tangled; move one a little"));

    /// <summary>The area as a hand would draw it: its edge strays up to <paramref name="by"/>, in waves of about the given length.</summary>
    public static SKPath Wobbled(this SKPath area, Luck luck, float by, float wave, int layer = 0)
    {
        using var path = new SKPathBuilder { FillType = area.FillType };
        foreach (var loop in area.Loops(WobbleStep))
            path.AddPoly([.. loop.Select(step => (SKPoint)(step.Place + new Vector2(Stray(step, layer), Stray(step, layer + 1))))], close: true);
        return path.Detach();

        float Stray(Step step, int hills) => (luck.Hills(step.Place / wave, hills) * 2 - 1) * by;
    }

    /// <summary>Even steps along a line, or round an area.</summary>
    public static IEnumerable<Step> Walk(this SKPath path, float stride) => path.Loops(stride).SelectMany(loop => loop);

    public static bool Contains(this SKPath area, Vector2 place) => area.Contains(place.X, place.Y);

    static IEnumerable<List<Step>> Loops(this SKPath path, float stride)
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
