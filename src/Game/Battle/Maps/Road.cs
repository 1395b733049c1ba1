namespace Lampway;

/// <summary>A road from one gate, three lanes wide.</summary>
public class Road
{
    public const int Lanes = 3;

    /// <summary>By <see cref="WayPoint.LANE"/>. All have as many points, and those of one index lie side by side.</summary>
    public readonly WayPoint[] wayPoint;

    /// <param name="middle">The middle lane as it is painted.</param>
    /// <param name="field">The part of the map that every window shows.</param>
    public Road(List<Vector2> middle, Rect field) => wayPoint = [.. Enum.GetValues<WayPoint.LANE>().Select(new LineController(middle, field).Lay)];

    /// <summary>Where it begins, outside the field.</summary>
    public Vector3 Start => wayPoint[0].points[0];
}
