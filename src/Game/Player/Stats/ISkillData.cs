namespace Lampway;

/// <summary>A hero's skill at all levels. Battles count levels from 0, like the table's rows. In the profile, 0 means "not learnt".</summary>
public abstract class ISkillData : ICloneable
{
    /// <summary>A level of the skill, from 0. Not used.</summary>
    [Kept] public int level;

    /// <summary>Copies the skill. The copy has its own <see cref="level"/>, but shares everything else, even the cooldowns.</summary>
    public object Clone() => MemberwiseClone();

    /// <summary>The values for placeholder {type} in the skill's description. If levels differ, that of `level` (from 1) is highlighted.</summary>
    public abstract string GetDetails(int type, int level);

    /// <summary>Like <see cref="GetDetails"/>, but overrides return only the value of that level, counted from 1.</summary>
    public virtual string GetDetailsOf(int type, int level) => GetDetails(type, level);

    /// <summary>The value in that column at that level, counted from 0. With `isPercent`, 15 gives 0.15.</summary>
    public virtual float GetParam(string name, int level, bool isPercent)
    {
        Log.Error("[Skill] Need override and not call base");
        return 0;
    }

    public virtual bool IsExistParam(string name) => false;
}
