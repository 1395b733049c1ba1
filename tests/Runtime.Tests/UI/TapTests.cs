namespace Runtime.Tests;

public class TapTests : WidgetTest
{
    [Test]
    public void A_tap_belongs_to_the_front_most_blocking_image_and_goes_to_the_nearest_handler_above_it()
    {
        var back = NewButton("back");
        var icon = NewPlate("icon", 20, 20, NewButton("front", back.Node, x: 80).Node, y: 40);
        icon.color = Color.Clear;
        NewPlate("decoration", 500, 500).blocksTaps = false;
        var under = new List<Image>();

        Click(80, 40);
        Click(40);
        Click(-40);
        World.Taps.At(Middle + new Vector2(40, 0), under);

        Assert.That(Heard, Is.EqualTo(["front", "front", "back"]));
        Assert.That(under.Select(image => image.Node.Name), Is.EqualTo(["front", "back"]));
    }

    [TestCase("disabled", "")]
    [TestCase("faded", "front")]
    [TestCase("group", "back")]
    [TestCase("canvas", "back")]
    [TestCase("canvas off", "back")]
    [TestCase("camera off", "back")]
    [TestCase("camera gone", "front")]
    [TestCase("flat", "back")]
    public void What_keeps_a_tap_from_a_button(string how, string clicked)
    {
        var canvas = new Node("popup").Add<Canvas>();
        var camera = NewCamera(5, 5);
        Root.Get<Canvas>()!.camera = NewCamera();
        canvas.camera = camera;
        camera.depth = 1;
        NewButton("back");
        var front = NewButton("front", canvas.Node);
        switch (how)
        {
            case "disabled": front.interactable = false; break;
            case "faded": canvas.Node.Add<Group>().alpha = 0; break;
            case "group": canvas.Node.Add<Group>().takesTaps = false; break;
            case "canvas": canvas.takesTaps = false; break;
            case "canvas off": canvas.enabled = false; break;
            case "camera off": camera.enabled = false; break;
            case "camera gone": camera.Node.Destroy(); break;
            case "flat": front.Node.Scale = Vector2.Zero; break;
        }

        Click();

        Assert.That(string.Concat(Heard), Is.EqualTo(clicked));
    }

    [Test]
    public void A_canvas_added_in_play_lifts_one_widget_above_a_shield()
    {
        var button = NewButton("ok", x: 100);
        NewPlate("shield", 2000, 2000);
        Click(100);
        Assert.That(Heard, Is.Empty);

        button.Node.Add<Canvas>().order = 1;
        Click(100);

        Assert.That(Heard, Is.EqualTo(["ok"]));
    }

    [Test]
    public void A_canvas_in_the_world_is_tapped_where_the_camera_shows_it()
    {
        NewCamera(x: 1).halfHeight /= 2;
        var sign = new Node("sign") { Position = new Vector3(3, 0, 0) };
        sign.Add<Canvas>().inWorld = true;
        NewButton("ok", sign);

        Click(250 + 101);
        Assert.That(Heard, Is.Empty);
        Click(250 + 99);
        Assert.That(Heard, Is.EqualTo(["ok"]));
    }

    [Test]
    public void An_interrupted_press_is_no_click_and_leaves_nothing_stuck(
        [Values("left", "off", "off and on", "destroyed", "covered", "suspended")] string how)
    {
        var button = NewButton("click");
        button.face = NewBox("face", 10, 10, button.Node).Node;
        button.Node.Add<TapArea>().onUp += _ => Heard.Add("up");
        NewButton("other", x: 200);
        Press();
        switch (how)
        {
            case "off": button.Node.Active = false; break;
            case "off and on":
                button.Node.Active = false;
                button.Node.Active = true;
                break;
            case "destroyed": button.Node.Destroy(); break;
            case "covered": NewPlate("shield", 100, 100); break;
            case "suspended": World.Suspend(true); break;
        }

        Release(how == "left" ? 200 : 0);
        World.Suspend(false);
        Click(200);

        Assert.That(Heard, Is.EqualTo(["up", "other"]));
        Assert.That(button.face.Position, Is.EqualTo(Vector3.Zero));
        Assert.That(Drawn().Select(quad => quad.A.Tint), Has.All.EqualTo(Color.White));
    }

    [Test]
    public void A_listener_that_throws_is_reported_and_the_rest_goes_on()
    {
        NewButton("ok").Node.Add<TapArea>().onDown += _ => throw new InvalidOperationException("broken");

        Click();

        ExpectReport("screen/ok", "broken");
        Assert.That(Heard, Is.EqualTo(["ok"]));
    }

    [TestCase(0, 300, true)]
    [TestCase(300, 0, false)]
    public void A_touch_belongs_to_what_it_began_on(float from, float to, bool owned)
    {
        NewPlate("panel", 100, 100);

        Press(from);
        Release(to);

        Assert.That(World.Taps.Owns(World.Input.Primary), Is.EqualTo(owned));
    }

    [Test]
    public void Of_a_group_of_toggles_one_is_on_and_only_changes_are_told()
    {
        var group = Root.Add<ToggleGroup>();
        var tabs = Enumerable.Range(0, 2).Select(i =>
        {
            var tab = NewPlate("tab", 100, 50, x: i * 200).Node.Add<Toggle>();
            tab.onLook = new Node("on", tab.Node);
            tab.offLook = new Node("off", tab.Node);
            tab.on = i == 0;
            tab.group = group;
            tab.onChange += on => Heard.Add($"{i} {on}");
            return tab;
        }).ToList();

        Click(200);
        Click(200);
        tabs[1].on = true;

        Assert.That(Heard, Is.EqualTo(["0 False", "1 True"]));
        Assert.That(tabs.Select(tab => (tab.onLook!.Active, tab.offLook!.Active)), Is.EqualTo([(false, true), (true, false)]));

        group.allowsNone = true;
        Click(200);
        Assert.That(group.Chosen, Is.Null);
    }

    [Test]
    public void Typing_reaches_the_focused_input_until_it_ends([Values("enter", "escape", "tap", "off")] string how)
    {
        var input = NewPlate("name", 200, 50).Node.Add<TextInput>();
        input.label = NewBox("label", 200, 50, input.Node).Node.Add<Text>();
        input.maxLength = 4;
        input.onDone += Heard.Add;
        Player.Type("no");
        Click();

        Player.Type("a😀\bb😀cde");
        switch (how)
        {
            case "tap": Press(300); break;
            case "off": input.Node.Active = false; break;
            default:
                World.Input.Press(how == "enter" ? Key.Enter : Key.Escape);
                Tick();
                break;
        }
        Assert.That(World.Taps.Focus, Is.SameAs(input), "The key that ends the typing must not also close the screen");
        Player.Type("\b");

        Assert.That(Heard, Is.EqualTo(["ab😀c"]));
        Assert.That((input.label.text, World.Taps.Focus), Is.EqualTo(("ab😀c", (TextInput?)null)));
    }

    [Test]
    public void Marks_that_are_typed_are_seen_and_not_obeyed()
    {
        var input = NewPlate("name", 200, 50).Node.Add<TextInput>();
        input.label = NewBox("label", 200, 50, input.Node).Node.Add<Text>();
        input.text = "<b>Max</b>";

        Assert.That(input.label.LetterCount, Is.AtLeast(input.text.Length));
    }
}
