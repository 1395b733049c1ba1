namespace Runtime.Tests;

/// <summary>Base of tests with a full-screen canvas and a simulated player, and shortcuts to create widgets and use the mouse.</summary>
public abstract class WidgetTest : WorldTest
{
    protected static readonly Vector2 Middle = new(640, 360);

    protected Node Root { get; private set; } = null!;
    protected Player Player { get; private set; } = null!;

    /// <summary>What the widgets have reported, in order.</summary>
    protected List<string> Heard { get; private set; } = null!;

    [SetUp]
    public void MakeCanvas()
    {
        Root = new Node("screen").Add<Canvas>().Node;
        Player = new Player(World);
        Heard = [];
    }

    protected Box NewBox(string name, float width, float height, Node? parent = null, float x = 0, float y = 0)
    {
        var box = new Node(name, parent ?? Root).Add<Box>();
        box.size = new Vector2(width, height);
        box.offset = new Vector2(x, y);
        return box;
    }

    protected Image NewPlate(string name, float width, float height, Node? parent = null, float x = 0, float y = 0)
    {
        var image = NewBox(name, width, height, parent, x, y).Node.Add<Image>();
        image.plain = true;
        image.blocksTaps = true;
        return image;
    }

    /// <summary>Creates a button of 100 by 50, which reports its name when clicked.</summary>
    protected Button NewButton(string name, Node? parent = null, float x = 0, float y = 0)
    {
        var button = NewPlate(name, 100, 50, parent, x, y).Node.Add<Button>();
        button.onClick += () => Heard.Add(name);
        return button;
    }

    /// <summary>Creates a scroll area of 200 by 200 with a stack of buttons, which have the area's name and a number.</summary>
    protected T NewScroll<T>(string name, int buttons, Direction direction = Direction.Down, Node? parent = null) where T : ScrollArea, new()
    {
        var area = NewBox(name, 200, 200, parent).Node.Add<T>();
        area.horizontal = direction == Direction.Right;
        area.vertical = direction == Direction.Down;
        var stack = area.Content.Add<Stack>();
        stack.direction = direction;
        stack.fitsContent = true;
        for (var i = 0; i < buttons; i++)
            NewButton($"{name}{i}", area.Content);
        return area;
    }

    protected static Camera NewCamera(float x = 0, float y = 0) => new Node("camera") { Position = new Vector3(x, y, 0) }.Add<Camera>();

    protected void Press(float x = 0, float y = 0) => Hand(World.Input.Press, x, y);

    protected void MoveTo(float x = 0, float y = 0) => Hand(World.Input.MoveTo, x, y);

    protected void Release(float x = 0, float y = 0) => Hand(World.Input.Release, x, y);

    protected void Click(float x = 0, float y = 0)
    {
        Press(x, y);
        Release(x, y);
    }

    protected Quad[] Drawn()
    {
        var list = new DrawList();
        World.Draw(list);
        return list.Quads.ToArray();
    }

    /// <summary>Returns the area that a widget covers, relative to the middle of the screen.</summary>
    protected static Rect Covered(Component widget)
    {
        var area = widget.Node.Get<Box>()!.WorldArea;
        return new Rect(Rounded(area.Min - Middle), Rounded(area.Max - Middle));
    }

    protected static Vector2 Rounded(Vector2 place) => Vector2.Round(place * 100) / 100;

    void Hand(Action<Vector2> does, float x, float y)
    {
        does(Middle + new Vector2(x, y));
        Tick();
    }
}
