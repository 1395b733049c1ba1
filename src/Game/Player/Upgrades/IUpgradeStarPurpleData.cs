using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The tree of perks that the player opens with hell's stars. Towers and heroes both have the two perks in this class.</summary>
public abstract class IUpgradeStarPurpleData(Row? row) : UpgradeEffectData
{
    public readonly NodeValues ignore_armor_resistance_percents = Percents(row, "ignore_armor_resistance_percents", node: 1);   // share of the target's that is ignored
    public readonly NodeValues increase_damage_per_actives = Numbers(row, "increase_damage_per_actives", node: 3);              // for each unit of its kind in the battle

    /// <summary>True if the tree's level is high enough for a perk.</summary>
    [Kept] public bool CheckUnlock(int levelCurrent, int levelUpgrade) => levelCurrent >= levelUpgrade;

    // The value of a perk, from the level of the tree and the level of the perk's node.
    [Kept] public float GetIgnoreArmorResistancePercent(int levelUpgrade, int itemLevel) => ignore_armor_resistance_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetIncreaseDamagePerActive(int levelUpgrade, int itemLevel) => increase_damage_per_actives.At(levelUpgrade, itemLevel);
}
