using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>A line: the glyphs from <paramref name="Start"/> to before <paramref name="End"/>. The width leaves out spaces at its end.</summary>
readonly record struct TextLine(int Start, int End, float Width);

/// <summary>Breaks a shaped text into lines, and shrinks it if necessary. Lines are measured relative to the size at which they are shown.</summary>
sealed class TextLayout
{
    const float LineHeight = 1.2f, LeastGapBetweenLines = .05f;

    /// <summary>The total space above and below a text, as a share of its size. It may stick out, so boxes as high as the size hold a line.</summary>
    const float SpareHeight = LineHeight - 1;

    // Texts shrink in steps of this share of their size, down to 60 %, so that labels share pictures of letters.
    const float ShrinkStep = .025f;
    const int MostShrinkSteps = 16;

    /// <summary>How much a text may stick out of its box and still fit, relative to its size. Otherwise, rounding errors would shrink it.</summary>
    const float Slack = .001f;

    readonly List<TextLine> _lines = [];
    (Vector2 Room, bool Wraps)? _fitted;

    // The last width that was measured, and the text's size at it. Remembered, because stacks ask in every tick.
    (float Width, Vector2 Covered)? _measured;

    public ShapedText Shaped { get; } = new();
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>The share of its full size at which the text is shown.</summary>
    public float Shrink { get; private set; } = 1;
    public bool Overflows { get; private set; }

    /// <summary>The distance between two baselines, as a share of the letters' size. Larger than usual if accents need more.</summary>
    public float Pitch => _lines.Count > 1 ? PitchOfMany : LineHeight;

    float PitchOfMany => Math.Max(LineHeight, Shaped.InkHeight + LeastGapBetweenLines);

    public void Shape(ReadOnlySpan<char> text, FaceChain faces, ContentFiles files)
    {
        Shaped.Shape(text, faces, files);
        _fitted = null;
        _measured = null;
    }

    /// <summary>The width and height of the text if it wraps at this width, all relative to the letters' size.</summary>
    public Vector2 Measure(float width)
    {
        if (_measured?.Width == width)
            return _measured.Value.Covered;

        var widest = 0f;
        var count = 0;
        for (var start = 0; start < Shaped.Glyphs.Length; count++)
        {
            var line = LineFrom(start, width, splitsWords: false);
            widest = Math.Max(widest, line.Width);
            start = line.End;
        }
        _measured = (width, new Vector2(widest, HeightOf(count)));
        return _measured.Value.Covered;
    }

    /// <summary>Breaks the text into lines, and shrinks it if it would be too large for its box.</summary>
    /// <param name="room">The size of the box, relative to the text's full size.</param>
    public void Fit(Vector2 room, bool wraps)
    {
        if (_fitted == (room, wraps))
            return;

        _fitted = (room, wraps);
        var steps = Fits(room, wraps) ? 0 : StepsToFit(room, wraps);
        Overflows = steps > MostShrinkSteps;
        Shrink = ShrinkAfter(Math.Min(steps, MostShrinkSteps));

        _lines.Clear();
        for (var start = 0; start < Shaped.Glyphs.Length; start = _lines[^1].End)
            _lines.Add(LineFrom(start, wraps ? room.X / Shrink : float.PositiveInfinity, splitsWords: Overflows));
        KeepCompany();
    }

    /// <summary>If a Chinese or Japanese text ends with a single letter on the last line, moves more letters down to it where possible.</summary>
    void KeepCompany()
    {
        var letters = Shaped.Text.Letters;
        if (_lines.Count < 2 || Shaped.Glyphs[_lines[^1].Start].Letter is var last && (letters[last - 1] == '\n' || !LineBreaks.IsLonely(letters[last..])))
            return;

        var shorter = LineFrom(_lines[^2].Start, _lines[^2].Width - 2 * Slack, splitsWords: false);
        if (shorter.End < _lines[^1].Start)
        {
            _lines[^2] = shorter;
            _lines[^1] = LineFrom(shorter.End, float.PositiveInfinity, splitsWords: false);
        }
    }

    /// <summary>Where the baseline of a line begins, in shares of the letters' size. Capital letters are centred in their line.</summary>
    /// <param name="anchor">The point of the text that has the position 0, 0, as shares from its bottom left.</param>
    public Vector2 StartOf(int line, Vector2 anchor) =>
        new(-_lines[line].Width * anchor.X, HeightOf(_lines.Count) * (1 - anchor.Y) - (LineHeight + Shaped.CapHeight) / 2 - line * Pitch);

    float HeightOf(int lines) => lines > 1 ? LineHeight + (lines - 1) * PitchOfMany : lines * LineHeight;

    bool Fits(Vector2 room, bool wraps)
    {
        var covered = Measure(wraps ? room.X : float.PositiveInfinity);
        return covered.X <= room.X + Slack && covered.Y - SpareHeight <= room.Y + Slack;
    }

    /// <summary>How many steps to shrink. One more than allowed if the text never fits.</summary>
    int StepsToFit(Vector2 room, bool wraps)
    {
        int tooFew = 0, enough = MostShrinkSteps + 1;
        while (enough - tooFew > 1)
        {
            var steps = (tooFew + enough) / 2;
            (tooFew, enough) = Fits(room / ShrinkAfter(steps), wraps) ? (tooFew, steps) : (steps, enough);
        }
        return enough;
    }

    static float ShrinkAfter(int steps) => 1 - steps * ShrinkStep;

    /// <summary>A line with as many words as fit. If the first word is too wide, it sticks out, unless words can be split.</summary>
    TextLine LineFrom(int start, float width, bool splitsWords)
    {
        var glyphs = Shaped.Glyphs;
        var letters = Shaped.Text.Letters;
        var hasMarks = LineBreaks.HasMarks(letters);
        float pen = 0, inked = 0;
        TextLine? toWord = null, toLetter = null;
        for (var i = start; i < glyphs.Length; i++)
        {
            var letter = glyphs[i].Letter;
            if (letters[letter] == '\n')
                return new TextLine(start, i + 1, inked);

            if (inked > 0 && letter != glyphs[i - 1].Letter)
            {
                toLetter = new TextLine(start, i, inked);
                if (LineBreaks.MayBreakBefore(letters, letter, hasMarks))
                    toWord = toLetter;
            }

            pen += glyphs[i].Advance;
            if (LineBreaks.IsGap(letters[letter]))
                continue;

            inked = pen;
            if (inked > width + Slack && (toWord ?? (splitsWords ? toLetter : null)) is { } line)
                return line;
        }
        return new TextLine(start, glyphs.Length, inked);
    }
}
