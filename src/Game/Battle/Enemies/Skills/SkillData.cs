namespace Lampway;

/// <summary>The numbers of an enemy's skill, and the level that counts at this difficulty.</summary>
public sealed record SkillData(SkillAllLevelData Levels, int Level)
{
    /// <summary>Seconds between two uses. 0 for skills with their own rule for when they are ready.</summary>
    public float Cooldown => Levels.At("cooldown", Level);
}
