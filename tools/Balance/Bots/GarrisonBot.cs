namespace Lampway.Balance;

/// <summary>Builds a first-level tower on every spot before the first wave. After that it only commands the heroes.</summary>
public sealed class GarrisonBot(int seed) : SensibleBot(seed)
{
    protected override List<BaseTower> Wanted(TowerPointController spot) => [];

    protected override void UsePowers(BaseEnemy foremost) { }
}
