namespace Runtime;

/// <summary>One picture, held by its pivot.</summary>
public class Sprite : Visual
{
    public Picture? picture;
    public bool flipX, flipY;

    /// <summary>In its object's units; without it, the picture's own size.</summary>
    public Vector2? size;

    protected internal override void Draw(Painter painter) => throw new NotImplementedException();
}
