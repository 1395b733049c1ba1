using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The four perks that all towers have. Each family's own class adds the fifth.</summary>
/// <param name="row">If null, there are no perks.</param>
public class UpgradeTowerPurpleData(Row? row = null) : IUpgradeStarPurpleData(row)
{
    public readonly NodeValues gold_refund_percents = Percents(row, "gold_refund_percents", node: 0);   // replaces the usual share of the cost that selling returns
    public readonly NodeValues cost_reduce_percents = Percents(row, "cost_reduce_percents", node: 2);   // for building and for skills

    protected override IEnumerable<NodeValues> Shown => [gold_refund_percents, ignore_armor_resistance_percents, cost_reduce_percents, increase_damage_per_actives];

    [Kept] public float GetGoldRefundPercent(int levelUpgrade, int itemLevel) => gold_refund_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetCostReducePercent(int levelUpgrade, int itemLevel) => cost_reduce_percents.At(levelUpgrade, itemLevel);
}

/// <summary>The perks of archers. With the fifth, a kill makes them shoot faster.</summary>
public class UpgradeArcherPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues kill_increase_attack_speed_percents = Percents(row, "kill_increase_attack_speed_percents", node: 4);
    public readonly NodeValues kill_increase_attack_speed_times = Numbers(row, "kill_increase_attack_speed_times", node: 4);   // seconds

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, kill_increase_attack_speed_percents];

    [Kept] public float GetKillIncreaseAttackSpeedPercent(int levelUpgrade, int itemLevel) => kill_increase_attack_speed_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetKillIncreaseAttackSpeedTime(int levelUpgrade, int itemLevel) => kill_increase_attack_speed_times.At(levelUpgrade, itemLevel);
}

/// <summary>The perks of barracks. With the fifth, the death of a soldier makes the others stronger.</summary>
public class UpgradeBarrackPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues die_increase_damage_hp_percents = Percents(row, "die_increase_damage_hp_percents", node: 4);   // a share of their original health and damage

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, die_increase_damage_hp_percents];

    [Kept] public float GetDieIncreaseDamageHpPercent(int levelUpgrade, int itemLevel) => die_increase_damage_hp_percents.At(levelUpgrade, itemLevel);
}

/// <summary>The perks of mages. With the fifth, they may hit a wounded enemy a second time. Each such hit deals more damage than the last.</summary>
public class UpgradeMagePurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues health_percents = Percents(row, "health_percents", node: 4);          // enemies with less than this share of their health count as wounded
    public readonly NodeValues magic_damages = Numbers(row, "magic_damages", node: 4);
    public readonly NodeValues magic_damage_points = Numbers(row, "magic_damage_points", node: 4);   // added for each such hit, including this one
    public readonly NodeValues rate_percents = Percents(row, "rate_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, rate_percents, magic_damages, magic_damage_points];

    [Kept] public float GetHealthPercent(int levelUpgrade, int itemLevel) => health_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMagicDamage(int levelUpgrade, int itemLevel) => magic_damages.At(levelUpgrade, itemLevel);
    [Kept] public float GetMagicDamagePoint(int levelUpgrade, int itemLevel) => magic_damage_points.At(levelUpgrade, itemLevel);
    [Kept] public float GetRatePercent(int levelUpgrade, int itemLevel) => rate_percents.At(levelUpgrade, itemLevel);
}

/// <summary>The perks of golems. With the fifth, they may drop a meteor on their target.</summary>
public class UpgradeGolemPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues meteor_rate_percents = Percents(row, "meteor_rate_percents", node: 4);
    public readonly NodeValues meteor_damages = Numbers(row, "meteor_damages", node: 4);
    public readonly NodeValues meteor_resistance_percents = Percents(row, "meteor_resistance_percents", node: 4);   // a share of the target's resistance, added to the damage
    public readonly NodeValues meteor_ranges = Numbers(row, "meteor_ranges", node: 4);                              // the radius of the impact

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, meteor_rate_percents, meteor_damages, meteor_resistance_percents];

    [Kept] public float GetMeteorRatePercent(int levelUpgrade, int itemLevel) => meteor_rate_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorDamage(int levelUpgrade, int itemLevel) => meteor_damages.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorResistancePercent(int levelUpgrade, int itemLevel) => meteor_resistance_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorRange(int levelUpgrade, int itemLevel) => meteor_ranges.At(levelUpgrade, itemLevel);
}
