using SkiaSharp;

namespace Bake.Art;

/// <summary>An area of one flat colour, in its part's units with y down. A stroke is the area that it covers.</summary>
/// <param name="Paint">A name of the palette with its steps, or <c>#RRGGBB</c>.</param>
/// <param name="Classes">Its own and those of the groups around it.</param>
sealed record Shape(SKPath Area, string Paint, float Opacity, float Blur, string[] Classes, SourceLine Source)
{
    public SKRect Bounds { get; } = SKRect.Inflate(Area.TightBounds, Blur * Skia.BlurReach, Blur * Skia.BlurReach);

    public Color ColorIn(Palette palette) =>
        (palette.Find(Paint) ?? throw Source.Unknown("colour", Paint, palette.Names)).Faded(Opacity);
}

/// <summary>Shapes that are lit as one body: the first, and those painted flat on it.</summary>
/// <param name="Depth">How round it looks: 1 as a ball, 0 flat.</param>
sealed record Form(Shape[] Shapes, string[] Classes, float Depth)
{
    public bool Glows => Classes.Contains("glow");
    public SKRect Bounds => Shapes.Select(shape => shape.Bounds).Aggregate(SKRect.Union);
}

/// <summary>The line round a whole part.</summary>
/// <param name="IsSoft">In each shape's own dark colour instead of ink, as scenery has it.</param>
readonly record struct Outline(float Width, bool IsSoft);
