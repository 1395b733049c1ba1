/*
 * Checks how a Puppet plays clips, raises events and is drawn, on a tiny rig held in strings.
 * MakePuppet builds a puppet before a test and joins its three events into _heard; the test then
 * ticks the world and compares Heard with a line such as '+swing early -swing', where + marks a
 * start and - an end. Poses are read on two levels: AssertAt looks at the bones, Quads and Drawn
 * at what reaches the draw list. The blend and shove tests depend on the two differing for a
 * while.
 */
namespace Runtime.Tests;

public class PuppetTests : WorldTest
{
    /// <summary>
    /// Rig y grows downwards and rig angles turn clockwise, the reverse of the world's: the hand
    /// rests at (100, 100) for AssertAt, and arm.r -90 gives angle 90. The events of swing stand
    /// out of time order, yet are expected sorted by time.
    /// </summary>
    const string Stick = """
        bone root - 0 0
        bone arm root 0 -100
        bone hand arm 100 0
        order arm hand
        behind hand arm
        anim idle 1 loop
        anim swing 1
          root.x 0:0 1:100=
          arm.r 0:0 1:-90=
          @late .6
          @early 0 .3
        anim point 1
          arm.r 0:90
        anim leave 1 behind
        """;

    // Square pictures whose pivot is their bottom left corner. The hand has no picture from behind.
    const string Pictures = """
        doll.png 64 64
        figures/doll/stick.edge 0 0 10 10 1 0 10
        figures/doll/stick.fill 0 0 10 10 1 0 10
        figures/doll/stick.behind.fill 0 0 10 10 1 0 10
        figures/doll/mitt.edge 0 0 25 25 1 0 25
        figures/doll/mitt.fill 0 0 25 25 1 0 25
        figures/jockey/stick.fill 0 0 10 10 1 0 10
        figures/jockey/cap.fill 0 0 10 10 1 0 10
        """;

    const float Unit = Figure.BattleSize / Screen.UnitsPerWorldUnit;

    readonly List<string> _heard = [];
    Puppet _puppet = null!;

    protected override ContentFiles Files => base.Files.With(
        ("art/rigs/stick.rig", Stick),
        ("art/figures/doll.unit", "rig stick\narm stick\nhand mitt\nskin red cloth=#FF0000"),
        ("art/figures/jockey.unit", "rig stick\nbone rider root 0 0\nbone cap rider 0 0\norder arm cap\narm stick\ncap cap"),
        ("art/figures/ogre.unit", "rig stick\nscale 2\nbone tail root 0 0"),
        ("built/pictures/doll.page", Pictures));

    /// <summary>
    /// The node stays inactive until the skin is set, so the puppet starts with its figure known.
    /// The handlers are joined after that, which is why no test expects '+idle' for the clip that
    /// starts by itself. NUnit by default runs a class's tests on one instance, so _heard must be
    /// cleared.
    /// </summary>
    [SetUp]
    public void MakePuppet()
    {
        var node = new Node("doll") { Active = false };
        _puppet = node.Add<Puppet>();
        _puppet.skin = "doll";
        node.Active = true;
        _heard.Clear();
        _puppet.Happened += _heard.Add;
        _puppet.Began += playing => _heard.Add($"+{playing.Clip}");
        // Asks the puppet for the clip instead of the argument, which also checks that Now still
        // gives the finished clip while Completed runs.
        _puppet.Completed += playing => _heard.Add($"-{_puppet.Now(playing.Track)!.Clip}");
    }

    string Heard => string.Join(' ', _heard);

    /// <summary>
    /// A case advances 2.5 s, in one step or in 150. Without loop the 1 s clip stops at 1; with
    /// loop it ends two rounds and stands at .5 in the third, past the events at 0 and .3 but
    /// before .6.
    /// </summary>
    [TestCase(false, 1, "+swing early early late -swing")]
    [TestCase(false, 150, "+swing early early late -swing")]
    [TestCase(true, 1, "+swing early early late -swing early early late -swing early early")]
    [TestCase(true, 150, "+swing early early late -swing early early late -swing early early")]
    public void Events_come_in_order_once_a_round_however_time_is_cut(bool loop, int ticks, string expected)
    {
        _puppet.Play("swing", loop);
        for (var i = 0; i < ticks; i++)
            World.Tick(2.5f / ticks);

        Assert.That(Heard, Is.EqualTo(expected));
        Assert.That(_puppet.Now()!.Time, Is.EqualTo(loop ? .5 : 1).Within(1e-4));
    }

    [Test]
    public void A_queued_clip_waits_for_the_round_to_end_and_gets_the_time_left_over()
    {
        World.Tick(.5f);
        _puppet.Queue("swing").Speed = 2;
        // Idle has .5 s left, so swing gets .2 s of this tick and at speed 2 reaches .4: beyond
        // both early marks, short of late.
        World.Tick(.7f);

        Assert.That(Heard, Is.EqualTo("-idle +swing early early"));
        Assert.That(_puppet.Now()!.Time, Is.EqualTo(.4).Within(1e-4));
    }

    [Test]
    public void Play_in_a_handler_silences_the_old_clip_and_its_queue()
    {
        _puppet.Play("swing").Completed += () => _heard.Add("own");
        _puppet.Queue("leave");
        // Joined after _heard.Add, so the first 'early' is noted before point replaces swing. The
        // rest of swing, its own Completed handler and the queued leave must then stay silent.
        _puppet.Happened += _ => _puppet.Play("point");
        World.Tick(2);
        World.Tick(2);

        Assert.That(Heard, Is.EqualTo("+swing early +point -point"));
    }

    [Test]
    public void A_playing_is_used_again_only_in_a_later_tick_and_as_new()
    {
        var first = _puppet.Play("point");
        // Speed 0 and the stale handler mark this object; neither may survive when a later tick
        // hands it out again.
        first.Speed = 0;
        first.Completed += (() => _heard.Add("stale"));
        Assert.That(new[] { _puppet.Play("point"), _puppet.Play("point") }, Has.None.SameAs(first));

        Tick();
        Assert.That(Enumerable.Range(0, 4).Select(_ => _puppet.Play("point")).ToList(), Has.Some.SameAs(first));
        World.Tick(1);
        Assert.That(Heard, Does.EndWith("-point").And.Not.Contain("stale"));
    }

    [Test]
    public void An_unknown_clip_is_reported_once_and_completes_in_the_next_tick_even_in_a_pause()
    {
        World.Clock.Scale = 0;
        // Queueing from Completed would go round forever if a clip of length 0 could end in the
        // tick that starts it; the expected text ends with '+swang', so the second one waits.
        _puppet.Completed += _ => _puppet.Queue("swang");
        _puppet.Play("swang", loop: true);
        Tick();

        Assert.That((Heard, _puppet.LengthOf("swang")), Is.EqualTo(("+swang -swang +swang", 0f)));
        ExpectReport("no clip 'swang'", "did you mean 'swing'");
    }

    [Test]
    public void Switched_off_by_its_own_event_it_keeps_the_rest_for_later()
    {
        // At the first 'early' _heard holds two entries, so the node goes inactive; with the third
        // it stays active. The clip keeps its .4 s: after .3 more it is at .7, past late at .6.
        _puppet.Happened += _ => _puppet.Node.Active = _heard.Count > 2;
        _puppet.Play("swing");
        World.Tick(.4f);
        World.Tick(5);
        Assert.That(Heard, Is.EqualTo("+swing early"));

        _puppet.Node.Active = true;
        World.Tick(.3f);
        Assert.That(Heard, Is.EqualTo("+swing early early late"));
    }

    [Test]
    public void A_failing_listener_keeps_nobody_waiting()
    {
        _puppet.Happened += _ => throw new InvalidOperationException("oops");
        _puppet.Play("swing");
        World.Tick(1);

        Assert.That(Heard, Does.EndWith("late -swing"));
        ExpectReport("doll", "oops");
    }

    [Test]
    public void Moved_onto_a_real_time_canvas_it_plays_through_a_pause()
    {
        var canvas = new Node("popup").Add<Canvas>();
        canvas.realTime = true;
        World.Clock.Scale = 0;
        // This quarter second passes in the pause before the move and must not count.
        World.Tick(.25f);
        _puppet.Node.MoveTo(canvas.Node);
        World.Tick(.5f);

        Assert.That(_puppet.Now()!.Time, Is.EqualTo(.5));
    }

    [Test]
    public void A_higher_track_overrides_only_the_bones_that_it_moves()
    {
        var hand = _puppet.Bone("hand");
        _puppet.Play("swing");
        _puppet.Play("point", track: 1);
        World.Tick(1);
        // Swing has moved the root by 100 while point holds the arm at 90, so the hand hangs 100
        // below the arm. With track 1 cleared, swing's own -90 lifts it to 200.
        AssertAt(hand, 100, 0, angle: -90);

        _puppet.Clear(1);
        Tick();
        AssertAt(hand, 100, 200, angle: 90);
    }

    [Test]
    public void Another_figure_goes_on_with_the_clip_and_repeats_no_event()
    {
        _puppet.Play("swing");
        // Stops right on the second early mark, which the new figure must not raise again.
        World.Tick(.3f);
        _puppet.skin = "ogre";
        World.Tick(.7f);

        Assert.That(Heard, Is.EqualTo("+swing early early late -swing"));
        AssertAt(_puppet.Bone("hand"), 200, 400, angle: 90);
    }

    [Test]
    public void Edges_are_drawn_before_fills_and_from_behind_in_the_other_order()
    {
        _puppet.Flash();
        Assert.That(Drawn(), Is.EqualTo("stick.edge mitt.edge stick.fill stick.fill! mitt.fill mitt.fill!"));

        _puppet.Play("leave");
        Tick(9);
        // Leave shows the figure from behind, hand before arm. The stick has a fill for that side
        // but no edge; the mitt falls back on its front pictures.
        Assert.That(Drawn(), Is.EqualTo("mitt.edge mitt.fill stick.behind.fill"));

        // The hand rests 100 up and its mitt reaches 25 higher.
        Assert.That(_puppet.Height, Is.EqualTo(125 * Unit).Within(1e-4));
    }

    [Test]
    public void A_rim_lies_behind_the_whole_figure_and_shows_on_each_side()
    {
        var edge = Quads()[0].Bounds;
        _puppet.rim = new Color(1, .8f, 0);

        var rim = Quads()[..4];
        Assert.That(Drawn(), Does.EndWith("mitt.edge! stick.edge mitt.edge stick.fill mitt.fill"));
        Assert.That(rim, Has.All.Matches<Quad>(quad => quad.Look == Look.Solid && quad.A.Tint == _puppet.rim));
        Assert.That(rim.Min(quad => quad.Bounds.Min.X), Is.LessThan(edge.Min.X));
        Assert.That(rim.Max(quad => quad.Bounds.Max.Y), Is.GreaterThan(edge.Max.Y));
    }

    [Test]
    public void A_shade_falls_on_all_but_the_head_and_whoever_rides()
    {
        _puppet.skin = "jockey";
        _puppet.shade = new Color(.5f, .5f, .8f);
        // The jockey has no edges, so two fills are drawn: the arm takes the shade, while the cap,
        // below the bone rider, stays white.
        Assert.That(Quads().Select(quad => quad.A.Tint), Is.EqualTo(new[] { _puppet.shade, Color.White }));
    }

    [Test]
    public void A_change_of_clip_blends_for_the_eye_only()
    {
        var before = Quads()[1].Bounds.Min.Y;
        _puppet.Play("point");
        Tick(3);
        var halfWay = Quads()[1].Bounds.Min.Y;
        AssertAt(_puppet.Bone("hand"), 0, 0, angle: -90);

        Tick(4);
        // The added 5 and 10 demand that the mitt sinks by at least 5 in both parts of the blend.
        Assert.That(new[] { before, halfWay + 5, Quads()[1].Bounds.Min.Y + 10 }, Is.Ordered.Descending);
    }

    /// <summary>
    /// Mirroring the node must not mirror the shove: the picture shifts right for both facings.
    /// </summary>
    [TestCase(1)]
    [TestCase(-1)]
    public void Shoved_it_gives_way_for_the_eye_only_and_lighter_shoves_meanwhile_do_not_count(int facing)
    {
        _puppet.Node.Scale = new Vector2(facing, 1);
        var before = Quads()[1].Bounds.Centre.X;
        _puppet.Shove(new Vector2(9, 0));
        for (var i = 0; i < 3; i++)
        {
            Tick(1);
            _puppet.Shove(new Vector2(-8, 0));
        }
        Assert.That(Quads()[1].Bounds.Centre.X - before, Is.InRange(4, 10));
        AssertAt(_puppet.Bone("hand"), 100, 100, angle: 0);

        Tick(30);
        Assert.That(Quads()[1].Bounds.Centre.X, Is.EqualTo(before));
    }

    [Test]
    public void Steady_play_makes_no_garbage()
    {
        var puppet = new Node("quiet").Add<Puppet>();
        var list = new DrawList();
        // Its handlers build strings and grow a list, which would count as garbage.
        _puppet.Node.Destroy();
        new Node("camera").Add<Camera>();
        puppet.skin = "doll";
        puppet.Happened += _ => puppet.Flash();
        puppet.Bone("hand");

        Assert.That(GarbageOf(() =>
        {
            puppet.Play("swing");
            puppet.Queue("idle", loop: true);
            Tick(130);
            World.Draw(list);
        }), Is.Zero);
    }

    [Test]
    public void With_a_rig_alone_it_begins_with_the_clip_of_its_template()
    {
        UseFiles(("objects/bare.xml", "<object><Puppet rig='stick' clip='swing' /></object>"));
        var puppet = World.Content.Template("bare")!.Copy().Get<Puppet>()!;
        // Joined after the copy is made, yet 'early' at 0 is heard, as events come with the tick.
        // The clip loops: 1.1 s reaches the first mark of a second round.
        puppet.Happened += _heard.Add;
        World.Tick(1.1f);

        Assert.That(Heard, Is.EqualTo("early early late early"));
    }

    /// <summary>
    /// The rig 'beast' does not exist here either, but the clash with the figure's own rig is what
    /// must be told.
    /// </summary>
    [TestCase("stik", "", "", "no rig 'stik'; did you mean 'stick'?")]
    [TestCase("", "dol", "", "no figure 'dol'; did you mean 'doll'?")]
    [TestCase("", "doll/rad", "", "no figure 'doll/rad'; did you mean 'doll/red'?")]
    [TestCase("beast", "doll", "", "'doll' is built on the rig 'stick', not on 'beast'")]
    [TestCase("", "doll", "pont", "no clip 'pont'; did you mean 'point'?")]
    public void It_tells_what_is_wrong_with_its_names(string rig, string skin, string clip, string mistake)
    {
        UseFiles(("objects/wrong.xml", $"<object><Puppet rig='{rig}' skin='{skin}' clip='{clip}' /></object>"));

        Assert.That(World.Content.Template("wrong"), Is.Null);
        ExpectReport("objects/wrong.xml(1)", mistake);
    }

    static void AssertAt(Node bone, float x, float y, float angle) =>
        Assert.That(new[] { bone.Position.X / Unit, bone.Position.Y / Unit, bone.Angle }, Is.EqualTo(new[] { x, y, angle }).Within(.01));

    Quad[] Quads()
    {
        var list = new DrawList();
        _ = World.First<Camera>() ?? new Node("camera").Add<Camera>();
        World.Draw(list);
        return list.Quads.ToArray();
    }

    string Drawn() => string.Join(' ', Quads().Select(quad => Path.GetFileName(quad.Picture.Name) + (quad.Look == Look.Solid ? "!" : "")));
}
