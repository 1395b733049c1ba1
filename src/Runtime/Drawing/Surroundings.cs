namespace Runtime;

/// <summary>How the objects above a visual, and the other components on its own object, change the way it is shown.</summary>
struct Surroundings()
{
    /// <summary>The innermost canvas that the visual is on; null if it is on none.</summary>
    public Canvas? Canvas = null;

    /// <summary>The only camera that draws the visual; null if all do, or if the visual is drawn over everything.</summary>
    public Camera? Camera = null;

    /// <summary>True if the visual is drawn after all cameras. Its positions are then on the screen, not in the world.</summary>
    public bool IsOverEverything = false;

    /// <summary>The sorting layer of the visual's canvas; null outside canvases, where each visual has its own.</summary>
    public string? SortingLayer = null;

    /// <summary>The order of the visual's canvas on its sorting layer. Not used outside canvases.</summary>
    public int Order = 0;

    /// <summary>The depth of the outermost canvas that the visual is on. Not used outside canvases.</summary>
    public float Z = 0;
    public float Alpha = 1;

    /// <summary>A tint that multiplies the visual's colours.</summary>
    public Color Light = Color.White;
    public bool TakesTaps = true;

    /// <summary>The nearest component that can make the visual see-through where it would hide a figure; null if there is none.</summary>
    public Glassy? Glassy = null;

    /// <summary>The component that can move the visual to another sorting layer; null if there is none.</summary>
    public Raised? Raised = null;

    /// <summary>How far from its real position the visual is drawn, in world units.</summary>
    public Vector3 Aside = Vector3.Zero;

    /// <summary>The area to which scroll areas limit the visual, in world positions. What is outside is neither drawn nor tapped.</summary>
    public Rect Cut = Rect.Everything;
}

/// <summary>A component that changes how its object and all below it are shown.</summary>
interface ISurrounds
{
    /// <summary>Changes how its object and all below it are shown. Returns false to hide them. Only called while the component is active.</summary>
    bool Surround(ref Surroundings below);
}
