using SkiaSharp;

namespace Bake.Art;

/// <summary>A drawn part that stands or lies at a place on a map.</summary>
/// <param name="Scale">Negative if the part is mirrored.</param>
sealed record Prop(Part Part, Palette Palette, Vector2 Place, float Scale)
{
    /// <summary>Screen units for each unit in which scenery is drawn.</summary>
    public const float UsualSize = 1 / 3f;

    /// <summary>The part at its place and in its size on the map.</summary>
    public Piece Piece => new(Part, Palette, Skia.Place(Place, Scale * UsualSize));

    /// <summary>The area that the prop covers on the map.</summary>
    public SKRect Bounds => Piece.Bounds;

    /// <summary>The prop as a picture whose pivot is its foot. Even if it is mirrored, its shadow falls to the right.</summary>
    public Stack Stack => Stack.Of(Part, Palette, Skia.Place(Vector2.Zero, Scale * UsualSize));

    /// <summary>Paints props into the ground, the farthest first.</summary>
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
