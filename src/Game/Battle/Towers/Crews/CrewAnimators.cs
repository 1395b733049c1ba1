using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>An archer's clip has the name of a golem's.</summary>
public class ArcherRangedAttackAnimator : GolemRangedAttackAnimator;

/// <summary>A golem's throw keeps pace with its tower, though its clip has no number.</summary>
public class GolemAnimatorAdapter : SkeletonAnimatorAdapter
{
    static readonly IReadOnlyList<string> Throws = [ATTACK_RANGE_NAME, ATTACK_RANGE_NAME + "_90"];

    public override IReadOnlyList<string> AttackAnimationNames => Throws;
}
