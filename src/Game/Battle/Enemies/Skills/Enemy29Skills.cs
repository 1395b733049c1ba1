namespace Lampway;

/// <summary>Embral: sets the upper or the lower road on fire.</summary>
public class Enemy29SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");             // at every interval
    public readonly NumberColumn interval = new("time_per_time");   // seconds
    public readonly NumberColumn duration = new("time");            // seconds
}

/// <summary>Embral: a fireball at a marked spot.</summary>
public class Enemy29SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}
