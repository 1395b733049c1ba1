namespace Lampway;

/// <summary>A fireball that is thrown at where an enemy will be, and never misses.</summary>
[Kept]
public class FireBall : ThrownBullet
{
    /// <summary>A second trail, which is only shown if Init is told so.</summary>
    public Node? trailMarkMagic;

    public void Init(float damage, float timeFly, BaseUnit? shooter, BaseUnit target, bool showTrailMarkMagic)
    {
        Damage = damage;
        Shooter = shooter;
        Target = target;
        trailMarkMagic?.Active = showTrailMarkMagic;
        Throw(target.GetEffectPointFuturePosition(timeFly), timeFly);
    }

    protected override void Land()
    {
        ShowImpact(Node.WorldPosition);
        if (Target is { } target)
            Source.Attack(target, Damage, DamageType.MAGIC, AttackType.RANGED);
        PushBulletToPool();
    }
}

/// <summary>A fireball that explodes over an area. Survivors are slowed and burn: each second they lose a share of their full health.</summary>
[Kept]
public class BigFireBall : ThrownBullet
{
    /// <summary>How many seconds before its landing the ball starts to hurt units.</summary>
    const float ArmedSeconds = 0.15f;

    /// <summary>How many seconds after its landing the ball still hurts units.</summary>
    const float BurstSeconds = 0.05f;

    public CircleShape myRange = null!;

    float _seconds, _slowPercent, _burnShare;

    /// <param name="damageRange">The radius of the explosion.</param>
    /// <param name="duration">How many seconds victims are slowed and burn. A boss, half as long.</param>
    /// <param name="slowAmount">By how many percent victims are slowed.</param>
    /// <param name="burnDamage">The fire's damage per second, in percent of a victim's full health.</param>
    public void Init(float damage, float damageRange, float duration, float slowAmount, float burnDamage, float timeFly, BaseUnit? shooter, Vector3 destination)
    {
        Damage = damage;
        myRange.radius = damageRange;
        _seconds = duration;
        _slowPercent = slowAmount;
        _burnShare = burnDamage / 100;
        Shooter = shooter;
        SetLayer(LayerConstants.DEFAULT);
        Throw(destination, timeFly);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        Source.Attack(unit, Damage, DamageType.MAGIC, AttackType.AOE);
        if (unit.isDead)
            return;

        SlowEffect.Put(unit, _slowPercent, _seconds);
        BurningEffect.Put(unit, Shooter, _burnShare * unit.maxHealth, _seconds);
    }

    protected override void Pass()
    {
        if (SecondsLeft <= ArmedSeconds)
            SetLayer(LayerConstants.ENEMY_ONLY);
    }

    protected override void Land()
    {
        myRender.Node.Active = false;
        ShowImpact(Node.WorldPosition, size: myRange.radius);
        TextEffect.ShowAt(Node.WorldPosition + Vector3.UnitY, TextEffect.TEXT_TYPE.EXPLODE);
        PushBulletToPool(BurstSeconds);
    }
}

/// <summary>A meteor that flies straight at a target and follows it, or flies to a place.</summary>
[Kept]
public class AncientOfFireMeteor : HomingBullet
{
    /// <inheritdoc cref="FireBall.trailMarkMagic"/>
    public Node? trailMarkMagic;

    /// <param name="destination">Only used if there is no target.</param>
    /// <param name="onFlyFinish">Called once with the place where the flight ended.</param>
    public void Init(float damage, Vector3 destination, BaseUnit? caster, BaseUnit? target, Action<Vector3>? onFlyFinish, bool showTrailMarkMagic)
    {
        trailMarkMagic?.Active = showTrailMarkMagic;
        if (target.Exists())
            Launch(damage, caster, target, onFlyFinish, secondsToWait: 0);
        else
            Launch(destination, onFlyFinish, secondsToWait: 0);
    }
}
