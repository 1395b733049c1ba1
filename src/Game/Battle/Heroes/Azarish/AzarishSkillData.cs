namespace Lampway;

/// <summary>Fire that burns around Azarish for a while.</summary>
public class AzarishSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");                             // only the radius of a circle that is shown while the player aims
    public readonly NumberColumn damage = new("damage");                           // to each enemy in the fire, at each interval
    public readonly PercentColumn resistancePercent = new("resistance_percent");   // share of the hero's resistance, added to the damage
    public readonly NumberColumn interval = new("interval");                       // seconds from one damage to the next
    public readonly NumberColumn duration = new("duration");                       // how long the fire lasts, in seconds
    public readonly NumberColumn burnTime = new("burn_time");                      // seconds for which whoever enters the fire burns; half for a boss
    public readonly PercentColumn hpPercent = new("hp_percent");                   // share of its full health that a burning enemy loses each second

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercent, interval, duration, burnTime, hpPercent];
}

/// <summary>Azarish and the heroes near him deal more damage, and heal with each kill.</summary>
public class AzarishSkillData1 : UnitSkillData
{
    public readonly NumberColumn damageBonus = new("damage_bonus");
    public readonly PercentColumn hpPercent = new("hp_percent");             // share of Azarish's full health, added to `damageBonus`
    public readonly NumberColumn hpRegen = new("hp_regen_each_hit_enemy");   // how much health a hero gains with each kill

    public override IReadOnlyList<SkillColumn> Shown => [damageBonus, hpPercent, hpRegen];
}

/// <summary>Azarish and the allies near him take less damage, and set on fire whoever hits them.</summary>
public class AzarishSkillData2 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");           // radius round Azarish in which allies are protected
    public readonly NumberColumn timeEffect = new("duration");   // how long the protection lasts, in seconds
    public readonly PercentColumn ratioReduceDamage = new("ratio");
    public readonly PercentColumn ratioConvertHp = new("bonus_percent");   // more protection for him and allies, for each `hpConvert` points of his full health
    public readonly NumberColumn hpConvert = new("hp_convert");            // points of Azarish's full health that add `ratioConvertHp` once; 0: none do
    public readonly NumberColumn timeBurn = new("burn_time");              // seconds for which attackers of the protected units burn; half for a boss
    public readonly PercentColumn hpPercent = new("hp_percent");           // share of its full health that an enemy loses each second while it burns

    public override IReadOnlyList<SkillColumn> Shown => [ratioReduceDamage, ratioConvertHp, hpConvert, timeEffect, timeBurn];
}

/// <summary>Each <see cref="BurningEffect"/> on an enemy near Azarish adds to his gauge. When it is full, he has a few stronger shots.</summary>
public class AzarishSkillData3 : UnitSkillData
{
    public readonly NumberColumn stack = new("stack");               // how much each `BurningEffect` on an enemy adds to the gauge, which holds 100
    public readonly NumberColumn range = new("range");               // radius round Azarish in which an enemy must catch fire to count
    public readonly CountColumn limitBullet = new("limit_number");   // how many strong shots a full gauge gives
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn percentConvertResist = new("percent_convert_resist");   // share of his resistance, added to a strong shot's damage

    public override IReadOnlyList<SkillColumn> Shown => [stack, limitBullet, damage, percentConvertResist];
}
