namespace Runtime.Tests;

public class ScrollTests : WidgetTest
{
    [TestCase(11, true)]
    [TestCase(13, false)]
    public void Twelve_units_of_travel_make_a_press_a_drag(float travel, bool clicks)
    {
        NewScroll<ScrollArea>("row", 10).onDragEnd += () => Heard.Add("dragged");

        Press(y: 60);
        MoveTo(y: 60 + travel);
        Release(y: 60 + travel);

        Assert.That(Heard, Is.EqualTo([clicks ? "row0" : "dragged"]));
    }

    [Test]
    public void What_is_scrolled_out_is_neither_drawn_nor_tapped()
    {
        var area = NewScroll<ScrollArea>("row", 10);

        area.Place = new Vector2(0, .25f);
        Click(y: -110);
        Click(y: -90);

        Assert.That(Heard, Is.EqualTo(["row8"]));
        Assert.That(Drawn().Sum(quad => quad.Bounds.Size.Y), Is.EqualTo(200).Within(.01));
    }

    [Test]
    public void Thrown_content_flies_on_in_a_paused_game_and_a_press_only_catches_it()
    {
        var area = NewScroll<ScrollArea>("row", 100);
        World.Clock.Scale = 0;
        Player.Screen.Drag(Middle, Middle + new Vector2(0, 100), seconds: .1f);
        var thrownAt = area.Content.Position.Y;

        Tick(10);
        Click();
        var caughtAt = area.Content.Position.Y;
        Tick(10);

        Assert.That(caughtAt - thrownAt, Is.GreaterThan(50));
        Assert.That(area.Content.Position.Y, Is.EqualTo(caughtAt));
        Assert.That(Heard, Is.Empty);
    }

    [Test]
    public void Content_pulled_beyond_its_end_resists_and_springs_back([Values("released", "suspended", "off and on")] string how)
    {
        var area = NewScroll<ScrollArea>("row", 10);
        Press();
        MoveTo(y: -200);
        Assert.That(100 - Covered(area.Content.Get<Box>()!).Max.Y, Is.InRange(30, 100));

        switch (how)
        {
            case "released": Release(y: -200); break;
            case "suspended": World.Suspend(true); break;
            default:
                area.Node.Active = false;
                area.Node.Active = true;
                break;
        }
        Tick(90);

        Assert.That(area.Place.Y, Is.EqualTo(1));
    }

    [TestCase(-80, 5, 0, 0, true)]
    [TestCase(-5, 80, 0, 0, false)]
    [TestCase(0, 0, 0, -1, false)]
    [TestCase(0, 0, 1, 0, true)]
    public void Of_nested_areas_the_one_of_that_direction_moves(float x, float y, float aside, float notches, bool innerMoves)
    {
        var outer = NewScroll<ScrollArea>("row", 10);
        var inner = NewScroll<ScrollArea>("card", 10, Direction.Right, outer.Content);
        inner.Node.Index = 0;

        Player.Screen.Drag(Middle, Middle + new Vector2(x, y), seconds: .2f);
        World.Input.TurnWheel(notches, aside);
        Tick(30);

        Assert.That(inner.Place.X, innerMoves ? Is.GreaterThan(0) : Is.AtMost(0));
        Assert.That(outer.Place.Y, innerMoves ? Is.AtLeast(1) : Is.LessThan(1));
    }

    [Test]
    public void However_often_the_wheel_turns_the_content_glides()
    {
        var area = NewScroll<ScrollArea>("row", 20);
        World.Input.MoveTo(Middle);
        for (var turn = 0; turn < 2; turn++)
        {
            var begin = area.Place.Y;
            World.Input.TurnWheel(-1);
            Tick(2);
            var soon = area.Place.Y;
            Tick(30);
            Assert.That(new[] { begin, soon, area.Place.Y }, Is.Ordered.Descending.And.Unique, $"turn {turn}");
        }
    }

    [Test]
    public void Growing_content_stays_put_and_moving_it_by_hand_scrolls()
    {
        var area = NewScroll<ScrollArea>("row", 6);
        area.Content.Get<Box>()!.LayOut();
        area.Content.Position += new Vector3(0, 50, 0);
        Tick();
        Assert.That(area.Place.Y, Is.EqualTo(.5f));

        NewButton("more", area.Content);
        Tick();

        Assert.That(Covered(area.Content.Children[0].Get<Box>()!).Max.Y, Is.EqualTo(150));
    }

    [Test]
    public void The_thumb_shows_the_share_that_is_seen_and_drags_the_content()
    {
        Root.Active = false;
        var area = NewScroll<ScrollArea>("row", 16);
        area.thumb = NewPlate("thumb", 20, 0, area.Node, x: 90).Node.Get<Box>();
        Root.Active = true;

        Player.Screen.Drag(Middle + new Vector2(90, 80), Middle + new Vector2(90, 5), seconds: .2f);

        Assert.That(area.Place.Y, Is.EqualTo(.5f).Within(.001));
        Assert.That(Covered(area.thumb!), Is.EqualTo(new Rect(80, -25, 100, 25)));
    }

    [TestCase(-60, 2, 1)]
    [TestCase(-140, 2, 2)]
    [TestCase(-60, .05f, 2)]
    [TestCase(60, .05f, 0)]
    public void A_pager_comes_to_rest_on_the_nearest_page_or_the_one_it_is_flicked_to(float travel, float seconds, int page)
    {
        var pager = NewScroll<Pager>("page", 0, Direction.Right);
        var pages = Enumerable.Range(0, 4).Select(_ => NewBox("page", 200, 200, pager.Content)).ToList();
        NewBox("hidden", 200, 200, pager.Content).Node.Active = false;
        pager.Page = 1;
        pager.onPage += page => Heard.Add($"{page}");

        Player.Screen.Drag(Middle, Middle + new Vector2(travel, 0), seconds);
        Tick(60);

        Assert.That((pager.Page, Covered(pages[page]).Centre.X), Is.EqualTo((page, 0f)));
        Assert.That(string.Concat(Heard), Is.EqualTo(page == 1 ? "" : $"{page}"));
    }
}
