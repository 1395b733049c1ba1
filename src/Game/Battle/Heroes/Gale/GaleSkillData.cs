namespace Lampway;

/// <summary>A charge that stuns and hurts all enemies around Gale.</summary>
public class GaleSkillData0 : ShockSkillData
{
    public readonly PercentColumn healthPercent = new("health_percent");   // share of the hero's full health, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [damage, healthPercent, stunTime];
}

/// <summary>Gale's hits slow badly hurt enemies, and kill those that are nearly dead.</summary>
public class GaleSkillData1 : UnitSkillData
{
    public readonly PercentColumn healthPercent = new("health_percent");        // share of its health below which an enemy is slowed
    public readonly NumberColumn slowPercent = new("slow_percent");             // in whole percents, as SlowEffect expects
    public readonly NumberColumn slowTime = new("slow_time");                   // seconds
    public readonly PercentColumn healthKoPercent = new("health_ko_percent");   // share of its health below which it dies at once

    public override IReadOnlyList<SkillColumn> Shown => [healthPercent, slowPercent, healthKoPercent];
}

/// <summary>Soldiers near Gale deal more damage and attack faster.</summary>
public class GaleSkillData2 : UnitSkillData
{
    public readonly NumberColumn region = new("region");   // radius
    public readonly NumberColumn damage = new("damage");   // added to the soldiers' damage
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [damage, attackSpeedPercent];
}

/// <summary>Each hit raises Gale's damage. At the limit, each one also causes an extra hit.</summary>
public class GaleSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // how many hits count at most
    public readonly NumberColumn damage = new("damage");                   // what each hit adds to the hero's damage, and the fixed part of the extra hit
    public readonly NumberColumn damageBonus = new("damage_bonus");        // the same value again, for the description
    public readonly PercentColumn healthPercent = new("health_percent");   // share of the hero's full health, added to the extra hit
    public readonly NumberColumn timeExpire = new("time_expire");          // seconds without a hit after which it ends

    public override IReadOnlyList<SkillColumn> Shown => [damage, stack, damageBonus, healthPercent, timeExpire];
}
