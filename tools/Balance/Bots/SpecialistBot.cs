namespace Lampway.Balance;

/// <summary>
/// Plays sensibly, but leaves every tower at its third level, except that those of one family all become the same specialisation;
/// and uses one kind of power-up whenever it can, but no other.
/// </summary>
/// <param name="branch">None to leave that family as it is too.</param>
public sealed class SpecialistBot(int seed, TowerType family, int? branch, PowerType? power) : SensibleBot(seed)
{
    /// <summary>What was spent on specialisations and their skills.</summary>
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
