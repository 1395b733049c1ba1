namespace Runtime;

/// <summary>Makes pictures of letters when they are first needed.</summary>
public interface IGlyphs
{
    /// <summary>A white picture, measured in pixels. Its pivot is where the letter begins on the baseline. Null if there is nothing to see.</summary>
    Picture? PictureOf(in Glyph glyph);
}

/// <summary>A letter's shape in a face, exactly as it will be drawn.</summary>
/// <param name="Size">The size of an em, in pixels.</param>
/// <param name="Stroke">The width of an outline in pixels. Half of it lies inside the letter's edge, half outside.</param>
/// <param name="Shift">How far the letter is moved to the right and up, in parts of a pixel.</param>
public readonly record struct Glyph(Typeface Face, int Id, float Size, float Stroke, Vector2 Shift);
