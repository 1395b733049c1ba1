namespace Tests;

public class TweenTests : WorldTest
{
    [Test]
    public void Every_ease_leads_from_0_to_1_without_a_jump([Values] Ease ease)
    {
        var values = Enumerable.Range(0, 2001).Select(i => ease.At(i / 2000f)).ToList();

        Assert.That((values[0], values[^1]), Is.EqualTo((0f, 1f)));
        Assert.That(values.Zip(values.Skip(1), (a, b) => Math.Abs(a - b)).Max(), Is.LessThan(.04f));
    }

    [Test]
    public void A_tween_waits_its_delay_goes_there_and_back_and_is_done_once()
    {
        var shown = new List<float>();
        var done = 0;
        World.Tweens.Run(this, 2 * Frame, shown.Add).Delay(2 * Frame).Ease(Ease.InQuad).ThereAndBack(2).OnDone(() => done++);

        Tick(20);

        Assert.That(shown, Is.EqualTo(new[] { .25f, 1, .25f, 0, .25f, 1, .25f, 0 }).Within(1e-4));
        Assert.That(done, Is.EqualTo(1));
    }

    [Test]
    public void In_a_pause_only_real_time_runs_but_a_tween_of_no_time_still_ends()
    {
        var scaled = new Node("scaled");
        var real = new Node("real");
        var instant = new Node("instant");
        var done = false;
        World.Clock.Scale = 0;
        scaled.TurnTo(90, .1f);
        real.TurnTo(90, .1f).RealTime();
        instant.TurnTo(90, 0).OnDone(() => done = true);
        Assert.That((instant.Angle, done), Is.EqualTo((90f, false)));

        Tick(6);

        Assert.That(scaled.Angle, Is.Zero);
        Assert.That(real.Angle, Is.EqualTo(90));
        Assert.That(done);
    }

    [Test]
    public void A_ready_made_tween_replaces_only_its_own_kind_and_an_old_handle_does_nothing()
    {
        var node = new Node("it") { Position = new(0, 0, 7), Active = false };
        var done = "";
        var replaced = node.MoveTo(new Vector2(9, 9), 1).OnDone(() => done += "replaced");
        node.ScaleTo(2, 1).OnDone(() => done += "scaled ");
        Tick(10);
        node.MoveTo(new Vector2(.1f, .3f), 1).OnDone(() => done += "moved");
        Tick();
        node.TurnTo(45, .5f);
        replaced.Stop();

        Tick(60);

        Assert.That(node.Position, Is.EqualTo(new Vector3(.1f, .3f, 7)));
        Assert.That(node.Scale.X, Is.EqualTo(2));
        Assert.That(node.Angle, Is.EqualTo(45));
        Assert.That(done, Is.EqualTo("scaled moved"));
    }

    [Test]
    public void A_paused_tween_goes_on_from_where_it_was_held()
    {
        var node = new Node("it");
        var tween = node.TurnTo(60, 1);
        Tick(10);
        tween.Pause();
        Tick(10);
        Assert.That(node.Angle, Is.EqualTo(10).Within(1e-3));

        tween.Resume();
        Tick(5);
        Assert.That(node.Angle, Is.EqualTo(15).Within(1e-3));
    }

    [Test]
    public void Tweens_that_are_stopped_lose_their_target_or_throw_are_never_done()
    {
        var stopped = new Node("stopped");
        var doomed = new Node("doomed");
        var done = 0;
        stopped.TurnTo(1, .1f).OnDone(() => done++);
        doomed.Add<Group>().FadeTo(0, .1f).OnDone(() => done++);
        World.Tweens.Run(new Node("broken"), .1f, _ => throw new InvalidOperationException("no")).OnDone(() => done++);
        World.Tweens.Stop(stopped);
        doomed.Destroy();

        Tick(10);

        Assert.That(done, Is.Zero);
        ExpectReport("broken", "tween");
    }

    [Test]
    public void Punches_that_cut_each_other_short_leave_the_scale_as_it_was()
    {
        var node = new Node("it") { Scale = new(-2, 2) };
        node.Punch(.5f, 1);
        Tick(8);
        Assert.That(node.Scale.X, Is.EqualTo(-3).Within(.05));

        var second = node.Punch(.5f, 1);
        Tick(8);
        second.Stop();
        Assert.That(node.Scale, Is.EqualTo(new Vector2(-2, 2)));
    }

    [Test]
    public void A_shake_is_seen_between_ticks_and_changes_nothing_that_steps_see()
    {
        var shaken = new Node("shaken").Add<Runner>().Node;
        var calm = new Node("calm").Add<Runner>().Node;
        shaken.Shake(1, 1);
        Tick(10);
        Assert.That(shaken.Position, Is.Not.EqualTo(calm.Position));

        shaken.Shake(1, .2f);
        Tick(5);
        World.Tweens.Stop(shaken);
        Assert.That(shaken.Position, Is.EqualTo(calm.Position));
    }

    [Test]
    public void A_canvas_stands_still_before_a_shaken_camera_and_a_widget_shakes_even_in_a_stack()
    {
        var camera = new Node("camera").Add<Camera>();
        var canvas = new Node("hud").Add<Canvas>();
        canvas.camera = camera;
        var row = new Node("row", canvas.Node).Add<Box>().Node.Add<Stack>().Node;
        var calm = new Node("calm", row).Add<Box>().Node;
        var shaken = new Node("shaken", row).Add<Box>().Node;
        Tick();
        var before = camera.ToScreen(calm.WorldPosition);

        camera.Node.Shake(1, 1);
        shaken.Shake(10, 1);
        Tick(5);

        Assert.That(Vector2.Distance(camera.ToScreen(calm.WorldPosition), before), Is.LessThan(.01));
        Assert.That(shaken.Position, Is.Not.EqualTo(calm.Position));
    }

    [Test]
    public void A_widget_moves_by_its_offset_from_its_anchor()
    {
        var box = new Node("button", new Node("screen").Add<Canvas>().Node).Add<Box>();
        box.anchorMin = box.anchorMax = Vector2.One;

        box.Node.MoveTo(new Vector2(-40, -20), 1);
        Tick(30);

        Assert.That(Vector2.Distance(box.Node.WorldPosition.AsVector2(), new(1260, 710)), Is.LessThan(.01));
    }

    [Test]
    public void Typing_shows_no_letter_then_ever_more_and_leaves_later_texts_whole()
    {
        using var world = NewWorld(ContentFiles.OfProject());
        var label = new Node("label").Add<Text>();
        label.text = "<b>Hold</b> on!";

        label.TypeText(1);
        Assert.That(label.ShownLetters, Is.Zero);
        world.Step(.55);
        Assert.That(label.ShownLetters, Is.EqualTo(4));
        world.Step(.5);
        Assert.That(label.ShownLetters, Is.Null);
    }

    [Test]
    public void Tweens_make_no_garbage()
    {
        var sprite = new Node("it").Add<Sprite>();
        Action<float> show = _ => { };

        Assert.That(GarbageOf(() =>
        {
            sprite.Node.MoveTo(Vector2.One, .1f).Ease(Ease.OutBack).Delay(.05f);
            sprite.Node.Shake(1, .1f);
            sprite.ColorTo(Color.Black, .1f).ThereAndBack(1);
            World.Tweens.Run(sprite, .1f, show);
            Tick(20);
        }), Is.Zero);
    }

    sealed class Runner : Component
    {
        public override void Step() => Node.Position += new Vector3(.1f, .013f, 0);
    }
}
