using Lampway.Balance;

namespace Lampway.Tests;

public class LaneTests : MapTest
{
    static WayPoint Bend => new(new Vector3(0, 0, 0), new Vector3(3, 0, 0), new Vector3(3, 1, 0));

    [TestCase(-1, -1, 0)]
    [TestCase(0, 0, 0)]
    [TestCase(2, 2, 0)]
    [TestCase(3.5f, 3, .5f)]
    [TestCase(9, 3, 1)]
    public void A_way_along_a_lane_leads_to_its_place(float way, float x, float y) => Assert.That(Bend.PositionAt(way), Is.EqualTo(new Vector3(x, y, 0)));

    [TestCase(1, 0, 2)]
    [TestCase(1.5f, .5f, 2, Description = "As near to both: the earlier")]
    [TestCase(3, .6f, 1)]
    public void Who_joins_a_lane_walks_on_from_the_end_of_the_nearest_segment(float x, float y, int pointsLeft) =>
        Assert.That(Bend.GetWayPointRemain(new Vector3(x, y, 0)).points, Is.EqualTo(Bend.points[^pointsLeft..]));

    [Test]
    public void A_missing_gate_means_the_last_road_and_a_missing_lane_any()
    {
        Open(map: 3);
        var roads = Map.GetPaths();

        Assert.That(Map.GetWayPoint(new EnemySpawnInfo(0, 0, gate: 0, Lane: 2)), Is.SameAs(roads[0].wayPoint[2]));
        Assert.That(Map.GetWayPoint(new EnemySpawnInfo(0, 0, gate: 5, Lane: 2)), Is.SameAs(roads[1].wayPoint[0]));
        Assert.That(Enumerable.Range(0, 40).Select(_ => Map.GetWayPoint(new EnemySpawnInfo(0, 0, gate: 0, Lane: 3))).Distinct(), Is.EquivalentTo(roads[0].wayPoint));
    }

    [Test]
    public void The_points_in_sight_come_three_abreast()
    {
        Open(map: 1);
        var lanes = Map.GetPaths()[0].wayPoint;

        Assert.That(Map.GetInSightWayPoints(lanes[0].points[9], .1f), Is.EqualTo(lanes.Select(lane => lane.points[9])));
    }

    [Test]
    public void The_lanes_of_every_painted_map_enter_in_one_step_and_never_fold_back()
    {
        var plans = World.Content.TemplateNames.Where(name => name.StartsWith(MapView.Folder) && World.Content.Has<WalkArea>(name));
        Assert.That(plans, Is.Not.Empty);
        foreach (var plan in plans.Select(name => World.Content.Load<MapPlan>(name)!))
        {
            var field = new Rect(-plan.size / 2, plan.size / 2);
            foreach (var lanes in plan.roads.Select(road => new Road(road.points, field).wayPoint))
            {
                Assert.That(field.Contains(lanes[0].points[1].AsVector2()), plan.title);
                Assert.That(lanes[1].points.Zip(lanes[2].points, (a, b) => (a - b).AsVector2().Length()), Is.All.EqualTo(.8f).Within(.001f), plan.title);
                Assert.That(lanes.SelectMany(lane => Steps(lane).Zip(Steps(lanes[0]), Vector2.Dot)), Is.All.Positive, plan.title);
            }
        }
    }

    [Test]
    public void Soldiers_and_heroes_begin_on_walkable_ground([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        Open(ground);

        Assert.That(Map.Spots.Select(spot => spot.defaultPos).Concat(Map.plan.heroPlaces.Select(MapController.OnMap)), Is.All.Matches<Vector3>(Map.IsTerrain));
    }

    [Test]
    public void A_tower_that_the_map_brings_along_stands_on_its_spot()
    {
        World.Content.Load<MapController>("Maps/map_1")!.towers.Add(new() { spot = 2 });
        Open(map: 1);

        Assert.That(Map.Spots.Select(spot => spot.myTower?.myPoint == spot), Is.EqualTo(Map.Spots.Select((_, i) => i == 2)));
        Assert.That(Map.Spots[2].myTower!.Position, Is.EqualTo(Map.Spots[2].Position));
    }

    [TestCase(4, 1)]
    [TestCase(12, 1)]
    [TestCase(15, 1)]
    [TestCase(18, 2)]
    public void The_side_gate_rattles_a_wave_before_it_opens_with_the_first_that_takes_its_road(int map, int road)
    {
        Open(map);
        ReadMapData.StartReadMap(CSVReader.Read(World.Content.Load<TextFile>($"levels/campaign/map_{map}")!), GameData.Instance);
        var first = GameData.Instance.enemyWaves.FindIndex(wave => wave.enemySpawns.ContainsKey(road));
        var gate = World.First<SideGateController>()!.gateSkeleton;

        EventManager.OnNewWaveStarted(first - 1);
        Assert.That(gate.Now()!.Clip, Is.EqualTo("rattle"));

        EventManager.OnNewWaveStarted(first);
        Player.Step(2);
        Assert.That(gate.Now()!.Clip, Is.EqualTo("idle"));
    }

    static IEnumerable<Vector2> Steps(WayPoint lane) => lane.points.Zip(lane.points.Skip(1), (from, to) => (to - from).AsVector2());
}
