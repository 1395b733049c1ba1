using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Shows a count in three steps, from 0. What happens at each step is up to the code that counts.</summary>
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

    /// <summary>Changes the opacity of the flat picture beside the count, if there is one.</summary>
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

/// <summary>Takes some of its target's damage and gives it to Aldrych. If the target dies, he is healed by the same amount.</summary>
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

    /// <summary>Takes the same amount of damage from the target again. The target gets all of it back when the mark ends.</summary>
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

    /// <summary>Changes damage only if the unit has this kind of attack, and never below 0.</summary>
    void Add(Stat least, Stat most, float damage)
    {
        if (least.Value <= 0)
            return;

        Lend(least, Math.Max(damage, -least.Value));
        Lend(most, Math.Max(damage, -most.Value));
    }
}
