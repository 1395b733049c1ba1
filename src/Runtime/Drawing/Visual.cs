namespace Runtime;

/// <summary>How a picture is drawn: unchanged, without colours, frozen, adding light, or only its shape, filled with the tint.</summary>
public enum Look { Normal, Grey, Ice, Glow, Solid }

/// <summary>The base of everything that can be seen.</summary>
public abstract class Visual : Component
{
    /// <summary>Multiplies the colours of what the visual draws.</summary>
    public Color color = Color.White;

    /// <summary>One of <see cref="World.SortingLayers"/>. Not used on a canvas, which has its own.</summary>
    public string sortingLayer = "";
    public int order;

    /// <summary>Sorts the visual as if its object were this much nearer.</summary>
    public float nearer;
    public Look look;

    /// <summary>A second tint, which leaves <see cref="color"/> unchanged. Buttons use it to show their state.</summary>
    internal Color Tint = Color.White;

    /// <summary>The part of <see cref="color"/> that applies to everything drawn. For text, only the opacity.</summary>
    internal virtual Color OverallColor => color;

    /// <summary>Draws the visual. Called only when something is to be shown, so nothing in the game may depend on it.</summary>
    protected internal abstract void Draw(Painter painter);

    protected internal override IEnumerable<string> Mistakes() => World.DrawOrder.MistakesInLayer(sortingLayer);
}
