using SkiaSharp;

namespace Bake.Art;

/// <summary>An area of one flat colour, in its part's units with y down. A stroke is the area that it covers.</summary>
/// <param name="Paint">A name of the palette with its steps, or <c>#RRGGBB</c>.</param>
/// <param name="Classes">Its own and those of the groups around it.</param>
sealed record Shape(SKPath Area, string Paint, float Opacity, float Blur, string[] Classes, SourceLine Source)
{
    public SKRect Bounds { get; } = SKRect.Inflate(Area.TightBounds, Blur * Skia.BlurReach, Blur * Skia.BlurReach);

    public Fade? Fade { get; init; }

    /// <summary>Its own paint, and those that it fades to.</summary>
    public IEnumerable<string> Paints => [Paint, .. Fade?.Paints ?? []];

    public Color ColorIn(Palette palette) => ColorsIn(palette).First();

    public IEnumerable<Color> ColorsIn(Palette palette) =>
        Paints.Select(paint => (palette.Find(paint) ?? throw Source.Unknown("colour", paint, palette.Names)).Faded(Opacity));
}

/// <summary>A shape's own colour holds at one point and turns, in even steps, through these paints to the last at the other.</summary>
sealed record Fade(SKPoint From, SKPoint To, string[] Paints);

/// <summary>Shapes that are lit as one body: the first, and those painted flat on it.</summary>
/// <param name="Depth">How round it looks: 1 as a ball, 0 flat.</param>
sealed record Form(Shape[] Shapes, string[] Classes, float Depth)
{
    public bool Glows => Classes.Contains("glow") || Classes.Contains("shines");
    public SKRect Bounds => Shapes.Select(shape => shape.Bounds).Aggregate(SKRect.Union);
}

/// <summary>The line round a whole part.</summary>
/// <param name="IsSoft">In each shape's own dark colour instead of ink, as scenery has it.</param>
readonly record struct Outline(float Width, bool IsSoft);
