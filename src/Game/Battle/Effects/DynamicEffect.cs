using static Lampway.EFFECT_TYPE;

namespace Lampway;

/// <summary>
/// An effect that a unit has for a while, such as a stun. The unit can refuse it. It ends after its time, when the unit dies, or when it is removed.
/// However it ends, <see cref="End"/> undoes <see cref="Begin"/>, and changed stats are restored.
/// </summary>
public class DynamicEffect : BaseEffect, IUpdatable
{
    /// <summary>The offset of an effect at its unit's feet. The effect is drawn just in front of the unit.</summary>
    public static readonly Vector3 BOTTOM_POSITION = new(0, 0, -0.01f);

    /// <summary>Most effects on a boss last only this share of their time. Buffs and <see cref="StatEffect"/>s last all of it.</summary>
    const float BossShare = 0.5f;

    /// <summary>How many changed stats an effect can remember without allocating memory. It can change more.</summary>
    const int MostLoans = 8;

    public EFFECT_TYPE myType;
    public EFFECT_POINT typePoint;

    /// <summary>Of two effects with one id and type on a unit, usually the one with the higher priority stays or, if equal, the newer.</summary>
    public int priority;

    /// <summary>If true, a unit can have several of these effects at once.</summary>
    public bool isStackable;

    /// <summary>The clip with which the effect's own animator starts, unless the effect's class chooses another.</summary>
    public string skeletonAnimationName = AnimationConstants.IDLE;

    public BaseUnit? target;

    /// <summary>True if the unit accepts the effect. Listeners to the unit's <c>OnNewEffectAdded</c> set this to false to refuse it.</summary>
    public bool isAcceptable;

    /// <summary>The offset from the unit's feet to the effect.</summary>
    public Vector3 effectPoint;

    /// <summary>Called when the effect has left its unit.</summary>
    public Action? expireCallback;

    readonly List<(Stat Stat, float Amount)> _loans = new(MostLoans);
    Action<DynamicEffect> _onArrival = null!;
    Action<CombatEvent> _onKilled = null!;
    Action _expire = null!, _dwindle = null!;
    DrawnLike _look = null!;
    BaseUnit? _bearer;
    int _targetLife;
    (EFFECT_TYPE Type, EFFECT_POINT Point, int Priority) _template;

    /// <summary>True while the effect is on a unit.</summary>
    public bool IsRunning => _bearer != null;

    public EffectHandle Handle => new(this, Uses);

    /// <summary>True if the effect's target has left the battlefield, even if the target's object is already in use as another unit.</summary>
    public bool HasOutlivedTarget => !target.Exists() || !target.Node.ActiveInTree || target.Life != _targetLife;

    /// <summary>The speed of the unit's clips under this effect: 1 is normal, 0.5 half as fast.</summary>
    public virtual float AnimationSpeed => 1;

    /// <summary>The parts of the effect's look whose size and place depend on the unit.</summary>
    public List<Worn> WornParts { get; } = [];

    /// <summary>The unit that has the effect. Only valid while <see cref="IsRunning"/> is true.</summary>
    protected BaseUnit Bearer => _bearer!;

    protected virtual string OpeningClip => skeletonAnimationName;

    /// <summary>True if the effect's look shrinks just before its time is over, so that the player sees it go. Most marks do that.</summary>
    protected virtual bool IsSeenToGo => myType == MARK;

    public override void Created()
    {
        base.Created();
        _onArrival = HearArrival;
        _onKilled = HearDeath;
        _expire = Expire;
        _dwindle = Dwindle;
        _template = (myType, typePoint, priority);
        Node.GetAll(WornParts, inactive: true);
        _look = Node.Add<DrawnLike>();
    }

    public override void Activated() => UpdateManager.Instance.Register(this);

    public override void PoolReset()
    {
        base.PoolReset();
        target = null;
        expireCallback = null;
        isAcceptable = false;
        (myType, typePoint, priority) = _template;
    }

    public void SetData(float time, Vector3 position, BaseUnit? target, float size, bool isFlip)
    {
        SetData(time, position, isFlip, size);
        this.target = target;
    }

    /// <summary>Puts the effect on its target; if it is running, it ends first. If refused or its target is gone, it returns to the pool.</summary>
    public override void Init()
    {
        Leave();
        isAcceptable = !IsPooled && target is { IsActive: true } && !(IsDebuffEffect() && target.IsType(UnitType.IGNORE_EFFECT)) && CheckCanAddAffect(target);
        if (isAcceptable)
            target!.EventNewEffectAdded(this);
        if (isAcceptable)
            Join(target!);
        else
            PushEffect();
    }

    /// <summary>Puts the effect on a unit, for effects that need no other data.</summary>
    public void InitOn(BaseUnit target)
    {
        this.target = target;
        Init();
    }

    /// <summary>Puts the effect on a unit, with that many seconds as its <see cref="BaseEffect.liveTime"/> instead of the template's.</summary>
    public void InitOn(BaseUnit target, float seconds)
    {
        liveTime = seconds;
        InitOn(target);
    }

    public virtual void UpdateManually()
    {
        if (IsPooled || target == null)
            return;

        if (HasOutlivedTarget)
            OnGetRemove();
        else
            Follow(target);
    }

    /// <summary>Ends the effect now, whether its time is over or not.</summary>
    public void Expire()
    {
        // A listener to the end may already have returned the effect to its pool, or even used it again.
        var use = Uses;
        if (Leave() is not { } unit)
            PushEffect();
        else if (!IsPooled && Uses == use)
            Vanish(unit);
    }

    /// <summary>Ends the effect now, because something removes it. Does the same as <see cref="Expire"/>.</summary>
    public void OnGetRemove() => Expire();

    public override void PushEffect()
    {
        Leave();
        base.PushEffect();
    }

    public override void Deactivated()
    {
        UpdateManager.Instance.Unregister(this);
        Leave();
    }

    /// <summary>Sets a new end, usually that many seconds from now, or half as many on a boss. 0 or less changes nothing.</summary>
    public virtual void ApplyLiveTime(float liveTime)
    {
        if (liveTime > 0)
            ExpireAfter(SecondsOnTarget(liveTime));
    }

    /// <summary>Lets a running effect last its full time from now. Does nothing if it has ended.</summary>
    public void IncreaseTime()
    {
        if (IsRunning)
            ApplyLiveTime(liveTime);
    }

    /// <summary>Moves the effect to its place on the unit. Also needed when the unit has changed its shape.</summary>
    public void SetEffectPoint()
    {
        if (target.Exists())
            SetEffectPoint(typePoint switch { EFFECT_POINT.CENTER => target.effectPoint, EFFECT_POINT.HEAD => target.effectHeadPoint, _ => BOTTOM_POSITION });
    }

    public void SetEffectPoint(Vector3 offset)
    {
        effectPoint = offset;
        if (!target.Exists())
            return;

        SetPosition(target.GetEffectPosition() + offset);
        foreach (var part in WornParts)
            part.Fit(this, target);
        Worn.LineUpSigns(target);
    }

    public virtual bool CheckCanAddAffect(BaseUnit target) => true;

    /// <summary>True for effects that immunity blocks and cleansing removes.</summary>
    public bool IsDebuffEffect() => myType is SLOW or DOT or STUN or SILENT or BLEED or DEBUFF or SIGNS_OF_EXPLOSION or POISON or IGNITE
        or REDUCE_ATTACK_SPEED or MARK or LAVA_IGNITE or BURN or REDUCE_RESISTANCE or ROOTING or TAUNT;

    /// <summary>True for effects that an <see cref="AntiDebuffEffect"/> lets through, and that last their full time on a boss.</summary>
    public virtual bool IsEffectBuff() => myType is BUFF or EFFECT_BUFF or BUFF_HEALING or INCREASE_DAMAGE or REDUCE_TAKE_DAMAGE;

    public virtual bool IsEffectHardControl() => false;

    protected virtual void Begin(BaseUnit target) { }

    /// <summary>Undoes <see cref="Begin"/>, except for stats changed by <see cref="Lend"/>, which are restored automatically.</summary>
    protected virtual void End(BaseUnit target) { }

    /// <summary>Returns an effect that has left its unit to its pool. Overrides can keep it visible for a moment first.</summary>
    protected virtual void Vanish(BaseUnit target) => PushEffect();

    protected virtual void Follow(BaseUnit target) => SetPosition(target.GetEffectPosition() + effectPoint);

    /// <summary>Called when the unit is about to get another effect. Of two with one id and type, usually one stays, unless they can stack.</summary>
    protected virtual void HandleOnNewEffectAdded(DynamicEffect effect)
    {
        if (!effect.isAcceptable || effect.id != id || effect.myType != myType || isStackable)
            return;

        if (effect.priority >= priority)
            OnGetRemove();
        else
            effect.isAcceptable = false;
    }

    protected virtual void HandleOnGetKilled(CombatEvent hit) => OnGetRemove();

    /// <summary>Adds an amount to a stat until the effect ends, and returns that amount. Below 0, it lowers the stat.</summary>
    protected float Lend(Stat stat, float amount)
    {
        _loans.Add((stat, amount));
        stat.Lend(amount);
        return amount;
    }

    /// <summary>Until the effect ends, adds a sum and a share of its value to each kind of damage that the unit deals. Lowers none below 1.</summary>
    /// <returns>By how much each kind of damage has changed.</returns>
    protected StatChange LendDamage(BaseUnit unit, float sum, float share = 0)
    {
        return new(sum + share, To(unit.Stats.MinDamage), To(unit.Stats.MaxDamage), To(unit.Stats.MinRangedDamage), To(unit.Stats.MaxRangedDamage));

        float To(Stat damage) => damage.Value > 0 ? Lend(damage, StatsUtils.GetBonusDamageClaim(sum + share * damage.Value, damage.Value)) : 0;
    }

    protected virtual float SecondsOnTarget(float liveTime) => target is { IsBoss: true } && !IsEffectBuff() ? liveTime * BossShare : liveTime;

    protected void ExpireAfter(float seconds)
    {
        After(seconds, _expire);
        if (!IsSeenToGo)
            return;

        // Its look may already have begun to shrink.
        foreach (var part in WornParts)
            part.Grow();
        After(seconds - Worn.ShrinkSeconds, _dwindle);
    }

    protected void ShrinkLook(float seconds)
    {
        foreach (var part in WornParts)
            part.Shrink(seconds);
    }

    /// <summary>True if the effect is on that unit now. Handlers must ask, because an event still calls listeners that left while it was raised.</summary>
    protected bool IsOn(BaseUnit? unit) => IsRunning && _bearer == unit;

    protected override IEnumerable<string> ClipsNeeded() => [skeletonAnimationName];

    protected override IEnumerable<string> Mistakes() => isSingleton ? ["isSingleton can't be true for an effect on a unit"] : base.Mistakes();

    void Dwindle() => ShrinkLook(Worn.ShrinkSeconds);

    void Join(BaseUnit unit)
    {
        _bearer = unit;
        _targetLife = unit.Life;
        _look.other = unit.Node;
        unit.myEffects.Add(this);
        unit.OnNewEffectAdded += _onArrival;
        unit.OnGetKilled += _onKilled;
        SetEffectPoint();
        myAnim?.Fire(OpeningClip);
        ApplyLiveTime(liveTime);
        Begin(unit);
    }

    /// <summary>Takes the effect off its unit and returns that unit, or null if there was none.</summary>
    BaseUnit? Leave()
    {
        if (_bearer is not { } unit)
            return null;

        _bearer = null;
        InvokeProxy.Iinvoke.DropInvoke(this);
        unit.myEffects.Remove(this);
        unit.OnNewEffectAdded -= _onArrival;
        unit.OnGetKilled -= _onKilled;
        foreach (var (stat, amount) in _loans)
            stat.TakeBack(amount);
        _loans.Clear();

        End(unit);
        Worn.LineUpSigns(unit);
        unit.EventEffectRemoved(this);
        expireCallback?.Invoke();
        return unit;
    }

    void HearArrival(DynamicEffect effect)
    {
        if (effect != this && IsOn(effect.target))
            HandleOnNewEffectAdded(effect);
    }

    void HearDeath(CombatEvent hit)
    {
        if (IsOn(hit.Target))
            HandleOnGetKilled(hit);
    }
}

/// <summary>An effect that dead units refuse.</summary>
public abstract class LivingEffect : DynamicEffect
{
    public override bool CheckCanAddAffect(BaseUnit target) => !target.isDead;
}
