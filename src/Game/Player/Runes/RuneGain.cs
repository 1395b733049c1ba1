using static Lampway.StatValueType;

namespace Lampway;

/// <summary>Which of a hero's stats a rune or a set bonus improves, and how the amount is calculated from the value in its table.</summary>
public sealed class RuneGain
{
    readonly Amount _amount;

    RuneGain(StatValueType stat, Amount amount)
    {
        Stat = stat;
        _amount = amount;
    }

    /// <param name="baseStat">The hero's own stat at the current level.</param>
    /// <param name="gained">What earlier runes have added to the stat.</param>
    delegate float Amount(float value, float baseStat, float gained);

    public StatValueType Stat { get; }

    /// <summary>Adds the value itself.</summary>
    public static RuneGain Plus(StatValueType stat) => new(stat, (value, _, _) => value);

    /// <summary>Adds that fraction of the hero's own stat.</summary>
    public static RuneGain OfBase(StatValueType stat) => new(stat, (value, baseStat, _) => value * baseStat);

    /// <summary>Adds that fraction of the hero's own stat plus the bonuses of earlier runes.</summary>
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
            default: throw new NotSupportedException($"No rune improves {Stat}");
        }

        float Of(Func<BaseHeroCacheData, float> stat) => _amount(value, stat(baseStats), stat(runeStats));
    }
}
