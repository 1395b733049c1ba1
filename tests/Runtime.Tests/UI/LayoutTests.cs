namespace Runtime.Tests;

public class LayoutTests : WidgetTest
{
    [Test]
    public void Anchored_and_stretched_boxes_follow_the_window_through_objects_without_a_box()
    {
        var between = new Node("between", Root);
        var corner = NewBox("corner", 100, 50, between, -10, -20);
        var bar = NewBox("bar", -40, 30, between);
        corner.anchorMin = corner.anchorMax = corner.pivot = Vector2.One;
        bar.anchorMin = Vector2.Zero;
        bar.anchorMax = Vector2.UnitX;
        bar.pivot = Vector2.Zero;
        Assert.That(Covered(corner), Is.EqualTo(new Rect(530, 290, 630, 340)));

        Host.ScreenSize = new Vector2(3200, 1440);
        Tick();

        Assert.That(Covered(corner), Is.EqualTo(new Rect(850, 290, 950, 340)));
        Assert.That(Covered(bar), Is.EqualTo(new Rect(-640, -360, 920, -330)));
    }

    [Test]
    public void Offset_and_position_are_one_place_also_while_hidden_and_in_copies([Values] bool active)
    {
        var panel = NewBox("panel", 200, 100);
        panel.Node.Active = active;
        var badge = NewBox("badge", 10, 10, panel.Node, 5, 0);
        badge.anchorMin = badge.anchorMax = Vector2.One;
        Assert.That(badge.Node.Position, Is.EqualTo(new Vector3(105, 50, 0)));

        badge.Node.Position = new Vector3(0, 0, 2);
        panel.size = new Vector2(400, 100);
        var copy = panel.Node.Copy(Root).Child("badge")!;

        Assert.That(badge.offset, Is.EqualTo(new Vector2(-100, -50)));
        Assert.That((copy.Get<Box>()!.offset, copy.Position), Is.EqualTo((badge.offset, new Vector3(100, 0, 2))));
    }

    [TestCase(false, 300)]
    [TestCase(true, 50)]
    public void A_box_moved_to_another_parent_keeps_its_offset_or_its_place(bool keepPlace, float x)
    {
        var badge = NewBox("badge", 0, 0, NewBox("from", 100, 100).Node);
        badge.anchorMin = badge.anchorMax = new Vector2(1, .5f);

        badge.Node.MoveTo(NewBox("to", 400, 100, x: 100).Node, keepPlace);
        Tick();

        Assert.That(Covered(badge).Centre, Is.EqualTo(new Vector2(x, 0)));
    }

    [Test]
    public void A_canvas_stays_in_its_cameras_view_when_that_moves_after_the_tick()
    {
        var camera = Root.Get<Canvas>()!.camera = NewCamera();
        var button = NewButton("ok", x: 200, y: 100);
        Tick();

        camera.Node.Position = new Vector3(7, -3, 0);
        camera.halfHeight = 2;

        Assert.That(Rounded(Drawn().Single().Bounds.Min), Is.EqualTo(Middle + new Vector2(150, 75)));
        Assert.That(Rounded(camera.ToScreen(button.Node.WorldPosition)), Is.EqualTo(Middle + new Vector2(200, 100)));
    }

    [Test]
    public void A_copied_widget_with_a_canvas_of_its_own_keeps_its_box()
    {
        var lifted = NewBox("lifted", 100, 50, NewBox("row", 300, 100).Node, x: 30);
        lifted.Node.Add<Canvas>();

        var copy = lifted.Node.Parent!.Copy(Root).Child("lifted")!.Get<Box>()!;
        Tick();

        Assert.That(Covered(copy), Is.EqualTo(new Rect(-20, -25, 80, 25)));
    }

    // A stack of 200 by 200 with a padding and a spacing of 10. Its children are 40 by 20, an inactive one, and 60 by 30.
    [TestCase(Direction.Down, 0, Packing.Start, Packing.Centre, 0, 80, 0, 45)]
    [TestCase(Direction.Down, 0, Packing.End, Packing.Start, -70, -40, -60, -75)]
    [TestCase(Direction.Right, 0, Packing.Centre, Packing.End, -35, -80, 25, -75)]
    [TestCase(Direction.Down, 2, Packing.Start, Packing.Start, -60, 75, 10, 75)]
    [TestCase(Direction.Down, 1, Packing.Start, Packing.Centre, 0, 75, 0, 35)]
    public void A_stack_places_its_active_children(
        Direction direction, int columns, Packing along, Packing across, float x0, float y0, float x1, float y1)
    {
        var stack = NewBox("stack", 200, 200).Node.Add<Stack>();
        stack.direction = direction;
        stack.columns = columns;
        stack.along = along;
        stack.across = across;
        stack.spacing = 10;
        stack.padding = new Vector2(10);
        var first = NewBox("a", 40, 20, stack.Node);
        var hidden = NewBox("b", 90, 90, stack.Node);
        var last = NewBox("c", 60, 30, stack.Node);
        last.pivot = Vector2.Zero;
        Tick();

        hidden.Node.Active = false;
        Tick();

        Assert.That((Covered(first).Centre, Covered(last).Centre), Is.EqualTo((new Vector2(x0, y0), new Vector2(x1, y1))));
    }

    [Test]
    public void Stacks_in_stacks_close_round_their_content_at_once_when_asked([Values] bool active)
    {
        var inner = NewBox("inner", 0, 0).Node.Add<Stack>();
        var outer = NewBox("outer", 0, 0);
        outer.Node.Active = active;
        inner.Node.MoveTo(outer.Node);
        outer.Node.Add<Stack>().fitsContent = true;
        inner.fitsContent = true;
        inner.direction = Direction.Right;
        inner.padding = new Vector2(5);
        var backdrop = NewBox("backdrop", 0, 0, outer.Node);
        (backdrop.anchorMin, backdrop.anchorMax) = (Vector2.Zero, Vector2.One);
        NewBox("below", 30, 30, outer.Node);
        NewBox("icon", 40, 20, inner.Node).Node.Copy(inner.Node);

        outer.LayOut();

        Assert.That((outer.size, backdrop.Area.Size), Is.EqualTo((new Vector2(90, 60), new Vector2(90, 60))));
    }

    [Test]
    public void A_stack_makes_room_for_a_text_as_it_grows([Values] bool textFitsItsOwnBox)
    {
        var stack = NewBox("stack", 0, 0).Node.Add<Stack>();
        stack.fitsContent = true;
        var label = NewBox("label", 100, 0, stack.Node).Node.Add<Text>();
        var below = NewBox("below", 10, 10, stack.Node);
        label.Node.Add<Stack>().fitsContent = textFitsItsOwnBox;
        label.text = "One";
        Tick();

        label.text = "Words that take several lines in so narrow a box";
        Tick();

        Assert.That(label.PreferredHeight(100), Is.GreaterThan(3 * label.size));
        Assert.That(Covered(stack).Max.Y - Covered(below).Max.Y, Is.EqualTo(label.PreferredHeight(100)).Within(1));
    }

    [Test]
    public void A_screen_in_use_makes_no_garbage()
    {
        Root.Get<Canvas>()!.camera = NewCamera();
        NewScroll<ScrollArea>("row", 30);

        Assert.That(GarbageOf(() =>
        {
            foreach (var y in (ReadOnlySpan<float>)[0, 50])
            {
                World.Input.MoveTo(Middle);
                World.Input.Press(Middle);
                World.Input.MoveTo(Middle + new Vector2(0, y + 20));
                Tick(3);
                World.Input.Release(Middle);
                Tick(3);
                World.Input.TurnWheel(1);
                Tick(30);
            }
        }), Is.Zero);
    }
}
