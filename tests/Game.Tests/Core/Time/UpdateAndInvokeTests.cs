/*
 * Tests the two ways in which code gets called over time: UpdateManager, which steps registered
 * objects at each Update, and the delayed calls of InvokeProxy and GlobalFunction, which come due
 * as Player.Step moves time on. The callbacks write names into _ran, so its content shows what ran
 * and in which order. The last test covers the splitting of lists.
 */
namespace Lampway.Tests;

public class UpdateAndInvokeTests : GameTest
{
    readonly List<string> _ran = [];

    static UpdateManager Updates => UpdateManager.Instance;

    /// <summary>
    /// By default NUnit runs the tests of a class on one instance, so names left by an earlier test
    /// would spoil the next one's count.
    /// </summary>
    [SetUp]
    public void Forget() => _ran.Clear();

    /// <summary>
    /// Pass 1 gives "ba": b came first, its second registration adds nothing, and c has to wait.
    /// Pass 2 gives "ac". Once back, b takes its old place before a, hence "bac". After Clear
    /// nothing runs.
    /// </summary>
    [Test]
    public void Objects_are_stepped_once_each_in_the_order_of_their_first_coming_and_changes_wait_for_the_next_pass()
    {
        Stepper b = new(() => _ran.Add("b")), c = new(() => _ran.Add("c"));
        var a = new Stepper(() =>
        {
            _ran.Add("a");
            Updates.Unregister(b);
            Updates.Register(c);
        });
        Array.ForEach([b, a, b], Updates.Register);
        Updates.Update();
        Updates.Update();
        Updates.Register(b);
        Updates.Update();
        Updates.Clear();
        Updates.Update();

        Assert.That(string.Concat(_ran), Is.EqualTo("ba" + "ac" + "bac"));
    }

    /// <summary>
    /// The failing object is registered first, so its exception would keep the other from running
    /// if it weren't caught. Two passes must still give two entries.
    /// </summary>
    [Test]
    public void An_object_that_fails_is_logged_once_and_stops_no_other()
    {
        Updates.Register(new Stepper(() => throw new InvalidOperationException("stumbled")));
        Updates.Register(new Stepper(() => _ran.Add("next")));

        Updates.Update();
        Updates.Update();

        Assert.That(_ran, Has.Count.EqualTo(2));
        ExpectReport("stumbled");
    }

    /// <summary>
    /// The object is made outside the measured part. The second Update is there because leaving,
    /// too, takes effect only in a later pass.
    /// </summary>
    [Test]
    public void Coming_stepping_and_going_make_no_garbage()
    {
        var arrow = new Stepper(() => { });

        Assert.That(GarbageOf(() =>
        {
            Updates.Register(arrow);
            Updates.Update();
            Updates.Unregister(arrow);
            Updates.Update();
        }), Is.Zero);
    }

    /// <summary>
    /// Both calls are due at 1 and 2 seconds. Of calls due together, the one set last runs first,
    /// so "broken" precedes "sound".
    /// </summary>
    [Test]
    public void A_delayed_call_that_fails_is_logged_once_stays_on_and_stops_no_other()
    {
        var owner = new Node("owner").Add<Group>();
        InvokeProxy.Iinvoke.InvokeRepeating(owner, () => _ran.Add("sound"), 1, 1);
        InvokeProxy.Iinvoke.InvokeRepeating(owner, () =>
        {
            _ran.Add("broken");
            throw new InvalidOperationException("stumbled");
        }, 1, 1);

        Player.Step(2.5f);

        Assert.That(_ran, Is.EqualTo(["broken", "sound", "broken", "sound"]));
        ExpectReport("stumbled");
    }

    /// <summary>
    /// The call due at 2 seconds is replaced after 1 by an equal one due at 3, so nothing has run
    /// at 2.5 and one call at 3.5. A call without an owner and a cancel without a method do
    /// nothing. A negative time is reported, and the call runs at once.
    /// </summary>
    [Test]
    public void An_equal_call_replaces_the_waiting_one_and_a_time_below_0_is_told()
    {
        var owner = new Node("owner").Add<Group>();
        InvokeProxy.Iinvoke.Invoke(owner, Called, 2);
        Player.Step(1);
        GlobalFunction.Invoke(owner, Called, 2);
        InvokeProxy.Iinvoke.Invoke(null, Called, 0);
        InvokeProxy.Iinvoke.CancelInvoke(owner, null);
        Player.Step(1.5f);
        Assert.That(_ran, Is.Empty);

        Player.Step(1);
        Assert.That(_ran, Has.Count.EqualTo(1));

        GlobalFunction.Invoke(owner, Called, -1);
        Assert.That(_ran, Has.Count.EqualTo(2));
        ExpectReport("[Invoke] time < 0: -1");

        void Called() => _ran.Add("called");
    }

    /// <summary>
    /// Rows are never cut to fit the limit: the row that reaches it is the last. With 4, "123" is
    /// too few, so "456" follows whole. Even a limit of 0 allows one row, but a size of 0 or an
    /// empty list gives none.
    /// </summary>
    [TestCase(7, 3, int.MaxValue, "123 456 7")]
    [TestCase(7, 3, 4, "123 456")]
    [TestCase(7, 3, 3, "123")]
    [TestCase(2, 3, 0, "12")]
    [TestCase(7, 0, 9, "")]
    [TestCase(0, 3, 9, "")]
    public void A_list_is_split_into_rows(int count, int size, int most, string rows) =>
        Assert.That(string.Join(' ', GlobalFunction.SplitList([.. Enumerable.Range(1, count)], size, most).Select(row => string.Concat(row))), Is.EqualTo(rows));

    sealed class Stepper(Action step) : IUpdatable
    {
        public void UpdateManually() => step();
    }
}
