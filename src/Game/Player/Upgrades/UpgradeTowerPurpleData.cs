using static Lampway.NodeValues;

namespace Lampway;

/// <summary>The four perks that every family of towers has. The fifth is its own.</summary>
/// <param name="row">Without one, no perks.</param>
public class UpgradeTowerPurpleData(Row? row = null) : IUpgradeStarPurpleData(row)
{
    public readonly NodeValues gold_refund_percents = Percents(row, "gold_refund_percents", node: 0);   // in place of the usual share
    public readonly NodeValues cost_reduce_percents = Percents(row, "cost_reduce_percents", node: 2);   // off building and skills

    protected override IEnumerable<NodeValues> Shown => [gold_refund_percents, ignore_armor_resistance_percents, cost_reduce_percents, increase_damage_per_actives];

    [Kept] public float GetGoldRefundPercent(int levelUpgrade, int itemLevel) => gold_refund_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetCostReducePercent(int levelUpgrade, int itemLevel) => cost_reduce_percents.At(levelUpgrade, itemLevel);
}

/// <summary>Archers shoot faster after a kill.</summary>
public class UpgradeArcherPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues kill_increase_attack_speed_percents = Percents(row, "kill_increase_attack_speed_percents", node: 4);
    public readonly NodeValues kill_increase_attack_speed_times = Numbers(row, "kill_increase_attack_speed_times", node: 4);   // seconds

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, kill_increase_attack_speed_percents];

    [Kept] public float GetKillIncreaseAttackSpeedPercent(int levelUpgrade, int itemLevel) => kill_increase_attack_speed_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetKillIncreaseAttackSpeedTime(int levelUpgrade, int itemLevel) => kill_increase_attack_speed_times.At(levelUpgrade, itemLevel);
}

/// <summary>When a soldier falls, the others grow stronger.</summary>
public class UpgradeBarrackPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues die_increase_damage_hp_percents = Percents(row, "die_increase_damage_hp_percents", node: 4);   // of their base health and damage

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, die_increase_damage_hp_percents];

    [Kept] public float GetDieIncreaseDamageHpPercent(int levelUpgrade, int itemLevel) => die_increase_damage_hp_percents.At(levelUpgrade, itemLevel);
}

/// <summary>Mages may strike a wounded enemy once more, harder each time they do.</summary>
public class UpgradeMagePurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues health_percents = Percents(row, "health_percents", node: 4);          // below which an enemy counts as wounded
    public readonly NodeValues magic_damages = Numbers(row, "magic_damages", node: 4);
    public readonly NodeValues magic_damage_points = Numbers(row, "magic_damage_points", node: 4);   // for each such hit so far, this one included
    public readonly NodeValues rate_percents = Percents(row, "rate_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, rate_percents, magic_damages, magic_damage_points];

    [Kept] public float GetHealthPercent(int levelUpgrade, int itemLevel) => health_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMagicDamage(int levelUpgrade, int itemLevel) => magic_damages.At(levelUpgrade, itemLevel);
    [Kept] public float GetMagicDamagePoint(int levelUpgrade, int itemLevel) => magic_damage_points.At(levelUpgrade, itemLevel);
    [Kept] public float GetRatePercent(int levelUpgrade, int itemLevel) => rate_percents.At(levelUpgrade, itemLevel);
}

/// <summary>Golems may bring a meteor down on their target.</summary>
public class UpgradeGolemPurpleData(Row row) : UpgradeTowerPurpleData(row)
{
    public readonly NodeValues meteor_rate_percents = Percents(row, "meteor_rate_percents", node: 4);
    public readonly NodeValues meteor_damages = Numbers(row, "meteor_damages", node: 4);
    public readonly NodeValues meteor_resistance_percents = Percents(row, "meteor_resistance_percents", node: 4);   // of its resistance, as more damage
    public readonly NodeValues meteor_ranges = Numbers(row, "meteor_ranges", node: 4);                              // radius of the impact

    protected override IEnumerable<NodeValues> Shown => [.. base.Shown, meteor_rate_percents, meteor_damages, meteor_resistance_percents];

    [Kept] public float GetMeteorRatePercent(int levelUpgrade, int itemLevel) => meteor_rate_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorDamage(int levelUpgrade, int itemLevel) => meteor_damages.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorResistancePercent(int levelUpgrade, int itemLevel) => meteor_resistance_percents.At(levelUpgrade, itemLevel);
    [Kept] public float GetMeteorRange(int levelUpgrade, int itemLevel) => meteor_ranges.At(levelUpgrade, itemLevel);
}
