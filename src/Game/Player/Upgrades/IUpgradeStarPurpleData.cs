using static Lampway.NodeValues;

namespace Lampway;

/// <summary>An upgrade tree for purple stars, which are won on hell. Its nodes are perks. Every such tree has the two perks in this class.</summary>
public abstract class IUpgradeStarPurpleData(Row? row) : UpgradeEffectData
{
    /// <summary>The share of the target's armour or resistance that attacks of towers or heroes ignore.</summary>
    public readonly NodeValues ignore_armor_resistance_percents = Percents(row, "ignore_armor_resistance_percents", node: 1);

    /// <summary>The damage points that are added for each tower of the family on the map or, for heroes, for each living hero.</summary>
    public readonly NodeValues increase_damage_per_actives = Numbers(row, "increase_damage_per_actives", node: 3);

    /// <summary>True if the tree's level (`levelCurrent`) is at least the one that a perk needs (`levelUpgrade`).</summary>
    [Kept] public bool CheckUnlock(int levelCurrent, int levelUpgrade) => levelCurrent >= levelUpgrade;

    /// <summary>The share of armour or resistance that towers' or heroes' attacks ignore, at these levels of tree and node.</summary>
    [Kept] public float GetIgnoreArmorResistancePercent(int levelUpgrade, int itemLevel) => ignore_armor_resistance_percents.At(levelUpgrade, itemLevel);

    /// <summary>The damage points added for each of the family's towers or each living hero, at these levels of tree and node.</summary>
    [Kept] public float GetIncreaseDamagePerActive(int levelUpgrade, int itemLevel) => increase_damage_per_actives.At(levelUpgrade, itemLevel);
}
