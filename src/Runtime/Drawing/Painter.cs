namespace Runtime;

/// <summary>
/// Takes what one visual draws. Places count in screen units from the visual's object, y up, on a canvas and in the
/// world alike. The visual's colour, its look, the opacity of groups and the cut of scroll areas are applied here.
/// </summary>
public sealed class Painter
{
    /// <summary>The window's pixels to one of the visual's units, as it is seen now: letters are made at that size.</summary>
    public float PixelsPerUnit => throw new NotImplementedException();

    /// <summary>Starts as the visual's own; it may change it between pictures.</summary>
    public Look Look { get; set; }

    /// <summary>A whole picture with its pivot at the origin of <paramref name="place"/>.</summary>
    public void Draw(Picture picture, in Matrix3x2 place, Color tint) => throw new NotImplementedException();

    /// <summary>A part of a picture (0 to 1 from its bottom left) stretched over a rectangle, tinted from top to bottom.</summary>
    public void Draw(Picture picture, Rect part, Rect onto, Color top, Color bottom) => throw new NotImplementedException();

    /// <summary>Any four corners in order round the quad; two equal ones make a triangle.</summary>
    public void Draw(Picture picture, in Corner a, in Corner b, in Corner c, in Corner d) => throw new NotImplementedException();

    /// <summary>A plain white picture, for shields, bars and lines.</summary>
    public static Picture Blank { get; } = new("blank", new Page(4, 4, null, [.. Enumerable.Repeat(byte.MaxValue, 64)]), new Rect(1, 1, 3, 3), Vector2.One, new Vector2(.5f));

    /// <summary>The nearest place that lies on a whole pixel of the window, if the visual stands upright: letters stay sharp there.</summary>
    public Vector2 Snap(Vector2 place) => throw new NotImplementedException();

    /// <summary>Makes pictures of letters; null where nothing is really shown.</summary>
    public IGlyphs? Glyphs => throw new NotImplementedException();
}

/// <param name="Part">Where on the picture: 0 to 1 from its bottom left.</param>
public readonly record struct Corner(Vector2 Place, Vector2 Part, Color Tint);
