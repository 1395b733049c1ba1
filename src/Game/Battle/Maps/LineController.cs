namespace Lampway;

/// <summary>Creates lanes along the painted middle of a road.</summary>
public class LineController(List<Vector2> middle, Rect field)
{
    /// <summary>The distance between two lanes, and the least between two points, in world units.</summary>
    const float LaneApart = .4f, ShortestStep = .1f;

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

    /// <summary>Returns the line without a last step that is too short to have a direction.</summary>
    static List<Vector2> WithoutStub(List<Vector2> line) =>
        line.Count > 2 && Vector2.Distance(line[^2], line[^1]) < ShortestStep ? [.. line[..^2], line[^1]] : line;

    /// <summary>Makes the way up to the field's edge a single step. Nothing can hit an enemy on its first step, so it must not lead further.</summary>
    static List<Vector2> WithOneStepTo(Rect field, List<Vector2> line)
    {
        var firstInside = line.FindIndex(field.Contains);
        return firstInside < 2 ? line : [line[0], .. line[firstInside..]];
    }
}
