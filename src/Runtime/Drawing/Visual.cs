namespace Runtime;

/// <summary>How a picture is shown: as it is, without colours, frozen, adding light, or as its bare shape in the tint.</summary>
public enum Look { Normal, Grey, Ice, Glow, Solid }

/// <summary>Anything that is seen.</summary>
public abstract class Visual : Component
{
    /// <summary>Multiplies what it draws.</summary>
    public Color color = Color.White;

    /// <summary>One of <see cref="World.SortingLayers"/>. On a canvas, the canvas decides.</summary>
    public string sortingLayer = "";
    public int order;

    /// <summary>It is drawn as if its object stood so much nearer.</summary>
    public float nearer;
    public Look look;

    /// <summary>Multiplies the drawn colour and leaves <see cref="color"/> as set: a button's states use it.</summary>
    internal Color Tint = Color.White;

    /// <summary>What of its colour multiplies all that it draws.</summary>
    internal virtual Color OverallColor => color;

    /// <summary>Called only while a draw list is filled: nothing that the game depends on may happen here.</summary>
    protected internal abstract void Draw(Painter painter);

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);
}
