namespace Lampway;

/// <summary>A road from one gate, where enemies enter the map, to a gate lamp, their goal. It is three lanes wide.</summary>
public class Road
{
    public const int Lanes = 3;

    /// <summary>The lanes, by <see cref="WayPoint.LANE"/>. All have equally many points, and points with the same index are side by side.</summary>
    public readonly WayPoint[] wayPoint;

    /// <param name="middle">The painted middle line.</param>
    /// <param name="field">The part of the map where the battle takes place.</param>
    public Road(List<Vector2> middle, Rect field) => wayPoint = [.. Enum.GetValues<WayPoint.LANE>().Select(new LineController(middle, field).Lay)];

    /// <summary>The start of the road's middle lane, usually just outside the battlefield.</summary>
    public Vector3 Start => wayPoint[0].points[0];
}
