namespace Lampway;

/// <summary>
/// A rock that is thrown at where its target will be. It hurts all enemies that it touches at the end of its way, its target more than the others.
/// Victims of the smallest size leave no corpse.
/// </summary>
[Kept]
public class RockThrow : ThrownBullet
{
    protected const float SplinterShare = 0.6f;

    /// <summary>How many seconds before the end of its flight the rock starts to touch units.</summary>
    const float ArmedBeforeEnd = 0.25f;

    /// <summary>How many seconds the rock touches units before it bursts.</summary>
    const float ArmedSeconds = 0.2f;

    public CircleShape myRange = null!;

    /// <summary>The effect that hides a victim's corpse.</summary>
    public BlownToBits remains = null!;

    Action Arm => field ??= ChangeLayer;
    Action Burst => field ??= StopMotion;

    /// <param name="damageRange">The radius in which the rock hurts units.</param>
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

/// <summary>A rock that poisons whoever survives its hit. Those who die, except for bosses, leave no corpse.</summary>
[Kept]
public class PoisonRockThrow : RockThrow
{
    public PoisonEffect myPoisonEffect = null!;

    /// <summary>How long the poison hurts usual enemies, in seconds. A boss, half as long.</summary>
    public float poisonTime;

    /// <summary>The poison's damage per second.</summary>
    public float poisonDamage;

    protected override void Hit(BaseUnit unit)
    {
        Source.Hurt(unit, unit == Target ? Damage : SplinterShare * Damage, DamageType.PHYSICS, AttackType.AOE);
        if (!unit.isDead)
            PoisonEffect.Put(unit, Shooter, poisonDamage, poisonTime, myPoisonEffect.id);
        else if (!unit.IsBoss)
            ExplodingDead(unit);
    }
}

/// <summary>Hides a dead unit until it has left the battlefield.</summary>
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

    /// <summary>Ends the effect when the unit has left the battlefield, because its object may come back as another unit.</summary>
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
