namespace Runtime.Tests;

public class CallQueueTests : WorldTest
{
    Caller _caller = null!;

    public class Caller : Component
    {
        public List<string> Notes { get; } = [];

        public void A() => Notes.Add($"a@{World.Clock.Ticks}");
        public void B() => Notes.Add($"b@{World.Clock.Ticks}");
    }

    [SetUp]
    public void MakeCaller() => _caller = new Node("caller").Add<Caller>();

    [Test]
    public void An_equal_call_replaces_the_waiting_one()
    {
        World.Calls.After(_caller, _caller.A, 10 * Frame);
        World.Calls.After(_caller, _caller.A, 20 * Frame);

        Assert.That(NotesAfter(30), Is.EqualTo("a@20"));
    }

    [Test]
    public void A_call_without_delay_runs_at_once_and_leaves_the_waiting_one_alone()
    {
        World.Calls.After(_caller, _caller.A, 2 * Frame);
        World.Calls.After(_caller, _caller.A, 0);

        Assert.That(NotesAfter(3), Is.EqualTo("a@0 a@2"));
    }

    [Test]
    public void Requests_and_cancels_count_in_the_order_made_and_the_newest_runs_first()
    {
        World.Calls.After(_caller, () => _caller.Notes.Add("cancelled"), Frame);
        World.Calls.Cancel(_caller);
        World.Calls.Every(_caller, _caller.A, Frame, Frame);
        World.Calls.Every(_caller, _caller.B, Frame, Frame);
        Tick();
        World.Calls.Cancel(_caller, _caller.B);

        Assert.That(NotesAfter(1), Is.EqualTo("b@1 a@1 a@2"));
    }

    [Test]
    public void A_repeating_call_drops_the_overshoot_and_waits_in_a_pause()
    {
        World.Calls.Every(_caller, _caller.A, 0, 1.5f * Frame);
        Tick(5);
        World.Clock.Scale = 0;

        Assert.That(NotesAfter(5), Is.EqualTo("a@1 a@3 a@5"));
    }

    [Test]
    public void Calls_go_on_for_an_inactive_owner_survive_a_failure_and_end_with_a_destroyed_one()
    {
        World.Calls.Every(_caller, _caller.A, Frame, Frame);
        World.Calls.After(_caller, () => throw new InvalidOperationException("broken"), Frame);
        _caller.Node.Active = false;
        Tick();
        _caller.Node.Destroy();

        Assert.That(NotesAfter(2), Is.EqualTo("a@1"));
        ExpectReport("caller", "broken");
    }

    [TestCase(false, "a@1 b@1 b@2")]
    [TestCase(true, "b@2")]
    public void Dropping_also_stops_the_calls_still_due_in_this_pass_but_not_those_asked_for_afterwards(bool drops, string expected)
    {
        World.Calls.After(_caller, _caller.B, Frame);
        World.Calls.Every(_caller, _caller.A, Frame, Frame);
        World.Calls.After(_caller, BeginAnew, Frame);

        Assert.That(NotesAfter(3), Is.EqualTo(expected));

        void BeginAnew()
        {
            if (drops)
                World.Calls.Drop(_caller);
            else
                World.Calls.Cancel(_caller);
            World.Calls.After(_caller, _caller.B, Frame);
        }
    }

    string NotesAfter(int ticks)
    {
        Tick(ticks);
        return string.Join(' ', _caller.Notes);
    }
}
