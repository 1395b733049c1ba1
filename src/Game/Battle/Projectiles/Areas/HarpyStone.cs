namespace Lampway;

/// <summary>A stone that counts the soldiers and heroes under it until it bursts, and hands them to its thrower, who decides what becomes of them.</summary>
[Kept]
public class HarpyStone : AreaBullet
{
    readonly List<BaseUnit> _under = [];
    Action<List<BaseUnit>, Vector3>? _onFlyFinish;

    /// <param name="onFlyFinish">Told once, also if there is nobody. The list is the stone's own: whoever wants to keep it copies it.</param>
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
