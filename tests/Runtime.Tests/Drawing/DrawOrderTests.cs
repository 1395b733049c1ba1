/*
 * Checks the order in which World.Draw puts quads into the list. The tests build a small tree of
 * sprites, groups, canvases and cameras, then compare BackToFront, which draws the world and joins
 * the picture names in the order of the quads, so an expected string reads from the farthest
 * picture to the nearest. A greater z lies farther back. Sprites are mostly added in another order
 * than the expected one, so that the order of adding cannot give the right answer by chance.
 * AddGroup and AddCanvas return the node, to hang sprites below it.
 */
namespace Runtime.Tests;

public class DrawOrderTests : DrawingTest
{
    [Test]
    public void Layer_comes_before_order_before_depth_before_the_tree()
    {
        // Added from front to back, so the tree alone would give nearly the reverse. i wins by its
        // layer in spite of the lowest order, and h by its order in spite of z 99. g counts as z
        // -1 - 1 = -2 and so passes f at -1.5. e has the same depth as its parent d, which is
        // therefore drawn first. c lies at 3 - 2 = 1 in the world, behind d. b has the nearest z,
        // but a lower order.
        AddSprite("i", layer: "UI", order: int.MinValue, z: 99);
        AddSprite("h", layer: "unit", order: int.MaxValue, z: 99);
        AddSprite("g", layer: "unit", z: -1).nearer = 1;
        AddSprite("f", layer: "unit", z: -1.5f);
        AddSprite("e", AddSprite("d", layer: "unit").Node, layer: "unit", z: -0f);
        AddSprite("c", new Node("far") { Position = new Vector3(0, 0, 3) }, layer: "unit", z: -2);
        AddSprite("b", layer: "unit", order: -1, z: -99);
        AddSprite("a", order: 99);

        Assert.That(BackToFront(), Is.EqualTo("a b c d e f g h i"));
    }

    [Test]
    public void Many_equals_keep_their_places_in_the_tree()
    {
        // A sort that is not stable may still keep a handful of equals in place, but hardly a
        // hundred. The last sprite is then moved to the front of the tree, which shows that the
        // present place counts and not the time of adding.
        var sprites = Enumerable.Range(0, 100).Select(i => AddSprite($"{i}")).ToList();
        sprites[99].Node.Index = 0;

        Assert.That(BackToFront(), Is.EqualTo("99 " + string.Join(' ', Enumerable.Range(0, 99))));
    }

    [Test]
    public void A_group_sorts_inside_itself_and_stands_as_one()
    {
        AddSprite("before", layer: "unit", z: .5f);
        // The group stands at z 1, between "behind" at 1.5 and "before" at .5, and nothing in it
        // can leave that place: neither the hat by its layer UI nor the shadow by its z of -50.
        var unit = AddGroup(null, "unit", z: 1);
        AddSprite("hat", unit, "UI");
        var rider = AddGroup(unit, "unit");
        AddSprite("lance", rider, "UI", order: 9);
        AddSprite("rider", rider, "map");
        AddSprite("shadow", unit, "map", z: -50);
        AddSprite("behind", layer: "unit", z: 1.5f);

        Assert.That(BackToFront(), Is.EqualTo("behind shadow rider lance hat before"));
        // Without the outer group its members compete with the whole world: the shadow falls to
        // the layer map and the hat rises to UI. The inner group still holds the lance between the
        // rider and what follows, although the lance is on UI with order 9.
        unit.Get<DrawGroup>()!.enabled = false;
        Assert.That(BackToFront(), Is.EqualTo("shadow behind rider lance before hat"));
    }

    [Test]
    public void What_is_raised_keeps_its_order_and_leaves_what_lies_farther_back()
    {
        var hero = new Node("hero");
        var raised = hero.Add<Raised>();
        (raised.from, raised.to) = ("unit", "UI");
        // The body is lifted from unit to UI but stays behind the bar, though its order 9 is above
        // the bar's -9. The shadow is on map, below the raised layer, and stays behind the crowd.
        AddSprite("bar", hero, "UI", order: -9);
        AddSprite("body", hero, "unit", order: 9);
        AddSprite("shadow", hero, "map");
        AddSprite("crowd", layer: "unit");
        // The halo is not below the hero, but is raised like the hero's own sprites through
        // DrawnLike. Its order 8 puts it just behind the body with 9.
        var worn = new Node("worn").Add<DrawnLike>();
        worn.other = hero;
        AddSprite("halo", worn.Node, "unit", order: 8);

        Assert.That(BackToFront(), Is.EqualTo("shadow crowd halo body bar"));
    }

    [Test]
    public void On_a_canvas_only_the_tree_counts_unless_a_group_or_an_inner_canvas_says_otherwise()
    {
        var canvas = AddCanvas(null, it => it.sortingLayer = "UI");
        // Added first and yet drawn last, because the inner canvas has order 1. The panel's own
        // layer, order and z count for nothing on the canvas.
        AddSprite("lifted", AddCanvas(canvas, it => it.order = 1));
        AddSprite("panel", canvas, "UI", order: 5, z: -5);
        // The group keeps its place in the tree, after the panel, in spite of its layer map.
        // Inside it order counts again, so the shadow with 0 comes before the body with 1.
        var figure = AddGroup(canvas, "map");
        AddSprite("body", figure, order: 1);
        AddSprite("shadow", figure);
        AddSprite("shield", canvas);

        Assert.That(BackToFront(), Is.EqualTo("panel shadow body shield lifted"));
    }

    [TestCase(false, "far body near bar fill")]
    [TestCase(true, "far body bar fill near")]
    public void A_canvas_in_the_world_is_sorted_like_a_sprite(bool isInGroup, string expected)
    {
        var unit = isInGroup ? AddGroup(null, "unit") : new Node("unit");
        // Without a group the canvas goes by its layer UI and covers "near". In a group it cannot
        // leave the unit, which stands at z 0 between "far" at 1 and "near" at -1. On the canvas
        // itself the tree counts, so the fill covers the bar although the bar has the higher
        // order.
        var bar = AddCanvas(unit, it =>
        {
            it.inWorld = true;
            it.sortingLayer = "UI";
        });
        AddSprite("fill", AddSprite("bar", bar, order: 1).Node);
        AddSprite("body", unit, "unit");
        AddSprite("near", layer: "unit", z: -1);
        AddSprite("far", layer: "unit", z: 1);

        Assert.That(BackToFront(), Is.EqualTo(expected));
    }

    [Test]
    public void Each_camera_draws_the_world_and_its_own_canvases()
    {
        // The camera with the lower depth draws first: sky and map, then map and hud for the other
        // one. The map is in the world and so appears twice. "over" is on a canvas without a
        // camera and comes once, after both.
        var early = new Node("early").Add<Camera>();
        early.depth = -1;
        AddSprite("over", AddCanvas(null));
        AddSprite("hud", AddCanvas(AddGroup(null, ""), it =>
        {
            it.camera = Camera;
            it.sortingLayer = "UI";
        }));
        AddSprite("sky", AddCanvas(null, it => it.camera = early));
        AddSprite("map", layer: "map");
        Assert.That(BackToFront(), Is.EqualTo("sky map map hud over"));

        // A camera that clears would wipe out what earlier ones drew, so their quads are left out
        // altogether and its background becomes that of the list.
        Camera.clears = true;
        Camera.background = Color.Hex(0x336699);
        Assert.That((BackToFront(), List.Background), Is.EqualTo(("map hud over", Camera.background)));

        Camera.enabled = false;
        Assert.That((BackToFront(), List.Background), Is.EqualTo(("sky map over", Color.Black)));
    }

    [Test]
    public void Shapes_under_a_point_come_in_the_order_of_their_groups()
    {
        // The nearest shape comes first here, the reverse of drawing. The depths of the groups
        // decide, 1 before 2, although the sprite in the farther group is on the higher layer.
        var near = AddSprite("near", AddGroup(null, "unit", z: 1), "map").Node.Add<CircleShape>();
        var far = AddSprite("far", AddGroup(null, "unit", z: 2), "UI").Node.Add<CircleShape>();
        near.radius = 1;
        far.radius = 1;

        List<Shape> found = [];
        World.Contacts.At(Vector2.Zero, uint.MaxValue, found);
        Assert.That(found, Is.EqualTo(new[] { near, far }));
    }

    [Test]
    public void An_unknown_layer_is_a_mistake_in_a_file_and_a_single_warning_in_play()
    {
        UseFiles(("objects/tree.xml", "<object>\n<Sprite sortingLayer='units' />\n</object>"));
        // The sorting layers must be set after UseFiles and before the template is read, since the
        // warning is found by comparing with them.
        AddCamera();
        World.Content.Template("tree");
        ExpectReport("tree.xml(2)", "no sorting layer 'units'; did you mean 'unit'?");

        AddSprite("map", layer: "map");
        AddSprite("lost", layer: "sky");
        // Drawn here and again by BackToFront, yet one report is expected. The sprite with the
        // unknown layer is still drawn, behind the map.
        Drawn();
        Assert.That(BackToFront(), Is.EqualTo("lost map"));
        ExpectReport("no sorting layer 'sky'");
    }

    [Test]
    public void A_frame_makes_no_garbage()
    {
        var canvas = AddCanvas(null, it => it.camera = Camera);
        new Node("second").Add<Camera>();
        var trail = new Node("trail").Add<Trail>();
        // Depths repeat every seven units, so that ties are sorted too, and the borders make the
        // panels be cut into slices.
        for (var i = 0; i < 50; i++)
        {
            AddSprite("unit", AddGroup(null, "unit", z: i % 7));
            var panel = AddSprite("panel", canvas);
            panel.picture = Square(borders: new Borders(9, 9, 9, 9));
            panel.size = new Vector2(300);
        }

        Assert.That(GarbageOf(() =>
        {
            for (var i = 0; i < 30; i++)
            {
                trail.Node.Position = new Vector3(i / 10f, 0, 0);
                Tick();
                // Drawn is not used here, because it copies the quads into a new array, which
                // would itself count as garbage.
                World.Draw(List);
            }
        }), Is.Zero);
    }

    static Node AddGroup(Node? parent, string layer, float z = 0)
    {
        var group = new Node("group", parent) { Position = new Vector3(0, 0, z) };
        group.Add<DrawGroup>().sortingLayer = layer;
        return group;
    }

    static Node AddCanvas(Node? parent, Action<Canvas>? set = null)
    {
        var canvas = new Node("canvas", parent).Add<Canvas>();
        set?.Invoke(canvas);
        return canvas.Node;
    }
}
