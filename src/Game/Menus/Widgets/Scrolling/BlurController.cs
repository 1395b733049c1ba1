namespace Lampway;

/// <summary>Shows a veil over the edge of a scroll area for as long as there is more behind it: the right edge, or the upper one.</summary>
[Kept]
public class BlurController : Component
{
    public ScrollArea scrollView = null!;
    public Node imgBlur = null!;

    /// <summary>The share of the way from which the end counts as reached.</summary>
    public float posEndScroll = .999f;

    public override void Step() =>
        imgBlur.Active = scrollView.HasMore && (scrollView.horizontal ? scrollView.Place.X : scrollView.Place.Y) < posEndScroll;
}
