namespace Lampway;

/// <summary>Hurts all enemies at a place. Each one that this kills hurts others near it.</summary>
public class AldrychSkillData0 : CooldownSkillData
{
    public const int number = 3;   // how many others the bones of each killed enemy hit at most

    public readonly NumberColumn range = new("range");     // the greatest distance from which the skill can be used
    public readonly NumberColumn region = new("region");   // radius round the chosen point in which enemies are hit
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn magicResPer = new("magic_res_per");           // share of the hero's resistance, added to the damage
    public readonly NumberColumn rangeSecond = new("range_second");             // radius round each killed enemy in which others are hurt
    public readonly PercentColumn damageSecondPer = new("damage_second_per");   // damage to others near a killed enemy, as a share of the skill's

    public override IReadOnlyList<SkillColumn> Shown => [damage, magicResPer, damageSecondPer, new FixedNumber(number)];
}

/// <summary>Hurts all enemies in a circle. For a while, Aldrych borrows some of their damage.</summary>
public class AldrychSkillData1 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // radius of the circle round the hero's opponent
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn hpPer = new("hp_per");     // share of the hero's full health, added to the damage
    public readonly NumberColumn time = new("time");         // seconds for which Aldrych borrows their damage; half for that of a boss
    public readonly PercentColumn atkPer = new("atk_per");   // share of a victim's highest melee damage by which its damage falls and Aldrych's grows

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpPer, time, atkPer];
}

/// <summary>Some enemies that die near Aldrych rise as skeletons.</summary>
public class AldrychSkillData2 : UnitSkillData
{
    public readonly PercentColumn summonPer = new("summon_per");     // the chance that a dead enemy rises
    public readonly PercentColumn convertPer = new("convert_per");   // share of the hero's health, damage and defences that a skeleton gets

    public override IReadOnlyList<SkillColumn> Shown => [summonPer, convertPer];
}

/// <summary>When Aldrych dies, he stays on as a ghost for a while.</summary>
public class AldrychSkillData3 : UnitSkillData
{
    public readonly NumberColumn soulTime = new("soul_time");                  // how long he is a ghost, in seconds
    public readonly NumberColumn skillActiveTime = new("skill_active_time");   // longest cooldown of the ghost's active skill, in seconds

    public override IReadOnlyList<SkillColumn> Shown => [soulTime, skillActiveTime];
}
