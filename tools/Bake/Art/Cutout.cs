using SkiaSharp;

namespace Bake.Art;

/// <summary>Finished pixels and the point that they are held by.</summary>
/// <param name="Pivot">In pixels from the top left.</param>
sealed record Cutout(SKImage Image, Vector2 Pivot)
{
    const byte FaintestSeen = 3;

    // In pixels: an outline swings a little past its bounds at sharp turns.
    const int Slack = 4;

    public int Width => Image.Width;
    public int Height => Image.Height;

    /// <summary>Nothing of it can be seen, as of the edge of a part that only glows.</summary>
    public bool IsEmpty => SeenArea().IsEmpty;

    public bool SurroundsPivot => Pivot.X >= 1 && Pivot.Y >= 1 && Pivot.X <= Width - 1 && Pivot.Y <= Height - 1;

    /// <summary>What is drawn within the bounds, held by 0,0.</summary>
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

    /// <summary>Just this area, to be filled to its edges, held by its middle.</summary>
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

    /// <summary>Without the clear rows and columns around it; of an empty one, one clear pixel is left.</summary>
    public Cutout Trimmed()
    {
        var area = SeenArea() is { IsEmpty: false } seen ? seen : SKRectI.Create(1, 1);
        return new Cutout(Skia.Paint(area.Width, area.Height, canvas => canvas.DrawImage(Image, -area.Left, -area.Top, SKSamplingOptions.Default)),
            Pivot - new Vector2(area.Left, area.Top));
    }

    /// <summary>Held by the middle of what can be seen.</summary>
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
