namespace Lampway;

/// <summary>A blast, and a share of it for others from whoever it kills.</summary>
public class AldrychSkillData0 : CooldownSkillData
{
    public const int number = 3;   // enemies that share a death

    public readonly NumberColumn range = new("range");     // from how far he casts it
    public readonly NumberColumn region = new("region");   // radius
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn magicResPer = new("magic_res_per");           // of his resistance
    public readonly NumberColumn rangeSecond = new("range_second");             // radius around the dead
    public readonly PercentColumn damageSecondPer = new("damage_second_per");   // of the hit that killed

    public override IReadOnlyList<SkillColumn> Shown => [damage, magicResPer, damageSecondPer, new FixedNumber(number)];
}

/// <summary>A ward that hurts all in it, and lends him some of their attack.</summary>
public class AldrychSkillData1 : CooldownSkillData
{
    public readonly NumberColumn range = new("range");   // radius
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn hpPer = new("hp_per");     // of his full health
    public readonly NumberColumn time = new("time");         // seconds
    public readonly PercentColumn atkPer = new("atk_per");   // of each victim's attack

    public override IReadOnlyList<SkillColumn> Shown => [damage, hpPer, time, atkPer];
}

/// <summary>Some of the dead rise as skeletons.</summary>
public class AldrychSkillData2 : UnitSkillData
{
    public readonly PercentColumn summonPer = new("summon_per");     // the chance of each
    public readonly PercentColumn convertPer = new("convert_per");   // of his health, attack and defences

    public override IReadOnlyList<SkillColumn> Shown => [summonPer, convertPer];
}

/// <summary>When he falls he stays on as a ghost.</summary>
public class AldrychSkillData3 : UnitSkillData
{
    public readonly NumberColumn soulTime = new("soul_time");                  // seconds
    public readonly NumberColumn skillActiveTime = new("skill_active_time");   // seconds until his blast is ready again

    public override IReadOnlyList<SkillColumn> Shown => [soulTime, skillActiveTime];
}
