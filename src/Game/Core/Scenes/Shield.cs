namespace Lampway;

/// <summary>A sheet of one colour over the whole screen: it dims what is behind it, and keeps taps from it.</summary>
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

/// <summary>The backdrop that lies under added screens.</summary>
public class ShieldUI : Component
{
    public Canvas shieldCanvas = null!;
    public Image veil = null!;

    public void Show() => veil.enabled = true;

    public void Hide() => veil.enabled = false;

    /// <summary>Puts it just above a canvas of that order.</summary>
    [Kept] public void UpdateSortOrderCanvasHomeScene(int order) => shieldCanvas.order = order + 1;
}
