namespace Lampway;

/// <summary>A ring on the ground for each of some units, under it or so far ahead of it.</summary>
public class FootRings : Visual
{
    public Picture picture = null!;

    /// <summary>Its scale, by <see cref="UnitSize"/>.</summary>
    public List<float> unitSize = [];

    public List<(BaseUnit Unit, Vector3 Ahead)> Units { get; } = [];

    protected override void Draw(Painter painter)
    {
        foreach (var (unit, ahead) in Units)
        {
            var place = (unit.Position + ahead - Node.WorldPosition).AsVector2() * painter.UnitsPerObjectUnit;
            painter.Draw(picture, Matrix3x2.CreateScale(unitSize[(int)unit.mySize]) * Matrix3x2.CreateTranslation(place), Color.White);
        }
    }
}
