namespace Lampway;

/// <summary>Barduck: a slam that stuns all around him.</summary>
public class Enemy8SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn region = new("region");   // radius
    public readonly NumberColumn stunTime = new("time");   // seconds
}
