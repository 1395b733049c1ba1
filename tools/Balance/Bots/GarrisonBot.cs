namespace Lampway.Balance;

/// <summary>Puts a tower of the first level on every spot before anybody comes, and from then on only leads the heroes.</summary>
public sealed class GarrisonBot(int seed) : SensibleBot(seed)
{
    protected override List<BaseTower> Wanted(TowerPointController spot) => [];

    protected override void UsePowers(BaseEnemy foremost) { }
}
