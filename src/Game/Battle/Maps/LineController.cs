namespace Lampway;

/// <summary>Creates lanes along the painted middle of a road.</summary>
public class LineController(List<Vector2> middle, Rect field)
{
    /// <summary>The distance between the middle lane and the one beside it, in world units.</summary>
    const float LaneApart = .4f;

    /// <summary>If the last segment of a road's middle line is shorter than this, it is merged with the one before. In world units.</summary>
    const float ShortestStep = .1f;

    readonly List<Vector2> _line = WithOneStepTo(field, WithoutStub(middle));

    public WayPoint Lay(WayPoint.LANE which)
    {
        var toTheRight = which switch { WayPoint.LANE.RIGHT => LaneApart, WayPoint.LANE.LEFT => -LaneApart, _ => 0 };
        var lane = new WayPoint { myLane = which };
        for (var i = 0; i < _line.Count; i++)
        {
            var ahead = Vector2.Normalize(_line[Math.Min(i + 1, _line.Count - 1)] - _line[Math.Max(i - 1, 0)]);
            var right = new Vector2(ahead.Y, -ahead.X);
            lane.AddPoint(MapController.OnMap(_line[i] + right * toTheRight));
        }
        return lane;
    }

    /// <summary>Merges a road's last segment with the one before if it is very short, as its direction would be a matter of chance.</summary>
    static List<Vector2> WithoutStub(List<Vector2> line) =>
        line.Count > 2 && Vector2.Distance(line[^2], line[^1]) < ShortestStep ? [.. line[..^2], line[^1]] : line;

    /// <summary>Makes the way to the first point on the battlefield a single segment, because towers and soldiers ignore enemies on the first one.</summary>
    static List<Vector2> WithOneStepTo(Rect field, List<Vector2> line)
    {
        var firstInside = line.FindIndex(field.Contains);
        return firstInside < 2 ? line : [line[0], .. line[firstInside..]];
    }
}
