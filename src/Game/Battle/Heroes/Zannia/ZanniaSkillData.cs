namespace Lampway;

/// <summary>A burning loaf that bursts.</summary>
public class ZanniaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // from how far she casts it
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn maxAtkPercent = new("max_atk_percent");   // of her hardest shot
    public readonly NumberColumn burnTime = new("burn_time");               // seconds
    public readonly PercentColumn hpPercent = new("hp_percent");            // of the victim's full health a second

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkPercent, burnTime, hpPercent];
}

/// <summary>Her first hit on an enemy turns some of its resistance into attack.</summary>
public class ZanniaSkillData1 : UnitSkillData
{
    public readonly PercentColumn reduceResPercent = new("reduce_resistance_percent");
    public readonly NumberColumn duration = new("duration");   // seconds

    public override IReadOnlyList<SkillColumn> Shown => [reduceResPercent, duration];
}

/// <summary>A kill gives her haste and attack, and more of both the more resistance she has.</summary>
public class ZanniaSkillData2 : UnitSkillData
{
    public readonly NumberColumn duration = new("duration");   // seconds
    public readonly PercentColumn aspdBonusPercent = new("aspd_bonus");
    public readonly PercentColumn aspdConvertPercent = new("aspd_convert_percent");   // added
    public readonly NumberColumn valueConvertAspd = new("value_convert0");            // for each so many points of resistance
    public readonly NumberColumn atkBonus = new("attack_increase");
    public readonly NumberColumn atkConvert = new("damage_bonus");          // added
    public readonly NumberColumn valueConvertAtk = new("value_convert1");   // for each so many points of resistance

    public override IReadOnlyList<SkillColumn> Shown =>
        [aspdBonusPercent, aspdConvertPercent, valueConvertAspd, atkBonus, atkConvert, valueConvertAtk, duration];
}

/// <summary>A hot coal in place of an attack. Whoever survives it, but not for long, brings the next loaf closer.</summary>
public class ZanniaSkillData3 : CooldownSkillData
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn resistancePercentConvert = new("percent_convert_resist");   // of her resistance
    public readonly NumberColumn duration = new("duration");                                  // seconds in which a death counts
    public readonly NumberColumn reduceTime = new("reduce_time");                             // seconds off her first skill

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercentConvert, duration, reduceTime];
}
