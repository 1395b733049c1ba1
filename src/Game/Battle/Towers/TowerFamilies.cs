namespace Lampway;

/// <summary>The record of a tower that shoots. Upgrades raise its ranged damage and its range.</summary>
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
    public readonly float explodeRange = row.Float("damage_range", or: 0);   // radius of a rock's burst
}

/// <summary>The record of a barracks. Its stats are those of each of its soldiers. Upgrades raise their damage and health.</summary>
public class BarrackTowerData(Row row, int place) : BaseTowerData(TowerType.Barrack, row, place)
{
    [Kept] public readonly float timeTrainNewSoldier = row.Float("time_train_soldier", or: 0);   // seconds
    [Kept] public readonly float rallyRange = row.Float("rally_range", or: 0);
    [Kept] public readonly float rallyRange2 = row.Float("rally_range2", or: 0);
    public readonly int SoldierId = row.Int("soldier_id", or: 0);

    public override float GetTotalMinDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => minDamage + AttackBonus(levelUpgrade);
    public override float GetTotalMaxDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => maxDamage + AttackBonus(levelUpgrade);
    public override float GetTotalHealth(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => health + Bonus(UpgradeUnitData.hps, levelUpgrade);
}
