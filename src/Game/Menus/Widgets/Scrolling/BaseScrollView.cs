namespace Lampway;

public enum ScrollType { HORIZONTAL, VERTICAL, BOTH }

/// <summary>Scrolls to an entry of a scroll area by its index.</summary>
public class BaseScrollView : Component
{
    const float UsualSeconds = .3f;

    /// <summary>The scroll direction. Null for that of the scroll area.</summary>
    [Authored] public ScrollType? ScrollType;

    /// <summary>Added to every target position, as a share of the whole way. Recycling lists and <see cref="SnapScrollView"/> ignore it.</summary>
    public float offset;

    public ScrollArea scrollList = null!;

    bool _keepsHandsOff, _isHandOff;

    ScrollType Way => ScrollType ?? (scrollList.horizontal ? Lampway.ScrollType.HORIZONTAL : Lampway.ScrollType.VERTICAL);

    int LastEntry => Math.Max(1, scrollList.Content.Children.Count - 1);

    /// <summary>The scroll position, from 0 at the first entry to 1 at the last. Vertical scroll areas themselves count from the bottom.</summary>
    float Share => Way == Lampway.ScrollType.HORIZONTAL ? scrollList.Place.X : 1 - scrollList.Place.Y;

    [Kept] public void Scroll(int index) => Scroll(index, UsualSeconds);

    public virtual void Scroll(int index, float duration)
    {
        if (scrollList is RecyclingList list)
        {
            list.JumpTo(index, duration);
            return;
        }
        if (Way == Lampway.ScrollType.BOTH)
            return;

        var share = Math.Clamp(index / (float)LastEntry, 0, 1) + offset;
        if (_keepsHandsOff && scrollList.draggable)
        {
            scrollList.draggable = false;
            _isHandOff = true;
        }
        var place = Way == Lampway.ScrollType.HORIZONTAL ? scrollList.Place with { X = share } : scrollList.Place with { Y = 1 - share };
        scrollList.ScrollTo(place, duration).RealTime().OnDone(GiveBack);
    }

    /// <summary>The index of the entry to which the area is scrolled, roughly.</summary>
    [Kept]
    public virtual int GetIndexCurrent() => scrollList switch
    {
        RecyclingList list => list.FirstVisible,
        _ when Way == Lampway.ScrollType.BOTH => 0,
        _ => (int)MathF.Round(Share * LastEntry),
    };

    /// <summary>Sets whether dragging can interrupt the scrolling to an entry. Recycling lists and <see cref="SnapScrollView"/> ignore it.</summary>
    [Kept] public void SetDragScroll(bool isDrag) => _keepsHandsOff = !isDrag;

    void GiveBack()
    {
        scrollList.draggable |= _isHandOff;
        _isHandOff = false;
    }
}
