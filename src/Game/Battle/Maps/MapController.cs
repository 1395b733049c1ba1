namespace Lampway;

/// <summary>The map of a battle. Creates the lanes, build spots and heroes' places from the plan of its painting.</summary>
public class MapController : SceneService<MapController>
{
    /// <summary>What an ordinary tower covers or hides, relative to its build spot.</summary>
    static readonly Rect TowerCover = new(new(-.6f, -.3f), new(.6f, 1.2f));

    /// <summary>How far a walking unit reaches from its feet, to either side and upwards.</summary>
    static readonly Vector2 Walker = new(.3f, .8f);

    public MapPlan plan = null!;
    public WalkArea ground = null!;
    public TowerPointController spot = null!;
    public SoundClip environmentSound = null!, musicSound = null!;

    /// <summary>The sound of a victory on this map. If null, the usual one.</summary>
    public SoundClip? victoryCall;

    /// <summary>Seconds from a victory until the first popup opens.</summary>
    public float timeDeplayEndGame = 2;

    /// <summary>Seconds from a defeat until the first popup opens.</summary>
    public float timeDelayEndGameWhenLose = 2;

    /// <summary>Towers that stand on the map from the beginning, free of charge.</summary>
    public List<StandingTower> towers = [];

    readonly List<Road> _roads = [];
    readonly List<TowerPointController> _spots = [];
    readonly List<GateLamp> _lamps = [];

    /// <summary>The build spots, in the order of the plan.</summary>
    public IReadOnlyList<TowerPointController> Spots => _spots;

    /// <summary>Adds the depth to a place on the map. What is lower on the map is in front.</summary>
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

    /// <summary>Sets up towers, sounds and buttons. Not earlier, because they need the complete map.</summary>
    public override void Started()
    {
        if (SoundManager.IsNull)
            return;   // the map is shown without a battle

        towers.ForEach(Raise);
        SoundManager.Instance.PlayEnvironmentSound(environmentSound);
        SoundManager.Instance.PlayMusicMap(musicSound);
        if (StartButtonManager.IsNull)
            return;

        for (var gate = 0; gate < _roads.Count; gate++)
            StartButtonManager.Instance.RegisterButton(_roads[gate].Start, gate);
        ShowStartWaveButton(0);
    }

    /// <summary>Shows the buttons that call the next wave, for that many seconds. With 0, until the player calls the wave.</summary>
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

    /// <summary>True if a hero or a soldier can stand there.</summary>
    public bool IsTerrain(Vector3 place) => ground.Holds(place.AsVector2());

    /// <summary>True if a unit can fight there: the ground allows it, and no build spot is so near that a tower on it would hide the unit.</summary>
    public bool HasFooting(Vector3 place)
    {
        foreach (var spot in _spots)
        {
            if (TowerCover.Contains((place - spot.Position).AsVector2()))
                return false;
        }
        return IsTerrain(place);
    }

    /// <summary>True if that part of the map is away from all lanes and build spots, by about the size of a common enemy or tower.</summary>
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

    /// <summary>All roads, by the number of their gate.</summary>
    public IReadOnlyList<Road> GetPaths() => _roads;

    /// <summary>Returns the gate lamp, the enemies' goal, at the end of a road.</summary>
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

    /// <summary>Returns the lane for an enemy of a wave. If the level names none, a random one of its road.</summary>
    public WayPoint GetWayPoint(EnemySpawnInfo data) => GetWayPoint(data.gate, HasGate(data.gate) ? GetLane(data.Lane) : 0);

    public WayPoint GetWayPoint(int id, bool isRandomLane) => GetWayPoint(id, isRandomLane && HasGate(id) ? AnyLane() : 0);

    /// <summary>Returns a lane of a gate's road. If there is no such gate or lane, the middle lane of the last road.</summary>
    public WayPoint GetWayPoint(int id, int lane) => HasGate(id) && IsLane(lane) ? _roads[id].wayPoint[lane] : _roads[^1].wayPoint[0];

    /// <summary>Returns the given number if there is such a lane, otherwise a random one.</summary>
    public int GetLane(int lane) => IsLane(lane) ? lane : AnyLane();

    /// <summary>Returns a place on a lane of a gate's road.</summary>
    /// <param name="pathID">The number of the gate where the road begins.</param>
    /// <param name="laneID">The number of the road's lane.</param>
    /// <param name="percent">0 at the lane's beginning, 1 at its end.</param>
    public Vector3 GetPositionByPercent(int pathID, int laneID, float percent)
    {
        var lane = _roads[pathID].wayPoint[laneID];
        return lane.PositionAt(lane.length * percent);
    }

    /// <summary>Returns the points of all lanes wherever the middle one is in range. To avoid garbage, pass a list, which is cleared first.</summary>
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

/// <summary>A tower that stands on a map from the beginning.</summary>
public class StandingTower
{
    /// <summary>The number of the tower's build spot in the map's plan, from 0.</summary>
    public int spot;

    /// <summary>The tower's family, its level, and its branch, which is the specialisation of the highest level. All count from 0.</summary>
    public int id, level, branch;

    /// <summary>If true, all skills of the tower are at their highest level.</summary>
    public bool knowsAll;
}
