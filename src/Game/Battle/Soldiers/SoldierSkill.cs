namespace Lampway;

/// <summary>What one skill of a specialisation's soldier does. It lies on the soldier's object, the first skill before the second.</summary>
public abstract class SoldierSkill : Component
{
    public SoundClip? audioSkill;

    public BaseSkill skillData { get; private set; } = null!;

    protected Soldier Owner { get; private set; } = null!;
    protected Skills Tracker { get; private set; } = null!;

    protected virtual bool IsMatchRegisterEventCondition => Tracker.CheckUnlocked();

    Action<CombatEvent> OnOwnerDeath => field ??= _ => IgnoreEvent();
    Action OnTrigger => field ??= PlaySkill;

    /// <summary>Each time its soldier is trained.</summary>
    public virtual void SetData(Soldier myUnit, Skills skill, BaseSkill skillData)
    {
        Owner = myUnit;
        Tracker = skill;
        this.skillData = skillData;
        Init();
    }

    /// <summary>At training and at every purchase. Its tracker has the level already.</summary>
    public virtual void UpgradeSkill(Soldier myUnit, Skills skill, BaseSkill skillData)
    {
        Owner = myUnit;
        Tracker = skill;
        this.skillData = skillData;
        if (IsMatchRegisterEventCondition)
            RegisterEvent();
    }

    /// <summary>Its soldier's barracks was sold or replaced.</summary>
    public virtual void OnSell() => IgnoreEvent();

    protected virtual void Init() => Tracker.isReady = true;

    /// <summary>Begins to listen. However often it runs, it must leave one subscription.</summary>
    protected virtual void RegisterEvent()
    {
        Owner.OnGetKilled.PutLast(OnOwnerDeath);
        if (skillData.trigger != "")
            Owner.SubscribeAnimationEvent(OnTrigger, skillData.trigger);
    }

    /// <summary>Stops listening, and drops its cooldown and all else that it had planned.</summary>
    protected virtual void IgnoreEvent()
    {
        Owner.OnGetKilled -= OnOwnerDeath;
        Owner.UnsubscribeAnimationEvent(OnTrigger, skillData.trigger);
        InvokeProxy.Iinvoke.DropInvoke(this);
    }

    /// <summary>The event of its clip, for a skill that has one.</summary>
    protected virtual void PlaySkill() { }

    protected virtual void StartCooldown() => Tracker.StartCooldown(this, GetCooldown());

    protected virtual float GetCooldown() => ((CooldownSkill)skillData).cooldown[Tracker.level];
}

/// <summary>The same with a record of its own, which it reads at its level: <c>data.damage[Level]</c>.</summary>
public abstract class SoldierSkill<T> : SoldierSkill where T : BaseSkill
{
    protected T data { get => field!; private set; }
    protected int Level => Tracker.level;

    public override void SetData(Soldier myUnit, Skills skill, BaseSkill skillData)
    {
        data = (T)skillData;
        base.SetData(myUnit, skill, skillData);
    }
}
