namespace Lampway;

// A tower's stats: those in its table, with the player's upgrades. They are written on its template, so each copy has them.
public partial class BaseTower
{
    /// <summary>The table of each tower family, by the id that all towers of the family have.</summary>
    static readonly ImmutableArray<LocalDataType> Tables = [LocalDataType.Archer, LocalDataType.Barrack, LocalDataType.Mage, LocalDataType.Golem];

    protected BaseTowerData? Record => BaseData.Instance.GetLocalData<BaseTowerData>(Tables[id], GetTowerId());

    public virtual void InitData()
    {
        if (Record is not { } record)
            return;

        var trees = BaseUser.Instance.InfoData;
        var upgrade = trees.GetTowerUpgradeLevel(record.UpgradeType);
        var purple = trees.GetTowerUpgradeStarPurpleLevel(record.UpgradeType);
        InitBaseTowerData(record, upgrade, purple);
        cost = record.GetTotalCost(id, upgrade, purple);
        sellValue = record.GetTotalSellCost(id, upgrade, purple);
        foreach (var tracker in mySkills)
            tracker.skill.Discount(record.GetCostReducedPercent(upgrade, purple));
    }

    /// <summary>Reads the stats from the tower's record. Families override this to read columns of their own.</summary>
    public virtual void InitBaseTowerData(BaseUnitData data, int levelUpgrade, int levelUpgradeStarPurple)
    {
        SetData(data);
        maxHealth = Total(data.GetTotalHealth);
        maxRegenRate = Total(data.GetTotalRegenRate);
        maxArmor = Total(data.GetTotalArmor);
        maxResistance = Total(data.GetTotalResistance);
        maxCritChance = Total(data.GetTotalCritChance);
        maxCritDamage = Total(data.GetTotalCritDamage);
        maxMoveSpeed = Total(data.GetTotalMoveSpeed);

        // Sets the current values too, because previews and menus show them for towers that were never put into play.
        health = maxHealth;
        armor = maxArmor;
        resistance = maxResistance;
        attackSpeed = maxAttackSpeed = Total(data.GetTotalAttackSpeed);
        attackRange = maxAttackRange = Total(data.GetTotalAttackRange);
        minDamage = minDamageInit = Total(data.GetTotalMinDamage);
        maxDamage = maxDamageInit = Total(data.GetTotalMaxDamage);
        minRangedDamage = minRangedDamageInit = Total(data.GetTotalMinRangeDamage);
        maxRangedDamage = maxRangedDamageInit = Total(data.GetTotalMaxRangeDamage);
        MyName = LocalizeUtils.GetTowerName(id, GetTowerId());

        float Total(Func<int, int, int, float> stat) => stat(id, levelUpgrade, levelUpgradeStarPurple);
    }
}
