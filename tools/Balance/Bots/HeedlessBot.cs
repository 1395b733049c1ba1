namespace Lampway.Balance;

/// <summary>Plays sensibly in all else, but never looks at what enemies announce on the ground.</summary>
public sealed class HeedlessBot(int seed) : SensibleBot(seed)
{
    protected override bool HeedsThreats => false;
}
