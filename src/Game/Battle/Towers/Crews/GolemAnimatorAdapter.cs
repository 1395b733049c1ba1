using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>A golem's throw keeps pace with its tower, though its clip has no number.</summary>
public class GolemAnimatorAdapter : SkeletonAnimatorAdapter
{
    static readonly IReadOnlyList<string> Throws = [ATTACK_RANGE_NAME, ATTACK_RANGE_NAME + "_90"];

    public override IReadOnlyList<string> AttackAnimationNames => Throws;
}
