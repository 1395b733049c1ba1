namespace Lampway;

/// <summary>Four shots through all enemies in line. Each kill shortens the cooldown.</summary>
public class ElduinSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");                      // how close to the aimed point Elduin must be to use the skill
    public readonly NumberColumn damage = new("damage");                    // of all four shots together, of which the last is the strongest
    public readonly PercentColumn maxAtkPercent = new("max_atk_percent");   // share of the upper end of his melee damage, added to the damage
    public readonly NumberColumn reduceTime = new("reduce_time");           // seconds off this skill's cooldown for each enemy that it kills

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkPercent];
}

/// <summary>Each attack makes Elduin attack faster, up to a limit, until he pauses.</summary>
public class ElduinSkillData1 : UnitSkillData
{
    public const int MostPercent = 100;

    public readonly PercentColumn aspPercent = new("increase_attack_speed_percent");
    public readonly NumberColumn timeExpire = new("time_expire");   // seconds after his last attack until he attacks as slowly as before

    public override IReadOnlyList<SkillColumn> Shown => [aspPercent, new FixedNumber(MostPercent), timeExpire];
}

/// <summary>By chance Elduin dodges a hit and shoots the way he is facing.</summary>
public class ElduinSkillData2 : UnitSkillData
{
    public readonly PercentColumn ratio = new("ratio");   // the chance to dodge a hit
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn armorPercent = new("armor_percent");   // share of the armour of the enemy he hits, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [ratio, damage, armorPercent];
}

/// <summary>More of Elduin's hits are critical.</summary>
public class ElduinSkillData3 : UnitSkillData, IChangeStats
{
    public readonly PercentColumn increaseCritRate = new("increase_crit_rate");

    public override IReadOnlyList<SkillColumn> Shown => [increaseCritRate];

    public BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level) =>
        new() { CritChance = level > 0 ? increaseCritRate[level - 1] : 0 };
}
