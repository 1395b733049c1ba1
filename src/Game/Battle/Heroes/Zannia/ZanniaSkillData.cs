namespace Lampway;

/// <summary>A burning loaf that bursts among enemies.</summary>
public class ZanniaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // the distance from which the skill can be used
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn maxAtkPercent = new("max_atk_percent");   // share of the hero's highest damage, added to the damage
    public readonly NumberColumn burnTime = new("burn_time");               // seconds
    public readonly PercentColumn hpPercent = new("hp_percent");            // share of the victim's full health per second

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkPercent, burnTime, hpPercent];
}

/// <summary>Zannia's first hit on an enemy turns some of its resistance into damage for her.</summary>
public class ZanniaSkillData1 : UnitSkillData
{
    public readonly PercentColumn reduceResPercent = new("reduce_resistance_percent");
    public readonly NumberColumn duration = new("duration");   // seconds

    public override IReadOnlyList<SkillColumn> Shown => [reduceResPercent, duration];
}

/// <summary>A kill makes Zannia attack faster and harder, more so if she has more resistance.</summary>
public class ZanniaSkillData2 : UnitSkillData
{
    public readonly NumberColumn duration = new("duration");   // seconds
    public readonly PercentColumn aspdBonusPercent = new("aspd_bonus");
    public readonly PercentColumn aspdConvertPercent = new("aspd_convert_percent");   // added for each step of the hero's resistance
    public readonly NumberColumn valueConvertAspd = new("value_convert0");            // points of resistance that make a step
    public readonly NumberColumn atkBonus = new("attack_increase");
    public readonly NumberColumn atkConvert = new("damage_bonus");          // added for each step of the hero's resistance
    public readonly NumberColumn valueConvertAtk = new("value_convert1");   // points of resistance that make a step

    public override IReadOnlyList<SkillColumn> Shown =>
        [aspdBonusPercent, aspdConvertPercent, valueConvertAspd, atkBonus, atkConvert, valueConvertAtk, duration];
}

/// <summary>A hot coal instead of an attack. Each enemy that it hits, and that dies soon after, shortens the cooldown of Zannia's active skill.</summary>
public class ZanniaSkillData3 : CooldownSkillData
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn resistancePercentConvert = new("percent_convert_resist");   // share of the hero's resistance, added to the damage
    public readonly NumberColumn duration = new("duration");                                  // seconds in which a death counts
    public readonly NumberColumn reduceTime = new("reduce_time");                             // seconds off the cooldown of the hero's active skill

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercentConvert, duration, reduceTime];
}
