namespace Runtime;

/// <param name="Part">Where on the picture: 0 to 1 from its bottom left.</param>
public readonly record struct Corner(Vector2 Place, Vector2 Part, Color Tint)
{
    internal static Corner Mix(in Corner from, in Corner to, float part) =>
        new(Vector2.Lerp(from.Place, to.Place, part), Vector2.Lerp(from.Part, to.Part, part), Color.Mix(from.Tint, to.Tint, part));
}

/// <summary>A piece of a picture as it is seen: four corners on the screen, in order round it, with their final tints.</summary>
public readonly record struct Quad(Picture Picture, Look Look, Corner A, Corner B, Corner C, Corner D)
{
    /// <summary>The smallest upright rectangle round it.</summary>
    public Rect Bounds => new(
        Vector2.MinNative(Vector2.MinNative(A.Place, B.Place), Vector2.MinNative(C.Place, D.Place)),
        Vector2.MaxNative(Vector2.MaxNative(A.Place, B.Place), Vector2.MaxNative(C.Place, D.Place)));
}

/// <summary>A run of quads that show the same page in the same look.</summary>
/// <param name="Halvings">They are seen so small that the page should be halved this often first, or they would shimmer.</param>
public readonly record struct Batch(Page Page, Look Look, int First, int Count, int Halvings = 0);
