namespace Lampway;

/// <summary>One colour over the whole screen, which dims everything behind it and blocks taps to it.</summary>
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

/// <summary>The backdrop behind added screens.</summary>
public class ShieldUI : Component
{
    public Canvas shieldCanvas = null!;
    public Image veil = null!;

    public void Show() => veil.enabled = true;

    public void Hide() => veil.enabled = false;

    /// <summary>Places the backdrop just in front of a canvas with this order.</summary>
    [Kept] public void UpdateSortOrderCanvasHomeScene(int order) => shieldCanvas.order = order + 1;
}
