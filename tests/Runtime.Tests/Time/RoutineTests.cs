namespace Runtime.Tests;

public class RoutineTests : WorldTest
{
    Owner _owner = null!;
    List<string> _notes = null!;

    public class Owner : Component;

    [SetUp]
    public void MakeOwner()
    {
        _owner = new Node("owner").Add<Owner>();
        _notes = [];
    }

    [TestCase(1, 1, false, 60)]
    [TestCase(1, 2, false, 30)]
    [TestCase(0, 0, false, 1)]
    [TestCase(-1, 1, false, 1)]
    [TestCase(.5f, 0, true, 30)]
    public void A_wait_lasts_its_seconds_and_at_least_a_tick(float seconds, float scale, bool real, int ticks)
    {
        World.Clock.Scale = scale;

        _owner.Run(Noting("a", real ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds)));
        Tick(100);

        Assert.That(_notes, Is.EqualTo(["a@0", $"a@{ticks}"]));
    }

    [Test]
    public void A_wait_for_a_tick_never_ends_in_the_tick_in_which_it_began_and_each_phase_gives_one_turn()
    {
        Probe.Make("starter").On["Started"] = () =>
        {
            _owner.Run(Noting("tick", Wait.NextTick));
            _owner.Run(Noting("end", Wait.EndOfTick, Wait.EndOfTick));
            _owner.Run(Noting("until", Wait.Until(() => true), Wait.Until(() => true)));
        };

        Tick(3);

        Assert.That(_notes, Is.EqualTo(["tick@1", "end@1", "until@1", "until@1", "end@1", "tick@2", "until@2", "end@2"]));
    }

    [Test]
    public void An_objects_routines_end_for_good_when_it_sleeps_but_not_when_their_component_is_disabled()
    {
        var routine = _owner.Run(Noting("a", Wait.NextTick, Wait.NextTick));
        _owner.enabled = false;
        Tick();

        _owner.Node.Active = false;
        Assert.That(_owner.Run(Noting("never")).IsRunning, Is.False);
        _owner.Node.Active = true;
        Tick();

        Assert.That(_notes, Is.EqualTo(["a@0", "a@1"]));
        Assert.That(routine.IsRunning, Is.False);
        ExpectReport("owner", "inactive");
    }

    [Test]
    public void A_routine_that_ends_itself_runs_on_to_its_next_wait()
    {
        _owner.Run(Dying());
        Tick(3);

        Assert.That(_notes, Is.EqualTo(["last words", "cleaned up"]));

        IEnumerable<Wait> Dying()
        {
            try
            {
                yield return Wait.NextTick;
                _owner.Node.Destroy();
                _notes.Add("last words");
                yield return Wait.NextTick;
                _notes.Add("ghost");
            }
            finally
            {
                _notes.Add("cleaned up");
            }
        }
    }

    [Test]
    public void Whoever_waits_for_a_routine_goes_on_in_the_tick_in_which_it_ends_however_it_ends()
    {
        Routine wave = default;
        _owner.Run(Waiter());
        Tick(2);
        wave.Stop();
        Tick();

        Assert.That(_notes, Is.EqualTo(["failed@1", "wave@1", "stopped@3"]));
        ExpectReport("owner", "broken");

        IEnumerable<Wait> Waiter()
        {
            yield return Wait.For(_owner.Run(Failing()));
            Note("failed");
            yield return Wait.For(wave = World.Run(Noting("wave", Wait.Seconds(9))));
            Note("stopped");
        }

        static IEnumerable<Wait> Failing()
        {
            yield return Wait.NextTick;
            throw new InvalidOperationException("broken");
        }
    }

    [Test]
    public void An_old_handle_does_not_stop_the_routine_that_took_its_place()
    {
        var old = _owner.Run([]);
        Tick();
        var young = _owner.Run([Wait.For(new TaskCompletionSource().Task)]);

        old.Stop();
        Tick();

        Assert.That(young.IsRunning);
    }

    [Test]
    public void A_kept_routine_runs_again_without_garbage_whether_it_ended_or_was_cut_off()
    {
        var life = default(IEnumerable<Wait>)!;
        var runs = 0;
        life = Life();

        Assert.That(GarbageOf(() =>
        {
            _owner.Run(life);
            Tick(2);
            _owner.Run(life);
            _owner.Node.Active = false;
            _owner.Node.Active = true;
            Tick();
        }), Is.Zero);
        Assert.That(runs, Is.EqualTo(6));

        IEnumerable<Wait> Life()
        {
            runs++;
            yield return Wait.NextTick;
        }
    }

    IEnumerable<Wait> Noting(string name, params Wait[] waits)
    {
        Note(name);
        foreach (var wait in waits)
        {
            yield return wait;
            Note(name);
        }
    }

    void Note(string name) => _notes.Add($"{name}@{World.Clock.Ticks}");
}
