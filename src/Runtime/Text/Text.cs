namespace Runtime;

/// <summary>Words in the box of its object.</summary>
public class Text : Visual
{
    public string text { get; set; } = "";
    public string key { get; set; } = "";
    public float size = 20;

    /// <summary>The width that it takes on one line, at its full size.</summary>
    public float PreferredWidth => text.Length * size / 2;

    /// <summary>The height that it takes at its full size, when wrapped to that width.</summary>
    public float PreferredHeight(float width) => size * MathF.Ceiling(PreferredWidth / width);

    protected internal override void Draw(Painter painter) { }
}
