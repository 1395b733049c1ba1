using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The perks of heroes. The last one is a hit whose damage nothing reduces, and which heals the hero by the same amount.</summary>
/// <param name="row">If null, there are no perks.</param>
public class UpgradeHeroPurpleData(Row? row = null) : IUpgradeStarPurpleData(row)
{
    public readonly NodeValues increase_move_speed_percents = Percents(row, "increase_move_speed_percents", node: 0);
    public readonly NodeValues time_revive_reduces = Numbers(row, "time_revive_reduces", node: 2);                // seconds off the respawn time
    public readonly NodeValues pure_damage_rate_percents = Percents(row, "pure_damage_rate_percents", node: 4);   // the chance of each normal attack
    public readonly NodeValues pure_damage_percents = Percents(row, "pure_damage_percents", node: 4);             // a share of the hero's average damage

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
