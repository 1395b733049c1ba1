using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The tree that normal stars open for a family of towers, or for the heroes. A stat that a family's table leaves out gains nothing.</summary>
/// <param name="row">Without one, the tree of a unit that nobody can upgrade.</param>
public class TowerUpgradeData(Row? row = null) : UpgradeEffectData
{
    public readonly NodeValues attack_speed_percents = Percents(row, "attack_speed_percents", node: 0);   // more attacks in the same time
    public readonly NodeValues attacks = Numbers(row, "attacks", node: 1);                                // on the least and the most damage
    public readonly NodeValues ranges = Numbers(row, "ranges", node: 2);
    public readonly NodeValues hps = Numbers(row, "hps", node: 2);                                        // of each soldier
    public readonly NodeValues crit_change_percents = Percents(row, "crit_change_percents", node: 3);
    public readonly NodeValues crit_damage_percents = Percents(row, "crit_damage_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown => [attack_speed_percents, attacks, ranges, crit_change_percents, crit_damage_percents];

    // Each takes the level of the tree, and that of its own node.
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

/// <summary>Soldiers gain health where the others gain range.</summary>
public class UpgradeBarrackTowerData(Row row) : TowerUpgradeData(row)
{
    protected override IEnumerable<NodeValues> Shown => [attack_speed_percents, attacks, hps, crit_change_percents, crit_damage_percents];
}

/// <summary>The heroes' last three nodes keep them on their feet.</summary>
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
