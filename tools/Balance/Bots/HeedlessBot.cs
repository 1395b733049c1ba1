namespace Lampway.Balance;

/// <summary>Plays as most do the first time, but never looks at what enemies announce on the ground.</summary>
public sealed class HeedlessBot(int seed) : LearnerBot(seed)
{
    protected override bool HeedsThreats => false;
}
