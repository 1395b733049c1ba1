using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The perks of heroes. The last one is an extra hit by chance, which ignores armour and resistance, and heals the hero.</summary>
/// <param name="row">If null, there are no perks.</param>
public class UpgradeHeroPurpleData(Row? row = null) : IUpgradeStarPurpleData(row)
{
    public readonly NodeValues increase_move_speed_percents = Percents(row, "increase_move_speed_percents", node: 0);
    public readonly NodeValues time_revive_reduces = Numbers(row, "time_revive_reduces", node: 2);   // seconds off the heroes' respawn time

    /// <summary>The chance, from 0 to 1, that a normal attack brings an extra hit, which ignores armour and resistance and heals the hero.</summary>
    public readonly NodeValues pure_damage_rate_percents = Percents(row, "pure_damage_rate_percents", node: 4);

    /// <summary>The damage of the extra hit that a normal attack may bring, as a share of the hero's average damage.</summary>
    public readonly NodeValues pure_damage_percents = Percents(row, "pure_damage_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown =>
    [
        increase_move_speed_percents, ignore_armor_resistance_percents, time_revive_reduces, increase_damage_per_actives,
        pure_damage_rate_percents, pure_damage_percents,
    ];

    [Kept] public float GetIncreaseMoveSpeedPercent(int levelUpgrade, int itemLevel) => increase_move_speed_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetTimeReviveReduce(int levelUpgrade, int itemLevel) => time_revive_reduces.At(levelUpgrade, itemLevel);
    [Kept] public float GetPureDamageRatePercent(int levelUpgrade, int itemLevel) => pure_damage_rate_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetPureDamagePercent(int levelUpgrade, int itemLevel) => pure_damage_percents.At(levelUpgrade, itemLevel);
}
