using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>A mark that keeps a count, with a look each for 0, 1 and 2. A skill raises the count, and decides what happens then.</summary>
public class StackMarkEffect : LivingEffect
{
    Action<StackMarkEffect>? _onIncreaseStack;

    public int StackCurrent { get; private set; }
    public int MaxStack { get; private set; }
    public bool IsMaxStack => StackCurrent >= MaxStack - 1;

    protected override string OpeningClip => StackCurrent switch { 1 => mark_2, 2 => mark_3, _ => mark_1 };

    public override void PoolReset()
    {
        base.PoolReset();
        SetStackMarkData(0, 0, null);
    }

    public void SetStackMarkData(int stackCurrent, int maxStack, Action<StackMarkEffect>? onIncreaseStack)
    {
        StackCurrent = stackCurrent;
        MaxStack = maxStack;
        _onIncreaseStack = onIncreaseStack;
    }

    public void SetIncreaseStack()
    {
        StackCurrent++;
        myAnim?.Fire(OpeningClip);
        _onIncreaseStack?.Invoke(this);
    }

    public void SetIncreaseTimeExpire(float time)
    {
        liveTime = time;
        IncreaseTime();
    }

    /// <summary>Sets the opacity of <see cref="BaseEffect.myRenderer"/>, if there is one: 0 is invisible, 1 opaque.</summary>
    [Kept]
    public void SetAlpha(float alpha)
    {
        if (myRenderer != null)
            SceneUtils.SetAlpha(myRenderer, alpha);
    }

    protected override IEnumerable<string> ClipsNeeded() => [mark_1, mark_2, mark_3];
}

/// <summary>Tells Zannia's skill if the marked target dies.</summary>
public class ZanniaSkill3Mark : DynamicEffect
{
    Action<CombatEvent>? _onEnemyDie;

    public void SetData(BaseUnit? target, float liveTime, Action<CombatEvent>? onEnemyDie)
    {
        this.target = target;
        this.liveTime = liveTime;
        _onEnemyDie = onEnemyDie;
    }

    protected override void Begin(BaseUnit target)
    {
        if (_onEnemyDie != null)
            target.OnGetKilled += _onEnemyDie;
    }

    protected override void End(BaseUnit target)
    {
        if (_onEnemyDie != null)
            target.OnGetKilled -= _onEnemyDie;
    }
}

/// <summary>Lowers the damage that its target deals, and raises the damage that Aldrych deals. If the target dies, Aldrych is healed.</summary>
public class AldrychMark : DynamicEffect
{
    BaseUnit _owner = null!;
    float _damageConvert;

    Action<CombatEvent> OnKilled => field ??= HealOwner;

    public void InitMark(BaseUnit owner, BaseUnit target, float damageConvert, float time)
    {
        _owner = owner;
        this.target = target;
        _damageConvert = damageConvert;
        liveTime = time;
        Init();
    }

    /// <summary>Lowers the target's damage and raises Aldrych's, further with each call. Both are restored when the mark ends.</summary>
    public void StolenDamage()
    {
        if (!IsRunning)
            return;

        Add(_owner.Stats, _damageConvert);
        Add(Bearer.Stats, -_damageConvert);
    }

    protected override void Begin(BaseUnit target)
    {
        StolenDamage();
        target.OnGetKilled += OnKilled;
    }

    protected override void End(BaseUnit target) => target.OnGetKilled -= OnKilled;

    /// <summary>Heals Aldrych when the target dies. The same death has already ended the mark.</summary>
    void HealOwner(CombatEvent hit)
    {
        if (hit.Target != target || _owner.isDead)
            return;

        var healing = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        healing.SetHealingData(_owner, _damageConvert, time: 1);
        healing.Init();
    }

    void Add(UnitStats stats, float damage)
    {
        Add(stats.MinDamage, stats.MaxDamage, damage);
        Add(stats.MinRangedDamage, stats.MaxRangedDamage, damage);
    }

    /// <summary>Changes the lowest and highest damage of one kind of attack, melee or ranged, if the unit has it. Neither falls below 0.</summary>
    void Add(Stat least, Stat most, float damage)
    {
        if (least.Value <= 0)
            return;

        Lend(least, Math.Max(damage, -least.Value));
        Lend(most, Math.Max(damage, -most.Value));
    }
}
