namespace Lampway;

/// <summary>The stats of a tower that shoots, from its table. Upgrades that silver stars open also raise its ranged damage and its range.</summary>
public abstract class RangedTowerData(TowerType family, Row row, int place) : BaseTowerData(family, row, place)
{
    public override float GetTotalMinRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => minRangedDamage + AttackBonus(levelUpgrade);
    public override float GetTotalMaxRangeDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => maxRangedDamage + AttackBonus(levelUpgrade);

    public override float GetTotalAttackRange(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) =>
        attackRange + Bonus(UpgradeUnitData.ranges, levelUpgrade);
}

public class ArcherTowerData(Row row, int place) : RangedTowerData(TowerType.Archer, row, place)
{
    public override float GetTotalMinDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => minDamage + AttackBonus(levelUpgrade);
    public override float GetTotalMaxDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => maxDamage + AttackBonus(levelUpgrade);
}

public class MageTowerData(Row row, int place) : RangedTowerData(TowerType.Mage, row, place)
{
    [Kept] public readonly float rallyRange = row.Float("rally_range", or: 0);
    [Kept] public readonly float rallyRange2 = row.Float("rally_range2", or: 0);
}

public class GolemTowerData(Row row, int place) : RangedTowerData(TowerType.Golem, row, place)
{
    public readonly float explodeRange = row.Float("damage_range", or: 0);   // radius round the target in which an ordinary attack hurts enemies
}

/// <summary>The record of a barracks, with its soldiers' stats. Upgrades that silver stars open also raise their health and melee damage.</summary>
public class BarrackTowerData(Row row, int place) : BaseTowerData(TowerType.Barrack, row, place)
{
    [Kept] public readonly float timeTrainNewSoldier = row.Float("time_train_soldier", or: 0);   // not used; the template's time counts
    [Kept] public readonly float rallyRange = row.Float("rally_range", or: 0);
    [Kept] public readonly float rallyRange2 = row.Float("rally_range2", or: 0);
    public readonly int SoldierId = row.Int("soldier_id", or: 0);

    public override float GetTotalMinDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => minDamage + AttackBonus(levelUpgrade);
    public override float GetTotalMaxDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => maxDamage + AttackBonus(levelUpgrade);
    public override float GetTotalHealth(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => health + Bonus(UpgradeUnitData.hps, levelUpgrade);
}
