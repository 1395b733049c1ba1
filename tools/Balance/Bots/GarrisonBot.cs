namespace Lampway.Balance;

/// <summary>Plays like <see cref="SensibleBot"/>, but leaves all towers at the first level, and uses no power-ups.</summary>
public sealed class GarrisonBot(int seed) : SensibleBot(seed)
{
    protected override List<BaseTower> Wanted(TowerPointController spot) => [];

    protected override void UsePowers(BaseEnemy foremost) { }
}
