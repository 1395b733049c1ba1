/*
 * Ties levels, painted maps and map plans together and tests the geometry of the plans. Maps lists
 * the painted maps by file and Played loads the plans by template name, so the two can cover
 * different sets. The tests go from files to ground: each level finds its map and roads, a hero
 * reaches the goals, towers hide nothing, and guards stand well. Distances are in the units of the
 * plans, with the origin in the middle of the map and y pointing up.
 */
namespace Lampway.Tests;

/// <summary>Checks that every level has a painted map on which it can be played.</summary>
public class LandSweep : GameTest
{
    /// <summary>
    /// Keeps the path below art/maps/ without its ending, so art/maps/a/b-1.map becomes a/b-1. Maps
    /// that lie directly in art/maps/ are left out. It is static because NUnit reads it as a source
    /// of test cases.
    /// </summary>
    static IEnumerable<string> Maps => Startup.Files.List("art/maps/", ".map").Select(path => path["art/maps/".Length..^".map".Length]).Where(name => name.Contains('/'));

    /// <summary>
    /// Feast maps have names like Maps/nowhere_map_0, which don't begin with Maps/map_, so they
    /// aren't among these.
    /// </summary>
    IEnumerable<MapPlan> Played => World.Content.TemplateNames.Where(name => name.StartsWith("Maps/map_")).Select(name => World.Content.Load<MapPlan>(name)!);

    [Test]
    public void Each_level_has_a_map_with_a_road_for_each_of_its_gates()
    {
        // The comparison below works both ways: a level without a painted map fails, and so does a
        // painted map that no level uses.
        var levels = Files.List("levels/", ".csv").Select(path => path["levels/".Length..^".csv".Length]).Where(level => level != "campaign/to_come").ToList();
        Assert.That(levels.Select(MapOf).Distinct(), Is.EquivalentTo(Maps));
        foreach (var level in levels)
        {
            // Gates are indexes into the roads and count from 0, so a map with two roads allows
            // gates 0 and 1. A row without a gate counts as gate 0.
            var gates = CSVReader.ReadAndParseData(World.Content.Load<TextFile>($"levels/{level}")!, row => (object)row.Int("gate", or: 0)).Cast<int>();
            Assert.That(gates, Has.All.LessThan(World.Content.Load<MapPlan>(MapView.Folder + MapOf(level))!.roads.Count), level);
        }

        // The order of the cases matters, as feasts/x_1 and nightmare/map_3 also have three
        // pieces. The first becomes feasts/x-1, the second is looked up again as campaign/map_3.
        // That finds the one map in the folder whose number is 3, with or without leading zeros;
        // Single throws if there is none or more than one.
        static string MapOf(string level) => level.Split('/', '_') switch
        {
            ["feasts", ..] => level.Replace('_', '-'),
            ["nightmare" or "hell", ..] => MapOf($"campaign/{Path.GetFileName(level)}"),
            [var folder, _, var number] => Maps.Single(map => map.StartsWith(folder) && int.Parse(map.Split('/', '-')[1]) == int.Parse(number)),
            _ => level,
        };
    }

    [TestCaseSource(nameof(Maps))]
    public void A_hero_can_walk_to_every_lane_spot_and_rally_point(string map)
    {
        // The hero starts on the first hero place. The lanes are the start of each road step and
        // the points 0.4 to its left and right: a step from (0, 0) to (2, 0) gives (0, -0.4), (0,
        // 0) and (0, 0.4).
        var plan = World.Content.Template(MapView.Folder + map)!.Copy().Get<MapPlan>()!;
        var hero = new Node("hero") { Position = new Vector3(plan.heroPlaces[0], 0) }.Add<Walker>();
        var lanes =
            from road in plan.roads
            from step in road.points.Zip(road.points.Skip(1))
            let along = Vector2.Normalize(step.Second - step.First)
            from side in (float[])[-.4f, 0, .4f]
            select step.First + new Vector2(-along.Y, along.X) * side;
        // Roads may run beyond the map, so lane points count only if they lie more than 0.2 inside
        // its edge: a width of 16 leaves x between -7.8 and 7.8. The other goals aren't filtered.
        var inView = plan.size / 2 - new Vector2(.2f);

        Vector2[] goals = [.. lanes.Where(place => Math.Abs(place.X) < inView.X && Math.Abs(place.Y) < inView.Y), .. plan.spots, .. plan.rallies, .. plan.heroPlaces];

        Assert.That(goals.Where(goal => !hero.GoTo(goal)), Is.Empty);
        Assert.That((plan.rallies.Count, plan.heroPlaces.Count), Is.EqualTo((plan.spots.Count, 3)));
    }

    [Test]
    public void No_tower_hides_a_road_a_heros_place_or_another_spot()
    {
        // What the tallest tower covers, relative to its spot, without its finial.
        var tower = new Rect(new(-.58f, 0), new(.58f, 2.1f));
        foreach (var plan in Played)
        {
            // A place is hidden if its offset from the spot lies in the rectangle: (0.3, 1) does,
            // (0.7, 1) doesn't. The spot itself is skipped, since its offset of zero would lie on
            // the edge.
            var hidden =
                from spot in plan.spots
                from place in plan.roads.SelectMany(road => road.points).Concat(plan.heroPlaces).Concat(plan.spots)
                where place != spot && tower.Contains(place - spot)
                select $"{place} by the tower at {spot}";
            Assert.That(hidden, Is.Empty, plan.title);
        }
    }

    [Test]
    public void Guards_first_stand_on_the_road_within_reach_and_clear_of_their_hut()
    {
        const float HalfRoad = .62f;
        var hut = new Rect(new(-.8f, 0), new(.8f, 1.6f));   // the hut, with half a soldier's width on both sides

        // The reach is that of the barrack at level 0. The three guards differ only in their ids,
        // so any spread around the flag comes from those.
        StartServices();
        var reach = World.Content.Load<BarrackTower>(PrefabPathUtils.Tower((int)TowerType.Barrack, level: 0, branch: 0))!.maxRallyRange;
        var guards = Enumerable.Range(0, 3).Select(id => new SoldierRallyModule { id = id }).ToList();
        foreach (var plan in Played)
        {
            // Zip pairs spots and rallies by index and would silently drop a surplus; the test of
            // the walking hero asserts equal counts on the painted maps.
            foreach (var (spot, flag) in plan.spots.Zip(plan.rallies))
            {
                // The same guards serve every spot, and places is read lazily, so they must be
                // rallied before the assertion below looks at it.
                guards.ForEach(guard => guard.Rally(new(flag, 0)));
                var places = guards.Select(guard => guard.rallyPoint.AsVector2());
                var road = plan.roads.SelectMany(road => road.points);

                Assert.That(Vector2.Distance(spot, flag), Is.LessThan(reach), $"{plan.title}, {spot}");
                // The distance is taken to the nearest road point, not to the line between points.
                // With points 1.4 apart, a guard halfway between them would be 0.7 away and fail.
                Assert.That(places.Where(place => hut.Contains(place - spot) || road.Min(step => Vector2.Distance(step, place)) > HalfRoad), Is.Empty, $"{plan.title}, {spot}");
            }
        }
    }

    [Test]
    public void The_world_map_has_a_place_for_each_level_of_the_campaign()
    {
        StartServices();

        Assert.That(World.Content.Load<MapPlan>(MapView.Folder + "world")!.spots, Has.Count.EqualTo(BaseData.Instance.configMap.MaxNumberMap));
    }
}
