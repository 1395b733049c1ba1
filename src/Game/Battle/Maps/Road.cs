namespace Lampway;

/// <summary>A road from one gate, three lanes wide.</summary>
public class Road
{
    public const int Lanes = 3;

    /// <summary>The lanes, by <see cref="WayPoint.LANE"/>. All have the same number of points, and points with the same index are side by side.</summary>
    public readonly WayPoint[] wayPoint;

    /// <param name="middle">The painted middle line.</param>
    /// <param name="field">The part of the map that every window shows.</param>
    public Road(List<Vector2> middle, Rect field) => wayPoint = [.. Enum.GetValues<WayPoint.LANE>().Select(new LineController(middle, field).Lay)];

    /// <summary>The start of the road, outside the field.</summary>
    public Vector3 Start => wayPoint[0].points[0];
}
