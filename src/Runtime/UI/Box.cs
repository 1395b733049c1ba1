namespace Runtime;

/// <summary>The rectangle of a widget, tied to that of the widget around it.</summary>
public class Box : Component
{
    /// <summary>Shares of the box around it, from its bottom left. Where the two differ, the box stretches.</summary>
    public Vector2 anchorMin { get; set; } = new(.5f);
    public Vector2 anchorMax { get; set; } = new(.5f);
    public Vector2 pivot { get; set; } = new(.5f);

    /// <summary>From the anchor to the pivot: another view of <see cref="Node.Position"/>.</summary>
    public Vector2 offset { get; set; }

    /// <summary>Added to the space between the anchors.</summary>
    public Vector2 size { get; set; }

    /// <summary>What it covers now, counted from its own object.</summary>
    public Rect Area => new(-pivot * size, (Vector2.One - pivot) * size);

    public void LayOut() { }
}
