namespace Lampway;

/// <summary>The map of a battle. It makes lanes, build spots and the heroes' places from the plan of its painting.</summary>
public class MapController : SceneService<MapController>
{
    /// <summary>Round its spot: what a common tower stands on or hides.</summary>
    static readonly Rect TowerCover = new(new(-.6f, -.3f), new(.6f, 1.2f));

    /// <summary>How far one reaches from his feet to either side, and up.</summary>
    static readonly Vector2 Walker = new(.3f, .8f);

    public MapPlan plan = null!;
    public WalkArea ground = null!;
    public TowerPointController spot = null!;
    public SoundClip environmentSound = null!, musicSound = null!;

    /// <summary>At a victory, instead of the usual one.</summary>
    public SoundClip? victoryCall;

    /// <summary>Seconds between a victory, or a defeat, and its result.</summary>
    public float timeDeplayEndGame = 2, timeDelayEndGameWhenLose = 2;

    /// <summary>Towers that stand there from the beginning, for nothing.</summary>
    public List<StandingTower> towers = [];

    readonly List<Road> _roads = [];
    readonly List<TowerPointController> _spots = [];
    readonly List<GateLamp> _lamps = [];

    /// <summary>In the order of the plan.</summary>
    public IReadOnlyList<TowerPointController> Spots => _spots;

    /// <summary>That place with its depth: what is lower is in front.</summary>
    public static Vector3 OnMap(Vector2 place) => new(place, place.Y / 10);

    public override void Created()
    {
        base.Created();
        _roads.AddRange(plan.roads.Select(road => new Road(road.points, plan.Field)));
        foreach (var (place, rally) in plan.spots.Zip(plan.rallies))
        {
            _spots.Add(spot.Node.Copy(Node).Get<TowerPointController>()!);
            _spots[^1].Place(OnMap(place), OnMap(rally));
        }
        foreach (var place in plan.heroPlaces)
            _ = new Node("heropoint", Node) { Tag = TagConstants.HERO_POINT, Position = OnMap(place) };
    }

    /// <summary>Not sooner: towers and buttons ask for the map, which must be whole by then.</summary>
    public override void Started()
    {
        if (SoundManager.IsNull)
            return;   // it is only looked at

        towers.ForEach(Raise);
        SoundManager.Instance.PlayEnvironmentSound(environmentSound);
        SoundManager.Instance.PlayMusicMap(musicSound);
        if (StartButtonManager.IsNull)
            return;

        for (var gate = 0; gate < _roads.Count; gate++)
            StartButtonManager.Instance.RegisterButton(_roads[gate].Start, gate);
        ShowStartWaveButton(0);
    }

    /// <summary>At each gate of the next wave. With a duration of 0 they wait for the player.</summary>
    public void ShowStartWaveButton(float duration)
    {
        if (StartButtonManager.IsNull)
            return;

        foreach (var gate in GameData.Instance.usedGate)
            StartButtonManager.Instance.ShowButton(gate, duration);
        StartButtonManager.Instance.SortAllBtn();
    }

    public void HideStartButton()
    {
        if (!StartButtonManager.IsNull)
            StartButtonManager.Instance.HideAllBtn();
    }

    public virtual float CalculateTimeDelayEndGame(bool isVictory) => isVictory ? timeDeplayEndGame : timeDelayEndGameWhenLose;

    /// <summary>Whether a hero or a soldier can stand there.</summary>
    public bool IsTerrain(Vector3 place) => ground.Holds(place.AsVector2());

    /// <summary>Whether anybody can fight there: where he can stand, and neither in a tower nor hidden by one.</summary>
    public bool HasFooting(Vector3 place)
    {
        foreach (var spot in _spots)
        {
            if (TowerCover.Contains((place - spot.Position).AsVector2()))
                return false;
        }
        return IsTerrain(place);
    }

    /// <summary>Whether nobody walks in that part of the field, and no tower stands there.</summary>
    public bool IsScenery(Rect part)
    {
        foreach (var spot in _spots)
        {
            var foot = spot.Position.AsVector2();
            if (Geometry.Meet(part, new(foot + TowerCover.Min, foot + TowerCover.Max)))
                return false;
        }

        var feet = new Rect(part.Min - Walker, part.Max + Walker with { Y = 0 });
        foreach (var road in _roads)
        {
            foreach (var lane in road.wayPoint)
            {
                foreach (var point in lane.points)
                {
                    if (feet.Contains(point.AsVector2()))
                        return false;
                }
            }
        }
        return true;
    }

    /// <summary>By gate.</summary>
    public IReadOnlyList<Road> GetPaths() => _roads;

    /// <summary>The lamp of a road that ends there.</summary>
    public GateLamp LampAt(Vector3 roadsEnd)
    {
        if (_lamps.Count == 0)
            Node.GetAll(_lamps);
        var nearest = _lamps[0];
        foreach (var lamp in _lamps)
        {
            if (Vector3.Distance(lamp.Node.WorldPosition, roadsEnd) < Vector3.Distance(nearest.Node.WorldPosition, roadsEnd))
                nearest = lamp;
        }
        return nearest;
    }

    /// <summary>The lane that a row of a wave asks for; any of its road, if it names none.</summary>
    public WayPoint GetWayPoint(EnemySpawnInfo data) => GetWayPoint(data.gate, HasGate(data.gate) ? GetLane(data.Lane) : 0);

    public WayPoint GetWayPoint(int id, bool isRandomLane) => GetWayPoint(id, isRandomLane && HasGate(id) ? AnyLane() : 0);

    /// <summary>What the map doesn't have means the middle of its last road.</summary>
    public WayPoint GetWayPoint(int id, int lane) => HasGate(id) && IsLane(lane) ? _roads[id].wayPoint[lane] : _roads[^1].wayPoint[0];

    /// <summary>That lane, or any if there is no such.</summary>
    public int GetLane(int lane) => IsLane(lane) ? lane : AnyLane();

    /// <param name="pathID">The gate.</param>
    /// <param name="laneID">The lane of its road.</param>
    /// <param name="percent">0 at the lane's beginning, 1 at its end.</param>
    public Vector3 GetPositionByPercent(int pathID, int laneID, float percent)
    {
        var lane = _roads[pathID].wayPoint[laneID];
        return lane.PositionAt(lane.length * percent);
    }

    /// <summary>The points of all three lanes wherever the middle one is in range. Who asks often brings a list, which is emptied first.</summary>
    public List<Vector3> GetInSightWayPoints(Vector3 center, float range, List<Vector3>? into = null)
    {
        (into ??= []).Clear();
        foreach (var road in _roads)
        {
            var middle = road.wayPoint[0].points;
            for (var i = 0; i < middle.Count; i++)
            {
                if (!IsInSight(middle[i], center, range))
                    continue;

                foreach (var lane in road.wayPoint)
                    into.Add(lane.points[i]);
            }
        }
        return into;
    }

    public bool IsInSight(Vector3 a, Vector3 b, float distance) => MathUtils.IsInCircleRange(a, b, distance);

    void Raise(StandingTower plan)
    {
        var tower = TowerSpawner.Instance.GetTower(plan.id, plan.level, plan.branch);
        tower?.InitTower(_spots[plan.spot]);
        if (plan.knowsAll)
            tower?.LearnAll();
    }

    bool HasGate(int gate) => gate >= 0 && gate < _roads.Count;

    static bool IsLane(int lane) => lane is >= 0 and < Road.Lanes;

    int AnyLane() => RandomUtils.Next(Road.Lanes);
}

/// <summary>A tower that a map brings along.</summary>
public class StandingTower
{
    /// <summary>Counted from 0 in the map's plan.</summary>
    public int spot;

    /// <summary>Its family and stage, as the ring would build it.</summary>
    public int id, level, branch;

    /// <summary>Its skills are at their last level.</summary>
    public bool knowsAll;
}
