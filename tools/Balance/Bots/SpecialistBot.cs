namespace Lampway.Balance;

/// <summary>
/// Plays like <see cref="SensibleBot"/>, but gives only one family of towers a specialisation, always the same; all other towers stay at the third level.
/// It uses only one kind of power-up, whenever it can.
/// </summary>
/// <param name="branch">The number of the specialisation, counted from 0. Null if that family stays at the third level too.</param>
/// <param name="power">The kind of power-up that it uses. Null for none.</param>
public sealed class SpecialistBot(int seed, TowerType family, int? branch, PowerType? power) : SensibleBot(seed)
{
    /// <summary>How much gold was spent on specialisations and their skills.</summary>
    public int GoldSpent => Spots.Sum(spot => spot.myTower is { nextLevelTower: [] } tower ? tower.cost + tower.mySkills.Sum(PaidFor) : 0);

    protected override List<BaseTower> Wanted(TowerPointController spot) =>
        base.Wanted(spot).FindAll(tower => tower.level < Constants.TOWER_LEVEL_3 || (tower.id == (int)family && tower.branch == branch));

    protected override void UsePowers(BaseEnemy foremost)
    {
        if (power is { } own && InventoryButton.Instance.myItemButton[(int)own].isAvailable)
            Use(own, foremost.Position);
    }

    static int PaidFor(Skills skill) => Enumerable.Range(0, skill.level + 1).Sum(skill.skill.GetPrice);
}
