namespace Lampway;

/// <summary>Draws a ring on the ground for each unit in its list: under the unit or, at the end of a dotted line, where it will go.</summary>
public class FootRings : Visual
{
    /// <summary>The least distance between two dots of a line, in world units.</summary>
    const float DotSpacing = .3f;

    /// <summary>The scale of the ring's picture when it is drawn as a dot.</summary>
    const float DotSize = .45f;

    public Picture picture = null!;

    /// <summary>The scale of the ring, by <see cref="UnitSize"/>.</summary>
    public List<float> unitSize = [];

    public List<(BaseUnit Unit, Vector3 Ahead)> Units { get; } = [];

    protected override void Draw(Painter painter)
    {
        foreach (var (unit, ahead) in Units)
        {
            var from = (unit.Position + unit.DrawnAside - Node.WorldPosition).AsVector2();
            var way = ahead.AsVector2();
            var size = unitSize[(int)unit.mySize];
            var dots = (int)(way.Length() / DotSpacing);
            for (var i = 0; i < dots; i++)
                DrawRing(painter, from + way * i / dots, DotSize);
            DrawRing(painter, from + way, size);
        }
    }

    void DrawRing(Painter painter, Vector2 place, float size) =>
        painter.Draw(picture, Matrix3x2.CreateScale(size) * Matrix3x2.CreateTranslation(place * painter.UnitsPerObjectUnit), Color.White);
}
