namespace Lampway;

/// <summary>An enemy whose shots fly in an arc and can miss.</summary>
public class BowEnemy : BaseRangedEnemy
{
    public Arrow myArrow = null!;
    public float arrowSeconds = 0.3f;

    protected override void Launch(float damage, BaseUnit victim) => LaunchArrow(myArrow, arrowSeconds, damage, victim);
}

/// <summary>An enemy whose shots follow their target.</summary>
public class MagicEnemy : BaseRangedEnemy
{
    public MagicBall myMagic = null!;

    protected override void Launch(float damage, BaseUnit victim) =>
        BulletSpawner.Take(myMagic, FirePoint).Init(damage, this, victim, onFlyFinish: null, timeDelay: 0);
}

/// <summary>An enemy without melee attacks. It also shoots at the unit that blocks it, once that unit has arrived.</summary>
public abstract class BaseOnlyRangedEnemy : BaseRangedEnemy
{
    protected const float ShotSeconds = 0.3f;

    protected override bool StrikesItsBlocker => false;
}
