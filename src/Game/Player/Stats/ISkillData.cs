namespace Lampway;

/// <summary>One hero skill at all its levels. The battle counts them as rows, from 0; the player from 1, with 0 for "not learned".</summary>
public abstract class ISkillData : ICloneable
{
    /// <summary>The row that the battle has chosen.</summary>
    [Kept] public int level;

    /// <summary>The copy has its own <see cref="level"/> and shares all else, cooldowns included.</summary>
    public object Clone() => MemberwiseClone();

    /// <summary>What stands for the placeholder {type} in the skill's description, with the player's level marked.</summary>
    public abstract string GetDetails(int type, int level);

    /// <summary>The same with that level's number alone.</summary>
    public virtual string GetDetailsOf(int type, int level) => GetDetails(type, level);

    /// <summary>The number in that column and row. As a percent, 15 gives 0.15.</summary>
    public virtual float GetParam(string name, int level, bool isPercent)
    {
        Log.Error("[Skill] Need override and not call base");
        return 0;
    }

    public virtual bool IsExistParam(string name) => false;
}
