namespace Lampway;

/// <summary>One great arrow, at any distance.</summary>
public class DaenaSkillData0 : BlastSkillData
{
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn bonusAttackPercent = new("bonus_attack_percent");   // share of her highest ranged damage, added to the damage

    public override IReadOnlyList<SkillColumn> Shown => [damage, bonusAttackPercent, slowTime];
}

/// <summary>Every few shots, three arrows instead of one.</summary>
public class DaenaSkillData1 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // every how many shots there are three arrows
    [Kept] public readonly CountColumn arrowNumber = new("arrow_number");         // unused: there are always three
    public readonly PercentColumn attackPercent = new("attack_percent");   // share of her highest ranged damage that each extra arrow deals

    public override IReadOnlyList<SkillColumn> Shown => [stack, attackPercent];
}

/// <summary>A few arrows on the same enemy slow it, and lower its defences.</summary>
public class DaenaSkillData2 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                 // how many hits fill the mark
    public readonly NumberColumn slowPercent = new("slow_percent");   // how much slower the enemy walks and attacks: 15 is 15 %
    public readonly NumberColumn slowTime = new("slow_time");         // seconds of the slow and a mark's wait for the next hit; both half on a boss
    public readonly PercentColumn reduceArmorPercent = new("reduce_armor_percent");
    public readonly PercentColumn reduceResistancePercent = new("reduce_resistance_percent");
    public readonly NumberColumn reduceTime = new("reduce_time");   // how long armour and resistance are reduced, in seconds

    public override IReadOnlyList<SkillColumn> Shown => [slowTime, slowPercent, reduceArmorPercent, reduceTime];
}

/// <summary>Each ordinary attack makes Daena attack faster, up to a limit, until she dies.</summary>
public class DaenaSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");   // how many attacks count at most
    public readonly PercentColumn increaseAttackSpeedPercent = new("increase_attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [stack, increaseAttackSpeedPercent];
}
