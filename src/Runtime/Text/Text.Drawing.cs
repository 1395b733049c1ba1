namespace Runtime;

// How a text is drawn: first its shadow, then its outlines from the outermost to the innermost, then the letters' fill.
public partial class Text
{
    /// <summary>How many steps per pixel are used for sizes and places of letters. Enough to look even, and few enough for letters to share pictures.</summary>
    const float StepsPerPixel = 4;

    LetterGrid _grid;

    /// <summary>One layer of the letters: the shadow, an outline or, without a colour, the fill.</summary>
    readonly record struct Coat(Color? Color, float StrokeWidth, Vector2 Offset);

    /// <summary>White with the text's opacity, because outlines and shadow fade with the text, but don't get its colour.</summary>
    internal override Color OverallColor => Color.White with { A = color.A };

    protected internal override void Draw(Painter painter)
    {
        if (painter.Glyphs == null || Written.IsEmpty || size * painter.PixelsPerUnit <= 0)
            return;

        var layout = Fitted();
        _grid.Follow(painter, size * layout.Shrink);
        if (shadow != null)
        {
            var outermost = strokes.Count > 0 ? strokes[^1] : null;
            Paint(painter, layout, new Coat(shadow.color, outermost?.width ?? 0, shadow.offset + (outermost?.offset ?? default)));
        }
        for (var i = strokes.Count - 1; i >= 0; i--)
            Paint(painter, layout, new Coat(strokes[i].color, strokes[i].width, strokes[i].offset));
        Paint(painter, layout, default);
    }

    // Draws one layer of the letters. Calculates in pixels of `_grid`.
    void Paint(Painter painter, TextLayout layout, in Coat coat)
    {
        var area = Area;
        var scale = layout.Shrink * _grid.PixelsPerUnit;
        var origin = (area.Min + area.Size * Anchor) * _grid.PixelsPerUnit;
        var em = size * scale;
        for (var i = 0; i < layout.Lines.Length; i++)
        {
            var start = origin + layout.StartOf(i, Anchor) * em;
            var pen = new Vector2(start.X, MathF.Round(start.Y)) + coat.Offset * scale;
            foreach (var glyph in layout.Shaped.Glyphs[layout.Lines[i].Start..layout.Lines[i].End])
            {
                if (glyph.Letter >= ShownLetters)
                    return;

                PaintGlyph(painter, layout.Shaped, glyph, pen, em, coat.Color, Math.Min(coat.StrokeWidth * scale, em));
                pen.X += glyph.Advance * em;
            }
        }
    }

    void PaintGlyph(Painter painter, ShapedText shaped, in ShapedGlyph glyph, Vector2 pen, float em, Color? coatColor, float strokeWidth)
    {
        if (glyph.Face is not { } face)
            return;

        var marks = shaped.Text.MarksAt(glyph.Letter);
        var stroke = Rounded(strokeWidth + (marks.IsBold ? ShapedText.BoldStroke * em : 0));
        var place = new Vector2(Rounded(pen.X + glyph.Offset.X * em), Rounded(pen.Y) + MathF.Round(glyph.Offset.Y * em));
        var pixel = Vector2.Round(place, MidpointRounding.ToNegativeInfinity);
        if (painter.Glyphs?.PictureOf(new Glyph(face, glyph.Id, Rounded(em * face.Scale), stroke, place - pixel)) is not { } picture)
            return;

        var (low, high) = (pixel + picture.Bounds.Min, pixel + picture.Bounds.Max);
        var onto = new Rect(_grid.Origin + low / _grid.PixelsPerUnit, _grid.Origin + high / _grid.PixelsPerUnit);
        var plain = coatColor ?? marks.Color;
        var capHeight = shaped.CapHeight * em;
        painter.Draw(picture, Rect.Whole, onto, plain ?? FillAt((high.Y - pen.Y) / capHeight), plain ?? FillAt((low.Y - pen.Y) / capHeight));
    }

    /// <summary>The colour of the letters' fill at this height, unless a mark sets another one.</summary>
    /// <param name="height">0 on the baseline, 1 at the top of a capital letter.</param>
    Color FillAt(float height) => lowerColor is { } lower ? Color.Mix(lower, color with { A = 1 }, Math.Clamp(height, 0, 1)) : color with { A = 1 };

    static float Rounded(float pixels) => MathF.Round(pixels * StepsPerPixel) / StepsPerPixel;
}
