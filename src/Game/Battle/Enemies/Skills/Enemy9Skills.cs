namespace Lampway;

/// <summary>Harold: a sweep that stuns all around him.</summary>
public class Enemy9SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn range = new("range");     // radius
    public readonly NumberColumn stunTime = new("time");   // seconds
}

/// <summary>Harold: a circle that kills whoever stands in it.</summary>
public class Enemy9SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn range = new("range");   // radius
}
