namespace Runtime;

/// <summary>Makes pictures of letters, each when it is first needed.</summary>
public interface IGlyphs
{
    /// <summary>White, measured in pixels, with its pivot where the pen stands on the baseline; null for what leaves no ink.</summary>
    Picture? PictureOf(in Glyph glyph);
}

/// <summary>One shape of a face, as it is to lie on the window's pixels.</summary>
/// <param name="Size">Pixels to the em.</param>
/// <param name="Stroke">The width in pixels of a pen that is led along its edge, half inside and half outside.</param>
/// <param name="Shift">The parts of a pixel by which it stands to the right of its pivot and above it.</param>
public readonly record struct Glyph(Typeface Face, int Id, float Size, float Stroke, Vector2 Shift);
