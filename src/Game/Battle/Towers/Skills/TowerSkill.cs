namespace Lampway;

/// <summary>One skill of a specialised tower. It is on the tower's object, the first skill before the second.</summary>
public abstract class TowerSkill : Component
{
    public Skills Skills { get; private set; } = null!;

    public virtual bool IsUnlock => Skills.CheckUnlocked();
    public virtual bool IsMatchSkillCondition => Skills.isReady;
    public virtual bool IsReady => IsUnlock && IsMatchSkillCondition;

    protected BaseTower Tower { get; private set; } = null!;
    [Kept] protected BaseTowerData? TowerData { get; private set; }
    protected BaseSkill SkillData { get; private set; } = null!;

    /// <summary>Sets up the skill. Called each time the tower is put into play.</summary>
    public virtual void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        Tower = tower;
        TowerData = towerData;
        Skills = skills;
        SkillData = skillData;
    }

    /// <summary>Lets the skill react to a new level, which is already set.</summary>
    public virtual void OnUpgrade() { }

    /// <summary>Uses the skill. Most towers call this at the event of its clip; Deep Guardians and Root Guardians when that clip begins.</summary>
    public virtual void Utilize() { }

    /// <summary>Called at the event of the clip, for a skill that was used when the clip began.</summary>
    public virtual void Trigger() { }

    /// <summary>Called when the tower is about to leave play. Its sensors, effects and crew are still in place.</summary>
    public virtual void OnSell() { }

    /// <summary>The least time from the beginning of the skill to the next attack, in seconds. Only counts for the Thorn Rangers.</summary>
    public virtual float GetDurationSkill() => 0;

    public virtual bool CanAttack(BaseUnit? target) => target.Exists() && !target.IsDead;

    /// <summary>True if the skill has its first level and no more. In <see cref="OnUpgrade"/>, this means that the tower has just got it.</summary>
    public bool IsUnlockUpgrade() => Skills.level == 0;

    /// <summary>Starts the cooldown that the table gives for the current level.</summary>
    public virtual void StartCooldown() => Skills.StartCooldown(this, ((CooldownSkill)SkillData).cooldown[Skills.level]);
}

/// <summary>A tower's skill with a type of record of its own. Read it at the current level: <c>data.damage[Level]</c>.</summary>
public abstract class TowerSkill<T> : TowerSkill where T : BaseSkill
{
    protected T data { get => field!; private set; }
    protected int Level => Skills.level;

    public override void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        data = (T)skillData;
        base.Init(tower, towerData, skills, skillData);
    }
}
