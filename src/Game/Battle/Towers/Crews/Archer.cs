namespace Lampway;

/// <summary>Shoots the arrows of an archer tower.</summary>
public class Archer : TowerCrew
{
    public const float FLY_TIME = 0.4f;

    /// <summary>How long an arrow that missed stays in the ground.</summary>
    public const float StuckSeconds = 2;

    public Arrow myArrow = null!;

    /// <summary>The bow twangs for a skill too.</summary>
    public override float BeginSkill(int index, BaseUnit? enemy)
    {
        PlayCastSound(SoundManager.Instance);
        return base.BeginSkill(index, enemy);
    }

    /// <summary>A skill may be waiting to take the place of one arrow.</summary>
    protected override void Shoot(BaseUnit victim, float damage)
    {
        if (myTower.CheckCanSkillAttack())
            myTower.HandleOnStartSkillAttack();
        else
            BulletSpawner.Take(myArrow, ShootPoint).Init(damage, FLY_TIME, this, victim, null, StuckSeconds);
    }

    protected override void PlayCastSound(SoundManager sounds) => sounds.PlayArcherCast();
}

public class BlackwoodWardens : Archer;
public class RoyalSentinel : Archer;
public class SilvanHunter : Archer;
