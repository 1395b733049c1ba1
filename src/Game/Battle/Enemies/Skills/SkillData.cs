namespace Lampway;

/// <summary>An enemy's skill at the level that it has in this difficulty.</summary>
public sealed record SkillData(SkillAllLevelData Levels, int Level)
{
    /// <summary>Seconds between two uses; 0 for a skill that is ready by a rule of its own.</summary>
    public float Cooldown => Levels.At("cooldown", Level);
}
