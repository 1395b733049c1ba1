namespace Lampway.Desktop;

/// <summary>Finds out how many of the rearmost quads haven't changed for some frames, and are worth replacing with one painting.</summary>
sealed class StillQuads
{
    /// <summary>How many frames quads must stay the same before one painting replaces them.</summary>
    public const int FramesAtRest = 6;

    /// <summary>The least area that is worth painting, in screens. A smaller one is drawn just as fast directly.</summary>
    const float LeastArea = .9f;

    Quad[] _last = [];
    int _count, _resting, _frames;
    Color _background;

    /// <summary>How many of the rearmost quads the painting of the background replaces.</summary>
    public int Painted { get; private set; }

    /// <summary>Starts again from nothing. Call it when the painting of the background is lost.</summary>
    public void Forget()
    {
        Painted = 0;
        _count = 0;
        _frames = 0;
    }

    /// <summary>Call it once a frame. Sets <see cref="Painted"/> to 0 if a painted quad has changed, or raises it if more are worth painting.</summary>
    public void Follow(ReadOnlySpan<Quad> quads, Color background)
    {
        var same = background == _background ? SameAsLast(quads) : 0;
        if (same < Painted)
        {
            // The old painting can't be shown any more, so even quads that are still at rest must be painted again.
            Painted = 0;
            _frames = 0;
        }

        Remember(quads, same);
        _background = background;
        _resting = _frames == 0 ? same : Math.Min(_resting, same);
        if (++_frames < FramesAtRest)
            return;

        _frames = 0;
        if (_resting > Painted && AreaOf(quads[Painted.._resting]) >= LeastArea)
            Painted = _resting;
    }

    int SameAsLast(ReadOnlySpan<Quad> quads)
    {
        var same = 0;
        var most = Math.Min(_count, quads.Length);
        while (same < most && quads[same] == _last[same])
            same++;
        return same;
    }

    void Remember(ReadOnlySpan<Quad> quads, int same)
    {
        if (quads.Length > _last.Length)
            Array.Resize(ref _last, quads.Length * 2);
        quads[same..].CopyTo(_last.AsSpan(same));
        _count = quads.Length;
    }

    static float AreaOf(ReadOnlySpan<Quad> quads)
    {
        var area = 0f;
        foreach (ref readonly var quad in quads)
        {
            var size = quad.Bounds.Within(new Rect(0, 0, Screen.LeastWidth, Screen.Height)).Size;
            area += Math.Max(size.X, 0) * Math.Max(size.Y, 0);
        }
        return area / (Screen.LeastWidth * Screen.Height);
    }
}
