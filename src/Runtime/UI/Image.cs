namespace Runtime;

/// <summary>A picture that fills the box of its object.</summary>
public class Image : Visual
{
    public Picture? picture;
    public bool blocksTaps;
    public float fill = 1;

    protected internal override void Draw(Painter painter) { }
}
