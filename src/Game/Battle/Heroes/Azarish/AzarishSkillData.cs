namespace Lampway;

/// <summary>Fire that burns around Azarish for a while.</summary>
public class AzarishSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");                             // the distance from which the skill can be used
    public readonly NumberColumn damage = new("damage");                           // at each interval
    public readonly PercentColumn resistancePercent = new("resistance_percent");   // share of the hero's resistance, added to the damage
    public readonly NumberColumn interval = new("interval");                       // seconds
    public readonly NumberColumn duration = new("duration");                       // seconds
    public readonly NumberColumn burnTime = new("burn_time");                      // seconds
    public readonly PercentColumn hpPercent = new("hp_percent");                   // share of the victim's full health per second

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercent, interval, duration, burnTime, hpPercent];
}

/// <summary>Azarish and the heroes near him deal more damage, and heal with each kill.</summary>
public class AzarishSkillData1 : UnitSkillData
{
    public readonly NumberColumn damageBonus = new("damage_bonus");
    public readonly PercentColumn hpPercent = new("hp_percent");             // share of the hero's full health, added to the bonus
    public readonly NumberColumn hpRegen = new("hp_regen_each_hit_enemy");   // for each kill

    public override IReadOnlyList<SkillColumn> Shown => [damageBonus, hpPercent, hpRegen];
}

/// <summary>Azarish and the allies near him take less damage, and set on fire whoever hits them.</summary>
public class AzarishSkillData2 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");           // radius
    public readonly NumberColumn timeEffect = new("duration");   // seconds
    public readonly PercentColumn ratioReduceDamage = new("ratio");
    public readonly PercentColumn ratioConvertHp = new("bonus_percent");   // added for each step of the hero's health
    public readonly NumberColumn hpConvert = new("hp_convert");            // points of the hero's health that make a step
    public readonly NumberColumn timeBurn = new("burn_time");              // seconds
    public readonly PercentColumn hpPercent = new("hp_percent");           // share of the victim's full health per second

    public override IReadOnlyList<SkillColumn> Shown => [ratioReduceDamage, ratioConvertHp, hpConvert, timeEffect, timeBurn];
}

/// <summary>Burning enemies fill Azarish's gauge. When it is full, he has a few stronger shots.</summary>
public class AzarishSkillData3 : UnitSkillData
{
    public readonly NumberColumn stack = new("stack");               // how much each enemy adds to the gauge, which holds 100
    public readonly NumberColumn range = new("range");               // radius in which enemies count
    public readonly CountColumn limitBullet = new("limit_number");   // how many strong shots he gets
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn percentConvertResist = new("percent_convert_resist");   // share of the hero's resistance, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [stack, limitBullet, damage, percentConvertResist];
}
