using SkiaSharp;

namespace Bake.Art;

/// <summary>An area of one flat colour, in its part's units with y down. A stroke is stored as the area that it covers.</summary>
/// <param name="Paint">A colour's name in the palette, which + and - make lighter and darker, or <c>#RRGGBB</c>.</param>
/// <param name="Classes">The classes of the shape and of the groups around it.</param>
sealed record Shape(SKPath Area, string Paint, float Opacity, float Blur, string[] Classes, SourceLine Source)
{
    public SKRect Bounds { get; } = SKRect.Inflate(Area.TightBounds, Blur * Skia.BlurReach, Blur * Skia.BlurReach);

    public Fade? Fade { get; init; }

    /// <summary>The shape's own paint, and those that it fades to.</summary>
    public IEnumerable<string> Paints => [Paint, .. Fade?.Paints ?? []];

    public Color ColorIn(Palette palette) => ColorsIn(palette).First();

    public IEnumerable<Color> ColorsIn(Palette palette) =>
        Paints.Select(paint => (palette.Find(paint) ?? throw Source.Unknown("colour", paint, palette.Names)).Faded(Opacity));
}

/// <summary>A gradient: the shape has its own colour at one point, and changes evenly through these paints to the last one at the other point.</summary>
sealed record Fade(SKPoint From, SKPoint To, string[] Paints);

/// <summary>Shapes that are shaded as one body: a single shape or a group, and those painted flat on it.</summary>
/// <param name="Depth">How round the shading makes the form look: 0 is flat, 1 is usual.</param>
sealed record Form(Shape[] Shapes, string[] Classes, float Depth)
{
    public bool Glows => Classes.Contains("glow") || Classes.Contains("shines");
    public SKRect Bounds => Shapes.Select(shape => shape.Bounds).Aggregate(SKRect.Union);
}

/// <summary>The line round a whole part.</summary>
/// <param name="IsSoft">True if the line has a dark shade of each shape's colour, as for scenery, instead of ink.</param>
readonly record struct Outline(float Width, bool IsSoft);
