namespace Lampway;

/// <summary>One lane of a road, from where enemies appear to the gate. The map's lanes are shared by all who walk them, and never change.</summary>
public class WayPoint
{
    public enum LANE { MID, RIGHT, LEFT }

    /// <summary>Only <see cref="AddPoint"/> adds to them.</summary>
    public readonly List<Vector3> points = [];
    public LANE myLane;

    readonly List<float> _wayTo = [];

    public WayPoint(params IEnumerable<Vector3> places)
    {
        foreach (var place in places)
            AddPoint(place);
    }

    public float length { get; private set; }

    public void AddPoint(Vector3 position)
    {
        if (points.Count > 0)
            length += Vector3.Distance(points[^1], position);
        points.Add(position);
        _wayTo.Add(length);
    }

    /// <summary>The way from that point to the gate, without adding it up.</summary>
    public float LengthFrom(int index) => length - _wayTo[index];

    /// <summary>The place so far along it. Less than 0 lies before its beginning; it never leads past the gate.</summary>
    public Vector3 PositionAt(float way)
    {
        if (way >= length || length == 0)
            return points[^1];

        var found = _wayTo.BinarySearch(way);
        if (found >= 0)
            return points[found];

        var end = Math.Max(~found, 1);
        var segment = _wayTo[end] - _wayTo[end - 1];
        return segment > 0 ? Vector3.Lerp(points[end - 1], points[end], (way - _wayTo[end - 1]) / segment) : points[end];
    }

    /// <summary>The index of the end of the nearest segment; of two as near, the earlier.</summary>
    public int CalculateTwoPointNearTarget(Vector3 position)
    {
        var nearest = 0;
        var best = float.MaxValue;
        for (var i = 1; i < points.Count; i++)
        {
            var score = Vector3.DistanceSquared(position, points[i - 1]) + Vector3.DistanceSquared(position, points[i]);
            if (score < best)
            {
                nearest = i;
                best = score;
            }
        }
        return nearest;
    }

    /// <summary>The points that lie ahead of that place, which itself is not among them.</summary>
    public List<Vector3> CalculateRemainPathWayPoints(Vector3 position) => points[CalculateTwoPointNearTarget(position)..];

    /// <summary>A lane of its own for one who joins this one there.</summary>
    [Kept] public WayPoint GetWayPointRemain(Vector3 position) => new(CalculateRemainPathWayPoints(position)) { myLane = myLane };
}
