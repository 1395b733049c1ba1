using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>A boss who fights hand to hand.</summary>
public class SteadfastEnemy : BaseEnemy
{
    public override bool IsPlayingSkill => !isDead && IsAnimating(SKILL1_NAME, SKILL2_NAME);

    public override void TelePort()
    {
        if (!isDead)
            PlayIdleAnim();   // what it has begun stays behind
        base.TelePort();
    }
}

public class Barduck : SteadfastEnemy;

/// <summary>His sword is heard as he swings it, not as it lands.</summary>
public class Harold : SteadfastEnemy
{
    public override void PlayBeginAttackSound() => base.PlayAttackSound();
    public override void PlayAttackSound() { }
}

/// <summary>The Steward.</summary>
public class Enemy17Controller : SteadfastEnemy;

/// <summary>Mogra.</summary>
public class Enemy26Controller : SteadfastEnemy;
