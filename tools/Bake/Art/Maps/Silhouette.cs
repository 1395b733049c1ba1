using SkiaSharp;

namespace Bake.Art;

/// <summary>All that a piece of scenery covers, but for its glow.</summary>
sealed class Silhouette(Piece piece)
{
    // In screen units. What is lower hides nobody, and the trunks of trees are thinner.
    const float LeastHeight = 45, LeastFoot = 30;

    /// <summary>The part of its height that is its foot, and how much of that must be filled to bear something.</summary>
    const float FootPart = .15f, Filled = .4f;

    readonly SKPath[] _areas =
        [.. piece.Part.Forms.Where(form => !form.Classes.Contains("glow")).SelectMany(form => form.Shapes).Where(shape => shape.Blur == 0).Select(shape => shape.Area)];

    /// <summary>Whether it is high and stands on a broad foot, as houses, towers and rocks do.</summary>
    public bool IsSolid
    {
        get
        {
            var bounds = piece.Place.MapRect(_areas.Select(area => area.TightBounds).DefaultIfEmpty().Aggregate(SKRect.Union));
            return bounds.Height > LeastHeight && FootWidth(bounds) > LeastFoot;
        }
    }

    public void Draw(SKCanvas canvas)
    {
        using var ink = Skia.Brush(Color.Black);
        using var placed = new SKAutoCanvasRestore(canvas);
        canvas.Concat(piece.Place);
        foreach (var area in _areas)
            canvas.DrawPath(area, ink);
    }

    /// <summary>The foot is painted as a single row, in which each pixel tells how much of its column is filled.</summary>
    int FootWidth(SKRect bounds)
    {
        var height = bounds.Height * FootPart;
        using var row = Skia.Paint((int)MathF.Ceiling(bounds.Width), 1, canvas =>
        {
            canvas.Scale(1, 1 / height);
            canvas.Translate(-bounds.Left, height - bounds.Bottom);
            Draw(canvas);
        });
        using var pixels = row.PeekPixels();
        return Enumerable.Range(0, row.Width).Count(x => pixels.GetPixelColor(x, 0).Alpha > Filled * byte.MaxValue);
    }
}
