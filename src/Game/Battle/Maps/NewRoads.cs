namespace Lampway;

/// <summary>
/// Announces each new road one wave in advance. Arrows show where it begins, or where it leaves the roads in use. They stay during its first wave.
/// </summary>
public class NewRoads : Component
{
    const int Arrows = 5;

    /// <summary>The distance between two arrows on a new road, in world units.</summary>
    const float Apart = .55f;

    /// <summary>How far inside the battlefield's edge a new road's first arrow must be, in world units.</summary>
    const float Inset = 1.2f;

    /// <summary>How far from all roads already in use a new road's first arrow must be, in world units.</summary>
    const float OwnWay = .6f;

    const float RunsPerSecond = .8f, Faint = .25f;

    public Sprite arrow = null!;
    public SoundClip sound = null!;

    readonly List<Sprite> _arrows = [];

    /// <summary>The numbers of the gates that the waves so far have used.</summary>
    readonly HashSet<int> _known = [];

    static GameData Battle => GameData.Instance;
    static IReadOnlyList<Road> Roads => MapController.Instance.GetPaths();

    public override void Started() => EventManager.NewWaveStarted += Announce;

    public override void Destroyed() => EventManager.NewWaveStarted -= Announce;

    public override void Step()
    {
        for (var i = 0; i < _arrows.Count; i++)
        {
            var turn = World.Clock.Now * RunsPerSecond - i % Arrows / (double)Arrows;
            _arrows[i].color = _arrows[i].color with { A = float.Lerp(1, Faint, (float)(turn - Math.Floor(turn))) };
        }
    }

    void Announce(int wave)
    {
        _arrows.ForEach(it => it.Node.Destroy());
        _arrows.Clear();
        if (_known.Count > 0)
            MarkNewOf(wave);   // its first enemies are still to come
        _known.UnionWith(GatesOf(wave));

        var announced = _arrows.Count;
        MarkNewOf(wave + 1);
        if (_arrows.Count > announced)
            SoundManager.Instance.PlaySound(sound);
    }

    void MarkNewOf(int wave)
    {
        foreach (var gate in GatesOf(wave).Except(_known))
            Mark(Roads[gate].wayPoint[0], [.. _known.Select(it => Roads[it].wayPoint[0])]);
    }

    static IEnumerable<int> GatesOf(int wave) => Battle.GetEnemyWave(wave)?.enemySpawns.Keys.Where(gate => gate < Roads.Count) ?? [];

    void Mark(WayPoint road, List<WayPoint> others)
    {
        var field = MapController.Instance.plan.Field;
        var inset = new Vector2(Inset);
        var seen = new Rect(field.Min + inset, field.Max - inset);
        var way = 0f;
        while (way < road.length && !IsNew(road.PositionAt(way)))
            way += Apart;
        for (var i = 0; i < Arrows && way < road.length; i++, way += Apart)
        {
            var one = arrow.Node.Copy(Node);
            one.Position = road.PositionAt(way);
            one.Angle = MathUtils.AngleOf((road.PositionAt(way + Apart) - one.Position).AsVector2());
            one.Active = true;
            _arrows.Add(one.Get<Sprite>()!);
        }

        bool IsNew(Vector3 place) => seen.Contains(place.AsVector2())
            && !others.Exists(other => other.points.Exists(point => Vector2.Distance(point.AsVector2(), place.AsVector2()) < OwnWay));
    }
}
