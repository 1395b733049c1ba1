namespace Lampway;

/// <summary>A stage of a tower: one of three levels, or one of three specialisations.</summary>
public abstract class BaseTowerData : BaseUnitData
{
    public readonly int level;      // from 0 to 2; level 3 means a specialisation
    public readonly int branch;     // which of the specialisations, from 0; 0 for other levels too
    public readonly int cost;       // gold for building this stage or upgrading to it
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

    /// <summary>The perks of the tower's family, which purple stars open. They add nothing until the upgrades' tables are loaded.</summary>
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

    /// <summary>The gold for selling the tower: a share of what this stage and those before it cost. The family's first perk raises it.</summary>
    public virtual int GetTotalSellCost(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple)
    {
        var refund = Perk(UpgradePurpleData.gold_refund_percents, levelUpgradeStarPurple);
        var paid = (1 - GetCostReducedPercent(levelUpgrade, levelUpgradeStarPurple)) * sellCost / ConfigStatics.RATIO_SELL_COST;
        return refund > 0 ? (int)(paid * refund) : sellCost;
    }

    protected float AttackBonus(int treeLevel) => Bonus(UpgradeUnitData.attacks, treeLevel);

    /// <summary>What a node of the family's upgrade tree adds, at the level to which the player has raised the node.</summary>
    /// <param name="treeLevel">How many nodes of the tree are open. The others add nothing.</param>
    protected float Bonus(NodeValues values, int treeLevel) => values.At(treeLevel, Trees.GetTowerUpgrade(UpgradeType).GetItemLevel(values.Node));

    /// <summary>What a perk of the family adds, at the level to which the player has raised the perk.</summary>
    /// <param name="treeLevel">How many of the family's perks are open. The others add nothing.</param>
    public float Perk(NodeValues values, int treeLevel) => values.At(treeLevel, Trees.GetTowerUpgradePurple(UpgradeType).GetItemLevel(values.Node));
}
