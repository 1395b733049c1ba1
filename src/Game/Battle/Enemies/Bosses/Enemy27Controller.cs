using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>The Pale Collector, a boss. Slower clips don't make him attack less often. He finishes a skill even if his opponent leaves.</summary>
public class Enemy27Controller : MagicEnemy
{
    public override bool IsPlayingSkill => !isDead && IsAnimating(SKILL1_NAME, SKILL2_NAME, SKILL3_NAME, SKILL4_NAME);

    protected override bool IsBusy => base.IsBusy || IsPlayingSkill;
    protected override float RecoveryPace => 1;

    public override float GetAttackSpeed(string animationName) => attackSpeed;
}
