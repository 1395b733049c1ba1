namespace Lampway;

/// <summary>A hero's skill at all levels. Battles count them from 0, like the table's rows. The player's count from 1; 0 is "not learnt".</summary>
public abstract class ISkillData : ICloneable
{
    /// <summary>The level that the battle uses, from 0.</summary>
    [Kept] public int level;

    /// <summary>Copies the skill. The copy has its own <see cref="level"/>, but shares everything else, even the cooldowns.</summary>
    public object Clone() => MemberwiseClone();

    /// <summary>The text for the placeholder {type} in the skill's description: the values of all levels, with the player's level marked.</summary>
    public abstract string GetDetails(int type, int level);

    /// <summary>The text for the placeholder {type}, but with only the value of that level.</summary>
    public virtual string GetDetailsOf(int type, int level) => GetDetails(type, level);

    /// <summary>The value in that column at that level. If it is a percentage, 15 gives 0.15.</summary>
    public virtual float GetParam(string name, int level, bool isPercent)
    {
        Log.Error("[Skill] Need override and not call base");
        return 0;
    }

    public virtual bool IsExistParam(string name) => false;
}
