namespace Lampway;

/// <summary>A burning loaf that bursts among enemies.</summary>
public class ZanniaSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // how close to the aimed point Zannia must be to use the skill
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn maxAtkPercent = new("max_atk_percent");   // share of the upper end of her ranged damage, added to the damage
    public readonly NumberColumn burnTime = new("burn_time");               // seconds for which an enemy burns (bosses: half)
    public readonly PercentColumn hpPercent = new("hp_percent");            // share of its full health that a burning enemy loses per second

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkPercent, burnTime, hpPercent];
}

/// <summary>Zannia's first hit on an enemy turns some of its resistance into damage for her, for a few seconds.</summary>
public class ZanniaSkillData1 : UnitSkillData
{
    public readonly PercentColumn reduceResPercent = new("reduce_resistance_percent");
    public readonly NumberColumn duration = new("duration");   // seconds for which an enemy resists less (bosses: half) and Zannia deals more damage

    public override IReadOnlyList<SkillColumn> Shown => [reduceResPercent, duration];
}

/// <summary>A kill makes Zannia attack faster and harder for a few seconds, more so if she has more resistance.</summary>
public class ZanniaSkillData2 : UnitSkillData
{
    public readonly NumberColumn duration = new("duration");   // seconds after a kill for which she attacks faster and harder
    public readonly PercentColumn aspdBonusPercent = new("aspd_bonus");
    public readonly PercentColumn aspdConvertPercent = new("aspd_convert_percent");   // attack speed that `valueConvertAspd` points of resistance add
    public readonly NumberColumn valueConvertAspd = new("value_convert0");            // points of resistance for `aspdConvertPercent` faster attacks
    public readonly NumberColumn atkBonus = new("attack_increase");
    public readonly NumberColumn atkConvert = new("damage_bonus");          // damage that `valueConvertAtk` points of her resistance add
    public readonly NumberColumn valueConvertAtk = new("value_convert1");   // points of her resistance that add `atkConvert` to her damage

    public override IReadOnlyList<SkillColumn> Shown =>
        [aspdBonusPercent, aspdConvertPercent, valueConvertAspd, atkBonus, atkConvert, valueConvertAtk, duration];
}

/// <summary>A hot coal instead of an attack. Each enemy that survives it, but soon dies, shortens the cooldown of Zannia's active skill.</summary>
public class ZanniaSkillData3 : CooldownSkillData
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn resistancePercentConvert = new("percent_convert_resist");   // share of the hero's resistance, added to the damage

    /// <summary>How many seconds after a hit (bosses: half) the victim's death still shortens the cooldown of the active skill.</summary>
    public readonly NumberColumn duration = new("duration");
    public readonly NumberColumn reduceTime = new("reduce_time");   // active skill's cooldown: seconds off per dead victim

    public override IReadOnlyList<SkillColumn> Shown => [damage, resistancePercentConvert, duration, reduceTime];
}
