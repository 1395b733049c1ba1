namespace Lampway;

/// <summary>Fire that burns around him.</summary>
public class AzarishSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");                             // from how far he casts it
    public readonly NumberColumn damage = new("damage");                           // at every interval
    public readonly PercentColumn resistancePercent = new("resistance_percent");   // of his resistance, added to that
    public readonly NumberColumn interval = new("interval");                       // seconds
    public readonly NumberColumn duration = new("duration");                       // seconds
    public readonly NumberColumn burnTime = new("burn_time");                      // seconds
    public readonly PercentColumn hpPercent = new("hp_percent");                   // of the victim's full health a second

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercent, interval, duration, burnTime, hpPercent];
}

/// <summary>He and the heroes near him strike harder, and heal with each kill.</summary>
public class AzarishSkillData1 : UnitSkillData
{
    public readonly NumberColumn damageBonus = new("damage_bonus");
    public readonly PercentColumn hpPercent = new("hp_percent");             // of his full health, added to that
    public readonly NumberColumn hpRegen = new("hp_regen_each_hit_enemy");   // for each kill

    public override IReadOnlyList<SkillColumn> Shown => [damageBonus, hpPercent, hpRegen];
}

/// <summary>He and the allies near him take less damage, and set alight whoever hits them.</summary>
public class AzarishSkillData2 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");           // radius
    public readonly NumberColumn timeEffect = new("duration");   // seconds
    public readonly PercentColumn ratioReduceDamage = new("ratio");
    public readonly PercentColumn ratioConvertHp = new("bonus_percent");   // added
    public readonly NumberColumn hpConvert = new("hp_convert");            // for each so many points of his health
    public readonly NumberColumn timeBurn = new("burn_time");              // seconds
    public readonly PercentColumn hpPercent = new("hp_percent");           // of the victim's full health a second

    public override IReadOnlyList<SkillColumn> Shown => [ratioReduceDamage, ratioConvertHp, hpConvert, timeEffect, timeBurn];
}

/// <summary>Burning enemies fill his meter; when it is full he has a few stronger shots.</summary>
public class AzarishSkillData3 : UnitSkillData
{
    public readonly NumberColumn stack = new("stack");               // that each adds to a meter of 100
    public readonly NumberColumn range = new("range");               // radius in which they count
    public readonly CountColumn limitBullet = new("limit_number");   // shots
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn percentConvertResist = new("percent_convert_resist");   // of his resistance

    public override IReadOnlyList<SkillColumn> Shown => [stack, limitBullet, damage, percentConvertResist];
}
