namespace Lampway.Balance;

/// <summary>Plays like <see cref="LearnerBot"/>, but ignores the marks on the ground that announce enemies' skills.</summary>
public sealed class HeedlessBot(int seed) : LearnerBot(seed)
{
    protected override bool HeedsThreats => false;
}
