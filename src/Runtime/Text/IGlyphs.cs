namespace Runtime;

/// <summary>Makes pictures of letters when they are needed.</summary>
public interface IGlyphs
{
    /// <summary>A white picture in pixels; null if it would be empty. Its pivot is where the letter, without Shift, begins on the baseline.</summary>
    Picture? PictureOf(in Glyph glyph);
}

/// <summary>A letter of a face, with everything that its picture depends on.</summary>
/// <param name="Size">The size of an em, in pixels.</param>
/// <param name="Stroke">How much thicker the letter's strokes are than in the font, in pixels, for outlines and bold letters.</param>
/// <param name="Shift">How far the letter is moved to the right and up, in pixels: always less than one.</param>
public readonly record struct Glyph(Typeface Face, int Id, float Size, float Stroke, Vector2 Shift);
