namespace Lampway;

/// <summary>A battle as it is to look, acted by figures that follow no rules: the measure for the look and for the speed of drawing.</summary>
public class BattlePicture : Component
{
    public const string Scene = "battle";

    public Text pace = null!;

    float _speed = 1;

    public override void Step()
    {
        if (World.Input.WentDown(Key.Escape))
            OnClickLeave();
    }

    public override void Destroyed() => World.Clock.Scale = 1;

    public void OnClickPause() => World.Clock.Scale = World.Clock.Scale == 0 ? _speed : 0;

    public void OnClickSpeed()
    {
        World.Clock.Scale = _speed = _speed == 1 ? 2 : 1;
        pace.Write($"x{_speed}");
    }

    public void OnClickLeave() => World.Load(Gallery.Scene, alone: true);
}

/// <summary>The middle of one of a map's roads.</summary>
public class StagedRoad : Component
{
    /// <summary>Left out, it is handed in before the road is asked.</summary>
    public MapPlan? map;
    public int gate;

    public float Length => Steps[^1].Way;

    List<(Vector2 Place, float Way)> Steps => field ??= Measure();

    /// <summary>The place so many world units from its beginning.</summary>
    public Vector2 At(float way)
    {
        var next = 1;
        while (next < Steps.Count - 1 && Steps[next].Way < way)
            next++;
        var (from, to) = (Steps[next - 1], Steps[next]);
        return Vector2.Lerp(from.Place, to.Place, (way - from.Way) / (to.Way - from.Way));
    }

    List<(Vector2 Place, float Way)> Measure()
    {
        var points = map!.roads[gate].points;
        List<(Vector2 Place, float Way)> steps = [(points[0], 0)];
        foreach (var place in points.Skip(1))
            steps.Add((place, steps[^1].Way + Vector2.Distance(steps[^1].Place, place)));
        return steps;
    }
}
