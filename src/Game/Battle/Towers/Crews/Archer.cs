namespace Lampway;

/// <summary>An archer on a tower.</summary>
public class Archer : TowerCrew
{
    public const float FLY_TIME = 0.4f;

    /// <summary>How many seconds an arrow that missed stays in the ground.</summary>
    public const float StuckSeconds = 2;

    public Arrow myArrow = null!;

    /// <summary>Begins a skill, and also plays the sound of a shot.</summary>
    public override float BeginSkill(int index, BaseUnit? enemy)
    {
        PlayCastSound(SoundManager.Instance);
        return base.BeginSkill(index, enemy);
    }

    /// <summary>Shoots an arrow, unless a skill waits to replace it.</summary>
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
