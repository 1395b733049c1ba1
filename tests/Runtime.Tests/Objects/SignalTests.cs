/*
 * Checks who hears a signal when listeners join, leave, move, clear it or throw while it is being
 * raised. Most tests append letters or words to a local variable named heard, so the expected
 * value shows both who was called and in which order. The last test measures that the everyday use
 * of a signal allocates nothing.
 */
namespace Runtime.Tests;

public class SignalTests : WorldTest
{
    [Test]
    public void A_raise_reaches_exactly_those_subscribed_when_it_began()
    {
        var signal = new Signal<int>();
        var heard = new List<string>();
        Action<int> leaver = n => heard.Add($"leaver {n}"), joiner = n => heard.Add($"joiner {n}");
        signal += n =>
        {
            // Keeps the nested Raise(2) and the later Raise(3) from changing the listeners again,
            // and the nested one from recursing for ever.
            if (n != 1)
                return;
            signal -= leaver;
            signal += joiner;
            signal.Raise(2);
        };
        signal += leaver;

        signal.Raise(1);
        signal.Raise(3);

        // Raise(2) runs inside Raise(1) and already sees the new list, so the joiner hears 2
        // first. The outer raise then goes on with those it began with: the leaver still hears 1,
        // the joiner does not.
        Assert.That(heard, Is.EqualTo(["joiner 2", "leaver 1", "joiner 3"]));
    }

    [Test]
    public void Leaving_takes_out_the_last_equal_listener()
    {
        var signal = new Signal();
        var heard = "";
        void A() => heard += "a";
        signal += A;
        signal += () => heard += "b";
        signal += A;

        // The order is a, b, a. Taking out the first one instead would leave "ba".
        signal -= A;
        signal.Raise();

        Assert.That(heard, Is.EqualTo("ab"));
    }

    [Test]
    public void Whoever_is_put_last_during_a_raise_hears_it_once_and_the_next_after_all_others()
    {
        var signal = new Signal();
        var heard = "";
        void Moved() => heard += "m";
        signal += () => signal.PutLast(Moved);
        signal.PutLast(Moved);
        signal += () => heard += "o";

        signal.Raise();
        signal.Raise();

        // The first raise keeps its order, with Moved in the middle: "mo". From the second on
        // Moved comes last: "om".
        Assert.That(heard, Is.EqualTo("moom"));
    }

    [Test]
    public void An_exception_ends_the_raise_and_leaves_the_signal_usable()
    {
        var signal = new Signal();
        signal += () =>
        {
            // Emptying the signal before throwing shows that the change made during a broken raise
            // still holds, and that the next raise calls nobody.
            signal.Clear();
            throw new InvalidOperationException();
        };
        signal += () => Assert.Fail("A listener was called after another had thrown");

        Assert.Throws<InvalidOperationException>(signal.Raise);

        Assert.That(signal.IsEmpty);
        signal.Raise();
    }

    [Test]
    public void Joining_raising_and_leaving_make_no_garbage()
    {
        var signal = new Signal<float>();
        // Made outside the measured action, so that only what the signal itself allocates is
        // counted.
        Action<float> listener = _ => { };

        Assert.That(GarbageOf(() =>
        {
            signal += listener;
            signal.Raise(1);
            signal -= listener;
        }), Is.Zero);
    }
}
