namespace Lampway;

/// <summary>A stone that lists the soldiers and heroes under it until it bursts. Its thrower then decides what happens to them.</summary>
[Kept]
public class HarpyStone : AreaBullet
{
    readonly List<BaseUnit> _under = [];
    Action<List<BaseUnit>, Vector3>? _onFlyFinish;

    /// <param name="onFlyFinish">Called when the stone bursts, even if nobody is under it. Copy the list to keep it: it's reused.</param>
    public void Init(float damage, float damageRange, DamageType damageType, Action<List<BaseUnit>, Vector3>? onFlyFinish)
    {
        Damage = damage;
        Radius = damageRange;
        DamageType = damageType;
        _onFlyFinish = onFlyFinish;
        SetLayer(LayerConstants.ALLY_ONLY);
    }

    public void StopMotion()
    {
        ShowImpact(Node.WorldPosition);
        TextEffect.ShowAt(Node.WorldPosition + Vector3.UnitY, TextEffect.TEXT_TYPE.EXPLODE);
        var listener = _onFlyFinish;
        _onFlyFinish = null;
        listener?.Invoke(_under, Node.WorldPosition);
        PushBulletToPool();
    }

    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is { } unit)
            _under.Remove(unit);
    }

    public override void Deactivated()
    {
        _under.Clear();
        _onFlyFinish = null;
    }

    protected override void Reach(BaseUnit unit) => _under.Add(unit);
}
