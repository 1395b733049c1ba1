/*
 * Declares the tables behind the heroes' skills, mostly as classes that only hand their columns to
 * a base class. The choice of base matters: ActiveSkillHero and RecurringSkillHero accept only a
 * CooldownSkillData, and the hero room shows a separate cooldown text only for a skill that is
 * IHasCooldown. BaseSkillHero<T>.Mistakes checks that the name of its table's class begins with
 * the hero's HeroType and "SkillData", so renaming a class here can make that check fail.
 * GraldurSkillData2 and ElduinSkillData3 also turn the skill's level into a change of the hero's
 * stats.
 */
namespace Lampway;

// Each skill names the columns of its table: first those that fill {0}, {1} … of its description, then those that only the battle reads.

public class LuciusSkillData0(Table table) : CooldownSkillData(table,
    "attack_damage bonus_attack_percent% slow_percent% hp_double_damage_percent%", also: "range region slow_time");
public class LuciusSkillData1(Table table) : UnitSkillData(table, "ratio% damage bonus_attack_percent%", also: "region");
/// <summary>
/// A bare number takes up a placeholder like any column: the two 1s fill {1} and {4}, so
/// attack_per_attack_speed is {2} and hp_per_lifesteal is {5}. Dropping one would shift all that
/// follow it.
/// </summary>
public class LuciusSkillData2(Table table) : UnitSkillData(table,
    "attack_speed_percent% 1 attack_per_attack_speed lifesteal_percent% 1 hp_per_lifesteal", also: "hp_percent%");
public class LuciusSkillData3(Table table) : UnitSkillData(table, "stack attack_increase resistance_increase", also: "armor_increase range");

/// <summary>
/// No range is named here. Where SetData finds no such column, the skill's range is 0, and
/// CheckUseSkillInRange then accepts any point, so the hero casts from where he stands.
/// </summary>
public class DaenaSkillData0(Table table) : CooldownSkillData(table, "damage bonus_attack_percent% slow_time", also: "region slow_percent%");
public class DaenaSkillData1(Table table) : UnitSkillData(table, "stack attack_percent%", also: "arrow_number");
public class DaenaSkillData2(Table table) : UnitSkillData(table,
    "slow_time slow_percent% reduce_armor_percent% reduce_time", also: "stack reduce_resistance_percent%");
public class DaenaSkillData3(Table table) : UnitSkillData(table, "stack increase_attack_speed_percent%");

public class LydiaSkillData0(Table table) : CooldownSkillData(table, "damage_magic bonus_attack_percent% resistance_ignore_percent%", also: "range");
public class LydiaSkillData1(Table table) : UnitSkillData(table,
    "enhance_percent% damage_magic bonus_resistance_percent% slow_percent%", also: "region slow_time");
public class LydiaSkillData2(Table table) : CooldownSkillData(table, "damage resistance_percent% time attack_speed_percent%", also: "hp_percent%");
public class LydiaSkillData3(Table table) : UnitSkillData(table, "stack duration time", also: "ignite_percent%");

public class GaleSkillData0(Table table) : CooldownSkillData(table, "damage health_percent% stun_time", also: "range region");
public class GaleSkillData1(Table table) : UnitSkillData(table, "health_percent% slow_percent% health_ko_percent%", also: "slow_time");
public class GaleSkillData2(Table table) : UnitSkillData(table, "damage attack_speed_percent%", also: "region");
public class GaleSkillData3(Table table) : UnitSkillData(table, "damage stack damage_bonus health_percent% time_expire");

/// <summary>
/// The 3 fills {3}, after damage_second_per in {2}. The columns under "also" have no placeholder,
/// so they can be reordered without touching the description.
/// </summary>
public class AldrychSkillData0(Table table) : CooldownSkillData(table,
    "damage magic_res_per% damage_second_per% 3", also: "range region range_second");
public class AldrychSkillData1(Table table) : CooldownSkillData(table, "damage hp_per% time atk_per%", also: "range");
public class AldrychSkillData2(Table table) : UnitSkillData(table, "summon_per% convert_per%");
public class AldrychSkillData3(Table table) : UnitSkillData(table, "soul_time skill_active_time");

public class GraldurSkillData0(Table table) : CooldownSkillData(table, "damage armor_percent% stun_time damage_bonus", also: "range region");
/// <summary>
/// Names cooldown itself, unlike the other cooldown tables here, because its description shows it
/// as {0}. That number comes from the CooldownStats, shortened by the hero's bonuses, while the
/// column keeps the written value.
/// </summary>
public class GraldurSkillData1(Table table) : CooldownSkillData(table, "cooldown duration sheild_point armor_percent%", also: "region");
public class GraldurSkillData2(Table table) : UnitSkillData(table, "health_trigger reduce_time health_bonus"), IChangeStats
{
    /// <summary>He returns sooner for every full step of his health.</summary>
    public BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level)
    {
        // Here level counts from 1 and 0 means not learned, whereas BaseSkillHero.Level is the row
        // itself and -1 means not learned. Hence level - 1 below: level 1 reads row 0.
        if (level <= 0)
            return new();

        // The cast drops the fraction, so a part step counts for nothing: with 1250 health and a
        // health_trigger of 500, the result is 2 steps.
        var steps = (int)(hero.CalculateTotalStats().Health / GetParam("health_trigger", level - 1));
        // Negative because it is a change to the respawn time: 2 steps with a reduce_time of 1.5
        // give -3.
        return new() { RespawnTime = -steps * GetParam("reduce_time", level - 1) };
    }
}
public class GraldurSkillData3(Table table) : UnitSkillData(table, "stack damage health_percent% stun_chance%", also: "stun_time");

public class ElduinSkillData0(Table table) : CooldownSkillData(table, "damage max_atk_percent%", also: "reduce_time range");
/// <summary>
/// The 100 fills {1}, which makes time_expire {2}.
/// </summary>
public class ElduinSkillData1(Table table) : UnitSkillData(table, "increase_attack_speed_percent% 100 time_expire");
public class ElduinSkillData2(Table table) : UnitSkillData(table, "ratio% damage armor_percent%");
public class ElduinSkillData3(Table table) : UnitSkillData(table, "increase_crit_rate%"), IChangeStats
{
    /// <summary>
    /// Level 0 must not reach GetParam, since it would ask for row -1. The column is asked for
    /// without the % that follows it in the list above.
    /// </summary>
    public BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level) =>
        new() { CritChance = level > 0 ? GetParam("increase_crit_rate", level - 1) : 0 };
}

public class ZanniaSkillData0(Table table) : CooldownSkillData(table, "damage max_atk_percent% burn_time hp_percent%", also: "range");
public class ZanniaSkillData1(Table table) : UnitSkillData(table, "reduce_resistance_percent% duration");
public class ZanniaSkillData2(Table table) : UnitSkillData(table,
    "aspd_bonus% aspd_convert_percent% value_convert0 attack_increase damage_bonus value_convert1 duration");
public class ZanniaSkillData3(Table table) : CooldownSkillData(table, "damage percent_convert_resist% duration reduce_time");

public class AzarishSkillData0(Table table) : CooldownSkillData(table,
    "damage resistance_percent% interval duration burn_time hp_percent%", also: "range");
public class AzarishSkillData1(Table table) : UnitSkillData(table, "damage_bonus hp_percent% hp_regen_each_hit_enemy");
public class AzarishSkillData2(Table table) : CooldownSkillData(table,
    "ratio% bonus_percent% hp_convert duration burn_time", also: "range hp_percent%");
/// <summary>
/// SetData loads range for this skill too, though it has no cooldown; CheckUseSkillInRange looks
/// only at the skill on the hero's button.
/// </summary>
public class AzarishSkillData3(Table table) : UnitSkillData(table, "stack limit_number damage percent_convert_resist%", also: "range");

public class ZizezSkillData0(Table table) : CooldownSkillData(table, "damage hp_percent% convert_per%", also: "range");
public class ZizezSkillData1(Table table) : CooldownSkillData(table, "duration crit_rate% damage reduce_time");
public class ZizezSkillData2(Table table) : UnitSkillData(table, "damage_bonus atk_per% hp_per%");
public class ZizezSkillData3(Table table) : UnitSkillData(table, "trigger_rate% damage health_percent% slow_percent% slow_time");

/// <summary>
/// Seven entries fill {0} to {6}. DescribeSkill asks for places 0 to 10 only, so an entry after the
/// eleventh would never reach the text.
/// </summary>
public class MelaenaSkillData0(Table table) : CooldownSkillData(table,
    "damage_magic health_percent% stun_time duration stack damage_physic max_hp_percent%", also: "range");
public class MelaenaSkillData1(Table table) : CooldownSkillData(table, "duration reduce_take_damage_percent%");
public class MelaenaSkillData2(Table table) : CooldownSkillData(table, "damage_magic percent_convert_armor% slow_percent% slow_time");
public class MelaenaSkillData3(Table table) : UnitSkillData(table, "stack health_regen armor_percent%");
