namespace Lampway;

public enum ScrollType { HORIZONTAL, VERTICAL, BOTH }

/// <summary>Brings an entry of a scroll area into view by its number.</summary>
public class BaseScrollView : Component
{
    const float UsualSeconds = .3f;

    /// <summary>Left out, it is the way in which the area scrolls.</summary>
    [Authored] public ScrollType? ScrollType;

    /// <summary>Added to every goal, as a share of the whole. Lists, which know their entries' places, need none.</summary>
    public float offset;

    public ScrollArea scrollList = null!;

    bool _keepsHandsOff, _isHandOff;

    ScrollType Way => ScrollType ?? (scrollList.horizontal ? Lampway.ScrollType.HORIZONTAL : Lampway.ScrollType.VERTICAL);

    int LastEntry => Math.Max(1, scrollList.Content.Children.Count - 1);

    /// <summary>Between the first entry and the last. Places count from the bottom, and entries from the top.</summary>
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

    /// <summary>The entry that <see cref="Scroll(int)"/> would have to be given to stay there.</summary>
    [Kept]
    public virtual int GetIndexCurrent() => scrollList switch
    {
        RecyclingList list => list.FirstVisible,
        _ when Way == Lampway.ScrollType.BOTH => 0,
        _ => (int)MathF.Round(Share * LastEntry),
    };

    /// <summary>Whether a hand may stop it on its way to an entry.</summary>
    [Kept] public void SetDragScroll(bool isDrag) => _keepsHandsOff = !isDrag;

    void GiveBack()
    {
        scrollList.draggable |= _isHandOff;
        _isHandOff = false;
    }
}
