namespace Runtime;

/// <summary>The handle of a scroll area. Its share of the track is the view's share of the content, but at least <see cref="LeastShare"/>.</summary>
sealed class ScrollThumb : TapHandler
{
    /// <summary>The smallest share of the track that it covers, so that it can still be grabbed.</summary>
    const float LeastShare = .12f;

    public ScrollArea area = null!;

    Vector2 _grabbedAt, _shiftWhenGrabbed;

    int Axis => area.Scrolls(1) ? 1 : 0;

    float Share => Math.Max(LeastShare, area.View.Size[Axis] / Math.Max(1, area.View.Size[Axis] + area.Room[Axis]));

    public void Follow()
    {
        var box = area.thumb!;
        var start = Math.Clamp(area.Place[Axis], 0, 1) * (1 - Share);
        (box.anchorMin, box.anchorMax) = (box.anchorMin.WithElement(Axis, start), box.anchorMax.WithElement(Axis, start + Share));
        box.size = box.size.WithElement(Axis, 0);
    }

    internal override bool KeepsDrag(bool fitsArea) => true;

    internal override void Dragged(Touch touch)
    {
        var freeTrack = area.thumb!.Area.Size[Axis] * (1 / Share - 1);
        if (freeTrack > 0 && area.draggable)
            area.JumpTo(_shiftWhenGrabbed - Vector2.Zero.WithElement(Axis, (touch.Place - _grabbedAt)[Axis] / freeTrack) * area.Room);
    }

    private protected override void Pressed(Touch touch)
    {
        _grabbedAt = touch.Place;
        _shiftWhenGrabbed = area.Motion.Shift;
    }
}
