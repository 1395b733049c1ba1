/*
 * Checks walkers by laying out a field of 20 by 10 with blocked outlines, sending a walker off and
 * ticking the world until it stands still. Maps are written as text, which Points turns into
 * corners for Lay, while NewWalker ties the walker's events to _heard. Walk does the ticking and
 * returns the places passed, so a test can judge a way by its length, its places and the order of
 * events. A test that needs obstacles calls Lay before it sends the walker off; without Lay there
 * is no walk area at all.
 */
namespace Tests;

public class WalkerTests : WorldTest
{
    const string Field = "-10,-5 10,-5 10,5 -10,5";

    readonly List<string> _heard = [];

    /// <summary>
    /// The values are start, goal and expected length, with -1 for no way, then one text for each
    /// blocked outline. The wall of the second case reaches from y = -3 to 4 at x = 4, so its lower
    /// end is nearer: 5 units to (4,-3) and about 5 on to (8,0) make 10, against 11.3 round the
    /// upper end.
    /// </summary>
    [TestCase("0,0", "4,0", 4, "6,1 7,1 7,2", TestName = "Nothing_in_the_way")]
    [TestCase("0,0", "8,0", 10, "4,-3 4.01,-3 4.01,4 4,4", TestName = "Round_the_nearer_end_of_a_thin_wall")]
    [TestCase("0,0", "8,0", 10, "4,-3 4.01,-3 4.01,0 4,0", "4,0 4.01,0 4.01,6 4,6", TestName = "Not_through_a_seam_nor_beyond_the_rim")]
    [TestCase("0,0", "4,0", 7.77f, "1,0 2,-9 3,0 2,3", "1,0 2,3 2,3 1,3", TestName = "Not_through_two_corners_in_line")]
    [TestCase("0,0", "3,0", 5.83f, "-1,1 1,1 1,-1 -1,-1 -1,-1.01 2,-1.01 2,1.01 -1,1.01", "5,0 6,0 6,1", TestName = "Out_of_a_dead_end")]
    [TestCase("0,5.5", "0,0", 5.5f, TestName = "From_just_off_the_ground")]
    [TestCase("1.9,0", "0,0", 3.53f, "1,-1 2,-1 2,1 1,1", TestName = "From_inside_an_outline_out_and_round_it")]
    [TestCase("-10,0", "10,0", 20, TestName = "From_rim_to_rim")]
    [TestCase("0,0", "0,5.1", -1, TestName = "No_way_off_the_ground")]
    [TestCase("0,0", "2,0", -1, "1,-1 3,-1 3,1 1,1", TestName = "No_way_into_an_outline")]
    [TestCase("0,0", "8,0", -1, "4,-6 5,-6 5,1 4,1", "4.5,0 6,0 6,6 4.5,6", TestName = "No_way_past_outlines_that_overlap")]
    public void Takes_the_shortest_way(string start, string goal, float length, params string[] blocked)
    {
        Lay(blocked.Select(Points));
        var walker = NewWalker(Points(start)[0]);

        Assert.That(walker.GoTo(Points(goal)[0]), Is.EqualTo(length >= 0));
        var places = Walk(walker);

        Assert.That(_heard[^1], Is.EqualTo(length >= 0 ? "arrived" : "no way"));
        Assert.That(places[^1], Is.EqualTo(Points(length >= 0 ? goal : start)[0]));
        // A new walker covers one unit a second, so its ticks times Frame give the length of the
        // way. Where there is no way it stays put, hence -1 is raised to 0.
        Assert.That((places.Count - 1) * Frame, Is.EqualTo(Math.Max(0, length)).Within(.12));
    }

    /// <summary>
    /// In the last case the way turns at (2,2) after 2.83 units and makes for (4,2), which is
    /// itself only 2.83 from the goal. The reach of 3 is therefore met on that stretch, near x =
    /// 3.78, and about 1.78 more units make 4.62.
    /// </summary>
    [TestCase("3,0", 3, TestName = "Nothing_between_it_and_the_place")]
    [TestCase("3,0", 3, "4,-5 5,-5 5,5 4,5", TestName = "Over_what_no_way_leads_past")]
    [TestCase("3.78,2.01", 4.62f, "2,-5 4,-5 4,2 2,2", TestName = "On_the_stretch_to_a_corner_that_is_in_reach_itself")]
    public void Knows_where_it_first_comes_within_reach(string place, float length, params string[] blocked)
    {
        Lay(blocked.Select(Points));

        var (where, way) = NewWalker(Vector2.Zero).Approach(new Vector2(6, 0), reach: 3);

        Assert.That(Vector2.Distance(where, Points(place)[0]), Is.EqualTo(0).Within(.02), $"at {where}");
        Assert.That(way, Is.EqualTo(length).Within(.02));
    }

    [Test]
    public void No_way_among_many_obstacles_leads_through_one()
    {
        var random = World.Random;
        // ToList fixes the boxes. A lazy query would draw new ones whenever it was read, and the
        // last check would then look at other boxes than those laid.
        var boxes = Enumerable.Range(0, 40).Select(_ => Anywhere())
            .Select(at => new Rect(at, at + new Vector2(random.Between(.1f, 2), random.Between(.1f, 2)))).ToList();
        Lay(boxes.Select(box => new List<Vector2> { box.Min, new(box.Max.X, box.Min.Y), box.Max, new(box.Min.X, box.Max.Y) }));
        // Boxes begin at (-9.8,-4.8) or further right and up, so the walker can't start inside
        // one.
        var walker = NewWalker(new Vector2(-9.9f, -4.9f));

        // The query runs goal by goal, so a walk ends before the next goal is drawn. Goals that
        // GoTo refuses are left out.
        var places = Enumerable.Range(0, 60).Where(_ => walker.GoTo(Anywhere())).SelectMany(_ => Walk(walker)).ToList();

        Assert.That(_heard.Count(it => it == "arrived"), Is.GreaterThan(35));
        Assert.That(places.Where(place => boxes.Any(box => box.Contains(place))), Is.Empty);

        Vector2 Anywhere() => new(random.Between(-9.8f, 9.8f), random.Between(-4.8f, 4.8f));
    }

    [Test]
    public void Tells_of_its_walk_in_the_tick_and_keeps_its_depth()
    {
        Lay([Points("1,-4 2,-4 2,1 1,1")]);
        var walker = NewWalker(Vector2.Zero);
        // At this speed the whole way of 3.8 units fits into one tick, and both turns must still
        // be told.
        walker.speed = 1000;
        walker.Node.Position = new Vector3(0, 0, 7);

        walker.GoTo(new Vector2(3, 0));
        Assert.That(_heard, Is.Empty);
        Tick(2);
        walker.GoTo(new Vector2(3, 0));
        Tick(2);

        Assert.That(_heard, Is.EqualTo(["departed", "turned at 1 for 2", "turned at 2 for 3", "arrived", "departed", "arrived"]));
        Assert.That(walker.Node.Position, Is.EqualTo(new Vector3(3, 0, 7)));
    }

    [Test]
    public void Without_a_walk_area_it_goes_straight_until_stopped_and_then_says_nothing()
    {
        var walker = NewWalker(Vector2.Zero);
        walker.GoTo(new Vector2(30, 40));
        Tick(60);
        walker.Stop();
        Tick(60);

        Assert.That(Vector3.Distance(walker.Node.Position, new(.6f, .8f, 0)), Is.LessThan(1e-4));
        Assert.That(_heard, Is.EqualTo(["departed"]));
    }

    [Test]
    public void A_walk_begun_on_arrival_departs_in_the_next_tick()
    {
        var walker = NewWalker(Vector2.Zero);
        // The walk has no length, so starting it within the same tick would raise Arrived again
        // without end.
        walker.Arrived += () => walker.GoTo(Vector2.Zero);
        walker.GoTo(Vector2.Zero);

        Tick(2);

        Assert.That(_heard, Is.EqualTo(["departed", "arrived", "departed", "arrived"]));
    }

    [Test]
    public void Walking_about_makes_no_garbage()
    {
        Lay([Points("4,-3 4.01,-3 4.01,4 4,4")]);
        // NewWalker won't do here, because its handlers build strings and would count as garbage.
        var walker = new Node("hero").Add<Walker>();
        walker.speed = 20;

        Assert.That(GarbageOf(() =>
        {
            walker.GoTo(new Vector2(8, 0));
            Tick(60);
            walker.GoTo(Vector2.Zero);
            Tick(60);
        }), Is.Zero);
        Assert.That(walker.Node.Position, Is.EqualTo(Vector3.Zero), "The walker should be back where it began");
    }

    static List<Vector2> Points(string text) =>
        [.. text.Split(' ').Select(point => new Vector2([.. point.Split(',').Select(number => float.Parse(number, null))]))];

    static void Lay(IEnumerable<List<Vector2>> blocked)
    {
        var area = new Node("map").Add<WalkArea>();
        area.walkable = Points(Field);
        area.blocked = [.. blocked.Select(points => new Outline { points = points })];
    }

    Walker NewWalker(Vector2 place)
    {
        var walker = new Node("hero") { Position = new Vector3(place, 0) }.Add<Walker>();
        // NUnit by default runs all cases on one instance of the class, so the list may still hold
        // the events of an earlier case.
        _heard.Clear();
        walker.Departed += () => _heard.Add("departed");
        walker.Turned += corner => _heard.Add($"turned at {corner.X:0} for {walker.NextCorner.X:0}");
        walker.Arrived += () => _heard.Add("arrived");
        walker.NoWay += () => _heard.Add("no way");
        return walker;
    }

    /// <summary>Returns a walker's place before the walk and after each tick.</summary>
    List<Vector2> Walk(Walker walker)
    {
        List<Vector2> places = [walker.Node.Position.AsVector2()];
        // A walk is over when the next corner is the place where the walker stands. The limit ends
        // the loop for a walker that never gets there.
        while (walker.NextCorner != places[^1] && places.Count < 5000)
        {
            Tick();
            places.Add(walker.Node.Position.AsVector2());
        }
        return places;
    }
}
