namespace Lampway;

/// <summary>Ossla: makes the enemies around her proof against physical damage.</summary>
public class Enemy16SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn duration = new("time");   // seconds
}

/// <summary>Ossla: marks a few heroes and soldiers, and strikes them wherever they go.</summary>
public class Enemy16SkillData1 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}

/// <summary>Ossla: loses her bear, and fights on in its skin.</summary>
public class Enemy16SkillData2 : CooldownAllLevelData
{
    public readonly PercentColumn healthPercent = new("ratio");   // of her health, at which she changes
}
