namespace Lampway.Balance;

/// <summary>Plays sensibly, but keeps its heroes at the lamps, whoever comes.</summary>
public sealed class GatekeeperBot(int seed) : SensibleBot(seed)
{
    const float StepsFromLamp = 2;

    protected override Vector3 PostOf(BaseHero hero, BaseEnemy foremost) => foremost.path!.PositionAt(foremost.path.length - StepsFromLamp);
}
