namespace Lampway;

/// <summary>Marsh Lizard: a blow that leaves a bleeding wound.</summary>
public class Enemy3SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn damagePerSecond = new("value_per_time");   // of the wound
    public readonly NumberColumn timeBleed = new("time");                   // seconds
}
