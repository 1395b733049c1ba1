using SkiaSharp;

namespace Bake.Art;

/// <summary>Shortcuts for drawing on a canvas, shared by all that paints here.</summary>
static class Skia
{
    /// <summary>How far a blur can be seen, as a multiple of its strength.</summary>
    public const float BlurReach = 3;

    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear), Shrinking = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKColor ToSkia(this Color color) => (SKColor)new SKColorF(color.R, color.G, color.B, color.A);

    public static SKRect Around(Vector2 middle, Vector2 reach) => SKRect.Create(middle - reach, new SKSize(2 * reach.X, 2 * reach.Y));

    public static SKMatrix ToSkia(this Matrix3x2 matrix) => new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);

    /// <summary>Builds the matrix that moves a drawing to a place. A negative scale mirrors it.</summary>
    public static SKMatrix Place(Vector2 at, float scale) => SKMatrix.CreateScaleTranslation(scale, Math.Abs(scale), at.X, at.Y);

    /// <summary>Reads a word <c>X,Y[,SCALE]</c> as a place.</summary>
    public static SKMatrix Place(this SourceLine line, string word) => word.Split(',').Select(line.Float).ToArray() switch
    {
        [var x, var y] => SKMatrix.CreateTranslation(x, y),
        [var x, var y, var scale and not 0] => Place(new Vector2(x, y), scale),
        _ => throw line.Mistake($"'{word}' is no place like 40,-4,1.1"),
    };

    public static SKPaint Brush(Color color, float blur = 0, SKBlendMode blend = SKBlendMode.SrcOver) => new()
    {
        Color = color.ToSkia(),
        IsAntialias = true,
        BlendMode = blend,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    public static SKPaint Pen(Color color, float width) => new()
    {
        Color = color.ToSkia(),
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };

    public static Color Faded(this Color color, float opacity) => color with { A = color.A * opacity };

    /// <summary>Fills an area, moved by <paramref name="shift"/>.</summary>
    public static void Fill(this SKCanvas canvas, SKPath area, Color color, Vector2 shift = default, float blur = 0)
    {
        using var brush = Brush(color, blur);
        using var pushed = new SKAutoCanvasRestore(canvas);
        canvas.Translate(shift);
        canvas.DrawPath(area, brush);
    }

    /// <summary>Draws a line of this width, moved by <paramref name="shift"/>.</summary>
    public static void Stroke(this SKCanvas canvas, SKPath line, Color color, float width, Vector2 shift = default)
    {
        using var pen = Pen(color, width);
        using var pushed = new SKAutoCanvasRestore(canvas);
        canvas.Translate(shift);
        canvas.DrawPath(line, pen);
    }

    /// <summary>Paints one touch of a brush: a lens shape with pointed ends.</summary>
    public static void Dab(this SKCanvas canvas, Vector2 middle, Vector2 halfLength, float thickness, Color color)
    {
        var bulge = Vector2.Normalize(new Vector2(halfLength.Y, -halfLength.X)) * thickness;
        using var builder = new SKPathBuilder();
        builder.MoveTo(middle - halfLength);
        builder.QuadTo(middle + bulge, middle + halfLength);
        builder.QuadTo(middle - bulge, middle - halfLength);
        using var lens = builder.Detach();
        canvas.Fill(lens, color);
    }

    /// <summary>Limits drawing to an area until the result is disposed.</summary>
    public static SKAutoCanvasRestore Within(this SKCanvas canvas, SKPath area)
    {
        var restore = new SKAutoCanvasRestore(canvas);
        canvas.ClipPath(area, antialias: true);
        return restore;
    }

    /// <summary>Melts everything that is drawn until the result is disposed into one area of this colour, with round corners.</summary>
    public static SKAutoCanvasRestore Melted(this SKCanvas canvas, Color color, float radius)
    {
        var steepness = radius * 2;
        using var blur = SKImageFilter.CreateBlur(radius, radius);
        using var sharpen = SKColorFilter.CreateColorMatrix(
        [
            0, 0, 0, 0, color.R,
            0, 0, 0, 0, color.G,
            0, 0, 0, 0, color.B,
            0, 0, 0, steepness, (1 - steepness) / 2,
        ]);
        using var melt = SKImageFilter.CreateColorFilter(sharpen, blur);
        using var paint = new SKPaint { ImageFilter = melt };
        var restore = new SKAutoCanvasRestore(canvas);
        canvas.SaveLayer(paint);
        return restore;
    }

    public static SKImage Paint(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Makes an opaque image of an area by computing the colour of each pixel.</summary>
    public static SKImage Compute(SKRect area, int columns, int rows, Func<Vector2, Color> colorAt)
    {
        var corner = new Vector2(area.Left, area.Top);
        var pixelSize = new Vector2(area.Width / columns, area.Height / rows);
        var pixels = new byte[columns * rows * 4];
        for (var i = 0; i < columns * rows; i++)
        {
            var color = colorAt(corner + new Vector2(i % columns + .5f, i / columns + .5f) * pixelSize);
            pixels[i * 4] = Byte(color.R);
            pixels[i * 4 + 1] = Byte(color.G);
            pixels[i * 4 + 2] = Byte(color.B);
            pixels[i * 4 + 3] = byte.MaxValue;
        }
        return SKImage.FromPixelCopy(new SKImageInfo(columns, rows, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);

        static byte Byte(float channel) => (byte)(channel * byte.MaxValue + .5f);
    }
}
