/*
 * Checks when and in which order sensors are told that they touch or part from other shapes, also
 * if the listeners change things while being told. Circle makes a node with a shape and an Ear,
 * and the Ears write "sensor+other" or "sensor-other" to the shared list _heard, which Heard joins
 * and empties. Reports can arrive inside a setter, when Settle is called or during a tick, and
 * many tests tell these moments apart by reading between them. The rest covers finding shapes at a
 * point, the flight of a Body and garbage.
 */
namespace Tests;

public class ContactTests : WorldTest
{
    const int Unit = 8, Flyer = 9, Range = 11;

    /// <summary>
    /// Shared by the Ears that Circle makes, so that one list shows the order across several
    /// sensors.
    /// </summary>
    readonly List<string> _heard = [];

    [SetUp]
    public void SetSight()
    {
        // NUnit by default uses one instance for all tests of a class, so notes of the test before
        // could still be here.
        _heard.Clear();
        // Sight goes one way: a unit does not see the range, so units report nothing and each
        // contact is noted once.
        World.Contacts.Sees(Range, Unit, Flyer);
    }

    [Test]
    public void An_area_armed_for_one_tick_at_triple_speed_hits_all_inside_once_oldest_first()
    {
        Circle("a", Unit, x: .5f);
        Circle("b", Flyer, x: -.5f);
        Circle("far", Unit, x: 5);
        // Starts on layer 0, which sees nothing, at the very place of "far". Being there must not
        // count once the area is armed elsewhere.
        var area = Circle("area", 0, x: 5);
        World.Clock.Scale = 3;
        area.Run(Blast());

        // At scale 3 this is .6 s of scaled time, cut into 18 ticks, of which the area is armed
        // for only one.
        World.Step(.2);

        Assert.That(Heard(), Is.EqualTo("area+a area+b area-a area-b"));

        IEnumerable<Wait> Blast()
        {
            yield return Wait.NextTick;
            area.Node.Layer = Range;
            area.Node.Position = Vector3.Zero;
            World.Run(Disarm());
        }

        IEnumerable<Wait> Disarm()
        {
            // The condition is true from the start, but the wait still leaves the area enabled
            // long enough to meet those inside before it is switched off.
            yield return Wait.Until(() => true);
            area.enabled = false;
        }
    }

    /// <summary>
    /// Each entry gives the change, what is heard at the next Settle, what is heard in the ticks
    /// after it and, if named, what is heard inside the setter itself. Losing a contact is mostly
    /// told with the moves, but a sensor that goes to sleep is told at once.
    /// </summary>
    static readonly TestCaseData[] Changes =
    [
        Change("other moves away", (_, unit) => unit.Node.Position = new(9, 0, 0), "", "range-unit"),
        Change("other dies to layer 0", (_, unit) => unit.Node.Layer = 0, "", "range-unit"),
        Change("other is disabled", (_, unit) => unit.enabled = false, "", "range-unit"),
        Change("other sleeps", (_, unit) => unit.Node.Active = false, "", "range-unit"),
        Change("other is destroyed", (_, unit) => unit.Node.Destroy(), "", "range-unit"),
        Change("other is not simulated", (_, unit) => unit.Node.Add<Body>().simulated = false, "", "range-unit"),
        Change("other goes to another seen layer", (_, unit) => unit.Node.Layer = Flyer, "", ""),
        Change("other was on layer 0 in between", (_, unit) =>
        {
            // The layer ends as it began, yet passing through an unseen one counts as parting and
            // meeting again. Going straight to another seen layer, as in the entry above, tells
            // nothing.
            unit.Node.Layer = 0;
            unit.Node.Layer = Unit;
        }, "range-unit range+unit", ""),
        Change("other slept in between", (_, unit) =>
        {
            // Likewise, sleeping ends the contact although the unit is awake again before anything
            // is settled.
            unit.Node.Active = false;
            unit.Node.Active = true;
        }, "range-unit range+unit", ""),
        Change("sensor shrinks", (range, _) => range.radius = .1f, "", "range-unit"),
        Change("sensor is disabled", (range, _) => range.enabled = false, "", "range-unit"),
        Change("sensor loses its shape", (range, _) => range.Node.Remove(range), "", "range-unit"),
        Change("sensor goes to a blind layer", (range, _) => range.Node.Layer = Flyer, "", "range-unit"),
        Change("sensor sleeps", (range, _) => range.Node.Active = false, "", "", inside: "range-unit"),
        Change("sensor is destroyed", (range, _) => range.Node.Destroy(), "", "range-unit"),
        Change("disabled sensor is destroyed", (range, _) => { range.enabled = false; range.Node.Destroy(); }, "", "range-unit"),
        Change("sensor and other are destroyed", (range, unit) => { unit.Node.Destroy(); range.Node.Destroy(); }, "", ""),
        Change("sensor slept in between", (range, _) =>
        {
            // The parting is told before this setter returns. The new touch waits for Settle.
            range.Node.Active = false;
            range.Node.Active = true;
        }, "range+unit", "", inside: "range-unit"),
        Change("disabled sensor slept", (range, _) =>
        {
            // Disabling alone has told nothing yet, so the open contact is ended by the sleep.
            // Waking brings no touch, as the shape is still disabled.
            range.enabled = false;
            range.Node.Active = false;
            range.Node.Active = true;
        }, "", "", inside: "range-unit"),
        Change("sensor moves", (range, _) => range.Node.Position = new(1.5f, 0, 0), "", "range+far"),
        Change("sensor grows", (range, _) => range.radius = 2, "range+far", ""),
        Change("sensor is scaled", (range, _) => range.Node.Scale = new(1, -4), "range+far", ""),
    ];

    [TestCaseSource(nameof(Changes))]
    public void A_change_is_told_after_the_callback_or_with_the_moves(Action<CircleShape, CircleShape> change, string inside, string atOnce, string later)
    {
        var range = Circle("range", Range);
        var unit = Circle("unit", Unit, x: .8f);
        // Out of reach at 2.2 from the origin. When the sensor moves to 1.5, both others are .7
        // away, less than the .8 at which the unit already touches, so it gains "far" and keeps
        // the unit.
        Circle("far", Unit, x: 2.2f);
        Tick();
        // Also empties the list, so that the readings below hold only what the change caused.
        Assert.That(Heard(), Is.EqualTo("range+unit"));

        change(range, unit);
        Assert.That(Heard(), Is.EqualTo(inside), "inside the setter");
        World.Contacts.Settle();
        Assert.That(Heard(), Is.EqualTo(atOnce), "after the callback");
        // More than one tick, so that a report told twice would show.
        Tick(3);
        Assert.That(Heard(), Is.EqualTo(later), "with the moves");
    }

    [Test]
    public void A_copy_that_takes_a_layer_and_hides_while_it_is_created_touches_nobody()
    {
        Circle("range", Range);
        var prototype = new Node("shy") { Active = false };
        prototype.Add<Shy>();
        prototype.Add<CircleShape>();

        // The prototype was never active, so Created first runs on the copy as it wakes. Shy then
        // takes a layer the range sees and switches the node off in the middle of waking. Both
        // stand at the origin, so a contact wrongly kept from that moment would be heard.
        prototype.Copy().Active = true;
        Tick();

        Assert.That(Heard(), Is.Empty);
    }

    [Test]
    public void A_report_that_an_earlier_one_made_untrue_is_left_out()
    {
        var first = Circle("first", Range);
        var second = Circle("second", Range);
        Circle("late", Range);
        Circle("a", Unit);
        Circle("b", Unit);
        first.Node.Get<Ear>()!.OnTouch = _ => first.Node.Active = false;
        second.Node.Get<Ear>()!.OnTouch = other => other.Node.Layer = 0;

        World.Contacts.Settle();

        // The first sensor goes to sleep on touching a, so it parts at once and never hears of b.
        // The second puts each unit it touches on layer 0, so nothing is left for "late" to touch.
        // That the second loses them again would be told with the moves, not in this Settle.
        Assert.That(Heard(), Is.EqualTo("first+a first-a second+a second+b"));
    }

    [Test]
    public void One_that_is_woken_while_it_parts_from_all_meets_them_anew()
    {
        var range = Circle("range", Range);
        Circle("a", Unit);
        Circle("b", Unit);
        Tick();
        // Wakes the sensor while its partings are still being told. The parting from b must still
        // come before the new touches, and the second call finds the node active and changes
        // nothing.
        range.Node.Get<Ear>()!.OnPart = _ => range.Node.Active = true;

        range.Node.Active = false;
        Tick();

        Assert.That(Heard(), Is.EqualTo("range+a range+b range-a range-b range+a range+b"));
    }

    /// <summary>
    /// Without the inner Settle, the blast waits until the bullet's reports are through, but is
    /// still served by the same outer call. With it, the blast's reports come in the midst of the
    /// bullet's, and bullet+b follows after.
    /// </summary>
    [TestCase(false, "bullet+a bullet+b blast+a blast+b")]
    [TestCase(true, "bullet+a blast+a blast+b bullet+b")]
    public void A_report_may_arm_a_shape_and_settle_it(bool settles, string expected)
    {
        var bullet = Circle("bullet", Range);
        var blast = Circle("blast", 0);
        Circle("a", Unit);
        Circle("b", Unit);
        bullet.Node.Get<Ear>()!.OnTouch = _ =>
        {
            blast.Node.Layer = Range;
            if (settles)
                World.Contacts.Settle();
        };

        World.Contacts.Settle();

        Assert.That(Heard(), Is.EqualTo(expected));
    }

    [Test]
    public void Listeners_that_throw_or_rearm_for_ever_and_places_that_are_no_number_stop_nobody()
    {
        var broken = Circle("broken", Range);
        var restless = Circle("restless", Range);
        Circle("b", Unit);
        Circle("a", Unit, x: 7);
        Circle("lost", Unit, x: float.NaN);
        var comer = Circle("c", Unit, x: 9);
        broken.Node.Get<Ear>()!.OnTouch = _ => throw new InvalidOperationException("no");
        // Each touch makes the sensor ready for another one, which would go on for ever if a tick
        // did not limit it.
        restless.Node.Get<Ear>()!.OnTouch = _ =>
        {
            restless.enabled = false;
            restless.enabled = true;
        };
        // Made after the two troublemakers, so its reports come after theirs and would be lost if
        // either stopped the work.
        Circle("calm", Range);

        Tick();
        comer.Node.Position = Vector3.Zero;
        Tick();

        // Only the calm sensor is judged, since how often the restless one is told is left open.
        // It must hear of b in the first tick and of c in the second, and never of the one at NaN.
        Assert.That(_heard.Where(it => it.StartsWith("calm", StringComparison.Ordinal)), Is.EqualTo(["calm+b", "calm+c"]));
        ExpectReport("broken", "Touched");
    }

    [Test]
    public void At_finds_shapes_on_any_asked_layer_as_they_are_drawn()
    {
        World.SortingLayers = ["ground", "units"];
        Shown("hidden", Unit, "units", order: 9, z: 0).Active = false;
        Shown("unasked", Flyer, "units", order: 9, z: 0);
        Shown("near", Unit, "units", order: 0, z: -1);
        Shown("ground", 0, "ground", order: 5, z: -5);
        Shown("ordered", Unit, "units", order: 1, z: 3);
        Shown("far", Unit, "units", order: 0, z: 1);
        // The point asked for is about .56 from this middle and about .36 from those at x = 0, so
        // this one is just out of reach.
        Circle("beside", Unit, x: .9f);
        var found = new List<Shape>();

        // The shift binds more tightly than the or: the bits for layers 0 and 8 are set, and the
        // one for Flyer is not.
        World.Contacts.At(new Vector2(.35f, .1f), 1 | 1 << Unit, found);

        // Front to back: the sorting layer counts first, so "ground" is last in spite of its order
        // and depth. Then the higher order wins, and at equal order the smaller z.
        Assert.That(found.Select(it => it.Node.Name), Is.EqualTo(["ordered", "near", "far", "ground"]));

        Node Shown(string name, int layer, string sortingLayer, int order, float z)
        {
            var sprite = Circle(name, layer).Node.Add<Sprite>();
            sprite.sortingLayer = sortingLayer;
            sprite.order = order;
            sprite.Node.Position = new Vector3(0, 0, z);
            return sprite.Node;
        }
    }

    [TestCase(2)]
    [TestCase(60)]
    public void A_throw_lands_where_its_formula_says_whatever_the_tick(int ticks)
    {
        // The parent is mirrored and scaled, but mass, push and landing place are all meant in
        // world units.
        var body = new Node("stone", new Node("bullets") { Scale = new(-2, 2) }).Add<Body>();
        body.mass = 2;
        body.gravityScale = 3;
        World.Contacts.Gravity = -10;
        // The push of (8, 32) on a mass of 2 gives a velocity of (4, 16). Gravity is 3 * -10 =
        // -30, so after one second x = 4 and y = 16 - 30 / 2 = 1.
        body.Push(new Vector2(8, 32));

        // The ticks add up to one second in both cases. With two of them, just adding velocity
        // times time would miss the place by far, so each tick has to allow for its own
        // acceleration.
        for (var i = 0; i < ticks; i++)
            World.Tick(1f / ticks);
        // From here on the body must stay put, whatever velocity it has left.
        body.simulated = false;
        Tick(5);

        Assert.That(Vector3.Distance(body.Node.WorldPosition, new(4, 1, 0)), Is.LessThan(1e-3));
    }

    [Test]
    public void Flying_touching_and_parting_make_no_garbage()
    {
        Circle("unit", Unit, x: 4);
        var stone = new Node("stone") { Layer = Range };
        var touches = 0;
        stone.Add<CircleShape>();
        // Counts instead of noting text as an Ear does, because building those strings would be
        // garbage of the test itself.
        stone.Add<Counter>().Touch = () => touches++;
        var body = stone.Add<Body>();

        var throws = 0;
        Assert.That(LeastGarbageOf(Throw, rounds: 3), Is.Zero);
        Assert.That(touches, Is.EqualTo(throws), "Each throw should touch the unit once");

        void Throw()
        {
            // Counted here because LeastGarbageOf decides how often this runs.
            throws++;
            stone.Position = Vector3.Zero;
            body.velocity = new Vector2(4, 5);
            Tick(120);
        }
    }

    /// <summary>
    /// Takes the moments in another order than the test method does, so that "inside", which is
    /// mostly empty, can be left out.
    /// </summary>
    static TestCaseData Change(string name, Action<CircleShape, CircleShape> change, string atOnce, string later, string inside = "") =>
        new TestCaseData(change, inside, atOnce, later).SetArgDisplayNames(name);

    CircleShape Circle(string name, int layer, float x = 0)
    {
        var node = new Node(name) { Layer = layer, Position = new(x, 0, 0) };
        // The list is set before the shape is added, so no report can go to the Ear's own list.
        node.Add<Ear>().Heard = _heard;
        return node.Add<CircleShape>();
    }

    string Heard()
    {
        var heard = string.Join(' ', _heard);
        _heard.Clear();
        return heard;
    }

    sealed class Shy : Component
    {
        public override void Created()
        {
            Node.Layer = Unit;
            Node.Active = false;
        }
    }

    sealed class Counter : Component
    {
        /// <summary>
        /// Has to be set before the first contact, as it is called without a check for null.
        /// </summary>
        public Action Touch = null!;

        public override void Touched(Shape other) => Touch();
    }

    sealed class Ear : Component
    {
        public List<string> Heard = [];
        public Action<Shape>? OnTouch, OnPart;

        public override void Touched(Shape other)
        {
            // Noted before the action runs, so that the reports the action causes stand after this
            // one, and it is kept even if the action throws.
            Heard.Add($"{Node.Name}+{other.Node.Name}");
            OnTouch?.Invoke(other);
        }

        public override void Parted(Shape other)
        {
            Heard.Add($"{Node.Name}-{other.Node.Name}");
            OnPart?.Invoke(other);
        }
    }
}
