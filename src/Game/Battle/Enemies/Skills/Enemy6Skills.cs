namespace Lampway;

/// <summary>Mending Clerk: heals the enemies around him, and himself.</summary>
public class Enemy6SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn health = new("value");
    public readonly NumberColumn region = new("region");   // radius
}
