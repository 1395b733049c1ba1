namespace Lampway;

/// <summary>Mogra: a hail of ice.</summary>
public class Enemy26SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}

/// <summary>Mogra: the avalanche.</summary>
public class Enemy26SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly NumberColumn stunTime = new("time");   // seconds
}
