using static Lampway.RuneGain;
using static Lampway.StatValueType;

namespace Lampway;

// Each kind names the columns of its values and the stat that one rune improves. The next line has the stats that two, three and four runes improve.

public sealed class RunePowerItemData(Row row) : RuneItemData(row, "damage_", inPercent: false, OfBase(ATTACK_DAMAGE),
    sets: [OfBase(ATTACK_DAMAGE), Plus(ATTACK_SPEED), Plus(CRIT_DAMAGE)]);

public sealed class RuneGuardItemData(Row row) : RuneItemData(row, "armor_", inPercent: false, OfBase(DEFENSE),
    sets: [OfBase(DEFENSE), OfBase(HP), OfBase(RESISTANCE)]);

public sealed class RuneEndureItemData(Row row) : RuneItemData(row, "resistance_", inPercent: false, OfBase(RESISTANCE),
    sets: [OfBase(RESISTANCE), OfBase(HP), OfBase(DEFENSE)]);

public sealed class RuneVitalityItemData(Row row) : RuneItemData(row, "health_", inPercent: false, OfBase(HP),
    sets: [OfBase(HP), OfBase(HP_REGEN), Plus(RESPAWN_TIME)]);

public sealed class RuneViolentItemData(Row row) : RuneItemData(row, "attack_speed_", inPercent: true, Plus(ATTACK_SPEED),
    sets: [Plus(ATTACK_SPEED), Plus(CRIT_RATE), OfBase(ATTACK_DAMAGE)]);

public sealed class RuneFatalItemData(Row row) : RuneItemData(row, "crit_chance_", inPercent: true, OfAll(CRIT_RATE),
    sets: [Plus(CRIT_RATE), Plus(LIFE_STEAL), OfBase(HP)]);

public sealed class RuneRageItemData(Row row) : RuneItemData(row, "crit_damage_", inPercent: true, OfBase(CRIT_DAMAGE),
    sets: [Plus(CRIT_DAMAGE), Plus(LIFE_STEAL), OfBase(HP)]);

public sealed class RuneLifeItemData(Row row) : RuneItemData(row, "life_steal_", inPercent: true, OfAll(LIFE_STEAL),
    sets: [Plus(LIFE_STEAL), OfBase(ATTACK_DAMAGE), Plus(ATTACK_SPEED)]);

public sealed class RuneImmotalityItemData(Row row) : RuneItemData(row, "time_respawn_", inPercent: false, OfBase(RESPAWN_TIME),
    sets: [Plus(RESPAWN_TIME), OfBase(HP_REGEN), OfBase(HP)]);

public sealed class RuneCooldownItemData(Row row) : RuneItemData(row, "cooldown_", inPercent: true, Plus(SKILL_COOLDOWN),
    sets: [Plus(SKILL_COOLDOWN), OfBase(DEFENSE), OfBase(RESISTANCE)]);

// The two kinds below have no RuneType yet, so players can't get them.

[Kept] public sealed class RuneArgonyItemData(Row row) : RuneBonusDamageItemData(row, BONUS_DAMAGE_FROM_ARMOR, stats => stats.BonusDamageBaseOnArmor);

[Kept] public sealed class RuneMiseryItemData(Row row) : RuneBonusDamageItemData(row, BONUS_DAMAGE_FROM_RESISTANCE, stats => stats.BonusDamageBaseOnResistance);

/// <summary>A rune with which a hero's attack may deal extra damage: a share of the enemy's armour or, with another kind, resistance.</summary>
public abstract class RuneBonusDamageItemData(Row row, StatValueType stat, Func<BaseHeroCacheData, BonusDamageItem> bonusIn)
    : RuneItemData(row, "value_", inPercent: true, Plus(stat), sets: [Plus(stat), Plus(stat), Plus(stat)])
{
    public readonly float ratio = row.Percent("ratio");   // the chance that an attack deals the extra damage, as a fraction

    public override void Equip(BaseHeroCacheData baseStats, BaseHeroCacheData runeStats, RuneItem rune)
    {
        base.Equip(baseStats, runeStats, rune);
        var bonus = bonusIn(runeStats);
        bonus.Ratio = Math.Max(bonus.Ratio, ratio);
    }

    public override List<StatValueItem> GetBonus(int star, int level) =>
        base.GetBonus(star, level).ConvertAll(bonus => new StatValueItem(bonus.value, bonus.isRatio, bonus.type, ratio));
}
