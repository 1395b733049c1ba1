using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The upgrade tree that silver stars open, for a family of towers or for heroes. A stat that isn't in the table isn't improved.</summary>
/// <param name="row">If null, the tree adds nothing, as for units that can't be upgraded.</param>
public class TowerUpgradeData(Row? row = null) : UpgradeEffectData
{
    public readonly NodeValues attack_speed_percents = Percents(row, "attack_speed_percents", node: 0);   // how many more attacks: 0.2 for 20 %
    public readonly NodeValues attacks = Numbers(row, "attacks", node: 1);                                // added to the lowest and highest damage
    public readonly NodeValues ranges = Numbers(row, "ranges", node: 2);
    public readonly NodeValues hps = Numbers(row, "hps", node: 2);                                        // additional health of each soldier
    public readonly NodeValues crit_change_percents = Percents(row, "crit_change_percents", node: 3);
    public readonly NodeValues crit_damage_percents = Percents(row, "crit_damage_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown => [attack_speed_percents, attacks, ranges, crit_change_percents, crit_damage_percents];

    // What the upgrade gives with its tree at `levelUpgrade` and its node at `itemLevel`. Percentages are fractions: 0.2 for 20 %.
    [Kept] public float GetAttackSpeedPercent(int levelUpgrade, int itemLevel) => attack_speed_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetAttack(int levelUpgrade, int itemLevel) => attacks.At(levelUpgrade, itemLevel);
    [Kept] public float GetRange(int levelUpgrade, int itemLevel) => ranges.At(levelUpgrade, itemLevel);
    [Kept] public float GetHp(int levelUpgrade, int itemLevel) => hps.At(levelUpgrade, itemLevel);
    [Kept] public float GetCritChangePercent(int levelUpgrade, int itemLevel) => crit_change_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetCritDamagePercent(int levelUpgrade, int itemLevel) => crit_damage_percents.At(levelUpgrade, itemLevel);
}

public class UpgradeArcherTowerData(Row row) : TowerUpgradeData(row);

public class UpgradeMageTowerData(Row row) : TowerUpgradeData(row);

public class UpgradeGolemTowerData(Row row) : TowerUpgradeData(row);

/// <summary>The upgrade tree of barracks. Its third node adds health to the soldiers; that of other towers adds range.</summary>
public class UpgradeBarrackTowerData(Row row) : TowerUpgradeData(row)
{
    protected override IEnumerable<NodeValues> Shown => [attack_speed_percents, attacks, hps, crit_change_percents, crit_damage_percents];
}

/// <summary>The upgrade tree of heroes. Its last three nodes add health, armour and resistance.</summary>
public class UpgradeHeroData(Row? row = null) : TowerUpgradeData(row)
{
    public readonly NodeValues healths = Numbers(row, "healths", node: 2);
    public readonly NodeValues armors = Numbers(row, "armors", node: 3);
    public readonly NodeValues resistances = Numbers(row, "resistances", node: 4);

    protected override IEnumerable<NodeValues> Shown => [attack_speed_percents, attacks, healths, armors, resistances];

    [Kept] public float GetHealth(int levelUpgrade, int itemLevel) => healths.At(levelUpgrade, itemLevel);
    [Kept] public float GetArmor(int levelUpgrade, int itemLevel) => armors.At(levelUpgrade, itemLevel);
    [Kept] public float GetResistance(int levelUpgrade, int itemLevel) => resistances.At(levelUpgrade, itemLevel);
}
