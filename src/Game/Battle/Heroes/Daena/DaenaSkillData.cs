namespace Lampway;

/// <summary>One great arrow, anywhere on the map.</summary>
public class DaenaSkillData0 : BlastSkillData
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");   // share of the hero's highest damage, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [damage, bonusAttackPercent, slowTime];
}

/// <summary>Every few shots, three arrows instead of one.</summary>
public class DaenaSkillData1 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // shots
    [Kept] public readonly CountColumn arrowNumber = new("arrow_number");         // unused: there are always three
    public readonly PercentColumn attackPercent = new("attack_percent");   // share of the hero's highest damage, for all arrows but the first

    public override IReadOnlyList<SkillColumn> Shown => [stack, attackPercent];
}

/// <summary>A few arrows on the same enemy slow it, and lower its defences.</summary>
public class DaenaSkillData2 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                 // hits that fill the mark
    public readonly NumberColumn slowPercent = new("slow_percent");   // in whole percents, as SlowEffect expects
    public readonly NumberColumn slowTime = new("slow_time");         // seconds; the mark itself lasts as long
    public readonly PercentColumn reduceArmorPercent = new("reduce_armor_percent");
    public readonly PercentColumn reduceResistancePercent = new("reduce_resistance_percent");
    public readonly NumberColumn reduceTime = new("reduce_time");   // seconds

    public override IReadOnlyList<SkillColumn> Shown => [slowTime, slowPercent, reduceArmorPercent, reduceTime];
}

/// <summary>Each attack makes Daena attack faster, until she dies.</summary>
public class DaenaSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");   // how many attacks count at most
    public readonly PercentColumn increaseAttackSpeedPercent = new("increase_attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [stack, increaseAttackSpeedPercent];
}
