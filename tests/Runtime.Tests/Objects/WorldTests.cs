/*
 * Checks how the world cuts time into ticks, orders the work within a tick, loads scenes, keeps
 * state per world and fits its screen to the window. The scene tests hand the texts in Scenes to
 * UseFiles and then call Load with the bare name. A load takes effect over ticks, so these tests
 * tick before they look.
 */
namespace Runtime.Tests;

public class WorldTests : WorldTest
{
    /// <summary>
    /// The root objects have no name attribute. Once loaded, a root goes by the name of its scene,
    /// such as "menu".
    /// </summary>
    static readonly (string, string)[] Scenes =
    [
        ("screens/menu.xml", "<object><Probe /><object name='button'><Probe /></object></object>"),
        ("screens/battle.xml", "<object><Probe /></object>"),
    ];

    /// <summary>
    /// The larger of real and scaled time decides: .1 s at scale 3 is .3 s, or 9 thirtieths, while
    /// at scale 0 the real .1 s still needs 3. A rest costs one more tick: .11 s is 3.3 thirtieths,
    /// so 4. As a float, 1 / 30f is a hair above a thirtieth and must still be one tick.
    /// </summary>
    [TestCase(1 / 60.0, 1, 1)]
    [TestCase(1 / 30f, 1, 1)]
    [TestCase(.1, 0, 3)]
    [TestCase(.11, 1, 4)]
    [TestCase(.1, 3, 9)]
    public void A_step_is_cut_into_ticks_of_at_most_a_thirtieth_of_real_and_of_scaled_time(double seconds, float scale, int ticks)
    {
        World.Clock.Scale = scale;

        World.Step(seconds);

        Assert.That(World.Clock.Ticks, Is.EqualTo(ticks));
        Assert.That(World.Clock.Now, Is.EqualTo(seconds * scale).Within(1e-6));
    }

    [TestCase(true, 2)]
    [TestCase(false, 0)]
    public void While_suspended_real_time_goes_on_and_scaled_time_only_if_it_may(bool runs, double scaledSeconds)
    {
        var wasCalled = false;
        World.Calls.After(Probe.Make("a"), () => wasCalled = true, .01f);
        World.RunsWhileSuspended = runs;
        World.Clock.Scale = 2;

        World.Suspend(true);
        World.Step(1);
        Assert.That((World.Clock.RealNow, World.Clock.Now), Is.EqualTo((1.0, scaledSeconds)).Within(1e-4));
        // The scale still reads 2 while scaled time stands still, so a pause leaves the value set
        // by the game alone.
        Assert.That((wasCalled, World.Clock.Scale), Is.EqualTo((runs, 2f)));

        World.Suspend(false);
        World.Step(1);
        // The second step adds 1 s at scale 2 to whatever went by during the pause.
        Assert.That(World.Clock.Now, Is.EqualTo(scaledSeconds + 2).Within(1e-4));
    }

    [Test]
    public void A_tick_runs_steps_calls_routines_and_burials_in_that_order()
    {
        var probe = Probe.Make("a");
        // The argument is evaluated now, so b is made here and only its Destroy waits for the end
        // of the tick. This routine is begun before the other one, to show that the kind of wait
        // decides the order.
        probe.Run(NoteAfter(Wait.EndOfTick, "end", Probe.Make("b").Node.Destroy));
        probe.Run(NoteAfter(Wait.NextTick, "routine"));
        World.Calls.After(probe, () => Probe.Note("call"), .001f);
        Probe.ReadDiary();

        Tick();

        Assert.That(Probe.ReadDiary(), Is.EqualTo("a.Started b.Started a.Step b.Step call routine end b.Deactivated b.Destroyed"));

        static IEnumerable<Wait> NoteAfter(Wait wait, string note, Action? then = null)
        {
            yield return wait;
            Probe.Note(note);
            then?.Invoke();
        }
    }

    [Test]
    public void Loading_alone_ends_the_old_scene_a_tick_before_the_new_one_is_made()
    {
        UseFiles(Scenes);
        var keeper = new Node("keeper") { SurvivesLoads = true };
        // Load is called in the middle of a step, and the old scene still ends within that tick.
        // The new one is made in the next.
        Probe.Make("old").On["Step"] = () => World.Load("menu", alone: true, root => Probe.Note($"loaded:{root?.Name}"));
        Probe.ReadDiary();

        Tick();
        Assert.That(Probe.ReadDiary(), Is.EqualTo("old.Started old.Step old.Deactivated old.Destroyed"));

        Tick();
        // The callback comes after the whole scene is active and before anything in it has
        // started. StartsWith leaves open what follows in the tick.
        Assert.That(Probe.ReadDiary(), Does.StartWith("menu.Created button.Created menu.Activated button.Activated loaded:menu menu.Started"));
        Assert.That(keeper.Exists());
    }

    [Test]
    public void Of_two_scenes_loaded_alone_in_one_tick_the_later_stays()
    {
        UseFiles(Scenes);
        Probe.Make("old");

        World.Load("menu", alone: true);
        World.Load("battle", alone: true);
        // One tick ends the old scene, the next makes the new one.
        Tick(2);

        Assert.That(World.Roots.Select(root => root.Name), Is.EqualTo(["battle"]));
    }

    [Test]
    public void Loading_a_scene_that_is_not_there_gives_null_and_destroys_nothing()
    {
        var old = new Node("old");
        List<Node?> loaded = [];

        World.Load("nowhere", alone: true, loaded.Add);
        Tick(2);

        // Single also checks that the callback came exactly once, though with null.
        Assert.That((old.Exists(), loaded.Single()), Is.EqualTo((true, (Node?)null)));
        ExpectReport("nowhere");
    }

    [Test]
    public void State_that_looks_static_belongs_to_the_world_that_was_entered()
    {
        var gold = new PerWorld<int>(() => 100) { Value = 5 };

        using (NewWorld(Files))
            Assert.That(gold.Value, Is.EqualTo(100));
        // Making the other world also entered it, so the first one has to be entered again before
        // its value can be read.
        World.Enter();

        Assert.That(gold.Value, Is.EqualTo(5));
    }

    /// <summary>
    /// The width in units is 720 * width / height, but not below 1280: 2520 x 1080 gives 1680,
    /// while 1024 x 768 would give 960 and is raised. A window without a size also gets 1280.
    /// </summary>
    [TestCase(1920, 1080, 1280)]
    [TestCase(2520, 1080, 1680)]
    [TestCase(1024, 768, 1280)]
    [TestCase(0, 0, 1280)]
    public void The_screen_is_720_high_and_at_least_1280_wide_in_every_window(int width, int height, int units)
    {
        var resizes = 0;
        World.Screen.Resized += () => resizes++;
        Host.ScreenSize = new Vector2(width, height);

        Tick(2);

        // One event is expected when the width leaves 1280, and none otherwise. The second tick
        // shows that it isn't repeated.
        Assert.That((World.Screen.Size, resizes), Is.EqualTo((new Vector2(units, 720), units == 1280 ? 0 : 1)));
    }
}
