namespace Lampway;

/// <summary>One colour over the whole screen, which can dim everything behind it, and usually blocks taps there.</summary>
public class Shield : Component
{
    const float FadeSeconds = .4f;

    public Canvas canvas = null!;
    public Image sheet = null!;

    public Color Color => sheet.color;

    public void Show(Color color, bool catchesTouches = true)
    {
        World.Tweens.Stop(sheet);
        sheet.color = color;
        sheet.blocksTaps = catchesTouches;
        Node.Active = true;
    }

    public void Hide() => Node.Active = false;

    public void Fade(Color from, Color to)
    {
        sheet.color = from;
        sheet.ColorTo(to, FadeSeconds);
    }
}

/// <summary>The painting behind screens that were opened on top of another.</summary>
public class ShieldUI : Component
{
    public Canvas shieldCanvas = null!;
    public Image veil = null!;

    public void Show() => veil.enabled = true;

    public void Hide() => veil.enabled = false;

    /// <summary>Places the backdrop just in front of a canvas with this order. Not used.</summary>
    [Kept] public void UpdateSortOrderCanvasHomeScene(int order) => shieldCanvas.order = order + 1;
}
