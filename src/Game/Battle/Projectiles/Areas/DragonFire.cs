namespace Lampway;

/// <summary>A stream of fire that hurts enemies where it hits the ground, until it is stopped. Flying ones are spared.</summary>
[Kept]
public class DragonFire : AreaBullet
{
    const float TickSeconds = 0.25f, DyingSeconds = 1;

    public StateAnimator myAnim = null!;

    /// <summary>The visible stream, drawn 2 units long and pointing right.</summary>
    public Node fireStreamTransform = null!;

    readonly List<BaseUnit> _inside = [];

    Action OnTick => field ??= DealDamage;

    /// <param name="damage">Damage per second.</param>
    /// <param name="start">The dragon's mouth.</param>
    /// <param name="des">Where the stream hits the ground.</param>
    public void Init(float damage, Vector3 start, Vector3 des)
    {
        var way = (start - des).AsVector2();
        Damage = damage * TickSeconds;
        Node.WorldPosition = des;
        myShape.enabled = true;
        fireStreamTransform.Angle = MathUtils.AngleOf(way);
        fireStreamTransform.Scale = new(way.Length() / 2, 1);
        myAnim.Fire(AnimationConstants.IDLE);
        InvokeProxy.Iinvoke.InvokeRepeating(this, OnTick, TickSeconds, TickSeconds);
    }

    /// <summary>Stops hurting units at once. The fire disappears when it has died down.</summary>
    public void Stop()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, OnTick);
        myShape.enabled = false;
        myAnim.Fire(AnimationConstants.EFFECT_STOP);
        PushBulletToPool(DyingSeconds);
    }

    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is { } unit)
            _inside.Remove(unit);
    }

    public override void Deactivated() => _inside.Clear();

    protected override void Reach(BaseUnit unit)
    {
        if (!unit.IsType(UnitType.FLY))
            _inside.Add(unit);
    }

    void DealDamage()
    {
        for (var i = _inside.Count - 1; i >= 0; i--)
            Source.Hurt(_inside[i], Damage, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME);
    }
}
