using SkiaSharp;

namespace Bake.Art;

/// <summary>A finished picture, with the point (pivot) that is put at its place in a larger one.</summary>
/// <param name="Pivot">In pixels from the top left corner.</param>
sealed record Cutout(SKImage Image, Vector2 Pivot)
{
    const byte FaintestSeen = 3;

    // In pixels. Spare room round a painted picture, so that no soft edge is cut off.
    const int Slack = 4;

    public int Width => Image.Width;
    public int Height => Image.Height;

    /// <summary>True if nothing can be seen in the picture, like the outlines of a part that only glows.</summary>
    public bool IsEmpty => SeenArea().IsEmpty;

    public bool SurroundsPivot => Pivot.X >= 1 && Pivot.Y >= 1 && Pivot.X <= Width - 1 && Pivot.Y <= Height - 1;

    /// <summary>Paints what lies within the bounds. The pivot is the drawing's point 0,0.</summary>
    public static Cutout Paint(SKRect bounds, float pixelsPerUnit, Action<SKCanvas> draw)
    {
        var area = SKRectI.Ceiling(SKMatrix.CreateScale(pixelsPerUnit, pixelsPerUnit).MapRect(bounds), outwards: true);
        area.Inflate(Slack, Slack);
        var image = Skia.Paint(area.Width, area.Height, canvas =>
        {
            canvas.Translate(-area.Left, -area.Top);
            canvas.Scale(pixelsPerUnit);
            draw(canvas);
        });
        return new Cutout(image, new Vector2(-area.Left, -area.Top));
    }

    /// <summary>Paints exactly this area, with no room round it. The pivot is the middle.</summary>
    public static Cutout PaintSheet(SKRect area, float pixelsPerUnit, Action<SKCanvas> draw)
    {
        var (width, height) = ((int)(area.Width * pixelsPerUnit), (int)(area.Height * pixelsPerUnit));
        var image = Skia.Paint(width, height, canvas =>
        {
            canvas.Scale(pixelsPerUnit);
            canvas.Translate(-area.Left, -area.Top);
            draw(canvas);
        });
        return new Cutout(image, new Vector2(width, height) / 2);
    }

    /// <summary>Returns the picture without the clear rows and columns round it. If nothing can be seen, one clear pixel is left.</summary>
    public Cutout Trimmed()
    {
        var area = SeenArea() is { IsEmpty: false } seen ? seen : SKRectI.Create(1, 1);
        return new Cutout(Skia.Paint(area.Width, area.Height, canvas => canvas.DrawImage(Image, -area.Left, -area.Top, SKSamplingOptions.Default)),
            Pivot - new Vector2(area.Left, area.Top));
    }

    /// <summary>Returns the picture with its pivot in the middle of what can be seen.</summary>
    public Cutout Centred()
    {
        var seen = SeenArea();
        return this with { Pivot = new Vector2(seen.Left + seen.Right, seen.Top + seen.Bottom) / 2 };
    }

    SKRectI SeenArea()
    {
        using var pixmap = Image.PeekPixels();
        var pixels = pixmap.GetPixelSpan();
        var (width, height) = (Width, Height);
        var left = width;
        var top = height;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (pixels[(y * width + x) * 4 + 3] >= FaintestSeen)
                {
                    left = Math.Min(left, x);
                    top = Math.Min(top, y);
                    right = Math.Max(right, x + 1);
                    bottom = y + 1;
                }
            }
        }
        return right == 0 ? SKRectI.Empty : new SKRectI(left, top, right, bottom);
    }
}
