namespace Runtime;

/// <summary>
/// The pixels on which the letters of a label are drawn. While the label rests, these are usually the window's own, which makes letters sharp.
/// While it moves or changes size, the letters are treated like one picture, so that they neither jitter nor have to be made again in every frame.
/// </summary>
struct LetterGrid
{
    const int FramesToRest = 4;
    const float UnseenPixels = .002f;

    // While a label changes its size, its letters' pictures are stretched. They are only replaced when drawn at less than
    // `LeastStretch` or more than `MostStretch` of their size.
    const float LeastStretch = .5f, MostStretch = 1.2f;
    const float SmallestMovingPixels = 16, LargestPixels = 256;

    float _seenPixels, _madePixels;
    Vector2 _seenCorner;
    int _restlessFrames;

    /// <summary>The point from which the pixels are counted, in the label's units.</summary>
    public Vector2 Origin { get; private set; }
    public float PixelsPerUnit { get; private set; }

    /// <summary>Chooses pixels for the letters: the window's or, while the label moves, its own. Call it once whenever the label is drawn.</summary>
    /// <param name="size">The size of the letters, in the label's units.</param>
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
