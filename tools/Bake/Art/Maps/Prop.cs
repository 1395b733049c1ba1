using SkiaSharp;

namespace Bake.Art;

/// <summary>A part at a place of a map.</summary>
sealed record Prop(Part Part, Palette Palette, Vector2 Place, float Scale)
{
    /// <summary>Screen units to a unit of scenery.</summary>
    public const float UsualSize = 1 / 3f;

    /// <summary>What it covers on the map.</summary>
    public SKRect Bounds => Matrix.MapRect(Part.Bounds);

    SKMatrix Matrix => SKMatrix.CreateScaleTranslation(Scale * UsualSize, Scale * UsualSize, Place.X, Place.Y);

    /// <summary>Paints props into the ground, from far to near.</summary>
    public static void DrawAll(SKCanvas canvas, IEnumerable<Prop> props)
    {
        foreach (var prop in props.OrderBy(prop => prop.Place.Y))
        {
            using var placed = new SKAutoCanvasRestore(canvas);
            canvas.Concat(prop.Matrix);
            Stack.Of(prop.Part, prop.Palette).DrawWithShadow(canvas);
        }
    }
}
