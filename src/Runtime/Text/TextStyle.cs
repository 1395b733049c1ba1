namespace Runtime;

/// <summary><c>Body</c> is for running text, <c>Title</c> mainly for titles, buttons and numbers.</summary>
public enum Font { Body, Title }

/// <summary>Where a text is in its box. Without a box, which point of the text is at the object's place.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>An outline round the letters of a text.</summary>
public sealed class Stroke
{
    public Color color = Color.Black;

    /// <summary>The width of the line along the letters' edges, in the units of <see cref="Text.size"/>. The letters hide half of it.</summary>
    public float width = 3;
    public Vector2 offset;
}

/// <summary>A copy of the text and its outlines in one colour, drawn behind it and moved by <see cref="offset"/>.</summary>
public sealed class Shadow
{
    public Color color = Color.Black with { A = .5f };
    public Vector2 offset = new(0, -2);
}
