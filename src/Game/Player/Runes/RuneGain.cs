using static Lampway.StatValueType;

namespace Lampway;

/// <summary>Which of a hero's stats a rune or a set bonus improves, and how the amount is calculated from its value.</summary>
public sealed class RuneGain
{
    readonly Amount _amount;

    RuneGain(StatValueType stat, Amount amount)
    {
        Stat = stat;
        _amount = amount;
    }

    /// <summary>Calculates how much a stat changes. The value is that of the rune at its level, or that of the set bonus.</summary>
    /// <param name="baseStat">The hero's own stat, without any bonus.</param>
    /// <param name="gained">What runes have added to the stat so far.</param>
    delegate float Amount(float value, float baseStat, float gained);

    public StatValueType Stat { get; }

    /// <summary>Improves the stat by the value of the rune or set bonus.</summary>
    public static RuneGain Plus(StatValueType stat) => new(stat, (value, _, _) => value);

    /// <summary>Improves the stat by a fraction of the hero's own stat. The fraction is the value of the rune or set bonus.</summary>
    public static RuneGain OfBase(StatValueType stat) => new(stat, (value, baseStat, _) => value * baseStat);

    /// <summary>Improves the stat by a fraction (the rune's value) of the sum of the hero's own stat and what runes have added so far.</summary>
    public static RuneGain OfAll(StatValueType stat) => new(stat, (value, baseStat, gained) => value * (gained + baseStat));

    public void Add(float value, BaseHeroCacheData baseStats, BaseHeroCacheData runeStats)
    {
        switch (Stat)
        {
            case ATTACK_DAMAGE:
                runeStats.MinDamage += Of(it => it.MinDamage);
                runeStats.MaxDamage += Of(it => it.MaxDamage);
                runeStats.MinRangedDamage += Of(it => it.MinRangedDamage);
                runeStats.MaxRangedDamage += Of(it => it.MaxRangedDamage);
                break;
            case DEFENSE: runeStats.Armor += Of(it => it.Armor); break;
            case RESISTANCE: runeStats.Resistance += Of(it => it.Resistance); break;
            case HP: runeStats.Health += Of(it => it.Health); break;
            case HP_REGEN: runeStats.HpRegen += Of(it => it.HpRegen); break;
            case ATTACK_SPEED: runeStats.AttackSpeed += Of(it => it.AttackSpeed); break;
            case CRIT_RATE: runeStats.CritChance += Of(it => it.CritChance); break;
            case CRIT_DAMAGE: runeStats.CritDamage += Of(it => it.CritDamage); break;
            case LIFE_STEAL: runeStats.LifeSteal += Of(it => it.LifeSteal); break;
            case SKILL_COOLDOWN: runeStats.CooldownReductionPercent += Of(it => it.CooldownReductionPercent); break;
            case RESPAWN_TIME: runeStats.RespawnTime -= Of(it => it.RespawnTime); break;
            case BONUS_DAMAGE_FROM_ARMOR: runeStats.BonusDamageBaseOnArmor.Percent += value; break;
            case BONUS_DAMAGE_FROM_RESISTANCE: runeStats.BonusDamageBaseOnResistance.Percent += value; break;
            default: throw new NotSupportedException($"Runes and set bonuses can't improve {Stat}");
        }

        float Of(Func<BaseHeroCacheData, float> stat) => _amount(value, stat(baseStats), stat(runeStats));
    }
}
