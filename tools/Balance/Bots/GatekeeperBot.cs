namespace Lampway.Balance;

/// <summary>Plays like <see cref="SensibleBot"/>, but sends heroes to the end of an enemy's road, near the lamp, not to the enemy.</summary>
public sealed class GatekeeperBot(int seed) : SensibleBot(seed)
{
    const float StepsFromLamp = 2;

    protected override Vector3 PostOf(BaseHero hero, BaseEnemy foremost) => foremost.path!.PositionAt(foremost.path.length - StepsFromLamp);
}
