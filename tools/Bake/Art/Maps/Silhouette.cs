using SkiaSharp;

namespace Bake.Art;

/// <summary>The area that a piece of scenery covers, without its glow.</summary>
sealed class Silhouette(Piece piece)
{
    // In screen units. Lower things hide nobody, and what stands on a narrower foot is a tree.
    const float LeastHeight = 45, LeastFoot = 30;

    /// <summary>The share of a thing's height, from below, that counts as its foot.</summary>
    const float FootPart = .15f;

    /// <summary>The share of a column of the foot that must be filled for the column to count towards the foot's width.</summary>
    const float Filled = .4f;

    readonly SKPath[] _areas =
        [.. piece.Part.Forms.Where(form => !form.Classes.Contains("glow")).SelectMany(form => form.Shapes).Where(shape => shape.Blur == 0).Select(shape => shape.Area)];

    /// <summary>True if the piece is high and stands on a broad foot, like a house, tower or rock.</summary>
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

    /// <summary>Measures the foot's width. Paints the foot as a single row of pixels, whose alpha shows how much of each column is filled.</summary>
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
