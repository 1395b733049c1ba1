namespace Runtime;

/// <summary>The letters for running text, or those for titles, buttons and numbers.</summary>
public enum Font { Body, Title }

/// <summary>Where a text lies in its box; without a box, which of its points lies on its object.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>An outline round the letters of a text.</summary>
public sealed class Stroke
{
    public Color color = Color.Black;

    /// <summary>Of the pen that is led along their edge: half of it shows.</summary>
    public float width = 3;
    public Vector2 offset;
}

/// <summary>The shape of a text with its strokes, once more behind it.</summary>
public sealed class Shadow
{
    public Color color = Color.Black with { A = .5f };
    public Vector2 offset = new(0, -2);
}
