namespace Lampway;

/// <summary>One stage of a tower: three levels, then three specialisations.</summary>
public abstract class BaseTowerData : BaseUnitData
{
    public readonly int level;      // 3 for every specialisation
    public readonly int branch;     // which of them
    public readonly int cost;       // gold for the step from the stage before
    public readonly int sellCost;

    /// <param name="place">Of the row in its table, which says what stage it is.</param>
    protected BaseTowerData(TowerType family, Row row, int place) : base(row)
    {
        Id = (int)family;
        level = Math.Min(place, Constants.TOWER_LEVEL_3);
        branch = place is 4 or 5 ? place - level : row.Int("branch", or: 0);
        cost = row.Int("cost", or: 0);
        sellCost = row.Int("sell_cost", or: 0);
    }

    public UpgradeType UpgradeType => (UpgradeType)Id;

    /// <summary>The perks of its family, once the upgrades are loaded; until then none.</summary>
    public UpgradeTowerPurpleData UpgradePurpleData { get; set; } = new();

    static Info Trees => BaseUser.Instance.InfoData;

    public TowerType GetTowerType() => (TowerType)Id;

    /// <summary>Its row in the family's table.</summary>
    public int GetTowerId() => level + branch;

    public override float GetTotalAttackSpeed(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) => StatsUtils.ClampAttackSpeed(
        attackSpeed - StatsUtils.GetAttackSpeedIncrease(Bonus(UpgradeUnitData.attack_speed_percents, levelUpgrade), attackSpeed));

    public override float GetTotalCritChance(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) =>
        critChance + Bonus(UpgradeUnitData.crit_change_percents, levelUpgrade);

    public override float GetTotalCritDamage(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) =>
        critDamage + Bonus(UpgradeUnitData.crit_damage_percents, levelUpgrade);

    /// <summary>The share that is taken off this stage and off its skills.</summary>
    public virtual float GetCostReducedPercent(int levelUpgrade, int levelUpgradeStarPurple) =>
        Perk(UpgradePurpleData.cost_reduce_percents, levelUpgradeStarPurple);

    public virtual int GetTotalCost(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple) =>
        (int)((1 - GetCostReducedPercent(levelUpgrade, levelUpgradeStarPurple)) * cost);

    /// <summary>The first perk replaces the usual share of all that was paid with its own.</summary>
    public virtual int GetTotalSellCost(int levelUnit, int levelUpgrade, int levelUpgradeStarPurple)
    {
        var refund = Perk(UpgradePurpleData.gold_refund_percents, levelUpgradeStarPurple);
        var paid = (1 - GetCostReducedPercent(levelUpgrade, levelUpgradeStarPurple)) * sellCost / ConfigStatics.RATIO_SELL_COST;
        return refund > 0 ? (int)(paid * refund) : sellCost;
    }

    protected float AttackBonus(int treeLevel) => Bonus(UpgradeUnitData.attacks, treeLevel);

    /// <summary>What a node of the family's tree gives at the level that the player has raised it to.</summary>
    protected float Bonus(NodeValues values, int treeLevel) => values.At(treeLevel, Trees.GetTowerUpgrade(UpgradeType).GetItemLevel(values.Node));

    /// <summary>The same for its tree of perks, which hell's stars open.</summary>
    public float Perk(NodeValues values, int treeLevel) => values.At(treeLevel, Trees.GetTowerUpgradePurple(UpgradeType).GetItemLevel(values.Node));
}
