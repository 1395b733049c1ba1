namespace Lampway;

/// <summary>Counts blows on its target, and at the last of them bursts into an attack of whoever put it there.</summary>
public abstract class BurstingMark : DynamicEffect
{
    const string BurstClip = "impact";

    /// <summary>For how many counts it has a clip of its own; higher ones show the last.</summary>
    public int steps = 1;

    protected BaseUnit? Attacker { get; set; }
    protected int MaxStackCount { get; set; }

    /// <summary>It has burst, and counts no more.</summary>
    protected bool IsSpent { get; private set; }

    public int StackCount { get; private set; }

    /// <summary>Each at the place of its number, from 0.</summary>
    protected abstract ImmutableArray<string> StepClips { get; }

    protected override string OpeningClip => CanExplode() || IsSpent ? BurstClip : StepClips[Math.Clamp(StackCount, 1, steps)];

    public override void PoolReset()
    {
        base.PoolReset();
        Attacker = null;
        StackCount = 1;
        IsSpent = false;
    }

    public void Stack()
    {
        if (IsSpent)
            return;

        StackCount++;
        myAnim?.Fire(OpeningClip);
        CheckExlode();
    }

    public bool CanExplode() => !IsSpent && StackCount >= MaxStackCount;

    public void CheckExlode()
    {
        if (!IsRunning || !CanExplode())
            return;

        // The burst may kill, and with that end the mark.
        var mark = Handle;
        var victim = Bearer;
        IsSpent = true;
        ResetStack();
        if (Attacker.Exists())
            Burst(Attacker, victim, GetDamage());
        if (mark.IsRunning)
            AfterBurst();
    }

    public void ResetStack() => StackCount = 0;

    public abstract float GetDamage();

    /// <summary>Put together once, and not at every blow.</summary>
    protected static ImmutableArray<string> Numbered(string name) => [.. Enumerable.Range(0, 10).Select(number => $"{name}{number}")];

    protected virtual void Burst(BaseUnit attacker, BaseUnit victim, float damage) =>
        attacker.EventAttack(damage, DamageType.PHYSICS, AttackType.OTHER, attacker, victim);

    protected abstract void AfterBurst();

    protected override void Begin(BaseUnit target) => CheckExlode();

    protected override IEnumerable<string> ClipsNeeded() => [BurstClip, .. StepClips.Skip(1).Take(steps)];
}

/// <summary>A Mirror Guard's mark: it turns the victim's own resistance against it. Later blows don't give it more time.</summary>
public class WarriorMarkEffect : BurstingMark
{
    /// <summary>In which its burst plays out, or it dwindles on one who got away with it.</summary>
    const float LingerSeconds = 2;

    static readonly ImmutableArray<string> Clips = Numbered("mark_");

    float _bonusDamageByMagicResistance;

    protected override ImmutableArray<string> StepClips => Clips;

    protected override bool IsSeenToGo => false;

    /// <summary>If the target has a mark already, the blow counts on that one, and this one will be refused.</summary>
    public void SetData(BaseUnit? target, BaseUnit? attacker, float bonusDamageByMagicResistance, float lifeTime, int maxStackCount)
    {
        if (target?.GetEffect(id) is WarriorMarkEffect older)
        {
            older.Mark(attacker, bonusDamageByMagicResistance, lifeTime);
            return;
        }
        this.target = target;
        Attacker = attacker;
        _bonusDamageByMagicResistance = bonusDamageByMagicResistance;
        liveTime = lifeTime;
        MaxStackCount = maxStackCount;
    }

    public void Mark(BaseUnit? attacker, float bonus, float lifeTime)
    {
        Attacker = attacker;
        _bonusDamageByMagicResistance = Math.Max(_bonusDamageByMagicResistance, bonus);
        liveTime = Math.Max(liveTime, lifeTime);
        Stack();
    }

    public override float GetDamage() => target!.maxResistance * _bonusDamageByMagicResistance;

    public override void DelayPushEffect() => PushAfter(LingerSeconds);

    protected override void AfterBurst() => Expire();

    protected override void Vanish(BaseUnit target)
    {
        if (target.isDead || HasOutlivedTarget)
        {
            PushEffect();
            return;
        }

        DelayPushEffect();
        if (!IsSpent)
            ShrinkLook(LingerSeconds);
    }
}

/// <summary>Melaena's mark: it counts every hit that hurts, whoever deals it.</summary>
public class MelaenaMarkEffect : BurstingMark
{
    const float BurstSeconds = 0.55f;

    static readonly ImmutableArray<string> Clips = Numbered("idle_");

    public SkinLooks skins = null!;

    float _damagePhysic, _bonusDamageByMaxHp;

    protected override ImmutableArray<string> StepClips => Clips;

    Action<CombatEvent> OnHurt => field ??= Count;

    public void SetData(BaseUnit? target, BaseUnit? attacker, float dmgPhysic, float bonusDamageByMaxHp, float lifeTime, int maxStackCount)
    {
        this.target = target;
        Attacker = attacker as BaseHero;
        _damagePhysic = dmgPhysic;
        _bonusDamageByMaxHp = bonusDamageByMaxHp;
        liveTime = lifeTime;
        MaxStackCount = maxStackCount;
        skins.Show((attacker as BaseHero)?.SkinId ?? 0);
    }

    public override float GetDamage() => _damagePhysic + target!.maxHealth * _bonusDamageByMaxHp;

    protected override void Begin(BaseUnit target)
    {
        target.OnTakeDamage += OnHurt;
        base.Begin(target);
    }

    protected override void Burst(BaseUnit attacker, BaseUnit victim, float damage) =>
        SkillNumber.Attack(new(attacker), victim, damage, DamageType.PHYSICS, AttackType.OTHER);

    protected override void AfterBurst() => ExpireAfter(BurstSeconds);

    protected override void End(BaseUnit target) => target.OnTakeDamage -= OnHurt;

    void Count(CombatEvent hit)
    {
        if (IsOn(hit.Target) && hit.Damage > 0)
            Stack();
    }
}
