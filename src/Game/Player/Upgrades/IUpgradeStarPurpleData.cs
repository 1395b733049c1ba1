using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The tree of perks that hell stars open. Towers and heroes have these two in common.</summary>
public abstract class IUpgradeStarPurpleData(Row? row) : UpgradeEffectData
{
    public readonly NodeValues ignore_armor_resistance_percents = Percents(row, "ignore_armor_resistance_percents", node: 1);   // of the target's
    public readonly NodeValues increase_damage_per_actives = Numbers(row, "increase_damage_per_actives", node: 3);              // for each of its kind in the battle

    /// <summary>Whether a tree of the first level has the perk that the second one opens.</summary>
    [Kept] public bool CheckUnlock(int levelCurrent, int levelUpgrade) => levelCurrent >= levelUpgrade;

    // Every perk takes the level of the tree, and that of its own node.
    [Kept] public float GetIgnoreArmorResistancePercent(int levelUpgrade, int itemLevel) => ignore_armor_resistance_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetIncreaseDamagePerActive(int levelUpgrade, int itemLevel) => increase_damage_per_actives.At(levelUpgrade, itemLevel);
}
