namespace Lampway;

/// <summary>Hurts or heals its target at regular intervals.</summary>
public abstract class TickEffect : DynamicEffect
{
    Action OnTick => field ??= () => Tick(Bearer);

    /// <summary>Hurts a unit as an attack by whoever caused the effect, so the hit may be critical. If the attacker is gone, the unit is still hurt.</summary>
    public static void Hurt(BaseUnit target, float damage, DamageType damageType, BaseUnit? shooter)
    {
        if (shooter.Exists())
            shooter.EventAttack(damage, damageType, AttackType.DAMAGE_OVER_TIME, shooter, target);
        else
            target.EventGetAttacked(damage, damageType, AttackType.DAMAGE_OVER_TIME, null, target);
    }

    /// <summary>Starts the ticks, unless the amount of each is 0: even a hit with 0 damage can cost an enemy a tenth of its full health.</summary>
    protected void BeginTicks(float amount, float interval = 1, float first = 0)
    {
        if (amount != 0)
            Every(interval, OnTick, first);
    }

    protected abstract void Tick(BaseUnit target);
}

/// <summary>Hurts its target each second, never critically, and can also slow its movement and attacks.</summary>
public class PoisonEffect : TickEffect
{
    /// <summary>The seconds before the first tick, by which the poison also lasts longer.</summary>
    public const float DELAY_IGNITE = 0.5f;

    float _damagePerSec, _reduceMoveSpeedPercent, _reduceAttackSpeedPercent;
    DamageType _damageType;
    UnitRef _shooter;

    /// <summary>Poisons a unit with the usual effect. The damage ignores its defence, and the slow is taken from the poison table.</summary>
    /// <param name="id">Another poison effect, if it should look different.</param>
    public static EffectHandle Put(BaseUnit target, BaseUnit? attacker, float damagePerSecond, float seconds, int id = EffectIdConstants.POISON)
    {
        var slowness = BaseData.Instance.GetLocalData<PoisonAffectStatData>(LocalDataType.POISON_AFFECT_STAT_DATA, 0)!;
        var poison = EffectSpawner.Take<PoisonEffect>(id);
        poison.SetPoisonData(seconds, target.Position, target, size: 1, damagePerSecond, attacker, slowness.ReduceMoveSpeedPercent, slowness.ReduceAttackSpeedPercent);
        poison.Init();
        return poison.Handle;
    }

    public void SetPoisonData(float time, Vector3 position, BaseUnit target, float size, float damagePerSec,
        float reduceMoveSpeedPercent, float reduceAttackSpeedPercent, DamageType damageType)
    {
        SetData(time, position, target, size, isFlip: false);
        _damagePerSec = damagePerSec;
        _damageType = damageType;
        _shooter = default;
        _reduceMoveSpeedPercent = reduceMoveSpeedPercent;
        _reduceAttackSpeedPercent = reduceAttackSpeedPercent;
    }

    public void SetPoisonData(float time, Vector3 position, BaseUnit target, float size, float damagePerSec,
        BaseUnit? attacker, float reduceMoveSpeedPercent, float reduceAttackSpeedPercent)
    {
        SetPoisonData(time, position, target, size, damagePerSec, reduceMoveSpeedPercent, reduceAttackSpeedPercent, DamageType.DIRECT);
        _shooter = new(attacker);
    }

    public float TotalASPDBonus() => StatsUtils.GetAttackSpeedIncrease(_reduceAttackSpeedPercent, target!.maxAttackSpeed);

    public override bool CheckCanAddAffect(BaseUnit target) => !target.isDead;

    protected override float SecondsOnTarget(float liveTime) => base.SecondsOnTarget(liveTime) + DELAY_IGNITE;

    protected override void Begin(BaseUnit target)
    {
        BeginTicks(_damagePerSec, first: DELAY_IGNITE);
        Lower(StatType.MOVE_SPEED, EFFECT_TYPE.MOVE_SPEED, _reduceMoveSpeedPercent, isPercent: true);
        Lower(StatType.ATTACK_SPEED, EFFECT_TYPE.REDUCE_ATTACK_SPEED, TotalASPDBonus(), isPercent: false);
    }

    protected override void Tick(BaseUnit target) => target.EventGetAttacked(_damagePerSec, _damageType, AttackType.DAMAGE_OVER_TIME, _shooter.Unit, target);

    void Lower(StatType stat, EFFECT_TYPE kind, float value, bool isPercent)
    {
        if (value != 0 && liveTime != 0)
            AffectStatEffect.Unseen().SetAffectData(value, isPercent, _shooter.Unit, target, kind, stat, isIncrease: false, liveTime).Init();
    }
}

public class BurningEffect : TickEffect
{
    float _damageBurn, _interval;
    DamageType _damageType;
    UnitRef _shooter;

    /// <summary>Sets a unit on fire with the usual effect, which hurts it at each interval and ignores its defence.</summary>
    public static void Put(BaseUnit target, BaseUnit? attacker, float damage, float seconds, float interval = 1)
    {
        var fire = EffectSpawner.Take<BurningEffect>(EffectIdConstants.BURNING);
        fire.SetData(seconds, target.Position, attacker, target, size: 1, damage, interval, DamageType.DIRECT);
        fire.Init();
    }

    /// <param name="damagePerSec">The damage of each tick, whatever the interval.</param>
    public void SetData(float time, Vector3 position, BaseUnit? attacker, BaseUnit target, float size, float damagePerSec, float interval, DamageType damageType)
    {
        SetData(time, position, target, size, isFlip: false);
        _shooter = new(attacker);
        _damageBurn = damagePerSec;
        _interval = interval;
        _damageType = damageType;
    }

    protected override void Begin(BaseUnit target)
    {
        if (liveTime != 0)
            BeginTicks(_damageBurn, _interval);
        this.PostEvent(EventID.OnBurnUnit, target);
    }

    /// <summary>Hurts the target. A unit that was already dead when it caught fire is only seen burning.</summary>
    protected override void Tick(BaseUnit target)
    {
        if (!target.isDead)
            _shooter.Attack(target, _damageBurn, _damageType, AttackType.DAMAGE_OVER_TIME);
    }
}

/// <summary>Hurts its target each second, whatever its defence, and lowers the damage that the target deals.</summary>
public class BleedEffect : TickEffect
{
    float _damageBleed, _reduceAttackPercent;
    UnitRef _shooter;

    /// <param name="weakness">How much less damage the victim deals, as a share: 0.2 is a fifth less.</param>
    public static void Put(BaseUnit target, BaseUnit? attacker, float damagePerSecond, float seconds, float weakness)
    {
        var wound = EffectSpawner.Take<BleedEffect>(EffectIdConstants.BLEED);
        wound.SetData(seconds, target.Position, attacker, target, size: 1, damagePerSecond, weakness);
        wound.Init();
    }

    public void SetData(float time, Vector3 position, BaseUnit? shooter, BaseUnit target, float size, float damagePerSec, float reduceAttackPercent)
    {
        SetData(time, position, target, size, isFlip: false);
        _shooter = new(shooter);
        _damageBleed = damagePerSec;
        _reduceAttackPercent = reduceAttackPercent;
    }

    protected override void Begin(BaseUnit target)
    {
        if (liveTime <= 0)
            return;

        BeginTicks(_damageBleed);
        AffectStatEffect.Unseen()
            .SetAffectData(_reduceAttackPercent, isPercent: true, null, target, EFFECT_TYPE.ATTACK_DAMAGE, StatType.DAMAGE, isIncrease: false, liveTime).Init();
    }

    protected override void Tick(BaseUnit target) => Hurt(target, _damageBleed, DamageType.DIRECT, _shooter.Unit);
}

/// <summary>Heals at once and then each second, with a flash of light each time.</summary>
public class HealingEffect : TickEffect
{
    const float GainSeconds = 1;

    public float healPerSec;

    /// <summary>The <see cref="HealingWard"/> that heals the unit. Null if the effect comes from something else.</summary>
    [Kept] public Component? myWard;

    /// <summary>Shows only the glow, for health gained in another way. Does nothing if the unit already has this glow.</summary>
    public static void ShowGain(BaseUnit unit)
    {
        if (unit.HasEffect(EffectIdConstants.HEALING_EFFECT))
            return;

        var glow = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        glow.SetHealingData(unit, health: 0, GainSeconds);
        glow.Init();
    }

    public override void PoolReset()
    {
        base.PoolReset();
        healPerSec = 0;
        myWard = null;
    }

    /// <param name="health">The total, spread over the time.</param>
    public void SetHealingData(BaseUnit target, float health, float time) => SetHealingData(target, time > 0 ? health / time : 0, time, ward: null);

    public void SetHealingData(BaseUnit target, float healthPerSecond, float time, Component? ward)
    {
        this.target = target;
        healPerSec = healthPerSecond;
        liveTime = time;
        myWard = ward;
        SetSize(UnitSizeConstants.GetUnitSize(target.mySize));
    }

    public override bool IsEffectBuff() => true;

    public override bool CheckCanAddAffect(BaseUnit target) => !target.isDead;

    protected override void Begin(BaseUnit target) => BeginTicks(healPerSec);

    protected override void Tick(BaseUnit target)
    {
        if (target.isDead || target.health >= target.maxHealth)
            return;

        target.Heal(healPerSec);
        myAnim?.Fire(AnimationConstants.IDLE);
    }
}

/// <summary>The Pale Collector's threads, through which he drains the health of a soldier or hero.</summary>
public class Enemy27LifeSteal : TickEffect
{
    const float LetGoSeconds = 0.1f;

    public Link link = null!;

    float _healPerSec, _interval;
    Node? _posBlood;
    UnitRef _hero;

    /// <summary>The drained soldier or hero. Null once the Pale Collector has let go, or if the victim has left the field.</summary>
    public BaseUnit? hero => _hero.Unit;

    /// <param name="posBlood">Where the threads begin; if null, at the middle of the Pale Collector's body.</param>
    public void SetHealingData(BaseUnit owner, BaseUnit hero, float healthPerSecond, float time, float interval, Node? posBlood)
    {
        target = owner;
        _hero = new(hero);
        _healPerSec = healthPerSecond;
        liveTime = time;
        _interval = interval;
        _posBlood = posBlood;
    }

    [Kept] public BaseUnit? GetHeroUnit() => hero;

    /// <summary>Removes the threads at once. The effect ends a moment later.</summary>
    public void ForceExpire()
    {
        if (!IsRunning || !link.Node.Active)
            return;

        End(Bearer);
        ExpireAfter(LetGoSeconds);
    }

    public override bool IsEffectBuff() => true;

    /// <summary>Lets a new drain replace this one only if both have the same victim: the Pale Collector can drain several.</summary>
    protected override void HandleOnNewEffectAdded(DynamicEffect effect)
    {
        if (effect is Enemy27LifeSteal other && other.hero == hero)
            base.HandleOnNewEffectAdded(effect);
    }

    protected override void Begin(BaseUnit target)
    {
        link.Node.Active = true;
        BeginTicks(_healPerSec, _interval);
        Follow(target);
    }

    protected override void Follow(BaseUnit target)
    {
        base.Follow(target);
        if (hero is { isDead: false, IsActive: true })
            link.Span(_posBlood?.WorldPosition ?? target.EffectPoint, hero.EffectPoint);
        else
            ForceExpire();
    }

    protected override void Tick(BaseUnit target)
    {
        if (hero is not { isDead: false } victim)
            return;

        if (!target.isDead && target.health < target.maxHealth)
            target.Heal(_healPerSec, healer: target);
        victim.EventTakeDamage(_healPerSec, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, target, victim);
    }

    protected override void End(BaseUnit target)
    {
        _hero = default;
        _posBlood = null;
        link.Node.Active = false;
    }
}
