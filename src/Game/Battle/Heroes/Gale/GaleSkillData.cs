namespace Lampway;

/// <summary>A charge that stuns and hurts all enemies around Gale.</summary>
public class GaleSkillData0 : ShockSkillData
{
    public readonly PercentColumn healthPercent = new("health_percent");   // share of the hero's full health, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [damage, healthPercent, stunTime];
}

/// <summary>Gale's melee hits slow badly hurt enemies, and kill those that are nearly dead, except for bosses.</summary>
public class GaleSkillData1 : UnitSkillData
{
    public readonly PercentColumn healthPercent = new("health_percent");        // share of its health below which an enemy is slowed
    public readonly NumberColumn slowPercent = new("slow_percent");             // how much slower enemies get, in percent: 30, not 0.3
    public readonly NumberColumn slowTime = new("slow_time");                   // seconds for which the enemy is slowed (bosses: half)
    public readonly PercentColumn healthKoPercent = new("health_ko_percent");   // share of its health below which an enemy (no boss) dies at once

    public override IReadOnlyList<SkillColumn> Shown => [healthPercent, slowPercent, healthKoPercent];
}

/// <summary>Soldiers near Gale deal more damage and attack faster.</summary>
public class GaleSkillData2 : UnitSkillData
{
    public readonly NumberColumn region = new("region");   // radius round Gale in which soldiers get the bonuses
    public readonly NumberColumn damage = new("damage");   // how many more points of damage each soldier near Gale deals
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [damage, attackSpeedPercent];
}

/// <summary>Each melee hit raises Gale's damage, up to a limit. At the limit, each also strikes its victim with lightning.</summary>
public class GaleSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // how many hits raise the damage at most
    public readonly NumberColumn damage = new("damage");                   // damage that each melee hit adds for a while; also the lightning's
    public readonly NumberColumn damageBonus = new("damage_bonus");        // the same as `damage`, for the skill's description
    public readonly PercentColumn healthPercent = new("health_percent");   // share of the hero's full health, added to the lightning's damage
    public readonly NumberColumn timeExpire = new("time_expire");          // seconds without a melee hit by Gale until bonus and lightning end

    public override IReadOnlyList<SkillColumn> Shown => [damage, stack, damageBonus, healthPercent, timeExpire];
}
