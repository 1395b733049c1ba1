/*
 * Checks the order in which components hear that they are created, activated, started, stepped,
 * deactivated and destroyed. The tests build small trees with Probe, which notes "name.Callback"
 * in a diary and then runs the action stored in On under that callback's name, so a test can
 * change the tree from inside a callback. ReadDiary empties what it returns: a bare call throws
 * away the notes of the set-up, and each later reading covers just what happened since the one
 * before.
 */
namespace Runtime.Tests;

public class LifeTests : WorldTest
{
    [Test]
    public void An_object_made_inactive_is_created_at_its_first_activation_only()
    {
        // The node is inactive before its Probe is added, so even Created has to wait for the
        // first activation.
        var parent = new Node("a") { Active = false };
        parent.Add<Probe>();
        Probe.Make("b", parent);
        Tick();
        Assert.That(Probe.ReadDiary(), Is.Empty);

        parent.Active = true;
        // The whole tree is created before anything in it is activated, parents first. Started is
        // missing because it waits for the next tick.
        Assert.That(Probe.ReadDiary(), Is.EqualTo("a.Created b.Created a.Activated b.Activated"));

        Tick();
        parent.Active = false;
        parent.Active = true;
        Tick();
        // Switching off goes from the child up, switching on from the parent down. The second
        // activation brings neither Created nor Started again.
        Assert.That(Probe.ReadDiary(), Is.EqualTo("a.Started b.Started a.Step b.Step b.Deactivated a.Deactivated a.Activated b.Activated a.Step b.Step"));
    }

    [Test]
    public void Only_those_whose_state_really_changes_hear_of_it()
    {
        var parent = new Node("parent") { Active = false };
        // A disabled component on an active node is still created, but not activated. This
        // explains the single note expected at the end.
        Probe.Make("disabled", parent).enabled = false;
        var hidden = Probe.Make("hidden", parent);
        // This node is inactive itself, so waking the parent does not reach it and its Probe is
        // not even created.
        hidden.Node.Active = false;

        parent.Active = true;
        parent.Active = true;
        Tick();
        parent.Active = false;
        // The parent is already off here, so this flag changes nothing about the real state and no
        // note may follow.
        hidden.Node.Active = true;

        Assert.That(Probe.ReadDiary(), Is.EqualTo("disabled.Created"));
    }

    [Test]
    public void Steps_go_by_age_also_after_a_pool_and_what_a_step_adds_waits_a_tick()
    {
        var old = Probe.Make("old");
        var young = Probe.Make("young");
        // The node is switched off before its first tick and is back after young has begun to
        // step, yet it must still step before young because it is older.
        old.Node.Active = false;
        Tick();
        old.Node.Active = true;
        old.On["Step"] = () =>
        {
            // Without clearing, the second tick would make another "new".
            old.On.Clear();
            Probe.Make("new");
        };
        Probe.ReadDiary();

        Tick(2);

        // In the first tick "new" is created and activated in the middle of old's step, but it
        // neither starts nor steps. In the second it starts before anyone steps, and steps last as
        // the youngest.
        Assert.That(Probe.ReadDiary(), Is.EqualTo("old.Started old.Step new.Created new.Activated young.Step new.Started old.Step young.Step new.Step"));
        Assert.That(young.IsActive);
    }

    [Test]
    public void Who_is_sent_to_a_pool_before_his_turn_does_not_step_in_that_tick_even_if_taken_out_again([Values] bool takenOut)
    {
        var tower = Probe.Make("tower");
        var arrow = Probe.Make("arrow");
        Tick();
        tower.On["Step"] = () =>
        {
            arrow.Node.Active = false;
            // With takenOut false this sets the value the node already has. With true the arrow is
            // active again before its turn, and must still miss the step.
            arrow.Node.Active = takenOut;
        };
        Probe.ReadDiary();

        Tick();

        Assert.That(Probe.ReadDiary(), Does.StartWith("tower.Step").And.Not.Contain("arrow.Step"));
    }

    [Test]
    public void A_callback_may_switch_off_the_tree_that_is_waking()
    {
        var parent = new Node("a") { Active = false };
        // The action runs after b was created but before b's turn to be activated. So b hears
        // neither Activated nor Deactivated.
        parent.Add<Probe>().On["Activated"] = () => parent.Active = false;
        Probe.Make("b", parent);

        parent.Active = true;
        Tick();

        Assert.That(Probe.ReadDiary(), Is.EqualTo("a.Created b.Created a.Activated a.Deactivated"));
    }

    [Test]
    public void A_destroyed_object_is_gone_at_once_and_hears_of_it_at_the_end_of_the_tick()
    {
        var killer = Probe.Make("killer");
        var victim = Probe.Make("victim", killer.Node);
        var child = Probe.Make("child", victim.Node);
        child.Node.Add<Text>();
        Tick();
        killer.On["Step"] = () =>
        {
            victim.Node.Destroy();
            // The text is put together right after Destroy, still within the step. The child no
            // longer exists, the killer has no children, the Text can't be found, and a Probe made
            // below the destroyed node does not exist either and leaves no note.
            Probe.Note($"{child.Exists()},{killer.Node.Children.Count},{World.First<Text>() != null},{Probe.Make("late", victim.Node).Exists()}");
        };
        Probe.ReadDiary();

        Tick();

        // The whole tree is deactivated before the first Destroyed, each time the child before its
        // parent.
        Assert.That(Probe.ReadDiary(), Is.EqualTo("killer.Step False,0,False,False child.Deactivated victim.Deactivated child.Destroyed victim.Destroyed"));
        Assert.That(victim.Node.Get<Probe>(), Is.SameAs(victim));
    }

    [Test]
    public void A_removed_component_ends_and_leaves_its_object_alive()
    {
        var probe = Probe.Make("a");
        Tick();
        Probe.ReadDiary();

        probe.Node.Remove(probe);
        Tick();

        Assert.That((Probe.ReadDiary(), probe.Node.Exists(), probe.Node.Get<Probe>()), Is.EqualTo(("a.Deactivated a.Destroyed", true, (Probe?)null)));
    }

    [Test]
    public void A_step_that_throws_is_reported_once_by_path_and_class_and_the_others_run()
    {
        // The older node throws first in the tick, so the steps of "sound" show that the tick goes
        // on after an exception.
        Probe.Make("broken", new Node("tower")).On["Step"] = () => throw new InvalidOperationException("no arrow");
        Probe.Make("sound");

        Tick(3);

        ExpectReport("tower/broken", "Probe", "no arrow");
        Assert.That(Probe.ReadDiary().Split(' ').Count(note => note == "sound.Step"), Is.EqualTo(3));
    }

    [Test]
    public void Moving_below_an_inactive_object_deactivates_and_below_itself_is_refused()
    {
        var probe = Probe.Make("a");
        var pool = new Node("pool") { Active = false };
        Probe.ReadDiary();

        probe.Node.MoveTo(pool);

        Assert.That(Probe.ReadDiary(), Is.EqualTo("a.Deactivated"));
        // The moved node has left the roots, which leaves the pool alone there.
        Assert.That(World.Roots, Is.EqualTo([pool]));
        // The probe's node now stands below the pool, so this move would close a circle.
        Assert.Throws<InvalidOperationException>(() => pool.MoveTo(probe.Node));
    }

    [Test]
    public void Active_components_hear_when_the_window_loses_and_regains_the_player()
    {
        Probe.Make("a");
        Probe.Make("hidden").Node.Active = false;
        Probe.ReadDiary();

        // The second call with the same value must not be heard, and the inactive "hidden" hears
        // nothing at all.
        World.Suspend(true);
        World.Suspend(true);
        World.Suspend(false);

        Assert.That(Probe.ReadDiary(), Is.EqualTo("a.Suspended a.Resumed"));
    }
}
