using static Lampway.EFFECT_TYPE;

namespace Lampway;

/// <summary>
/// A status on one unit. It asks to be let on, follows the unit, and ends by time, by the unit's death or by being removed.
/// However it ends, <see cref="End"/> comes once for each <see cref="Begin"/>, and all that it lent is taken back.
/// </summary>
public class DynamicEffect : BaseEffect, IUpdatable
{
    /// <summary>Just in front of the unit.</summary>
    public static readonly Vector3 BOTTOM_POSITION = new(0, 0, -0.01f);

    /// <summary>A boss shakes off all but buffs after this share of their time.</summary>
    const float BossShare = 0.5f;

    /// <summary>Room for so many is made at once, so that no later use of the object has to.</summary>
    const int MostLoans = 8;

    public EFFECT_TYPE myType;
    public EFFECT_POINT typePoint;

    /// <summary>Of two with the same id and kind, the one with more of this stays, and of equals the newer.</summary>
    public int priority;

    /// <summary>It leaves room for others of its kind beside it.</summary>
    public bool isStackable;

    /// <summary>The clip that it begins with.</summary>
    public string skeletonAnimationName = AnimationConstants.IDLE;

    public BaseUnit? target;

    /// <summary>After <see cref="Init()"/>: whether it was let on.</summary>
    public bool isAcceptable;

    /// <summary>From its unit's feet to where it stands.</summary>
    public Vector3 effectPoint;

    /// <summary>Called when it has left its unit.</summary>
    public Action? expireCallback;

    readonly List<(Stat Stat, float Amount)> _loans = new(MostLoans);
    Action<DynamicEffect> _onArrival = null!;
    Action<CombatEvent> _onKilled = null!;
    Action _expire = null!, _dwindle = null!;
    DrawnLike _look = null!;
    BaseUnit? _bearer;
    int _targetLife;
    (EFFECT_TYPE Type, EFFECT_POINT Point, int Priority) _template;

    /// <summary>It is on its unit.</summary>
    public bool IsRunning => _bearer != null;

    public EffectHandle Handle => new(this, Uses);

    /// <summary>The unit that it was put on has left the field, even if the same object is back as another.</summary>
    public bool HasOutlivedTarget => !target.Exists() || !target.Node.ActiveInTree || target.Life != _targetLife;

    /// <summary>The share of its pace that it leaves to the unit's clips.</summary>
    public virtual float AnimationSpeed => 1;

    /// <summary>The parts of its look that sit on the unit.</summary>
    public List<Worn> WornParts { get; } = [];

    /// <summary>The unit that it is on, while it <see cref="IsRunning"/>.</summary>
    protected BaseUnit Bearer => _bearer!;

    protected virtual string OpeningClip => skeletonAnimationName;

    /// <summary>It dwindles at the end of its time, as marks do.</summary>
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

    /// <summary>
    /// Asks its target to let it on; one who has left the field never does. Refused, it goes straight back to the pool. Called while it runs, it begins anew.
    /// </summary>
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

    /// <summary>For one that needs nothing but its bearer.</summary>
    public void InitOn(BaseUnit target)
    {
        this.target = target;
        Init();
    }

    /// <summary>The same for so many seconds, whatever its template says.</summary>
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

    /// <summary>Its time is over.</summary>
    public void Expire()
    {
        // Whoever hears of its leaving may send it back to the pool first.
        var use = Uses;
        if (Leave() is not { } unit)
            PushEffect();
        else if (!IsPooled && Uses == use)
            Vanish(unit);
    }

    /// <summary>It is taken away before its time.</summary>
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

    /// <summary>Ends after so many seconds from now, in place of any earlier end.</summary>
    public virtual void ApplyLiveTime(float liveTime)
    {
        if (liveTime > 0)
            ExpireAfter(SecondsOnTarget(liveTime));
    }

    /// <summary>Its full time begins anew.</summary>
    public void IncreaseTime()
    {
        if (IsRunning)
            ApplyLiveTime(liveTime);
    }

    /// <summary>Takes its place anew, for a unit that has changed its shape.</summary>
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

    /// <summary>What immunity refuses and cleansing removes.</summary>
    public bool IsDebuffEffect() => myType is SLOW or DOT or STUN or SILENT or BLEED or DEBUFF or SIGNS_OF_EXPLOSION or POISON or IGNITE
        or REDUCE_ATTACK_SPEED or MARK or LAVA_IGNITE or BURN or REDUCE_RESISTANCE or ROOTING or TAUNT;

    /// <summary>What passes a ward, and lasts its full time on a boss.</summary>
    public virtual bool IsEffectBuff() => myType is BUFF or EFFECT_BUFF or BUFF_HEALING or INCREASE_DAMAGE or REDUCE_TAKE_DAMAGE;

    public virtual bool IsEffectHardControl() => false;

    protected virtual void Begin(BaseUnit target) { }

    /// <summary>Undoes <see cref="Begin"/>, but for what was lent. The effect is already out of the unit's list.</summary>
    protected virtual void End(BaseUnit target) { }

    /// <summary>It has left its unit, and is still to be seen.</summary>
    protected virtual void Vanish(BaseUnit target) => PushEffect();

    protected virtual void Follow(BaseUnit target) => SetPosition(target.GetEffectPosition() + effectPoint);

    /// <summary>Another effect asks to be let on its unit.</summary>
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

    /// <summary>Changes a stat until the effect ends.</summary>
    protected float Lend(Stat stat, float amount)
    {
        _loans.Add((stat, amount));
        stat.Lend(amount);
        return amount;
    }

    /// <summary>A sum and a share of itself on each damage value that the unit has; none goes below 1.</summary>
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

        // It is seen in full again, if it had begun to go.
        foreach (var part in WornParts)
            part.Grow();
        After(seconds - Worn.ShrinkSeconds, _dwindle);
    }

    protected void ShrinkLook(float seconds)
    {
        foreach (var part in WornParts)
            part.Shrink(seconds);
    }

    /// <summary>A signal still calls those who left while it was raised: by then this one may have ended, or be on another unit.</summary>
    protected bool IsOn(BaseUnit? unit) => IsRunning && _bearer == unit;

    protected override IEnumerable<string> ClipsNeeded() => [skeletonAnimationName];

    protected override IEnumerable<string> Mistakes() => isSingleton ? ["a status can't be on all units at once"] : base.Mistakes();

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

    /// <summary>Answers with the unit that it was on, if any.</summary>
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

/// <summary>A status that only the living take.</summary>
public abstract class LivingEffect : DynamicEffect
{
    public override bool CheckCanAddAffect(BaseUnit target) => !target.isDead;
}
