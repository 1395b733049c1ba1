namespace Runtime;

/// <summary>A corner of a quad: its place, the point of the picture that is drawn there, and the tint.</summary>
/// <param name="Part">The point of the picture: 0 to 1 from its bottom left.</param>
public readonly record struct Corner(Vector2 Place, Vector2 Part, Color Tint)
{
    internal static Corner Mix(in Corner from, in Corner to, float part) =>
        new(Vector2.Lerp(from.Place, to.Place, part), Vector2.Lerp(from.Part, to.Part, part), Color.Mix(from.Tint, to.Tint, part));
}

/// <summary>A part of a picture as it is drawn: four corners on the screen, in order round it, with their final tints.</summary>
public readonly record struct Quad(Picture Picture, Look Look, Corner A, Corner B, Corner C, Corner D)
{
    /// <summary>The smallest upright rectangle round the quad.</summary>
    public Rect Bounds => new(
        Vector2.MinNative(Vector2.MinNative(A.Place, B.Place), Vector2.MinNative(C.Place, D.Place)),
        Vector2.MaxNative(Vector2.MaxNative(A.Place, B.Place), Vector2.MaxNative(C.Place, D.Place)));
}

/// <summary>Quads that follow each other in a <see cref="DrawList"/> and use the same page and look.</summary>
/// <param name="Halvings">How often the page's size is halved before drawing, so that pictures don't shimmer when they are shown small.</param>
public readonly record struct Batch(Page Page, Look Look, int First, int Count, int Halvings = 0);
