using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Shows a count in three steps, from 0. What comes of it is the business of whoever counts.</summary>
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

    /// <summary>Only of a flat picture beside the count, if it has one.</summary>
    [Kept]
    public void SetAlpha(float alpha)
    {
        if (myRenderer != null)
            SceneUtils.SetAlpha(myRenderer, alpha);
    }

    protected override IEnumerable<string> ClipsNeeded() => [mark_1, mark_2, mark_3];
}

/// <summary>Tells Zannia's skill if its target dies while it lasts.</summary>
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

/// <summary>Aldrych borrows some of its target's damage, and is healed by as much if the target dies.</summary>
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

    /// <summary>As much again, until the mark ends.</summary>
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

    /// <summary>The same death has ended the mark just before.</summary>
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

    /// <summary>Only to a kind of attack that the unit has, and down to 0 at most.</summary>
    void Add(Stat least, Stat most, float damage)
    {
        if (least.Value <= 0)
            return;

        Lend(least, Math.Max(damage, -least.Value));
        Lend(most, Math.Max(damage, -most.Value));
    }
}
