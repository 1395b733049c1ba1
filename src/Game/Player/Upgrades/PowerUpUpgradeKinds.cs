using static Lampway.NodeValues;

namespace Lampway;

public enum JupiterUpgradeType { INCREASE_DAMAGE, INCREASE_NUMBER, REDUCE_COOLDOWN, INCREASE_KO, INCREASE_DAMAGE_PER_SKILL }

/// <summary>An upgrade node of the Thunder Jar, the power-up that lets lightning strike.</summary>
public class JupiterUpgradeData(Row row) : PowerUpUpgradeData<JupiterUpgradeType, JupiterItemData>(row)
{
    public readonly NodeValues damages = Numbers(row, "damages", node: 0);       // added to the damage of each bolt
    public readonly NodeValues numbers = Numbers(row, "numbers", node: 1);       // how many more bolts
    public readonly NodeValues cooldowns = Numbers(row, "cooldowns", node: 2);   // seconds off the power-up's cooldown
    public readonly NodeValues ko_percents = Percents(row, "ko_percents", node: 3);

    /// <summary>The damage points that a hit gains for each enemy that the same use of the power-up has killed before.</summary>
    public readonly NodeValues damage_per_skills = Numbers(row, "damage_per_skills", node: 4);

    protected override IEnumerable<NodeValues> Shown => [damages, numbers, cooldowns, ko_percents, damage_per_skills];

    protected override void Apply(JupiterItemData item, Func<NodeValues, float> gain)
    {
        item.Damage += gain(damages);
        item.NumOfMeteor += (int)gain(numbers);
        item.Cooldown -= gain(cooldowns);
        item.KillPercent += gain(ko_percents);
        item.DamageBonusPerKill += gain(damage_per_skills);
    }
}

public enum GlaciaUpgradeType { INCREASE_DAMAGE, INCREASE_DURATION, REDUCE_COOLDOWN, INCREASE_FROZEN_DURATION, INCREASE_DAMAGE_STUNING }

/// <summary>An upgrade node of the Frost Bloom, the power-up that covers the ground with frost.</summary>
public class GlaciaUpgradeData(Row row) : PowerUpUpgradeData<GlaciaUpgradeType, GlaciaItemData>(row)
{
    public readonly NodeValues damages = Numbers(row, "damages", node: 0);                     // additional damage per second to enemies in the frost
    public readonly NodeValues durations = Numbers(row, "durations", node: 1);                 // additional seconds that the frost stays
    public readonly NodeValues cooldowns = Numbers(row, "cooldowns", node: 2);                 // seconds off the power-up's cooldown
    public readonly NodeValues frozen_durations = Numbers(row, "frozen_durations", node: 3);   // additional seconds that enemies stay frozen, at most
    public readonly NodeValues damage_stuning_percents = Percents(row, "damage_stuning_percents", node: 4);

    protected override IEnumerable<NodeValues> Shown => [damages, durations, cooldowns, frozen_durations, damage_stuning_percents];

    protected override void Apply(GlaciaItemData item, Func<NodeValues, float> gain)
    {
        item.DamagePerSec += gain(damages);
        item.SlowTime += gain(durations);
        item.Cooldown -= gain(cooldowns);
        item.FrozenTime += gain(frozen_durations);
        item.DamageBonusStuningPercent += gain(damage_stuning_percents);
    }
}

public enum SolUpgradeType { INCREASE_DAMAGE, INCREASE_ATTACK_SPEED, REDUCE_COOLDOWN, INCREASE_DURATION, INCREASE_TOWER_RANGE }

/// <summary>An upgrade node of the Noon Lamp, the power-up that strengthens the towers around it.</summary>
public class SolUpgradeData(Row row) : PowerUpUpgradeData<SolUpgradeType, SolItemData>(row)
{
    public readonly NodeValues damages = Percents(row, "damages", node: 0);
    public readonly NodeValues attack_speed_percents = Percents(row, "attack_speed_percents", node: 1);
    public readonly NodeValues cooldowns = Numbers(row, "cooldowns", node: 2);   // seconds off the power-up's cooldown
    public readonly NodeValues durations = Numbers(row, "durations", node: 3);   // additional seconds that the lamp burns
    public readonly NodeValues ranges = Numbers(row, "ranges", node: 4);         // additional range of the towers around the lamp, in world units

    protected override IEnumerable<NodeValues> Shown => [damages, attack_speed_percents, cooldowns, durations, ranges];

    protected override void Apply(SolItemData item, Func<NodeValues, float> gain)
    {
        item.DamagePercent += gain(damages);
        item.AttackSpeedPercent += gain(attack_speed_percents);
        item.Cooldown -= gain(cooldowns);
        item.Duration += gain(durations);
        item.BonusRange += gain(ranges);
    }
}

public enum AsuraUpgradeType { INCREASE_HP, INCREASE_ATTACK_SPEED, INCREASE_LIFE_STEAL, INCREASE_CRIT_RATE, INCREASE_DAMAGE_PER_SKILL }

/// <summary>An upgrade node of the Guardian's Horn, the power-up that calls Asura.</summary>
public class AsuraUpgradeData(Row row) : PowerUpUpgradeData<AsuraUpgradeType, AsuraItemData>(row)
{
    public readonly NodeValues hps = Numbers(row, "hps", node: 0);
    public readonly NodeValues attack_speed_percents = Percents(row, "attack_speed_percents", node: 1);
    public readonly NodeValues life_steal_percents = Percents(row, "life_steal_percents", node: 2);
    public readonly NodeValues crit_rate_percents = Percents(row, "crit_rate_percents", node: 3);
    public readonly NodeValues attack_per_skills = Numbers(row, "attack_per_skills", node: 4);   // damage points that Asura gains with each kill

    protected override IEnumerable<NodeValues> Shown => [hps, attack_speed_percents, life_steal_percents, crit_rate_percents, attack_per_skills];

    protected override void Apply(AsuraItemData item, Func<NodeValues, float> gain)
    {
        item.Hp += gain(hps);
        item.AttackSpeed += gain(attack_speed_percents);
        item.LifeSteal += gain(life_steal_percents);
        item.CritRate += gain(crit_rate_percents);
        if (type == AsuraUpgradeType.INCREASE_DAMAGE_PER_SKILL)
            item.BonusDamagePerKill = gain(attack_per_skills);
    }
}

public enum NyxUpgradeType { INCREASE_DAMAGE, INCREASE_NUMBER, REDUCE_COOLDOWN, DOUBLE_DAMAGE, EXTRA_DAMAGE_INSTANT_KILL }

/// <summary>An upgrade node of the Black Seal, a power-up. With EXTRA_DAMAGE_INSTANT_KILL, enemies that survive its blast deal less damage.</summary>
public class NyxUpgradeData(Row row) : PowerUpUpgradeData<NyxUpgradeType, NixItemData>(row)
{
    public readonly NodeValues damages = Numbers(row, "damages", node: 0);
    public readonly NodeValues numbers = Numbers(row, "numbers", node: 1);                                  // how many more enemies are blasted
    public readonly NodeValues cooldowns = Numbers(row, "cooldowns", node: 2);                              // seconds off the power-up's cooldown
    public readonly NodeValues double_damage_percents = Percents(row, "double_damage_percents", node: 3);   // each victim's chance of double damage
    public readonly NodeValues reduce_damage_percents = Percents(row, "reduce_damage_percents", node: 4);

    /// <summary>For how many seconds enemies that survive the seal's blast deal less damage.</summary>
    public readonly NodeValues reduce_damage_times = Numbers(row, "reduce_damage_times", node: 4);

    protected override IEnumerable<NodeValues> Shown => [damages, numbers, cooldowns, double_damage_percents, reduce_damage_percents, reduce_damage_times];

    protected override void Apply(NixItemData item, Func<NodeValues, float> gain)
    {
        item.Damage += gain(damages);
        item.Number += gain(numbers);
        item.Cooldown -= gain(cooldowns);
        item.DoubleDamagePercent += gain(double_damage_percents);
        item.ReduceDamagePercent += gain(reduce_damage_percents);
        item.ReduceTime += gain(reduce_damage_times);
    }
}
