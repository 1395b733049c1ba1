namespace Runtime;

/// <summary>Draws a straight band between two points, which are relative to its object and in that object's units.</summary>
public class Line : Visual
{
    public Vector2 from, to;
    public float width = .05f;

    /// <summary>The picture that is stretched along the line, with its left end at <see cref="from"/>. Null for a plain line.</summary>
    public Picture? picture;

    protected internal override void Draw(Painter painter)
    {
        painter.Scale(new Vector2(painter.UnitsPerObjectUnit));
        new Rib(from, to - from, width, Along: 0).DrawTo(new Rib(to, to - from, width, Along: 1), picture, painter);
    }
}
