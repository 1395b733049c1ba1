namespace Lampway;

/// <summary>Four shots through all enemies in line. Each kill shortens the cooldown.</summary>
public class ElduinSkillData0 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");                      // the distance from which the skill can be used
    public readonly NumberColumn damage = new("damage");                    // of all four shots together
    public readonly PercentColumn maxAtkPercent = new("max_atk_percent");   // share of the hero's highest damage, added to the damage
    public readonly NumberColumn reduceTime = new("reduce_time");           // seconds off the cooldown for each kill

    public override IReadOnlyList<SkillColumn> Shown => [damage, maxAtkPercent];
}

/// <summary>Each attack makes Elduin attack faster, until he pauses.</summary>
public class ElduinSkillData1 : UnitSkillData
{
    public const int MostPercent = 100;

    public readonly PercentColumn aspPercent = new("increase_attack_speed_percent");
    public readonly NumberColumn timeExpire = new("time_expire");   // seconds after the last attack until the bonus ends

    public override IReadOnlyList<SkillColumn> Shown => [aspPercent, new FixedNumber(MostPercent), timeExpire];
}

/// <summary>By chance Elduin dodges a hit and answers it with a shot.</summary>
public class ElduinSkillData2 : UnitSkillData
{
    public readonly PercentColumn ratio = new("ratio");   // the chance
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn armorPercent = new("armor_percent");   // share of the victim's armour, added to the damage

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
