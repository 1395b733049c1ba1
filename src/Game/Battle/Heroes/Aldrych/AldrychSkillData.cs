namespace Lampway;

/// <summary>Hurts all enemies at a place. Each one that dies hurts others near it.</summary>
public class AldrychSkillData0 : CooldownSkillData
{
    public const int number = 3;   // how many enemies a death can hurt

    public readonly NumberColumn range = new("range");     // the distance from which the skill can be used
    public readonly NumberColumn region = new("region");   // radius
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn magicResPer = new("magic_res_per");           // share of the hero's resistance, added to the damage
    public readonly NumberColumn rangeSecond = new("range_second");             // radius around the dead
    public readonly PercentColumn damageSecondPer = new("damage_second_per");   // share of the damage that killed

    public override IReadOnlyList<SkillColumn> Shown => [damage, magicResPer, damageSecondPer, new FixedNumber(number)];
}

/// <summary>A circle that hurts all enemies in it, and gives Aldrych some of their damage.</summary>
public class AldrychSkillData1 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // radius
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn hpPer = new("hp_per");     // share of the hero's full health, added to the damage
    public readonly NumberColumn time = new("time");         // seconds
    public readonly PercentColumn atkPer = new("atk_per");   // share of each victim's damage that he gets

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpPer, time, atkPer];
}

/// <summary>Some enemies that die near Aldrych rise as skeletons.</summary>
public class AldrychSkillData2 : UnitSkillData
{
    public readonly PercentColumn summonPer = new("summon_per");     // the chance for each of them
    public readonly PercentColumn convertPer = new("convert_per");   // share of the hero's health, damage and defences that a skeleton gets

    public override IReadOnlyList<SkillColumn> Shown => [summonPer, convertPer];
}

/// <summary>When Aldrych dies, he stays on as a ghost.</summary>
public class AldrychSkillData3 : UnitSkillData
{
    public readonly NumberColumn soulTime = new("soul_time");                  // seconds
    public readonly NumberColumn skillActiveTime = new("skill_active_time");   // longest cooldown of the hero's active skill during that time, in seconds

    public override IReadOnlyList<SkillColumn> Shown => [soulTime, skillActiveTime];
}
