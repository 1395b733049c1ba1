namespace Runtime;

/// <summary>How a picture is drawn: unchanged, without colours, frozen, adding light, or only its shape, filled with the tint.</summary>
public enum Look { Normal, Grey, Ice, Glow, Solid }

/// <summary>The base of everything that can be seen.</summary>
public abstract class Visual : Component
{
    /// <summary>Multiplies the colours of what the visual draws. For a text, it is the colour of the letters.</summary>
    public Color color = Color.White;

    /// <summary>One of <see cref="World.SortingLayers"/>. On a canvas, which has its own, it only counts inside a <see cref="DrawGroup"/>.</summary>
    public string sortingLayer = "";
    public int order;

    /// <summary>In the world, sorts the visual as if its object were this many units nearer.</summary>
    public float nearer;
    public Look look;

    /// <summary>A second tint, which leaves <see cref="color"/> unchanged. Buttons use it to show their state.</summary>
    internal Color Tint = Color.White;

    /// <summary>The tint of everything that the visual draws: usually <see cref="color"/>; for a text, only its opacity.</summary>
    internal virtual Color OverallColor => color;

    /// <summary>Draws the visual. A game can run without this ever being called, so nothing in the game may depend on it.</summary>
    protected internal abstract void Draw(Painter painter);

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);
}
