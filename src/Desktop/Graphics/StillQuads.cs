namespace Lampway.Desktop;

/// <summary>Finds out how many quads, counted from the back, have been the same for some frames and are worth a painting of their own.</summary>
sealed class StillQuads
{
    /// <summary>What rested for so long will rest a little longer.</summary>
    public const int FramesAtRest = 6;

    /// <summary>In screens: less is painted as fast as a painting is laid.</summary>
    const float LeastArea = .9f;

    Quad[] _last = [];
    int _count, _resting, _frames;
    Color _background;

    /// <summary>The quads that the painting holds.</summary>
    public int Painted { get; private set; }

    /// <summary>The painting is lost.</summary>
    public void Forget()
    {
        Painted = 0;
        _count = 0;
        _frames = 0;
    }

    /// <summary>Once a frame. Afterwards <see cref="Painted"/> is 0 if any of them has changed, or larger if more have come to rest.</summary>
    public void Follow(ReadOnlySpan<Quad> quads, Color background)
    {
        var same = background == _background ? SameAsLast(quads) : 0;
        if (same < Painted)
        {
            // Not even what still rests is shown from the old painting, so its time counts anew.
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
