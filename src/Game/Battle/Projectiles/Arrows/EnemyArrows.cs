namespace Lampway;

/// <summary>An enemy's arrow or the like, which makes a sound when it hits or touches a unit.</summary>
public abstract class EnemyArrow : Arrow
{
    public HeroSound audios = new();

    protected override void Impact() => PlaySound(audios);
}

public class BulletEnemy11 : EnemyArrow;

public class BulletEnemy13 : EnemyArrow;

public class BulletEnemy15 : EnemyArrow;

public class BulletEnemy23 : EnemyArrow;

/// <summary>A Deadeye's arrow, which disappears when it lands. A charged one also deals magic damage.</summary>
public class BulletEnemy19 : EnemyArrow
{
    float _magicDamage;

    public void InitCharged(float damage, float magicDamage, float timeFly, BaseUnit shooter, BaseUnit target)
    {
        _magicDamage = magicDamage;
        Init(damage, DamageType.PHYSICS, timeFly, shooter, target, onFlyFinish: null, timeDelayPush: 0);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _magicDamage = 0;
    }

    protected override void Hit(BaseUnit target)
    {
        base.Hit(target);
        if (!target.isDead && _magicDamage > 0)
            Source.Attack(target, _magicDamage, DamageType.MAGIC, AttackType.DAMAGE_BONUS);
    }

    protected override float SecondsInGround(float asked) => 0;
}

/// <summary>A Night Courier's usual arrow, which stays in the ground only for a moment.</summary>
public class ArrowAttackRangeEnemy30 : EnemyArrow
{
    const float MomentSeconds = 0.2f;

    protected override float SecondsInGround(float asked) => Math.Min(asked, MomentSeconds);
}

/// <summary>The arrow of a Night Courier's skill. Its target starts to bleed even if the arrow only meets somebody else.</summary>
public class ArrowSkillEnemy30 : EnemyArrow
{
    const float LyingSeconds = 2;

    /// <summary>What the shooter's skill adds to the hit.</summary>
    /// <param name="RatioCritical">The chance that the hit is shown as a critical one. Its damage stays the same.</param>
    /// <param name="ReduceAttackSpeed">The share by which the bleeding target deals less damage, despite its name.</param>
    public readonly record struct Wound(float RatioCritical, float DurationBleed, float DamagePerSecond, float ReduceAttackSpeed);

    Wound _wound;

    public void Init(float damage, DamageType damageType, float timeFly, BaseUnit? shooter, BaseUnit? target, Wound wound)
    {
        _wound = wound;
        Init(damage, damageType, timeFly, shooter, target, onFlyFinish: null, LyingSeconds);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _wound = default;
    }

    protected override void Impact()
    {
        base.Impact();
        if (Target is not { isDead: false } target || _wound.DurationBleed <= 0)
            return;

        if (RandomUtils.Range(0f, 1f) < _wound.RatioCritical)
            Shooter?.EventOnCrit(Damage, DamageType.DIRECT, AttackType.RANGED, Shooter, target);
        BleedEffect.Put(target, Shooter, _wound.DamagePerSecond, _wound.DurationBleed, _wound.ReduceAttackSpeed);
    }
}
