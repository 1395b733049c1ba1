namespace Lampway;

/// <summary>Gives a text in a scroll area the room it needs, and at least the whole view. Each new text is read from its top.</summary>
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
