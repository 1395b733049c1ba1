namespace Lampway;

/// <summary>The numbers of an enemy's skill, and the level that counts at this difficulty.</summary>
public sealed record SkillData(SkillAllLevelData Levels, int Level)
{
    /// <summary>Seconds from one use of the enemy's skill until it is ready again. 0 if the skill's table has no such column.</summary>
    public float Cooldown => Levels.At("cooldown", Level);
}
