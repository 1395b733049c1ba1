namespace Lampway;

/// <summary>Makes a text in a scroll area as high as it needs, but at least as high as the view. Each new text starts at the top.</summary>
public class ScrollingText : Component
{
    public Text label = null!;
    public Box content = null!, view = null!;
    public ScrollArea area = null!;

    string? _fitted;

    public override void Activated() => _fitted = null;

    public override void Step()
    {
        if (_fitted == label.text)
            return;

        _fitted = label.text;
        content.size = content.size with { Y = Math.Max(view.Area.Size.Y, MathF.Ceiling(label.PreferredHeight(content.Area.Size.X))) };
        area.Place = Vector2.UnitY;
    }
}
