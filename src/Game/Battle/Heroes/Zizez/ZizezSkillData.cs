namespace Lampway;

/// <summary>Three strikes at a place, which also heal Zizez.</summary>
public class ZizezSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");               // the distance from which the skill can be used
    public readonly NumberColumn damage = new("damage");             // of all three strikes together
    public readonly PercentColumn hpPercent = new("hp_percent");     // share of the hero's full health, added to the damage
    public readonly PercentColumn convertPer = new("convert_per");   // share of the damage dealt that heals him

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpPercent, convertPer];
}

/// <summary>A ring in which Zizez deals more damage, and in which each kill shortens his cooldowns.</summary>
public class ZizezSkillData1 : CooldownSkillData
{
    public readonly NumberColumn duration = new("duration");   // seconds
    public readonly PercentColumn critRate = new("crit_rate");
    public readonly NumberColumn damage = new("damage");            // added to the hero's damage
    public readonly NumberColumn reduceTime = new("reduce_time");   // seconds off the cooldowns of this skill and the hero's active one, for each kill

    public override IReadOnlyList<SkillColumn> Shown => [duration, critRate, damage, reduceTime];
}

/// <summary>Extra damage to badly hurt enemies.</summary>
public class ZizezSkillData2 : UnitSkillData
{
    public readonly PercentColumn hpPer = new("hp_per");   // share of its health below which an enemy takes it
    public readonly NumberColumn damageBonus = new("damage_bonus");
    public readonly PercentColumn atkPer = new("atk_per");   // share of the hero's highest damage, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [damageBonus, atkPer, hpPer];
}

/// <summary>By chance, an attack is followed by a spin that hurts and slows all enemies around Zizez.</summary>
public class ZizezSkillData3 : UnitSkillData
{
    public readonly PercentColumn triggerRate = new("trigger_rate");   // the chance for each attack
    public readonly NumberColumn damageBonus = new("damage");
    public readonly PercentColumn hpPercent = new("health_percent");   // share of each victim's full health, added to the damage
    public readonly NumberColumn slowPercent = new("slow_percent");    // in whole percents, as SlowEffect expects
    public readonly NumberColumn slowTime = new("slow_time");          // seconds

    public override IReadOnlyList<SkillColumn> Shown => [triggerRate, damageBonus, hpPercent, slowPercent, slowTime];
}
