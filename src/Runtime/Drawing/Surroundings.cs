namespace Runtime;

/// <summary>How the objects above a visual, and the other components on its own object, change the way it is shown.</summary>
struct Surroundings()
{
    /// <summary>The nearest canvas above the visual; null in the world. On a canvas, a unit is a screen unit.</summary>
    public Canvas? Canvas = null;

    /// <summary>The only camera that draws the visual; null if all do, or if the visual is drawn over everything.</summary>
    public Camera? Camera = null;

    /// <summary>True if the visual is drawn after all cameras. Its positions are then on the screen, not in the world.</summary>
    public bool IsOverEverything = false;

    /// <summary>The sorting layer and order of the visual's canvas. Null in the world, where each visual has its own.</summary>
    public string? SortingLayer = null;
    public int Order = 0;

    /// <summary>The depth of the visual's canvas. Among themselves, visuals on a canvas are ordered only by their place in the tree.</summary>
    public float Z = 0;
    public float Alpha = 1;

    /// <summary>A tint that multiplies the visual's colours.</summary>
    public Color Light = Color.White;
    public bool TakesTaps = true;

    /// <summary>The nearest component that makes the visual see-through; null if it hides what is behind it.</summary>
    public Glassy? Glassy = null;

    /// <summary>The nearest component that moves the visual to another layer; null if there is none.</summary>
    public Raised? Raised = null;

    /// <summary>How far from its real position the visual is drawn, in world units.</summary>
    public Vector3 Aside = Vector3.Zero;

    /// <summary>The visible area, in world positions. Whatever is outside is neither drawn nor tapped.</summary>
    public Rect Cut = Rect.Everything;
}

/// <summary>A component that changes how its object and all below it are shown.</summary>
interface ISurrounds
{
    /// <summary>Called only while the component is active. Returns false to hide the object and all below it.</summary>
    bool Surround(ref Surroundings below);
}
