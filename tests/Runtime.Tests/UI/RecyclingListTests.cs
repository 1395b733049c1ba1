namespace Runtime.Tests;

public class RecyclingListTests : WidgetTest, IListSource
{
    RecyclingList _list = null!;
    Entry _heading = null!, _entry = null!;
    int _count, _broken;

    public class Entry : Component
    {
        public bool isHeading;
        public int Index;
    }

    [SetUp]
    public void MakeList()
    {
        _count = 1000;
        _broken = -1;
        var templates = new Node("templates") { Active = false };
        _heading = NewPlate("heading", 0, 0, templates).Node.Add<Entry>();
        _entry = NewButton("entry", templates).Node.Add<Entry>();
        _heading.isHeading = true;
        _list = NewBox("list", 200, 200).Node.Add<RecyclingList>();
    }

    int IListSource.Count(RecyclingList list) => _count;

    // Ten rows are 480 units high.
    float IListSource.SizeOf(RecyclingList list, int index) => index % 10 == 0 ? 30 : 50;

    Component IListSource.Row(RecyclingList list, int index)
    {
        ArgumentOutOfRangeException.ThrowIfEqual(index, _broken);
        var row = list.Take(index % 10 == 0 ? _heading : _entry);
        row.Index = index;
        return row;
    }

    IEnumerable<int> Alive => _list.Content.Children.Where(row => row.Active).Select(row => row.Get<Entry>()!.Index);

    [Test]
    public void A_thousand_rows_scroll_with_a_screenful_alive_and_no_garbage([Values] bool horizontal)
    {
        _list.horizontal = horizontal;
        _list.Source = this;
        Assert.That(Alive, Is.EqualTo([0, 1, 2, 3, 4]));

        Assert.That(GarbageOf(() =>
        {
            _list.JumpTo(999, seconds: 2);
            Tick(130);
            _list.JumpTo(500, seconds: 2);
            Tick(130);
        }), Is.Zero);

        Assert.That(Alive, Is.EqualTo([500, 501, 502, 503, 504]));
        Assert.That(_list.Content.Children, Has.Count.LessThan(8));
        Assert.That((_list.FirstVisible, ((Entry)_list.RowAt(500)!).isHeading, _list.RowAt(505)), Is.EqualTo((500, true, (Component?)null)));
        Assert.That(Covered(_list.RowAt(500)!), Is.EqualTo(horizontal ? new Rect(-100, -100, -70, 100) : new Rect(-100, 70, 100, 100)));
    }

    [Test]
    public void A_grid_fills_row_by_row_with_only_its_visible_tiles_alive([Values] bool horizontal)
    {
        _list.horizontal = horizontal;
        _list.columns = 4;
        _list.spacing = 10;
        _list.Source = this;

        Assert.That(Alive, Is.EqualTo(Enumerable.Range(0, 16)));
        Assert.That(Covered(_list.RowAt(0)!), Is.EqualTo(horizontal ? new Rect(-100, 55, -70, 95) : new Rect(-95, 70, -55, 100)), "A tile without a width should fill its column");
        Assert.That(Covered(_list.RowAt(5)!), Is.EqualTo(horizontal ? new Rect(-60, 0, -10, 50) : new Rect(-75, 10, 25, 60)), "A tile with a width should keep it");

        _count = 998;
        _list.Refresh();
        _list.JumpTo(997);
        Assert.That((Alive.Last(), _list.FirstVisible % 4), Is.EqualTo((997, 0)));
    }

    [Test]
    public void Refreshing_keeps_the_place_and_a_press_and_follows_a_list_that_shrank()
    {
        _list.Source = this;
        _list.JumpTo(21);
        ((Entry)_list.RowAt(21)!).Index = -1;
        _list.RowAt(21)!.Node.Get<Button>()!.onClick += () => Heard.Add("21");

        Press(y: 80);
        _list.Refresh();
        Release(y: 80);
        Assert.That(Alive, Is.EqualTo([21, 22, 23, 24]));
        Assert.That(Heard, Is.EqualTo(["21"]));

        _count = 2;
        _list.Refresh();
        Assert.That(Alive, Is.EqualTo([0, 1]));

        _count = 0;
        _list.Reload();
        Assert.That(Alive, Is.Empty);
    }

    [Test]
    public void Who_waits_for_a_jump_goes_on_however_it_ends([Values("arrived", "dragged", "off")] string how)
    {
        _list.Source = this;
        _list.JumpTo(100, seconds: 1, done: () => Heard.Add("done"));
        Tick(5);
        Assert.That(Heard, Is.Empty);

        if (how == "dragged")
            Player.Screen.Drag(Middle, Middle + new Vector2(0, 50), seconds: .1f);
        _list.Node.Active = how != "off";
        Tick(how == "arrived" ? 60 : 1);

        Assert.That(Heard, Is.EqualTo(["done"]));
    }

    [Test]
    public void A_row_that_fails_is_reported_and_the_others_are_shown()
    {
        _broken = 2;

        _list.Source = this;

        ExpectReport("screen/list", "Row");
        Assert.That(Alive, Is.EqualTo([0, 1, 3, 4]));
    }
}
