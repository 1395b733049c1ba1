using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Lets a golem's throw follow the tower's attack speed. Its clip has no number, unlike other attack clips.</summary>
public class GolemAnimatorAdapter : SkeletonAnimatorAdapter
{
    static readonly IReadOnlyList<string> Throws = [ATTACK_RANGE_NAME, ATTACK_RANGE_NAME + "_90"];

    public override IReadOnlyList<string> AttackAnimationNames => Throws;
}
