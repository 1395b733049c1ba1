namespace Lampway;

/// <summary>What one skill of a specialised tower does. It lies on the tower's object, the first skill before the second.</summary>
public abstract class TowerSkill : Component
{
    public Skills Skills { get; private set; } = null!;

    public virtual bool IsUnlock => Skills.CheckUnlocked();
    public virtual bool IsMatchSkillCondition => Skills.isReady;
    public virtual bool IsReady => IsUnlock && IsMatchSkillCondition;

    protected BaseTower Tower { get; private set; } = null!;
    [Kept] protected BaseTowerData? TowerData { get; private set; }
    protected BaseSkill SkillData { get; private set; } = null!;

    /// <summary>Each time its tower is built.</summary>
    public virtual void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        Tower = tower;
        TowerData = towerData;
        Skills = skills;
        SkillData = skillData;
    }

    /// <summary>A level was bought, and its tracker has it already.</summary>
    public virtual void OnUpgrade() { }

    /// <summary>The tower uses it: most at the event of its clip, the deep and the root guardian as the clip begins.</summary>
    public virtual void Utilize() { }

    /// <summary>The event of the clip, for a skill that was used as the clip began.</summary>
    public virtual void Trigger() { }

    /// <summary>Its tower is about to leave play, sold or replaced: circles, effects and crew are as they were.</summary>
    public virtual void OnSell() { }

    /// <summary>Seconds that the tower waits after it before the next attack, where that isn't the length of its clip.</summary>
    public virtual float GetDurationSkill() => 0;

    public virtual bool CanAttack(BaseUnit? target) => target.Exists() && !target.IsDead;

    /// <summary>Whether it has its first level and no more: in <see cref="OnUpgrade"/>, that it was just bought.</summary>
    public bool IsUnlockUpgrade() => Skills.level == 0;

    /// <summary>For as long as its table says at its level.</summary>
    public virtual void StartCooldown() => Skills.StartCooldown(this, ((CooldownSkill)SkillData).cooldown[Skills.level]);
}

/// <summary>The same with a record of its own, which it reads at its level: <c>data.damage[Level]</c>.</summary>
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
