namespace Runtime.Tests;

/// <summary>Base of tests with a camera in the middle of the world, and sprites whose pictures have the same names as they.</summary>
public abstract class DrawingTest : WorldTest
{
    protected static readonly Page Page = new(100, 100, null);

    protected DrawList List { get; } = new();
    protected Camera Camera { get; private set; } = null!;

    [SetUp]
    public void AddCamera()
    {
        World.SortingLayers = ["map", "unit", "UI"];
        Camera = new Node("camera").Add<Camera>();
    }

    /// <summary>Makes a picture of 100 by 100 screen units, with its pivot in the middle.</summary>
    protected static Picture Square(string name = "", Borders borders = default) => new(name, Page, new Rect(0, 0, 100, 100), new Vector2(100), new Vector2(50), borders);

    protected static Sprite AddSprite(string name, Node? parent = null, string layer = "", int order = 0, float z = 0)
    {
        var sprite = new Node(name, parent) { Position = new Vector3(0, 0, z) }.Add<Sprite>();
        sprite.picture = Square(name);
        sprite.sortingLayer = layer;
        sprite.order = order;
        return sprite;
    }

    protected Quad[] Drawn()
    {
        World.Draw(List);
        return List.Quads.ToArray();
    }

    protected string BackToFront() => string.Join(' ', Drawn().Select(quad => quad.Picture.Name));

    protected static void AssertCovers(Rect seen, float left, float bottom, float right, float top) =>
        Assert.That(new[] { seen.Min.X, seen.Min.Y, seen.Max.X, seen.Max.Y }, Is.EqualTo(new[] { left, bottom, right, top }).Within(.01f));
}
