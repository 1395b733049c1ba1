namespace Lampway;

/// <summary>Shows a veil over the edge of a scroll area while there is more behind it: over the right edge, or the upper one.</summary>
[Kept]
public class BlurController : Component
{
    public ScrollArea scrollView = null!;
    public Node imgBlur = null!;

    /// <summary>The scroll position, from 0 to 1, at which the end counts as reached.</summary>
    public float posEndScroll = .999f;

    public override void Step() =>
        imgBlur.Active = scrollView.HasMore && (scrollView.horizontal ? scrollView.Place.X : scrollView.Place.Y) < posEndScroll;
}
