namespace Lampway;

/// <summary>A golem's rock. It comes down where its target will be, and hurts all enemies there while its dust rolls.</summary>
public class RockGolem : ThrownBullet
{
    const float ArmedSeconds = 0.5f;

    public CircleShape aoe = null!;
    public float timeFly = 0.5f;

    /// <summary>It leaves from where it was put: the golem's hand.</summary>
    /// <param name="region">The radius of its burst.</param>
    public void Init(float damage, BaseUnit shooter, BaseUnit target, float region)
    {
        (Damage, Shooter, Target, aoe.radius) = (damage, shooter, target, region);
        SetLayer(LayerConstants.DEFAULT);
        Throw(target.GetFuturePosition(timeFly), timeFly);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } unit)
            Source.Attack(unit, Damage, DamageType.MAGIC, AttackType.AOE);
    }

    protected override void Land()
    {
        myRender.Node.Active = false;
        ShowImpact(Node.WorldPosition, size: aoe.radius);
        SetLayer(LayerConstants.ENEMY_ONLY);
        PushBulletToPool(ArmedSeconds);
    }
}
