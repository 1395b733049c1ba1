namespace Lampway;

/// <summary>One lane of a road, from where enemies appear to the gate lamp, their goal. All enemies on it share it, so don't change it.</summary>
public class WayPoint
{
    public enum LANE { MID, RIGHT, LEFT }

    /// <summary>The lane's points. Use <see cref="AddPoint"/> to add one, because that also updates the length.</summary>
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

    /// <summary>Returns the distance from that point to the end of the lane. It is calculated in advance.</summary>
    public float LengthFrom(int index) => length - _wayTo[index];

    /// <summary>Returns the place at that distance from the lane's start, or before it if the distance is negative. Never beyond the end.</summary>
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

    /// <summary>Returns the index of the second end of the segment whose ends are nearest to that place. Of equals, the first counts.</summary>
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

    /// <summary>Returns the lane's points from the second end of the segment whose ends are nearest to that place.</summary>
    public List<Vector3> CalculateRemainPathWayPoints(Vector3 position) => points[CalculateTwoPointNearTarget(position)..];

    /// <summary>Returns a new lane for an enemy that joins this one at that place. Not used.</summary>
    [Kept] public WayPoint GetWayPointRemain(Vector3 position) => new(CalculateRemainPathWayPoints(position)) { myLane = myLane };
}
