namespace Lampway;

/// <summary>A ring on the ground under each of some units, wherever they are when it is drawn.</summary>
public class FootRings : Visual
{
    public Picture picture = null!;

    /// <summary>Its scale, by <see cref="UnitSize"/>.</summary>
    public List<float> unitSize = [];

    public List<BaseUnit> Units { get; } = [];

    protected override void Draw(Painter painter)
    {
        foreach (var unit in Units)
        {
            var place = (unit.Position - Node.WorldPosition).AsVector2() * painter.UnitsPerObjectUnit;
            painter.Draw(picture, Matrix3x2.CreateScale(unitSize[(int)unit.mySize]) * Matrix3x2.CreateTranslation(place), Color.White);
        }
    }
}
