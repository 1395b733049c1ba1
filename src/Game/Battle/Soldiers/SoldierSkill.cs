namespace Lampway;

/// <summary>One skill of a specialised barracks' soldiers. It is on the soldier's object, the first skill before the second.</summary>
public abstract class SoldierSkill : Component
{
    public SoundClip? audioSkill;

    public BaseSkill skillData { get; private set; } = null!;

    protected Soldier Owner { get; private set; } = null!;
    protected Skills Tracker { get; private set; } = null!;

    protected virtual bool IsMatchRegisterEventCondition => Tracker.CheckUnlocked();

    Action<CombatEvent> OnOwnerDeath => field ??= _ => IgnoreEvent();
    Action OnTrigger => field ??= PlaySkill;

    /// <summary>Called each time the soldier is trained.</summary>
    public virtual void SetData(Soldier myUnit, Skills skill, BaseSkill skillData)
    {
        Owner = myUnit;
        Tracker = skill;
        this.skillData = skillData;
        Init();
    }

    /// <summary>Called when the soldier is trained, and when the skill gets a new level, which is already set.</summary>
    public virtual void UpgradeSkill(Soldier myUnit, Skills skill, BaseSkill skillData)
    {
        Owner = myUnit;
        Tracker = skill;
        this.skillData = skillData;
        if (IsMatchRegisterEventCondition)
            RegisterEvent();
    }

    /// <summary>Called when the soldier's barracks was sold or replaced.</summary>
    public virtual void OnSell() => IgnoreEvent();

    protected virtual void Init() => Tracker.isReady = true;

    /// <summary>Subscribes to the events that the skill needs. This may run several times, but must leave only one subscription.</summary>
    protected virtual void RegisterEvent()
    {
        Owner.OnGetKilled.PutLast(OnOwnerDeath);
        if (skillData.trigger != "")
            Owner.SubscribeAnimationEvent(OnTrigger, skillData.trigger);
    }

    /// <summary>Unsubscribes from all events, and cancels the cooldown and other delayed calls.</summary>
    protected virtual void IgnoreEvent()
    {
        Owner.OnGetKilled -= OnOwnerDeath;
        Owner.UnsubscribeAnimationEvent(OnTrigger, skillData.trigger);
        InvokeProxy.Iinvoke.DropInvoke(this);
    }

    /// <summary>Usually called at the event of the skill's clip.</summary>
    protected virtual void PlaySkill() { }

    protected virtual void StartCooldown() => Tracker.StartCooldown(this, GetCooldown());

    protected virtual float GetCooldown() => ((CooldownSkill)skillData).cooldown[Tracker.level];
}

/// <summary>A soldier's skill with a type of record of its own. Read its columns at the current level: <c>data.damage[Level]</c>.</summary>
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
