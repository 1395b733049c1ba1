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
        SetAlpha(1);
    }

    public void SetStackMarkData(int stackCurrent, int maxStack, Action<StackMarkEffect>? onIncreaseStack) =>
        (StackCurrent, MaxStack, _onIncreaseStack) = (stackCurrent, maxStack, onIncreaseStack);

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

    public void SetAlpha(float alpha) => Node.Get<Group>()?.alpha = alpha;

    protected override IEnumerable<string> ClipsNeeded() => [mark_1, mark_2, mark_3];
}

/// <summary>Tells Zannia's skill if its target dies while it lasts.</summary>
public class ZanniaSkill3Mark : DynamicEffect
{
    Action<CombatEvent>? _onEnemyDie;

    public void SetData(BaseUnit? target, float liveTime, Action<CombatEvent>? onEnemyDie) => (this.target, this.liveTime, _onEnemyDie) = (target, liveTime, onEnemyDie);

    protected override void HandleOnGetKilled(CombatEvent hit)
    {
        var listener = _onEnemyDie;
        base.HandleOnGetKilled(hit);
        listener?.Invoke(hit);
    }
}

/// <summary>Aldrych borrows some of its target's damage, and is healed by as much if the target dies.</summary>
public class AldrychMark : DynamicEffect
{
    BaseUnit _owner = null!;
    float _damageConvert;

    public void InitMark(BaseUnit owner, BaseUnit target, float damageConvert, float time)
    {
        (_owner, this.target, _damageConvert, liveTime) = (owner, target, damageConvert, time);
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

    protected override void Begin(BaseUnit target) => StolenDamage();

    protected override void HandleOnGetKilled(CombatEvent hit)
    {
        if (!_owner.isDead)
        {
            var healing = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
            healing.SetHealingData(_owner, _damageConvert, time: 1);
            healing.Init();
        }
        base.HandleOnGetKilled(hit);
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
