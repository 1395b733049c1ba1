using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The four perks that all towers have. Each family's own class adds the fifth.</summary>
/// <param name="row">If null, there are no perks.</param>
public class UpgradeTowerPurpleData(Row? row = null) : IUpgradeStarPurpleData(row)
{
    /// <summary>The share of its cost that selling a tower returns, instead of the usual one.</summary>
    public readonly NodeValues gold_refund_percents = Percents(row, "gold_refund_percents", node: 0);

    public readonly NodeValues cost_reduce_percents = Percents(row, "cost_reduce_percents", node: 2);   // the share off the cost of towers and skills

    protected override IEnumerable<NodeValues> Shown => [gold_refund_percents, ignore_armor_resistance_percents, cost_reduce_percents, increase_damage_per_actives];

    [Kept] public float GetGoldRefundPercent(int levelUpgrade, int itemLevel) => gold_refund_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetCostReducePercent(int levelUpgrade, int itemLevel) => cost_reduce_percents.At(levelUpgrade, itemLevel);
}

/// <summary>The perks of archers. With the fifth, a kill makes them shoot faster.</summary>
public class UpgradeArcherPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues kill_increase_attack_speed_percents = Percents(row, "kill_increase_attack_speed_percents", node: 4);

    /// <summary>How many seconds an archer tower shoots faster after it has killed an enemy, once the player has this perk.</summary>
    public readonly NodeValues kill_increase_attack_speed_times = Numbers(row, "kill_increase_attack_speed_times", node: 4);

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, kill_increase_attack_speed_percents];

    [Kept] public float GetKillIncreaseAttackSpeedPercent(int levelUpgrade, int itemLevel) => kill_increase_attack_speed_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetKillIncreaseAttackSpeedTime(int levelUpgrade, int itemLevel) => kill_increase_attack_speed_times.At(levelUpgrade, itemLevel);
}

/// <summary>The perks that purple stars open for barracks. With the fifth, a soldier's death makes the others of his barracks stronger.</summary>
public class UpgradeBarrackPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    /// <summary>What the other soldiers gain each time one dies, as a share of their original health and damage.</summary>
    public readonly NodeValues die_increase_damage_hp_percents = Percents(row, "die_increase_damage_hp_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, die_increase_damage_hp_percents];

    [Kept] public float GetDieIncreaseDamageHpPercent(int levelUpgrade, int itemLevel) => die_increase_damage_hp_percents.At(levelUpgrade, itemLevel);
}

/// <summary>The perks of mages. With the fifth, a hit on a badly hurt enemy may cause one extra hit, stronger than the tower's last one.</summary>
public class UpgradeMagePurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues health_percents = Percents(row, "health_percents", node: 4);   // below this share of health, extra hits are possible
    public readonly NodeValues magic_damages = Numbers(row, "magic_damages", node: 4);

    /// <summary>How many damage points each of the tower's extra hits is stronger than the extra hit before.</summary>
    public readonly NodeValues magic_damage_points = Numbers(row, "magic_damage_points", node: 4);

    public readonly NodeValues rate_percents = Percents(row, "rate_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, rate_percents, magic_damages, magic_damage_points];

    [Kept] public float GetHealthPercent(int levelUpgrade, int itemLevel) => health_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMagicDamage(int levelUpgrade, int itemLevel) => magic_damages.At(levelUpgrade, itemLevel);
    [Kept] public float GetMagicDamagePoint(int levelUpgrade, int itemLevel) => magic_damage_points.At(levelUpgrade, itemLevel);
    [Kept] public float GetRatePercent(int levelUpgrade, int itemLevel) => rate_percents.At(levelUpgrade, itemLevel);
}

/// <summary>The perks of golems. With the fifth, an attack may also bring down a meteor.</summary>
public class UpgradeGolemPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues meteor_rate_percents = Percents(row, "meteor_rate_percents", node: 4);
    public readonly NodeValues meteor_damages = Numbers(row, "meteor_damages", node: 4);

    /// <summary>The share of each victim's resistance that is added to the damage.</summary>
    public readonly NodeValues meteor_resistance_percents = Percents(row, "meteor_resistance_percents", node: 4);

    public readonly NodeValues meteor_ranges = Numbers(row, "meteor_ranges", node: 4);   // the radius in which the meteor does damage

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, meteor_rate_percents, meteor_damages, meteor_resistance_percents];

    [Kept] public float GetMeteorRatePercent(int levelUpgrade, int itemLevel) => meteor_rate_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorDamage(int levelUpgrade, int itemLevel) => meteor_damages.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorResistancePercent(int levelUpgrade, int itemLevel) => meteor_resistance_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorRange(int levelUpgrade, int itemLevel) => meteor_ranges.At(levelUpgrade, itemLevel);
}
