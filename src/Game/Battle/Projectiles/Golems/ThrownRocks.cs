namespace Lampway;

/// <summary>
/// Comes down where its target will be, and hurts all whom it touches at the end of its way: its target fully, the others with splinters. Of a small one nothing is left.
/// </summary>
[Kept]
public class RockThrow : ThrownBullet
{
    protected const float SplinterShare = 0.6f;

    /// <summary>It touches nobody before so many seconds are left, and bursts a moment before it would land.</summary>
    const float ArmedBeforeEnd = 0.25f, ArmedSeconds = 0.2f;

    public CircleShape myRange = null!;

    /// <summary>What is left of somebody.</summary>
    public BlownToBits remains = null!;

    Action Arm => field ??= ChangeLayer;
    Action Burst => field ??= StopMotion;

    /// <param name="damageRange">The radius in which it hurts.</param>
    public virtual void Init(float damage, float damageRange, float timeFly, BaseUnit? shooter, BaseEnemy target)
    {
        Damage = damage;
        myRange.radius = damageRange;
        Shooter = shooter;
        Target = target;
        SetLayer(LayerConstants.DEFAULT);
        Throw(target.GetFuturePosition(timeFly), timeFly);
        After(timeFly - ArmedBeforeEnd, Arm);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } unit)
            Hit(unit);
    }

    protected virtual void Hit(BaseUnit unit)
    {
        if (unit == Target)
            Source.Attack(unit, Damage, DamageType.PHYSICS, AttackType.AOE);
        else
            Source.Hurt(unit, SplinterShare * Damage, DamageType.PHYSICS, AttackType.AOE);
        if (unit.isDead && unit.mySize == UnitSize.TINY)
            ExplodingDead(unit);
    }

    protected void ExplodingDead(BaseUnit unit) => EffectSpawner.Take<BlownToBits>(remains.id).InitOn(unit);

    protected override void Land()
    {
        SetLayer(LayerConstants.DEFAULT);
        myRender.Node.Active = false;
        ShowImpact(OnGround(Destination));
        TextEffect.ShowAt(Destination + Vector3.UnitY, TextEffect.TEXT_TYPE.EXPLODE);
        PushBulletToPool();
    }

    void ChangeLayer()
    {
        SetLayer(LayerConstants.ENEMY_ONLY);
        After(ArmedSeconds, Burst);
    }
}

/// <summary>One that poisons whoever lives through it, and leaves nothing of the others but for a boss.</summary>
[Kept]
public class PoisonRockThrow : RockThrow
{
    public PoisonEffect myPoisonEffect = null!;

    /// <summary>Seconds, and damage a second.</summary>
    public float poisonTime, poisonDamage;

    protected override void Hit(BaseUnit unit)
    {
        Source.Hurt(unit, unit == Target ? Damage : SplinterShare * Damage, DamageType.PHYSICS, AttackType.AOE);
        if (!unit.isDead)
            PoisonEffect.Put(unit, Shooter, poisonDamage, poisonTime, myPoisonEffect.id);
        else if (!unit.IsBoss)
            ExplodingDead(unit);
    }
}

/// <summary>Hides somebody who has died, until he has left the field.</summary>
public class BlownToBits : BaseEffect
{
    BaseUnit? _unit;
    int _life;

    public void InitOn(BaseUnit unit)
    {
        _unit = unit;
        _life = unit.Life;
        unit.SetVisible(false);
        Init(unit.Position);
    }

    /// <summary>His pool may need him again before the time is over.</summary>
    public override void Step()
    {
        if (_unit != null && _unit.Life != _life)
            PushEffect();
    }

    public override void Deactivated()
    {
        if (_unit.Exists())
            _unit.SetVisible(true);
        _unit = null;
    }
}
