namespace Lampway;

/// <summary>Shows a veil over the right edge of a horizontal scroll area, or the upper edge of a vertical one, while more is behind it.</summary>
[Kept]
public class BlurController : Component
{
    public ScrollArea scrollView = null!;
    public Node imgBlur = null!;

    /// <summary>The scroll position, from 0 to 1, from which on the veil is hidden.</summary>
    public float posEndScroll = .999f;

    public override void Step() =>
        imgBlur.Active = scrollView.HasMore && (scrollView.horizontal ? scrollView.Place.X : scrollView.Place.Y) < posEndScroll;
}
