using SkiaSharp;

namespace Bake.Art;

/// <summary>A flat drawing. Most of its colours are names, which a palette defines later. Its pivot is 0,0 and y points down.</summary>
/// <param name="Text">The part's source text, for its recipe.</param>
sealed record Part(string Id, SourceLine Source, string Text, Form[] Forms, Outline Outline)
{
    /// <summary>The width of the shadow that the part casts on the ground, in its own units. 0 for none.</summary>
    public float ShadowWidth { get; init; }

    /// <summary>True if the part stands on a map, so that units can walk behind it. Otherwise it is painted into the ground.</summary>
    public bool Stands { get; init; }

    /// <summary>The area that the part covers, with its outline.</summary>
    public SKRect Bounds
    {
        get
        {
            var rim = Math.Max(Outline.Width, Lighting.InnerLine);
            return SKRect.Inflate(Forms.Select(form => form.Bounds).DefaultIfEmpty().Aggregate(SKRect.Union), rim, rim);
        }
    }

    /// <summary>The colours that the part uses: names in the palette or hex codes, without the + and - that make them lighter and darker.</summary>
    public IEnumerable<string> ColorNames => Shapes.SelectMany(shape => shape.Paints).Select(paint => paint.TrimEnd('+', '-')).Distinct();

    IEnumerable<Shape> Shapes => Forms.SelectMany(form => form.Shapes);

    /// <summary>Returns a text with everything on which the part's picture in this palette depends.</summary>
    public string Recipe(Palette palette) => $"{Text} {Lighting.Ink(palette)} {string.Concat(Shapes.SelectMany(shape => shape.ColorsIn(palette)))}";

    /// <summary>Returns the part without its shapes of a class. A form with that class is left out whole, with the flat shapes on it.</summary>
    public Part Without(string className) => !Shapes.Any(shape => shape.Classes.Contains(className)) ? this : this with
    {
        Text = $"{Text} without {className}",
        Forms =
        [
            .. Forms.Where(form => !form.Classes.Contains(className))
                .Select(form => form with { Shapes = [.. form.Shapes.Where(shape => !shape.Classes.Contains(className))] })
                .Where(form => form.Shapes.Length > 0),
        ],
    };

    /// <summary>Only those forms that shine at any hour: lit windows, flames, embers.</summary>
    public Part Shining => this with { Forms = [.. Forms.Where(form => form.Classes.Contains("shines"))], ShadowWidth = 0 };

    public LitPart Light(Palette palette, float pixelsPerUnit) => new(
        Cutout.Paint(Bounds, pixelsPerUnit, canvas => Lighting.DrawEdge(canvas, this, palette)),
        Cutout.Paint(Bounds, pixelsPerUnit, canvas => Lighting.DrawFill(canvas, this, palette)));
}

/// <summary>A part as two pictures, its outline and its fill. A figure draws all outlines before all fills, so that no line crosses a joint.</summary>
sealed record LitPart(Cutout Edge, Cutout Fill);
