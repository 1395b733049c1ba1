namespace Lampway;

/// <summary>A stage of a tower: one of three levels, or one of three specialisations.</summary>
public abstract class BaseTowerData : BaseUnitData
{
    public readonly int level;      // from 0; all specialisations have 3
    public readonly int branch;     // which specialisation it is, from 0
    public readonly int cost;       // gold for building this stage on the one before
    public readonly int sellCost;

    /// <param name="place">The index of the row in its table, which decides which stage it is.</param>
    protected BaseTowerData(TowerType family, Row row, int place) : base(row)
    {
        Id = (int)family;
        level = Math.Min(place, Constants.TOWER_LEVEL_3);
        branch = place is 4 or 5 ? place - level : row.Int("branch", or: 0);
        cost = row.Int("cost", or: 0);
        sellCost = row.Int("sell_cost", or: 0);
    }

    public UpgradeType UpgradeType => (UpgradeType)Id;

    /// <summary>The perks of the tower's family. They add nothing until the upgrades are loaded.</summary>
    public UpgradeTowerPurpleData UpgradePurpleData { get; set; } = new();

    static Info Trees => BaseUser.Instance.InfoData;

    public TowerType GetTowerType() => (TowerType)Id;

    /// <summary>The index of this stage in the family's table.</summary>
    public int GetTowerId() => level + branch;

    public override float GetTotalAttackSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => StatsUtils.ClampAttackSpeed(
        attackSpeed - StatsUtils.GetAttackSpeedIncrease(Bonus(UpgradeUnitData.attack_speed_percents, levelUpgrade), attackSpeed));

    public override float GetTotalCritChance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) =>
        critChance + Bonus(UpgradeUnitData.crit_change_percents, levelUpgrade);

    public override float GetTotalCritDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) =>
        critDamage + Bonus(UpgradeUnitData.crit_damage_percents, levelUpgrade);

    /// <summary>The fraction by which a perk lowers the price of this stage and its skills.</summary>
    public virtual float GetCostReducedPercent(int levelUpgrade, int levelUpgradeStarPurple) =>
        Perk(UpgradePurpleData.cost_reduce_percents, levelUpgradeStarPurple);

    public virtual int GetTotalCost(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) =>
        (int)((1 - GetCostReducedPercent(levelUpgrade, levelUpgradeStarPurple)) * cost);

    /// <summary>The gold that the player gets for selling the tower. It is a fixed share of what they paid, which the first perk replaces by another.</summary>
    public virtual int GetTotalSellCost(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple)
    {
        var refund = Perk(UpgradePurpleData.gold_refund_percents, levelUpgradeStarPurple);
        var paid = (1 - GetCostReducedPercent(levelUpgrade, levelUpgradeStarPurple)) * sellCost / ConfigStatics.RATIO_SELL_COST;
        return refund > 0 ? (int)(paid * refund) : sellCost;
    }

    protected float AttackBonus(int treeLevel) => Bonus(UpgradeUnitData.attacks, treeLevel);

    /// <summary>What a node of the family's upgrade tree adds at the player's level of it.</summary>
    protected float Bonus(NodeValues values, int treeLevel) => values.At(treeLevel, Trees.GetTowerUpgrade(UpgradeType).GetItemLevel(values.Node));

    /// <summary>What a perk of the family adds at the player's level of it.</summary>
    public float Perk(NodeValues values, int treeLevel) => values.At(treeLevel, Trees.GetTowerUpgradePurple(UpgradeType).GetItemLevel(values.Node));
}
