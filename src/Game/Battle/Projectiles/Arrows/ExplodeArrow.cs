/*
 * Flies on the default layer and bursts on landing. Init picks the destination and stores the
 * layer that matches its target's side. Land switches to that layer briefly, and Touched hurts the
 * units met.
 */
namespace Lampway;

/// <summary>An arrow that explodes where it lands. It hurts everybody near it who is on its target's side.</summary>
[Kept]
public class ExplodeArrow : ThrownBullet
{
    const float BurstSeconds = 0.05f;

    public CircleShape aoe = null!;

    Action<BaseUnit>? _onDealDamage;
    int _burstLayer;

    public void Init(float damage, float aoe, float timeFly, BaseUnit? shooter, BaseUnit? target, Action<BaseUnit>? onDealDamage)
    {
        SetLayer(LayerConstants.DEFAULT);
        if (!target.Exists())
        {
            PushBulletToPool();
            return;
        }

        Damage = damage;
        this.aoe.radius = aoe;
        Shooter = shooter;
        Target = target;
        _onDealDamage = onDealDamage;
        _burstLayer = LayerAgainst(target);
        // An enemy is led by half the flight time: with timeFly 0.8, the aim is its position 0.4
        // seconds ahead.
        Throw(target is BaseEnemy ? target.GetFuturePosition(timeFly / 2) : target.EffectPoint, timeFly);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { } unit)
            return;

        Source.Hurt(unit, Damage, DamageType.MAGIC, AttackType.RANGED);
        // Runs after the damage, so the unit may already be dead here.
        _onDealDamage?.Invoke(unit);
    }

    protected override void Land()
    {
        myRender.Node.Active = false;
        SetLayer(_burstLayer);
        ShowImpact(Node.WorldPosition, size: aoe.radius);
        PushBulletToPool(BurstSeconds);
    }
}
