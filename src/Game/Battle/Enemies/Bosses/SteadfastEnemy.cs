using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Finishes the skill that it has begun, whoever leaves the fight or takes it over meanwhile. Only a stun or a taunt prevents it.</summary>
public class SteadfastEnemy : BaseEnemy
{
    bool IsPlayingSkill => !isDead && IsAnimating(SKILL1_NAME, SKILL2_NAME);

    public override void GetChallenged(BaseUnit challenger)
    {
        if (IsPlayingSkill)
            (target, canAttack) = (challenger, false);
        else
            base.GetChallenged(challenger);
    }

    /// <summary>In the middle of a skill it only forgets its opponent, and walks on afterwards.</summary>
    public override void OnCancelCombat()
    {
        if (IsPlayingSkill)
            target = null;
        else
            base.OnCancelCombat();
    }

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
