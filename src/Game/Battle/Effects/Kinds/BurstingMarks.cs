namespace Lampway;

/// <summary>A mark that counts hits on its target and bursts at a certain number. The burst is an attack by whoever marked the target last.</summary>
public abstract class BurstingMark : DynamicEffect
{
    const string BurstClip = "impact";

    /// <summary>How many counts, from 1 on, have a clip of their own. Higher ones show the last of these, until the mark bursts.</summary>
    public int steps = 1;

    protected BaseUnit? Attacker { get; set; }
    protected int MaxStackCount { get; set; }

    /// <summary>True once the mark has burst. After that it counts no more hits.</summary>
    protected bool IsSpent { get; private set; }

    public int StackCount { get; private set; }

    /// <summary>The clip for each count, from 0.</summary>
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

        // The burst may kill the target, which ends the mark.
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

    /// <summary>Returns ten clip names: the given name, followed by 0 to 9. Keep them in a field to avoid garbage.</summary>
    protected static ImmutableArray<string> Numbered(string name) => [.. Enumerable.Range(0, 10).Select(number => $"{name}{number}")];

    protected virtual void Burst(BaseUnit attacker, BaseUnit victim, float damage) =>
        attacker.EventAttack(damage, DamageType.PHYSICS, AttackType.OTHER, attacker, victim);

    protected abstract void AfterBurst();

    protected override void Begin(BaseUnit target) => CheckExlode();

    protected override IEnumerable<string> ClipsNeeded() => [BurstClip, .. StepClips.Skip(1).Take(steps)];
}

/// <summary>A Mirror Guard's mark: bursts after a few hits by any such guards. The more resistance its victim normally has, the more this hurts.</summary>
public class WarriorMarkEffect : BurstingMark
{
    /// <summary>Seconds until an ended mark leaves a living victim. Meanwhile, its burst plays or, if there was none, the mark shrinks.</summary>
    const float LingerSeconds = 2;

    static readonly ImmutableArray<string> Clips = Numbered("mark_");

    float _bonusDamageByMagicResistance;

    protected override ImmutableArray<string> StepClips => Clips;

    protected override bool IsSeenToGo => false;

    /// <summary>
    /// Sets up the mark, which bursts at hit number <c>maxStackCount</c>. The hit that leaves the mark is the first.
    /// If the target already has one, the hit counts there but doesn't prolong it, and Init returns this mark to its pool.
    /// </summary>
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

/// <summary>Melaena's mark: bursts after a number of hits. Every hit with damage counts, whoever deals it, even if a shield takes it all.</summary>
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
