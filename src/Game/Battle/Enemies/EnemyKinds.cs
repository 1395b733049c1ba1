namespace Lampway;

// Most kinds differ only in their templates.

public class EnemyHobgoblin : BaseEnemy;

public class GolbinRider : BowEnemy
{
    protected override DamageType ArrowType => damageRangeType;
}

public class EradelSpearman : BaseEnemy;

/// <summary>Tally Crossbow. His skill shoots a heavier bolt.</summary>
public class EradelArbalist : BowEnemy
{
    public Arrow heavyArrow = null!;

    protected override DamageType ArrowType => damageRangeType;

    public void SkillAttack(float damage)
    {
        if (tempRangeTarget is { IsDead: false } victim)
            LaunchArrow(heavyArrow, arrowSeconds, damage, victim);
    }
}

public class EnemyMage : MagicEnemy;

/// <summary>Spark Notary. His skill is a beam at the unit that he has chosen to shoot at.</summary>
public class EnemyWinzard : MagicEnemy
{
    public void SkillAttack(float damage, BulletSkillWizard.Chain chain)
    {
        if (rangeTarget is { isDead: false } victim)
            BulletSpawner.Take<BulletSkillWizard>(BulletIdConstants.ENEMY_WIZAR_SKILL_BULLET, FirePoint).SetData(damage, this, victim, chain);
    }
}

/// <summary>Safe Carrier. He plays the clips of his melee attacks in turn, not at random.</summary>
public class Enemy10Controller : BaseEnemy
{
    int _blows;

    public override void Init()
    {
        base.Init();
        _blows = 0;
    }

    protected override int ChooseBlow() => _blows++ % clips.melee.Count;
}

public class Enemy11Controller : BowEnemy;

public class Enemy12Controller : MagicEnemy;

/// <summary>Pitch Thrower. He throws pots of pitch, even at the unit that blocks him.</summary>
public class Enemy14Controller : BaseOnlyRangedEnemy
{
    public BulletEnemy14 myBullet = null!;

    protected override void Launch(float damage, BaseUnit victim) => BulletSpawner.Take(myBullet, FirePoint).Init(damage, this, victim, ShotSeconds);
}

public class Enemy15Controller : BowEnemy;

public class Enemy18Controller : BaseEnemy;

public class Enemy19Controller : BowEnemy;

public class Enemy20Controller : BaseEnemy;

public class Enemy21Controller : MagicEnemy;

public class EnemySentinel : MagicEnemy;

public class Enemy23Controller : Enemy13Controller;

public class Enemy24Controller : BaseEnemy;

public class Enemy25Controller : BaseEnemy;

public class Enemy28 : BaseEnemy;

/// <summary>Night Courier. Remembers the damage of his last melee hit, on which his skill's arrow depends.</summary>
public class Enemy30 : BowEnemy
{
    /// <summary>The damage of his last melee hit, before critical bonus and armour. Until there is one, his least melee damage.</summary>
    public float damage { get; private set; }

    public override void Init()
    {
        base.Init();
        damage = minDamage;
    }

    protected override void HandleOnAttack(CombatEvent hit)
    {
        if (hit.AttackType == AttackType.MELEE)
            damage = hit.Damage;
        base.HandleOnAttack(hit);
    }
}
