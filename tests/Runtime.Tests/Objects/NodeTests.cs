/*
 * Checks how nodes are copied, placed, moved, found and told to run an operation by name. Archer
 * serves the copy test with fields that need different treatment: links into its own tree and out
 * of it, a list, a plain object, a signal and a counter with a private setter. The tests of places
 * compare with a small tolerance through AssertNear, since turning and scaling round the numbers.
 */
namespace Runtime.Tests;

public class NodeTests : WorldTest
{
    public class Archer : Component
    {
        public float range;
        public Node? hand;
        public Archer? leader;
        public List<Node> targets = [];
        public object? design;
        public Signal shot = new();

        public int Arrows { get; private set; }
        public Node? HandWhenCreated { get; private set; }

        /// <summary>
        /// Keeps what the field held during Created, to show that a copy's links already point into
        /// the copy when its first callback runs.
        /// </summary>
        public override void Created() => HandWhenCreated = hand;
        public void Load() => Arrows++;
        public void Load(int arrows) => Arrows += arrows;
    }

    [Test]
    [Repeat(6)]   // the first few copies of a class are made by reflection, the others by compiled code
    public void A_copy_points_into_itself_where_the_original_did_and_starts_its_state_fresh()
    {
        var outsider = new Node("outsider");
        var original = new Node("archer").Add<Archer>();
        var hand = new Node("hand", original.Node) { Position = new(1, 2, 3) };
        original.range = 3;
        original.hand = hand;
        original.leader = hand.Add<Archer>();
        original.targets = [hand, outsider];
        original.design = new object();
        original.shot += () => { };
        original.Load();

        var copy = original.Node.Copy().Get<Archer>()!;

        var copiedHand = copy.Node.Child("hand")!;
        Assert.That(copy.range, Is.EqualTo(3));
        Assert.That(copy.HandWhenCreated, Is.SameAs(copiedHand));
        Assert.That(copy.leader, Is.SameAs(copiedHand.Get<Archer>()));
        // A plain object is neither a node nor a component of the tree, so the copy shares it.
        Assert.That(copy.design, Is.SameAs(original.design));
        // The link to the hand is replaced by the copied hand, while the outsider stays the same
        // node. The last check of the test shows that the original's list was not rewritten on the
        // way.
        Assert.That(copy.targets, Is.EqualTo([copiedHand, outsider]));
        // The original has loaded one arrow and has one listener. The copy takes over neither.
        Assert.That((copiedHand.Position, copy.Arrows, copy.shot.IsEmpty), Is.EqualTo((hand.Position, 0, true)));
        Assert.That(original.targets[0], Is.SameAs(hand));
    }

    [Test]
    public void World_places_follow_every_object_above()
    {
        var top = new Node("top") { Position = new(10, 0, 1), Scale = new(2, 2) };
        var hand = new Node("hand", new Node("arm", top) { Angle = 90 }) { Position = new(1, 0, .5f) };
        // The arm turns (1, 0) into (0, 1), the scale of the top makes it (0, 2), and its position
        // adds (10, 0). Depth is only added, not scaled: .5 + 1 = 1.5.
        AssertNear(hand.WorldPosition, new(10, 2, 1.5f));

        top.Position = Vector3.Zero;
        AssertNear(hand.WorldPosition, new(0, 2, .5f));

        hand.WorldPosition = new(4, 0, 0);
        // The way back: (4, 0) halved is (2, 0), and turned by -90 degrees it is (0, -2).
        AssertNear(hand.Position, new(0, -2, 0));
    }

    [Test]
    public void Moving_with_keepPlace_changes_nothing_that_is_seen_even_below_a_mirrored_parent()
    {
        var mirrored = new Node("unit") { Position = new(3, 1, 2), Scale = new(-2, 2), Angle = 30 };
        var arrow = new Node("arrow") { Position = new(1, 1, 0), Angle = 45 };
        // The tip lies off the arrow's own axes, so a wrong angle or a lost mirroring would shift
        // it even if the arrow itself stayed in place.
        var tip = new Node("tip", arrow) { Position = new(1, .5f, 0) };
        var before = tip.WorldPosition;

        arrow.MoveTo(mirrored, keepPlace: true);
        AssertNear(tip.WorldPosition, before);

        arrow.MoveTo(null, keepPlace: true);
        AssertNear(tip.WorldPosition, before);
    }

    [Test]
    public void Searches_find_active_objects_oldest_first_wherever_they_stand()
    {
        var early = new Node("early");
        var hidden = new Node("spot") { Tag = "spot", Active = false };
        var old = new Node("spot") { Tag = "spot" };
        var young = new Node("spot", early) { Tag = "spot" };
        // The components are added youngest node first, so finding the old one shows that the age
        // of the node counts, not that of the component.
        foreach (var spot in new[] { young, old, hidden })
            spot.Add<Archer>();
        // The list starts with a node that must not be found, to show that the search replaces
        // what was in it.
        List<Node> tagged = [hidden];

        World.Tagged("spot", tagged);

        Assert.That(tagged, Is.EqualTo([old, young]));
        Assert.That(World.First<Archer>()?.Node, Is.EqualTo(old));
    }

    /// <summary>
    /// The node carries a Probe without these operations and two Archers, hence 2 told. The value 5
    /// picks Load(int). "five" fits no parameter, so the Load without one is called and adds 1.
    /// </summary>
    [TestCase("Load", null, 2, 1)]
    [TestCase("Load", 5, 2, 5)]
    [TestCase("Load", "five", 2, 1)]
    [TestCase("Unload", null, 0, 0)]
    public void Tell_calls_the_fitting_operation_on_each_component_that_has_it(string operation, object? value, int told, int arrows)
    {
        var node = Probe.Make("crew").Node;
        node.Add<Archer>();
        var second = node.Add<Archer>();

        Assert.That((node.Tell(operation, value), second.Arrows), Is.EqualTo((told, arrows)));
    }

    static void AssertNear(Vector3 place, Vector3 expected) => Assert.That(Vector3.Distance(place, expected), Is.LessThan(1e-4), $"{place} is not {expected}");
}
