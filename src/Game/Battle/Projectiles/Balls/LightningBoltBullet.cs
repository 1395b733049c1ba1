namespace Lampway;

/// <summary>A lightning bolt, which hits at once.</summary>
[Kept]
public class LightningBoltBullet : BaseBullet
{
    public List<Link> lightning = [];

    /// <param name="time">How many seconds the bolt is visible.</param>
    public void Init(float damage, DamageType damageType, BaseUnit? shooter, BaseUnit target, Vector3 startLightningPoint, float time)
    {
        foreach (var bolt in lightning)
            bolt.Span(startLightningPoint, target.EffectPoint);

        Damage = damage;
        DamageType = damageType;
        AttackType = AttackType.RANGED;
        Shooter = shooter;
        Target = target;
        PushBulletToPool(time);
        ShowImpact(target.EffectPoint);
        Source.Hurt(target, Damage, DamageType, AttackType);
    }
}
