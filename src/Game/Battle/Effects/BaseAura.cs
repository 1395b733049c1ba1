namespace Lampway;

/// <summary>The pool of all auras.</summary>
public class AuraSpawner : Spawner<AuraSpawner, BaseAura>
{
    /// <summary>All auras that are active on the map.</summary>
    public List<BaseAura> Working { get; } = [];

    [Kept] public BaseAura? GetAura(int id) => Get(id);

    public void PushAura(BaseAura aura) => Push(aura);

    protected override string TemplateOf(int id) => PrefabPathUtils.Aura(id);
}

/// <summary>
/// A circle that gives an effect to units in it. Where circles of one kind overlap, a unit has only the effect of the one with the highest priority.
/// The others wait, and the next one takes over when that effect ends.
/// </summary>
public class BaseAura : PooledObject
{
    /// <summary>Seconds between the end of an aura and its return to the pool. In this time, the units inside lose its effect.</summary>
    const float ReturnSeconds = 0.2f;

    /// <summary>The collision layer of the aura while it is active. Decides which units it reaches, for example only towers.</summary>
    public int myLayer;
    public int priority;
    [Kept] public BaseUnit? auraOwner;

    /// <summary>The template of the effect that the aura gives.</summary>
    public BaseAuraInstance myAuraInstance = null!;
    public CircleShape myCollider = null!;

    /// <summary>The visible ring. Drawn for a range of 1, and scaled to the real range.</summary>
    public Node? ring;

    /// <summary>Units inside that currently have the effect of another aura of this kind.</summary>
    public readonly List<BaseUnit> blackList = [];

    Action<(BaseUnit, DynamicEffect)> OnEffectRemoved => field ??= TakeOver;
    Action Return => field ??= PushAura;

    public override void Activated() => AuraSpawner.Instance.Working.Add(this);

    public virtual void Init(BaseUnit? owner, float range, int priority)
    {
        auraOwner = owner;
        this.priority = priority;
        myCollider.radius = range;
        Node.Layer = myLayer;
        ring?.Scale = new Vector2(range);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { } unit)
            return;

        if (InstanceOn(unit) is not { } carried)
        {
            ApplyAura(unit);
            return;
        }

        Wait(unit);
        if (carried.priority >= priority)
            return;

        var weaker = carried.myAura;
        carried.OnGetRemove();
        weaker?.Wait(unit);
    }

    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is not { } unit)
            return;

        StopWaiting(unit);
        if (InstanceOn(unit) is { } carried && carried.myAura == this)
            carried.OnGetRemove();
    }

    public void DestroyAura()
    {
        Node.Layer = LayerConstants.DEFAULT;
        if (!IsPooled)
            InvokeProxy.Iinvoke.Invoke(this, Return, ReturnSeconds);
    }

    public void PushAura() => AuraSpawner.Instance.PushAura(this);

    public override void Deactivated()
    {
        Node.Layer = LayerConstants.DEFAULT;
        if (!AuraSpawner.IsNull)
            AuraSpawner.Instance.Working.Remove(this);
    }

    public virtual void ApplyAura(BaseUnit unit) => EffectSpawner.Take<BaseAuraInstance>(myAuraInstance.id).Init(unit, this, priority);

    BaseAuraInstance? InstanceOn(BaseUnit unit) => unit.GetEffect(myAuraInstance.id) as BaseAuraInstance;

    void Wait(BaseUnit unit)
    {
        blackList.Add(unit);
        unit.OnEffectRemoved += OnEffectRemoved;
    }

    void StopWaiting(BaseUnit unit)
    {
        blackList.Remove(unit);
        unit.OnEffectRemoved -= OnEffectRemoved;
    }

    void TakeOver((BaseUnit Unit, DynamicEffect Effect) removed)
    {
        var unit = removed.Unit;
        if (removed.Effect.id != myAuraInstance.id || !unit.IsActive || unit.isDead || InstanceOn(unit) != null || !IsNextFor(unit))
            return;

        StopWaiting(unit);
        ApplyAura(unit);
    }

    bool IsNextFor(BaseUnit unit)
    {
        if (!IsActive || AuraSpawner.IsNull)
            return false;

        foreach (var other in AuraSpawner.Instance.Working)
        {
            if (other.priority > priority && other.myAuraInstance.id == myAuraInstance.id && other.blackList.Contains(unit))
                return false;
        }
        return blackList.Contains(unit);
    }
}

/// <summary>The effect that an aura puts on a unit.</summary>
public class BaseAuraInstance : DynamicEffect
{
    public BaseAura? myAura;

    public override void PoolReset()
    {
        base.PoolReset();
        myAura = null;
    }

    public virtual void Init(BaseUnit target, BaseAura? aura, int priority)
    {
        this.target = target;
        myAura = aura;
        this.priority = priority;
        Init();
    }
}
