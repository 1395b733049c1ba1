using SkiaSharp;

namespace Bake.Art;

/// <summary>A flat drawing whose colours are still names. Its pivot is 0,0 and y runs down.</summary>
/// <param name="Text">All that was written about it.</param>
sealed record Part(string Id, SourceLine Source, string Text, Form[] Forms, Outline Outline)
{
    /// <summary>As scenery: the width of its shadow on the ground, in its own units.</summary>
    public float ShadowWidth { get; init; }

    /// <summary>As scenery: units can walk behind it. What doesn't stand is painted into the ground.</summary>
    public bool Stands { get; init; }

    /// <summary>What it covers, with its outline.</summary>
    public SKRect Bounds
    {
        get
        {
            var rim = Math.Max(Outline.Width, Lighting.InnerLine);
            return SKRect.Inflate(Forms.Select(form => form.Bounds).DefaultIfEmpty().Aggregate(SKRect.Union), rim, rim);
        }
    }

    /// <summary>The names of the palette that it is painted with.</summary>
    public IEnumerable<string> ColorNames => Shapes.SelectMany(shape => shape.Paints).Select(paint => paint.TrimEnd('+', '-')).Distinct();

    IEnumerable<Shape> Shapes => Forms.SelectMany(form => form.Shapes);

    /// <summary>A text that changes just when its picture does.</summary>
    public string Recipe(Palette palette) => $"{Text} {Lighting.Ink(palette)} {string.Concat(Shapes.SelectMany(shape => shape.ColorsIn(palette)))}";

    /// <summary>This part without the elements of a class, and without what is painted flat on them.</summary>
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

    /// <summary>The forms that no hour dims: lit windows, flames, embers.</summary>
    public Part Shining => this with { Forms = [.. Forms.Where(form => form.Classes.Contains("shines"))], ShadowWidth = 0 };

    public LitPart Light(Palette palette, float pixelsPerUnit) => new(
        Cutout.Paint(Bounds, pixelsPerUnit, canvas => Lighting.DrawEdge(canvas, this, palette)),
        Cutout.Paint(Bounds, pixelsPerUnit, canvas => Lighting.DrawFill(canvas, this, palette)));
}

/// <summary>A part as two pictures. The edges of all parts of a figure are drawn before its fills, which makes clean joints.</summary>
sealed record LitPart(Cutout Edge, Cutout Fill);
