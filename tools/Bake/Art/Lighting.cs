using SkiaSharp;

namespace Bake.Art;

/// <summary>Gives flat shapes an outline, a shadow and a bright rim, the same for all, so that parts by different authors match.</summary>
static class Lighting
{
    /// <summary>The width of the line between two forms of one part, in the part's units.</summary>
    public const float InnerLine = 1.7f;

    // The relief of a form says how wide its shadows are: at depth 1, this part of the form's shorter side, within these limits.
    const float ReliefPart = .17f, LeastRelief = 1.6f, MostRelief = 15;

    static readonly Crescent[] Crescents =
    [
        new(Push: new(-.8f, -1.9f), Blur: .8f, Color.Hex(0xB1A3CC), SKBlendMode.Modulate),        // soft shading of a round form
        new(Push: new(-.42f, -.9f), Blur: .1f, Color.Hex(0x907DB5), SKBlendMode.Modulate),        // sharp shadow
        new(Push: new(.26f, .62f), Blur: .12f, Color.Hex(0xFFF6CC, .36f), SKBlendMode.SrcATop),   // warm light at the edge
    ];

    /// <summary>A rim of shadow or light: the edge that a form leaves uncovered when its outline is pushed aside. Push and blur are multiples of the relief.</summary>
    readonly record struct Crescent(Vector2 Push, float Blur, Color Color, SKBlendMode Blend);

    public static Color Ink(Palette palette) => palette.Find("ink") ?? throw new ContentException(Palette.File, 1, "outlines need a colour 'ink'");

    /// <summary>Darkens a colour for its outline, with a touch of plum.</summary>
    public static Color LineColor(Color color) => new(color.R * .3f + .045f, color.G * .26f + .02f, color.B * .32f + .075f, color.A);

    public static void DrawEdge(SKCanvas canvas, Part part, Palette palette)
    {
        foreach (var shape in part.Forms.Where(form => !form.Glows).SelectMany(form => form.Shapes))
            DrawSwollen(canvas, shape, part.Outline.Width, part.Outline.IsSoft ? LineColor(shape.ColorIn(palette)) : Ink(palette));
    }

    public static void DrawFill(SKCanvas canvas, Part part, Palette palette)
    {
        foreach (var form in part.Forms)
        {
            if (form.Glows)
                DrawFlat(canvas, form, palette);
            else
                DrawLit(canvas, form, palette);
        }
    }

    static void DrawLit(SKCanvas canvas, Form form, Palette palette)
    {
        foreach (var shape in form.Shapes)
            DrawSwollen(canvas, shape, InnerLine, LineColor(shape.ColorIn(palette)));

        using var layer = new SKAutoCanvasRestore(canvas);
        canvas.SaveLayer(SKRect.Inflate(form.Bounds, InnerLine, InnerLine), null);
        DrawFlat(canvas, form, palette);
        if (form.Depth > 0)
            Shade(canvas, form);
    }

    static void Shade(SKCanvas canvas, Form form)
    {
        var relief = Math.Clamp(Math.Min(form.Bounds.Width, form.Bounds.Height) * ReliefPart, LeastRelief, MostRelief) * form.Depth;
        using var outside = Outside(form, reach: relief * Crescents.Max(crescent => crescent.Push.Length() + crescent.Blur * Skia.BlurReach) + InnerLine);
        foreach (var crescent in Crescents)
        {
            using var pushed = new SKAutoCanvasRestore(canvas);
            using var brush = Skia.Brush(crescent.Color, crescent.Blur * relief, crescent.Blend);
            canvas.Translate(crescent.Push.X * relief, crescent.Push.Y * relief);
            canvas.DrawPath(outside, brush);
        }
    }

    static SKPath Outside(Form form, float reach)
    {
        using var frame = new SKPathBuilder();
        frame.AddRect(SKRect.Inflate(form.Bounds, reach, reach));
        return form.Shapes.Aggregate(frame.Detach(), (outside, shape) =>
            outside.Op(shape.Area, SKPathOp.Difference) ?? throw shape.Source.Mistake("this shape is too tangled for light and shadow; make its outline simpler"));
    }

    static void DrawFlat(SKCanvas canvas, Form form, Palette palette)
    {
        foreach (var shape in form.Shapes)
        {
            using var fading = shape.Fade is { } fade
                ? SKShader.CreateLinearGradient(fade.From, fade.To, [.. shape.ColorsIn(palette).Select(Skia.ToSkia)], SKShaderTileMode.Clamp)
                : null;
            using var brush = Skia.Brush(fading == null ? shape.ColorIn(palette) : Color.White, shape.Blur);
            brush.Shader = fading;
            brush.IsDither = fading != null;
            canvas.DrawPath(shape.Area, brush);
        }
    }

    static void DrawSwollen(SKCanvas canvas, Shape shape, float by, Color color)
    {
        canvas.Fill(shape.Area, color);
        canvas.Stroke(shape.Area, color, 2 * by);
    }
}
