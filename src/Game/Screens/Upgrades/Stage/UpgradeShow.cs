using System.Collections.Frozen;

namespace Lampway;

/// <summary>What an upgrade's preview shows: a unit or power-up hits a straw man, hits him only if in range, is hit by him, or only runs.</summary>
public enum StageAct { Strike, Reach, Suffer, Run }

/// <summary>How the preview shows an upgrade, and which number measures the upgrade's worth.</summary>
/// <param name="Fighter">The numbers with which the unit or power-up is shown, including what the upgrade adds.</param>
public sealed record UpgradeShow(Measure Measure, Func<UpgradeTrial, float> Worth, Func<UpgradeTrial, Fighter> Fighter, StageAct Act = StageAct.Strike)
{
    /// <summary>The damage that the straw man deals with each hit, before armour. The numbers below the preview assume one hit a second.</summary>
    public const float StrawDamage = 25;

    /// <summary>The straw man's armour. Only counts for upgrades that ignore armour.</summary>
    public const float StrawArmor = 50;

    const float SecondsOfMinute = 60;

    /// <summary>How many towers or heroes stand beside the first one, for upgrades that depend on their number.</summary>
    const int Comrades = 2;

    /// <summary>Shows a longer range: the straw man stands where only the better side reaches him.</summary>
    static readonly UpgradeShow Reaches = new(Measure.Range, it => it.Range, it => it.IsBetter ? AtWork(it) : default, StageAct.Reach);

    /// <summary>How the upgrades of towers, soldiers and heroes are shown, by the name of their column in the tables.</summary>
    static readonly FrozenDictionary<string, UpgradeShow> ByColumn = new Dictionary<string, UpgradeShow>
    {
        ["attack_speed_percents"] = Fights(AtWork),
        ["attacks"] = Fights(AtWork),
        ["crit_change_percents"] = Fights(AtWork),
        ["crit_damage_percents"] = Fights(AtWork),
        ["ranges"] = Reaches,
        ["hps"] = Stands(it => it.Armor),
        ["healths"] = Stands(it => it.Armor),
        ["armors"] = Stands(it => it.Armor),
        ["resistances"] = Stands(it => it.Resistance),

        ["gold_refund_percents"] = new(Measure.Gold, it => it.SellValue, AtWork),
        ["cost_reduce_percents"] = new(Measure.Gold, it => it.Cost, AtWork),
        ["ignore_armor_resistance_percents"] = Fights(it => it.Fighter.Times(MathUtils.GetDamageThrough(MathUtils.GetDamageIgnoreArmor(1, StrawArmor, it.Gain()), StrawArmor))),
        ["increase_damage_per_actives"] = Fights(it => it.Fighter.Stronger((1 + Comrades) * it.Gain())) with { HasComrades = true },
        ["kill_increase_attack_speed_percents"] = Fights(it => it.Fighter.Faster(it.Gain())),
        ["die_increase_damage_hp_percents"] = Fights(it => it.Fighter.Times(1 + it.Gain())),
        ["rate_percents"] = Fights(it => it.Fighter with
        {
            ExtraChance = it.Gain(),
            ExtraDamage = it.Gain(1) + it.Gain(2) * (1 + it.Gain() * it.Fighter.AttacksPerMinute) / 2,   // on average, as each is stronger than the last
        }),
        ["meteor_rate_percents"] = Fights(it => it.Fighter with { ExtraChance = it.Gain(), ExtraDamage = it.Gain(1) }),
        ["pure_damage_rate_percents"] = Fights(it => it.Fighter with { ExtraChance = it.Gain(), ExtraDamage = it.Gain(1) * it.Fighter.MeanDamage }),
        ["increase_move_speed_percents"] = new(Measure.StepsPerMinute, it => it.Fighter.StepsPerMinute, AtWork, StageAct.Run),
        ["time_revive_reduces"] = new(Measure.Seconds, it => it.RespawnTime, it => it.Fighter with { Health = 1 }, StageAct.Suffer),
    }.ToFrozenDictionary();

    /// <summary>How the upgrades of power-ups are shown: a list for each power-up, in the order of its upgrades.</summary>
    static readonly ImmutableArray<ImmutableArray<UpgradeShow>> OfPowerUps =
    [
        [
            Casts<JupiterItemData>(Measure.Damage, jar => jar.NumOfMeteor * jar.Damage),
            Casts<JupiterItemData>(Measure.Damage, jar => jar.NumOfMeteor * jar.Damage),
            Casts<JupiterItemData>(Measure.Seconds, jar => jar.Cooldown),
            Casts<JupiterItemData>(Measure.Percent, jar => 100 * jar.KillPercent),
            Casts<JupiterItemData>(Measure.Damage, jar => jar.NumOfMeteor * jar.Damage + (jar.NumOfMeteor - 1) * jar.DamageBonusPerKill),   // if only the first bolt kills
        ],
        [
            Casts<GlaciaItemData>(Measure.Damage, bloom => bloom.SlowTime * bloom.DamagePerSec),
            Casts<GlaciaItemData>(Measure.Seconds, bloom => bloom.SlowTime),
            Casts<GlaciaItemData>(Measure.Seconds, bloom => bloom.Cooldown),
            Casts<GlaciaItemData>(Measure.Seconds, bloom => bloom.FrozenTime),
            Casts<GlaciaItemData>(Measure.Damage, bloom => bloom.FrozenTime * bloom.DamagePerSec * (1 + bloom.DamageBonusStuningPercent)),   // while enemies are frozen
        ],
        [
            Fights(AtWork),
            Fights(AtWork),
            Casts<SolItemData>(Measure.Seconds, lamp => lamp.Cooldown),
            Casts<SolItemData>(Measure.Seconds, lamp => lamp.Duration),
            Reaches,
        ],
        [
            Stands(it => it.Armor),
            Fights(AtWork),
            new(Measure.HealthPerMinute, it => AtWork(it).AttacksPerMinute * AtWork(it).MeanDamage * ((AsuraItemData)it.Power!).LifeSteal, AtWork),
            Fights(AtWork),
            Fights(it => AtWork(it).Stronger(((AsuraItemData)it.Power!).BonusDamagePerKill)),   // after one kill
        ],
        [
            Casts<NixItemData>(Measure.Damage, seal => seal.Number * seal.Damage),
            Casts<NixItemData>(Measure.Damage, seal => seal.Number * seal.Damage),
            Casts<NixItemData>(Measure.Seconds, seal => seal.Cooldown),
            Casts<NixItemData>(Measure.Damage, seal => seal.Number * seal.Damage * (1 + seal.DoubleDamagePercent)),
            Casts<NixItemData>(Measure.DamagePerMinute, seal => SecondsOfMinute * StrawDamage * (1 - seal.ReduceDamagePercent)),   // dealt by the straw man
        ],
    ];

    public bool HasComrades { get; private init; }

    public static UpgradeShow Of(UpgradeNode node) =>
        node.Kind == StarType.HARD ? OfPowerUps[node.Row][node.Place] : ByColumn[node.Effect.ShownOf(node.Place)[0].Column];

    static UpgradeShow Fights(Func<UpgradeTrial, Fighter> fighter) => new(Measure.DamagePerMinute, it => fighter(it).DamagePerMinute, fighter);

    static UpgradeShow Stands(Func<Fighter, float> defence) =>
        new(Measure.SecondsOnFeet, it => AtWork(it).Health / MathUtils.GetDamageThrough(StrawDamage, defence(AtWork(it))),
            it => AtWork(it) with { Armor = defence(AtWork(it)) }, StageAct.Suffer);

    static UpgradeShow Casts<T>(Measure measure, Func<T, float> worth) where T : PowerUpItemData => new(measure, it => worth((T)it.Power!), AtWork);

    /// <summary>The numbers of the unit that is shown, including a power-up's help. If there is no unit, those of one hit of the power-up.</summary>
    static Fighter AtWork(UpgradeTrial it) => it.Power switch
    {
        JupiterItemData jar => new() { Least = jar.Damage, Most = jar.Damage },
        GlaciaItemData bloom => new() { Least = bloom.DamagePerSec, Most = bloom.DamagePerSec },
        SolItemData lamp => SolWard.GainsOf(lamp.DamagePercent, lamp.AttackSpeedPercent, lamp.BonusRange).Aggregate(it.Fighter, (lit, gain) => lit.With(gain.Stat, gain.Amount)),
        AsuraItemData horn => horn.Strengthen(it.Fighter),
        NixItemData seal => new() { Least = seal.Damage, Most = seal.Damage },
        _ => it.Fighter,
    };
}
