using SkiaSharp;

namespace Bake.Art;

/// <summary>A part at a place of a map.</summary>
/// <param name="Scale">Below 0 it is mirrored.</param>
sealed record Prop(Part Part, Palette Palette, Vector2 Place, float Scale)
{
    /// <summary>Screen units to a unit of scenery.</summary>
    public const float UsualSize = 1 / 3f;

    /// <summary>As it stands on the map.</summary>
    public Piece Piece => new(Part, Palette, Skia.Place(Place, Scale * UsualSize));

    /// <summary>What it covers on the map.</summary>
    public SKRect Bounds => Piece.Bounds;

    /// <summary>Held by its foot; mirrored or not, its shadow falls to the right.</summary>
    public Stack Stack => Stack.Of(Part, Palette, Skia.Place(Vector2.Zero, Scale * UsualSize));

    /// <summary>Paints props into the ground, from far to near.</summary>
    public static void DrawAll(SKCanvas canvas, IEnumerable<Prop> props)
    {
        foreach (var prop in props.OrderBy(prop => prop.Place.Y))
            prop.Draw(canvas);
    }

    public void Draw(SKCanvas canvas)
    {
        using var placed = new SKAutoCanvasRestore(canvas);
        canvas.Translate(Place);
        Stack.DrawWithShadow(canvas);
    }
}
