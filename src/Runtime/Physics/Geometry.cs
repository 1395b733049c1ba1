namespace Runtime;

/// <summary>Calculations with points, lines and polygons. The corners of a polygon can be in either order, and it may be concave.</summary>
public static class Geometry
{
    public static Rect BoundsOf(ReadOnlySpan<Vector2> polygon)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in polygon)
            (min, max) = (Vector2.Min(min, corner), Vector2.Max(max, corner));
        return new Rect(min, max);
    }

    public static bool Meet(in Rect a, in Rect b) => a.Min.Y <= b.Max.Y & b.Min.Y <= a.Max.Y & a.Min.X <= b.Max.X & b.Min.X <= a.Max.X;

    public static bool Contains(ReadOnlySpan<Vector2> polygon, Vector2 point)
    {
        var isInside = false;
        for (int i = 0, before = polygon.Length - 1; i < polygon.Length; before = i++)
        {
            var (a, b) = (polygon[before], polygon[i]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>True if the edge of the polygon comes this close to the point.</summary>
    public static bool RimIsNear(ReadOnlySpan<Vector2> polygon, Vector2 point, float reach)
    {
        for (int i = 0, before = polygon.Length - 1; i < polygon.Length; before = i++)
        {
            if (Vector2.DistanceSquared(point, NearestOnLine(polygon[before], polygon[i], point)) <= reach * reach)
                return true;
        }
        return false;
    }

    public static bool RimCrosses(ReadOnlySpan<Vector2> polygon, Vector2 from, Vector2 to)
    {
        for (int i = 0, before = polygon.Length - 1; i < polygon.Length; before = i++)
        {
            // A corner exactly on the line counts to the same side for both of its edges, so that no line slips through between them.
            var (a, b) = (polygon[before], polygon[i]);
            if (IsLeft(from, to, a) != IsLeft(from, to, b) && IsLeft(a, b, from) != IsLeft(a, b, to))
                return true;
        }
        return false;
    }

    public static bool Overlap(ReadOnlySpan<Vector2> a, ReadOnlySpan<Vector2> b)
    {
        for (int i = 0, before = a.Length - 1; i < a.Length; before = i++)
        {
            if (RimCrosses(b, a[before], a[i]))
                return true;
        }
        return Contains(a, b[0]) || Contains(b, a[0]);
    }

    /// <summary>The place itself or, if it is outside the circle, the nearest place on it.</summary>
    public static Vector2 Within(Vector2 middle, float radius, Vector2 place)
    {
        var distance = Vector2.Distance(middle, place);
        return distance <= radius ? place : Vector2.Lerp(middle, place, radius / distance);
    }

    public static Vector2 NearestOnLine(Vector2 from, Vector2 to, Vector2 point) =>
        from == to ? from : from + (to - from) * Math.Clamp(Vector2.Dot(point - from, to - from) / Vector2.DistanceSquared(from, to), 0, 1);

    static bool IsLeft(Vector2 from, Vector2 to, Vector2 point) => (to.X - from.X) * (point.Y - from.Y) > (to.Y - from.Y) * (point.X - from.X);
}
