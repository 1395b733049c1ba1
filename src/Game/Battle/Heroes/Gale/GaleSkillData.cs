namespace Lampway;

/// <summary>A charge that stuns all around him.</summary>
public class GaleSkillData0 : ShockSkillData
{
    public readonly PercentColumn healthPercent = new("health_percent");   // of his full health

    public override IReadOnlyList<SkillColumn> Shown => [damage, healthPercent, stunTime];
}

/// <summary>His blows slow the wounded, and fell those who are nearly dead.</summary>
public class GaleSkillData1 : UnitSkillData
{
    public readonly PercentColumn healthPercent = new("health_percent");        // of its health, below which an enemy is slowed
    public readonly NumberColumn slowPercent = new("slow_percent");             // whole, as a SlowEffect takes it
    public readonly NumberColumn slowTime = new("slow_time");                   // seconds
    public readonly PercentColumn healthKoPercent = new("health_ko_percent");   // below which it falls

    public override IReadOnlyList<SkillColumn> Shown => [healthPercent, slowPercent, healthKoPercent];
}

/// <summary>Soldiers near him strike harder and faster.</summary>
public class GaleSkillData2 : UnitSkillData
{
    public readonly NumberColumn region = new("region");   // radius
    public readonly NumberColumn damage = new("damage");   // added to their attack
    public readonly PercentColumn attackSpeedPercent = new("attack_speed_percent");

    public override IReadOnlyList<SkillColumn> Shown => [damage, attackSpeedPercent];
}

/// <summary>Each blow adds to his attack. Once it can grow no more, each also brings an extra hit.</summary>
public class GaleSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");                      // at most
    public readonly NumberColumn damage = new("damage");                   // that each adds, and the flat part of the extra hit
    public readonly NumberColumn damageBonus = new("damage_bonus");        // the same again, for the text
    public readonly PercentColumn healthPercent = new("health_percent");   // of his full health, for the extra hit
    public readonly NumberColumn timeExpire = new("time_expire");          // seconds of calm that end it

    public override IReadOnlyList<SkillColumn> Shown => [damage, stack, damageBonus, healthPercent, timeExpire];
}
