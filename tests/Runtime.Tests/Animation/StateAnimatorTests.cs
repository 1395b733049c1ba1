/*
 * Checks a StateAnimator, which moves the objects below it by the clips of a rig file, either
 * straight from triggers or through states and transitions. Chest builds a box with a lid and
 * switches it on once the animator is set up. The tests then fire triggers or set values, tick,
 * and read the lid or ask IsIn, which takes a state's name or its tag.
 */
namespace Runtime.Tests;

public class StateAnimatorTests : WorldTest
{
    /// <summary>
    /// In these clips 62.5 units make one world unit and y points down, so half of open lifts the
    /// lid by .5.
    /// </summary>
    const string Clips = """
        anim idle 1 loop
          @Creak .5
        anim open 1
          lid.y 0:0 1:-62.5=
          lid.r 0:0 1:90=
          lid.sx 0:1 1:3=
          lid.o 0:1 1:0=
        """;

    Node _lid = null!;

    protected override ContentFiles Files => base.Files.With(("art/rigs/chest.rig", Clips));

    public class Hinge : Component
    {
        public int Creaks;

        public void Creak() => Creaks++;
    }

    [Test]
    public void Without_states_a_trigger_plays_its_clip_from_where_the_objects_stand()
    {
        var animator = Chest();
        World.Tick(2.6f);
        Assert.That(animator.Node.Get<Hinge>()!.Creaks, Is.EqualTo(3));

        animator.Fire("open");
        World.Tick(5);
        animator.Fire("open");
        _lid.Position = _lid.Position with { X = 7 };
        World.Tick(.5f);
        // The height counts from the lid's resting 2, not from the 3 where the first opening
        // ended. No key moves x, so the 7 stays.
        Assert.That(_lid.Position, Is.EqualTo(new Vector3(7, 2.5f, 0)));
        Assert.That(_lid.Angle, Is.EqualTo(-45));
        Assert.That(_lid.Scale.X, Is.EqualTo(2));
        // Chest adds no Group, so the animator has to supply the one that fades the lid.
        Assert.That(_lid.Get<Group>()!.alpha, Is.EqualTo(.5f));
    }

    [TestCase("go", 0, false)]
    [TestCase("go", 1, true)]
    [TestCase("!go", 0, true)]
    [TestCase("!go", 1, false)]
    [TestCase("go>1.5", 1.5f, false)]
    [TestCase("go>1.5", 2, true)]
    [TestCase("go<1", 0, true)]
    public void A_condition_leads_on_once(string when, float value, bool leads)
    {
        // The condition still holds in the second tick; were the transition taken again, open
        // would start over and the lid would not be at -45.
        var animator = Chest(new Transition { to = "open", when = when });
        animator.Set("go", value);
        World.Tick(.25f);
        World.Tick(.25f);

        Assert.That((animator.IsIn("busy"), _lid.Angle), Is.EqualTo((leads, leads ? -45f : 0)));
    }

    [Test]
    public void A_trigger_waits_for_its_transition_and_a_value_drives_the_state()
    {
        var animator = Chest(new() { from = "idle", to = "open", when = "go", atEnd = true }, new() { from = "open", to = "idle", atEnd = true });
        animator.Fire("go");
        animator.Set("haste", 4);
        var isOpen = new List<bool>();
        // Idle ends after .9 + .1 s and lets the waiting trigger through. At speed 4 open stands
        // at .8 after .2 s and ends .05 s later. The trigger is used up by then, so idle's later
        // ends lead nowhere.
        foreach (var seconds in new[] { .9f, .1f, .2f, .05f, 1, 1 })
        {
            World.Tick(seconds);
            isOpen.Add(animator.IsIn("open"));
        }

        Assert.That(isOpen, Is.EqualTo(new[] { false, true, true, false, false, false }));
    }

    [Test]
    public void Active_again_it_begins_anew_without_old_triggers()
    {
        var animator = Chest();
        animator.Show("open", .5f);
        World.Tick(1);
        Assert.That(_lid.Angle, Is.EqualTo(-45));

        animator.Fire("open");
        animator.Node.Active = false;
        animator.Node.Active = true;
        Assert.That(_lid.Angle, Is.Zero);
        Tick();
        Assert.That(animator.IsIn("idle"));
    }

    [Test]
    public void It_tells_what_its_names_miss()
    {
        UseFiles(("objects/wrong.xml", "<object><StateAnimator clips='chest'><transitions to='opne' when='go>far' /></StateAnimator></object>"));

        Assert.That(World.Content.Template("wrong"), Is.Null);
        Assert.That(string.Concat(Host.Reports), Does.Contain("moves 'lid'").And.Contain("no state 'opne'").And.Contain("'go>far' is no comparison"));
        Host.Reports.Clear();
    }

    StateAnimator Chest(params Transition[] transitions)
    {
        var chest = new Node("chest") { Active = false };
        _lid = new Node("lid", new Node("box", chest)) { Position = new Vector3(1, 2, 0) };
        chest.Add<Hinge>();
        var animator = chest.Add<StateAnimator>();
        animator.clips = "chest";
        animator.transitions = [.. transitions];
        if (transitions.Length > 0)
            animator.states = [new() { name = "idle", loop = true }, new() { name = "open", tag = "busy", speed = "haste" }];
        chest.Active = true;
        return animator;
    }
}
