namespace Lampway.Balance;

/// <summary>Plays sensibly, but leaves every tower at its third level, except that those of one family all become the same specialisation.</summary>
/// <param name="branch">None to leave that family as it is too.</param>
public sealed class SpecialistBot(int seed, TowerType family, int? branch) : SensibleBot(seed)
{
    /// <summary>What was spent on specialisations and their skills.</summary>
    public int GoldSpent => Spots.Sum(spot => spot.myTower is { nextLevelTower: [] } tower ? tower.cost + tower.mySkills.Sum(skill => PaidFor(skill)) : 0);

    protected override List<BaseTower> Wanted(TowerPointController spot) =>
        base.Wanted(spot).FindAll(tower => tower.level < Constants.TOWER_LEVEL_3 || (tower.id == (int)family && tower.branch == branch));

    static int PaidFor(Skills skill) => Enumerable.Range(0, skill.level + 1).Sum(skill.skill.GetPrice);
}
