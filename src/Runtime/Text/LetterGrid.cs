namespace Runtime;

/// <summary>
/// The pixels on which one label's letters are made. At rest they are the window's own, so the letters are sharp. While the label
/// moves, grows or pulses it takes its grid along like a picture: its letters neither jitter nor are made anew in every frame.
/// </summary>
struct LetterGrid
{
    const int FramesToRest = 4;
    const float UnseenPixels = .002f;

    // In motion, pictures serve from half their size to a little above it; beyond that, sizes double from one set to the next.
    const float LeastStretch = .5f, MostStretch = 1.2f;
    const float SmallestMovingPixels = 16, LargestPixels = 256;

    float _seenPixels, _madePixels;
    Vector2 _seenCorner;
    int _restlessFrames;

    /// <summary>A corner of one of its pixels, in the label's units.</summary>
    public Vector2 Origin { get; private set; }
    public float PixelsPerUnit { get; private set; }

    /// <summary>Once for each time the label is drawn.</summary>
    /// <param name="size">Of its letters, in its units.</param>
    public void Follow(Painter painter, float size)
    {
        var pixels = size * painter.PixelsPerUnit;
        var corner = painter.Snap(Vector2.Zero);
        var hasMoved = Math.Abs(pixels - _seenPixels) > UnseenPixels || Vector2.Distance(corner, _seenCorner) * painter.PixelsPerUnit > UnseenPixels;
        _restlessFrames = hasMoved && _seenPixels > 0 ? FramesToRest : Math.Max(0, _restlessFrames - 1);
        _seenPixels = pixels;
        _seenCorner = corner;

        if (_restlessFrames == 0)
            _madePixels = Math.Min(pixels, LargestPixels);
        else if (pixels / _madePixels is < LeastStretch or > MostStretch)
            _madePixels = Math.Clamp(float.Exp2(MathF.Ceiling(MathF.Log2(pixels / MostStretch))), SmallestMovingPixels, LargestPixels);

        Origin = _restlessFrames == 0 ? corner : Vector2.Zero;
        PixelsPerUnit = _madePixels / size;
    }
}
