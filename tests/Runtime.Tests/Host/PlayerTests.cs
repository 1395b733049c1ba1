/*
 * Checks the player that works the game by names, as a person would by sight. Tap finds a widget
 * among those shown, steps the world until it can be reached, and presses and releases there;
 * Heard lists the buttons that noticed. If the time runs out, a PlayerException tells why.
 */
namespace Runtime.Tests;

public class PlayerTests : WidgetTest
{
    [Test]
    public void A_path_counts_among_those_shown()
    {
        for (var i = 0; i < 4; i++)
        {
            var row = NewBox("row", 300, 60, y: i * 60).Node;
            // Row 1 is hidden and does not count, so row[2] is row 3 and buy[1] is the button of
            // row 2. The node between row and button may be left out of the path.
            row.Active = i != 1;
            NewButton($"{i}", new Node("deep", row)).Node.Name = "buy";
        }

        Player.Screen.Tap("row[2]/buy", times: 2);
        Player.Screen.Tap("row/buy");
        Player.Screen.Tap("buy[1]");

        Assert.That(Heard, Is.EqualTo(["3", "3", "0", "2"]));
    }

    [Test]
    public void Of_namesakes_the_uncovered_one_is_tapped_and_a_label_through_its_button()
    {
        NewBox("close", 40, 20, NewButton("behind").Node);
        // The plate covers the first button but not the second, which is added after it. The boxes
        // called "close" are no buttons; the tap has to reach the button above them.
        NewPlate("shield", 2000, 2000);
        NewBox("close", 40, 20, NewButton("in front", x: 200).Node);

        Player.Screen.Tap("close");

        Assert.That(Heard, Is.EqualTo(["in front"]));
    }

    [Test]
    public void A_tap_waits_for_a_button_that_is([Values("late", "covered", "sliding", "growing", "pulsing", "trembling")] string how)
    {
        var button = NewButton("ok", x: 100).Node;
        var shield = NewPlate("shield", 2000, 2000).Node;
        World.Run(Perform());

        Player.Screen.Tap("ok");

        Assert.That(Heard, Is.EqualTo(["ok"]));

        IEnumerable<Wait> Perform()
        {
            // Runs on while Tap steps the world. Sliding ends at tick 13 and growing at tick 40,
            // but pulsing and trembling never end, so the player must not insist on a button that
            // stands quite still.
            for (var tick = 0; ; tick++)
            {
                shield.Active = how == "covered" && tick < 100;
                button.Active = how != "late" || tick > 100;
                button.Position = new Vector3(how == "sliding" ? Math.Max(0, 900 - 70 * tick) : how == "trembling" ? tick % 2 * 10 : 0, 0, 0);
                button.Scale = new Vector2(how == "growing" ? Math.Clamp(tick / 20f - 1, 0, 1) : how == "pulsing" ? 1 + MathF.Sin(tick) / 2 : 1);
                yield return Wait.NextTick;
            }
        }
    }

    [TestCase("ok", "is covered by screen/shield")]
    [TestCase("away", "is off the screen")]
    [TestCase("nothing", "is not shown")]
    public void A_tap_that_fails_says_why_and_what_is_shown(string name, string why)
    {
        NewButton("ok").interactable = false;
        NewButton("away", x: 900);
        NewPlate("shield", 200, 200).Node.Add<Text>().text = "Wait";

        var failure = Assert.Throws<PlayerException>(() => Player.Screen.Tap(name));

        // The list has what is on the screen, so "away" is missing from it. The player gives up
        // after 3 seconds.
        Assert.That(failure!.Message, Is.EqualTo($"'{name}' {why}\n\nscreen\n  ok [Button, disabled]\n  shield \"Wait\"\n"));
        Assert.That(World.Clock.RealNow, Is.EqualTo(3).Within(.1));
    }

    [Test]
    public void A_tap_scrolls_to_what_is_cut_off()
    {
        var outer = NewScroll<ScrollArea>("row", 40);
        NewScroll<ScrollArea>("card", 20, Direction.Right, outer.Content);
        Assert.That(Player.Sees("row3"));
        Assert.That(Player.Sees("row4"), Is.False);
        Assert.That(Player.Sees("card0"), Is.False);

        // card19 needs both areas scrolled, the outer one down to the cards and the inner one to
        // its end. row0 needs the way back up.
        foreach (var name in new[] { "card19", "row20", "row0" })
            Player.Screen.Tap(name);

        Assert.That(Heard, Is.EqualTo(["card19", "row20", "row0"]));
    }

    [Test]
    public void What_is_faded_out_or_off_the_screen_is_not_seen()
    {
        NewButton("plain");
        // The screen ends 640 from the middle. At 680 the button still reaches in with its left
        // part, at 700 no longer.
        NewButton("edge", x: 680);
        NewButton("away", x: 700);
        NewButton("faded").Node.Add<Group>().alpha = 0;
        NewButton("shrunk").Node.Scale = Vector2.Zero;

        Assert.That(Root.Children.Select(child => child.Name).Where(Player.Sees), Is.EqualTo(["plain", "edge"]));
    }

    [Test]
    public void The_map_is_tapped_through_the_worlds_camera_once_no_widget_covers_the_place([Values] bool byName)
    {
        var camera = NewCamera(10, 0);
        var overlay = NewCamera(-100, 0);
        camera.halfHeight = 4;
        overlay.depth = 1;
        Root.Get<Canvas>()!.camera = overlay;
        // The copy at (12, -1) is the second spot, which spot[1] names. With a half height of 4 a
        // world unit is 90 screen units, and the camera stands at x 10, so the place is (2 * 90,
        // -90) from the middle. The overlay's camera would give another one.
        _ = new Node("spot") { Position = new Vector3(8, 1, 0) }.Copy().Position = new Vector3(12, -1, 0);
        var shield = NewPlate("shield", 2000, 2000);
        // The shield covers the map for a second, and the tap must wait for it to go.
        World.Calls.After(shield, shield.Node.Destroy, 1);

        if (byName)
            Player.Map.Tap("spot[1]");
        else
            Player.Map.Tap(12, -1);

        Assert.That(World.Input.Primary.WentUp);
        Assert.That(World.Taps.Owns(World.Input.Primary), Is.False);
        Assert.That(World.Input.Primary.Place, Is.EqualTo(Middle + new Vector2(180, -90)));
    }

    [Test]
    public void Waiting_in_vain_fails_and_names_what_was_awaited()
    {
        // The message can name "victory" although the condition is a mere function, since Sees is
        // asked for it while waiting.
        var failure = Assert.Throws<PlayerException>(() => Player.StepUntil(() => Player.Sees("victory"), atMost: 2));

        Assert.That(failure!.Message, Does.Contain("victory"));
        Assert.That(World.Clock.RealNow, Is.EqualTo(2).Within(.001));
    }
}
