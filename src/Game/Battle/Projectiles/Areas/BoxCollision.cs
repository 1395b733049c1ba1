namespace Lampway;

/// <summary>Lists the units that are in its object's box, in the order in which they entered.</summary>
public class BoxCollision : Component
{
    [Kept] public Action<BaseUnit>? InRange, OutRange;

    public readonly List<BaseUnit> list = [];

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { } unit)
            return;

        list.Add(unit);
        InRange?.Invoke(unit);
    }

    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is { } unit && list.Remove(unit))
            OutRange?.Invoke(unit);
    }

    public void SetActive(bool isActive) => Node.Active = isActive;

    [Kept] public void IEHide() => InRange = OutRange = null;
}
