namespace Runtime;

/// <summary>What the objects above a visual, and the other components on its own, say about how it is shown.</summary>
struct Surroundings()
{
    /// <summary>The nearest canvas; null in the world. Below one, a unit is a screen unit.</summary>
    public Canvas? Canvas = null;

    /// <summary>The only camera that draws it; null if every camera does, or if it lies over everything.</summary>
    public Camera? Camera = null;

    /// <summary>It is drawn after all cameras, and its world places are places on the screen.</summary>
    public bool IsOverEverything = false;

    /// <summary>Where a canvas or draw group puts all below it; null while each visual speaks for itself.</summary>
    public string? SortingLayer = null;
    public int Order = 0;

    /// <summary>The depth of the canvas: what is on one is ordered by its place in the tree alone.</summary>
    public float Z = 0;
    public float Alpha = 1;

    /// <summary>Multiplies what each visual draws.</summary>
    public Color Light = Color.White;
    public bool TakesTaps = true;

    /// <summary>The nearest one; null for what hides whatever is behind it.</summary>
    public Glassy? Glassy = null;

    /// <summary>The nearest one; null for what lies on its own layers.</summary>
    public Raised? Raised = null;

    /// <summary>From where it is to where it is drawn, in world units.</summary>
    public Vector3 Aside = Vector3.Zero;

    /// <summary>What lies outside, in world places, is neither drawn nor tapped.</summary>
    public Rect Cut = Rect.Everything;
}

/// <summary>A component that changes the surroundings of its own object and of all below it.</summary>
interface ISurrounds
{
    /// <summary>Called only while the component is active. False leaves the object and all below it out.</summary>
    bool Surround(ref Surroundings below);
}
