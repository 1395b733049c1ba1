using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Speeds a golem's attack clips up with the tower's attack speed. The base class only knows attack clips with other names.</summary>
public class GolemAnimatorAdapter : SkeletonAnimatorAdapter
{
    static readonly IReadOnlyList<string> Throws = [ATTACK_RANGE_NAME, ATTACK_RANGE_NAME + "_90"];

    public override IReadOnlyList<string> AttackAnimationNames => Throws;
}
