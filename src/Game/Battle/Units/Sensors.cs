namespace Lampway;

public interface HasRangeUnit
{
    void OnDetectEnemyInRange(BaseUnit enemy);
    void OnEnemyGetOutRange(BaseUnit enemy);
}

[Kept]
public interface HasAllyRangeUnit
{
    void OnDetectAllyInRange(BaseUnit? ally);
    void OnAllyGetOutRange(BaseUnit? ally);
}

/// <summary>Leads from a shape that can be tapped to its unit.</summary>
public class UnitBody : Component
{
    public BaseUnit? myUnit;
}

/// <summary>A circle that notices units. The layer of its object decides which ones. Units on layer 0 are never noticed.</summary>
public abstract class Sensor : Component
{
    public CircleShape myCircle = null!;

    public float GetRange() => myCircle.radius;
    public void SetRange(float range) => myCircle.radius = range;

    /// <summary>Finds the unit of a shape. Null if the shape belongs to none, which is logged as an error.</summary>
    public static BaseUnit? UnitOf(Shape shape)
    {
        var unit = shape.Node.Get<BaseUnit>();
        if (unit == null)
            Log.Once(Severity.Error, $"[Sensor] {shape} belongs to no unit, but is on a layer for units; it is ignored");
        return unit;
    }
}

/// <summary>Keeps a list of the units inside, in the order in which they came. When it is switched off, it reports that all of them left.</summary>
public abstract class ListSensor : Sensor
{
    /// <summary>Called when a unit enters or leaves. There is only one listener each: the next one replaces it.</summary>
    public Action<BaseUnit>? UnitInRange, UnitOutRange;

    protected List<BaseUnit> Inside { get; } = [];

    public override void Touched(Shape other)
    {
        if (UnitOf(other) is not { } unit || !Notices(unit))
            return;

        Inside.Add(unit);
        UnitInRange?.Invoke(unit);
    }

    public override void Parted(Shape other)
    {
        if (UnitOf(other) is { } unit && Inside.Remove(unit))
            UnitOutRange?.Invoke(unit);
    }

    protected virtual bool Notices(BaseUnit unit) => true;
}

public class DetectRange : ListSensor
{
    public List<BaseUnit> list => Inside;
    [Kept] public CircleShape circleCollider => myCircle;
}

public class RangeUnit : ListSensor
{
    public List<BaseUnit> listUnitDetect => Inside;

    public void SetActive(bool isActive) => Node.Active = isActive;
    [Kept] public void SetColliderActive(bool isActive) => myCircle.enabled = isActive;
}

/// <summary>Notices units that can be hit in melee, so not flying ones.</summary>
public class RangeMelleAttackUnit : RangeUnit
{
    protected override bool Notices(BaseUnit unit) => !unit.IsType(UnitType.FLY);
}

/// <summary>A sensor that reports to the unit that it belongs to, if there is one.</summary>
public abstract class HostSensor<THost> : Sensor where THost : class
{
    public BaseUnit? myHost;

    protected THost? Host => myHost as THost;

    protected override IEnumerable<string> Mistakes() => myHost != null && Host == null ? [$"myHost must be a {typeof(THost).Name}"] : [];
}

/// <summary>Reports living units that enter, and all units that leave.</summary>
public class RangeDetectEnemy : HostSensor<HasRangeUnit>
{
    public override void Touched(Shape other)
    {
        if (UnitOf(other) is { isDead: false } enemy)
            Host?.OnDetectEnemyInRange(enemy);
    }

    public override void Parted(Shape other)
    {
        if (UnitOf(other) is { } enemy)
            Host?.OnEnemyGetOutRange(enemy);
    }
}

[Kept]
public class AllyRange : HostSensor<HasAllyRangeUnit>
{
    public override void Touched(Shape other) => Host?.OnDetectAllyInRange(UnitOf(other));
    public override void Parted(Shape other) => Host?.OnAllyGetOutRange(UnitOf(other));
}
