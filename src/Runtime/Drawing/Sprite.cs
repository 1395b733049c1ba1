namespace Runtime;

/// <summary>Draws one picture, with its pivot at the object's position.</summary>
public class Sprite : Visual
{
    public Picture? picture;
    public bool flipX, flipY;

    /// <summary>The size at which the picture is shown, in the object's units; null for its own size. Its borders aren't stretched.</summary>
    public Vector2? size;

    protected internal override void Draw(Painter painter)
    {
        if (picture == null)
            return;

        if (flipX || flipY)
            painter.Scale(new Vector2(flipX ? -1 : 1, flipY ? -1 : 1));

        if (size is { } wanted)
        {
            var stretch = wanted * painter.UnitsPerObjectUnit / picture.Size;
            painter.DrawSliced(picture, new Rect(picture.Bounds.Min * stretch, picture.Bounds.Max * stretch), Color.White);
        }
        else
        {
            painter.Draw(picture, Rect.Whole, picture.Bounds, Color.White, Color.White);
        }
    }
}
