namespace Lampway;

// How units hurt each other. A hit raises, in this order: the attacker's OnAttack, where it may become critical; the target's OnGetAttacked, which
// ends the hit if the target is dead, and OnTakeDamage; the attacker's OnDealDamage; and after a death the victim's OnGetKilled and the attacker's
// OnKill. A caller may start with any of the first three. TakeDamage alone raises none.
public partial class BaseUnit
{
    const float DeathWordChance = 0.5f;

    /// <summary>Even a hit of 0 damage costs an enemy without a shield some health: its full health, divided by this number.</summary>
    const float HarmlessHitDivisor = 10;

    public Signal<CombatEvent> OnAttack = new(), OnCrit = new(), OnDealDamage = new(), OnKill = new();
    public Signal<CombatEvent> OnGetAttacked = new(), OnTakeDamage = new(), OnGetKilled = new(UsualEffects);

    public float sheildPoint;

    /// <summary>The extra damage that the unit takes from hits while it is stunned, as a share of each hit.</summary>
    public float damageBonusStuningPercent;

    readonly ChangeTakenDamagePercentData _changeDamagePhysic = new(0, DamageType.PHYSICS), _changeDamageMagic = new(0, DamageType.MAGIC),
        _changeDamageDirect = new(0, DamageType.DIRECT), _changeDamageKO = new(0, DamageType.KO), _changeDamageAny = new(0, DamageType.DIRECT);

    Action<CombatEvent> _onTakeDamage = null!;
    Action _endStunBonus = null!;
    float _damageBonusStuningPercentOffset;
    bool _isDeathTold;

    public virtual float SheildPoint { get => sheildPoint; set => sheildPoint = value; }

    /// <summary>The attack, melee or ranged, whose damage <see cref="GetRandomDamage"/> and <see cref="GetMaxDamage"/> return.</summary>
    public virtual AttackType PreferAttackType => AttackType.RANGED;

    [Kept] public virtual bool CheckCanTakeDamage() => false;

    public virtual float GetRandomMeleeDamage() => RandomUtils.Range(minDamage, maxDamage);
    public virtual float GetRandomRangedDamage() => RandomUtils.Range(minRangedDamage, maxRangedDamage);
    public virtual float GetRandomDamage() => PreferAttackType == AttackType.MELEE ? GetRandomMeleeDamage() : GetRandomRangedDamage();
    public virtual float GetMaxDamage() => PreferAttackType == AttackType.MELEE ? maxDamage : maxRangedDamage;

    /// <summary>Attacks the target once: in melee, unless overridden.</summary>
    public virtual void Attack()
    {
        if (target.Exists())
            EventAttack(Math.Max(RandomUtils.Range(minDamage, maxDamage), 0), damageType, AttackType.MELEE, this, target);
    }

    public void EventAttack(float damage, DamageType damageType, AttackType attackType, BaseUnit? attacker, BaseUnit target) =>
        OnAttack.Raise(new(damage, damageType, attackType, attacker, target));

    public void EventOnCrit(float damage, DamageType damageType, AttackType attackType, BaseUnit? attacker, BaseUnit target) =>
        OnCrit.Raise(new(damage, damageType, attackType, attacker, target));

    public void EventGetAttacked(float damage, DamageType damageType, AttackType attackType, BaseUnit? attacker, BaseUnit target) =>
        OnGetAttacked.Raise(new(damage, damageType, attackType, attacker, target));

    public void EventTakeDamage(float damage, DamageType damageType, AttackType attackType, BaseUnit? attacker, BaseUnit target) =>
        OnTakeDamage.Raise(new(damage, damageType, attackType, attacker, target));

    [Kept]
    public void EventDealDamage(float damage, DamageType damageType, AttackType attackType, BaseUnit? attacker, BaseUnit target) =>
        OnDealDamage.Raise(new(damage, damageType, attackType, attacker, target));

    public void EventGetKilled(float damage, DamageType damageType, AttackType attackType, BaseUnit? attacker, BaseUnit target) =>
        TellDeath(new(damage, damageType, attackType, attacker, target));

    [Kept]
    public void EventKill(float damage, DamageType damageType, AttackType attackType, BaseUnit? attacker, BaseUnit target) =>
        OnKill.Raise(new(damage, damageType, attackType, attacker, target));

    /// <summary>Heals by that amount, up to full health, even an immortal unit. Ignores 0, because a hit with 0 damage would hurt an enemy.</summary>
    public void Heal(float amount, AttackType attackType = AttackType.DAMAGE_OVER_TIME, BaseUnit? healer = null)
    {
        if (amount > 0)
            TakeDamage(new(-amount, DamageType.DIRECT, attackType, healer, this));
    }

    /// <summary>Works out the damage of a hit and takes it from the unit's health, which may kill it.</summary>
    public virtual void TakeDamage(CombatEvent hit)
    {
        var amount = hit.Attacker.Exists() ? hit.Attacker.GetModifyDealDamage(hit) : hit.Damage;
        if (isDead || (isImportal && amount >= 0))
            return;

        if (hit is { DamageType: DamageType.PHYSICS, AttackType: AttackType.MELEE })
            EffectSpawner.Take<BaseEffect>(EffectIdConstants.DEAL_DAMAGE).Init(EffectPoint);
        if (hit.DamageType is DamageType.PHYSICS or DamageType.MAGIC)
            amount = GetDealDamage(amount, GetValueDefense(hit.DamageType), hit.DamageType);
        amount = GetModifyDamageTaken(amount, hit.DamageType);

        var absorbed = Math.Max(Math.Min(amount, sheildPoint), 0);
        amount -= absorbed;
        sheildPoint -= absorbed;
        if (amount == 0 && sheildPoint <= 0 && this is BaseEnemy)
            amount = maxHealth / HarmlessHitDivisor;
        if (amount > 0)
            Recoil(hit, amount / maxHealth);

        if (amount < health)
        {
            health = Math.Min(health - amount, maxHealth);
            return;
        }
        health = 0;
        isDead = true;
        _isDeathTold = false;
        SetAnimationSpeed(1);
    }

    /// <summary>Called on the attacker of a hit. Returns the hit's damage, which subclasses may change.</summary>
    public virtual float GetModifyDealDamage(CombatEvent hit) => hit.Damage;

    public float GetValueDefense(DamageType damageType) => damageType switch { DamageType.PHYSICS => armor, DamageType.MAGIC => resistance, _ => 0 };

    public float GetDealDamage(float damage, float valueDefense, DamageType damageType) => damageType switch
    {
        DamageType.KO => Constants.DAMAGE_KILL_KO,
        DamageType.DIRECT => damage,
        _ => MathUtils.GetDamageThrough(damage, valueDefense),
    };

    /// <summary>The damage, raised by a share of what the target's defence will take from it.</summary>
    public float CalculateDamageIgnoreDefense(float damage, float valueDefense, float ignorePercent, DamageType damageType) =>
        damage > 0 && valueDefense > 0 ? damage + (damage - GetDealDamage(damage, valueDefense, damageType)) * ignorePercent : damage;

    /// <summary>Changes damage by the shares that the unit now takes more or less of it. Shares add up: twice a half less leaves nothing.</summary>
    public float GetModifyDamageTaken(float damageTaken, DamageType damageType) => damageTaken <= 0 || damageType == DamageType.KO
        ? damageTaken
        : damageTaken + damageTaken * GetChangeDamageAttack(GetDamageChangeType(damageType, isApplyAll: false)).Percent + damageTaken * _changeDamageAny.Percent;

    [Kept] public void AddChangeTakeDamageAttack(float percent, DamageChangeType damageReduceType) => GetChangeDamageAttack(damageReduceType).Percent += percent;

    public ChangeTakenDamagePercentData GetChangeDamageAttack(DamageChangeType damageReduceType)
    {
        switch (damageReduceType)
        {
            case DamageChangeType.PHYSICS: return _changeDamagePhysic;
            case DamageChangeType.MAGIC: return _changeDamageMagic;
            case DamageChangeType.DIRECT: return _changeDamageDirect;
            case DamageChangeType.KO: return _changeDamageKO;
            case DamageChangeType.ANY: return _changeDamageAny;
            default:
                Log.Error("[DamageChange] damage type not implement");
                return _changeDamageAny;
        }
    }

    public DamageChangeType GetDamageChangeType(DamageType damageType, bool isApplyAll) => isApplyAll ? DamageChangeType.ANY : damageType switch
    {
        DamageType.PHYSICS => DamageChangeType.PHYSICS,
        DamageType.MAGIC => DamageChangeType.MAGIC,
        DamageType.DIRECT => DamageChangeType.DIRECT,
        _ => DamageChangeType.KO,
    };

    /// <summary>For that many seconds, raises the damage of hits on the unit by this share while it is stunned. Replaces an earlier bonus.</summary>
    public void SetDamageBonusStuningPercentTime(float percent, float time)
    {
        ExpireDamageBonusStuningPercent();
        damageBonusStuningPercent += _damageBonusStuningPercentOffset = percent;
        InvokeProxy.Iinvoke.Invoke(this, _endStunBonus, time);
    }

    public void ExpireDamageBonusStuningPercent()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, _endStunBonus);
        damageBonusStuningPercent -= _damageBonusStuningPercentOffset;
        _damageBonusStuningPercentOffset = 0;
    }

    protected virtual void HandleOnAttack(CombatEvent hit)
    {
        if (RandomUtils.Range(0f, 1f) < critChance)
        {
            hit = hit with { Damage = hit.Damage + critDamage * hit.Damage };
            OnCrit.Raise(hit);
        }
        hit.Target.OnGetAttacked.Raise(hit);
    }

    protected virtual void HandleOnGetAttacked(CombatEvent hit)
    {
        if (!isDead)
            OnTakeDamage.Raise(hit);
    }

    /// <summary>Applies the hit. The events after this one carry the health that was really lost.</summary>
    protected virtual void HandleOnTakeDamage(CombatEvent hit)
    {
        var dealt = hit with { Damage = health };
        if (!isDead)
        {
            dealt = Suffer(hit);
            if (hit.Attacker.Exists())
                hit.Attacker.OnDealDamage.Raise(dealt);
        }
        if (!IsDead && hit.Damage > 0 && hit.AttackType != AttackType.DAMAGE_BONUS && isStun && damageBonusStuningPercent > 0)
            dealt = Suffer(hit with { Damage = damageBonusStuningPercent * hit.Damage, AttackType = AttackType.DAMAGE_BONUS });

        if (health <= 0)
            TellDeath(dealt);
    }

    protected virtual void HandleOnDealDamage(CombatEvent hit) { }

    protected virtual void HandleOnKill(CombatEvent hit) { }

    protected virtual void HandleOnGetKilled(CombatEvent hit)
    {
        CallbackGetKilledEvents(hit);
        ShowDeathEffect(hit);
    }

    protected virtual void CallbackGetKilledEvents(CombatEvent hit)
    {
        if (hit.Attacker.Exists())
            hit.Attacker.OnKill.Raise(hit);
    }

    protected virtual void ShowDeathEffect(CombatEvent hit)
    {
        if (!RandomUtils.GetBool(DeathWordChance) || hit.AttackType is not (AttackType.MELEE or AttackType.OTHER or AttackType.RANGED))
            return;

        TextEffect.ShowAt(EffectHeadPoint, (hit.AttackType, hit.DamageType) switch
        {
            (AttackType.RANGED, DamageType.PHYSICS) => TextEffect.TEXT_TYPE.BOW,
            (AttackType.RANGED, DamageType.MAGIC) => TextEffect.TEXT_TYPE.MAGIC,
            _ => TextEffect.TEXT_TYPE.MELEE,
        });
    }

    void HandleOnCrit(CombatEvent hit) => TextEffect.ShowAt(EffectHeadPoint, TextEffect.TEXT_TYPE.CRIT);

    CombatEvent Suffer(CombatEvent hit)
    {
        var before = health;
        TakeDamage(hit);
        return hit with { Damage = before - health };
    }

    /// <summary>Reports the unit's death only once, because an extra hit by the attacker may already have reported it.</summary>
    void TellDeath(CombatEvent hit)
    {
        if (_isDeathTold)
            return;

        _isDeathTold = true;
        OnGetKilled.Raise(hit);
    }

    void ListenToHits()
    {
        _onTakeDamage = HandleOnTakeDamage;
        _endStunBonus = ExpireDamageBonusStuningPercent;
        OnAttack += HandleOnAttack;
        OnCrit += HandleOnCrit;
        OnGetAttacked += HandleOnGetAttacked;
        OnTakeDamage += _onTakeDamage;
        OnDealDamage += HandleOnDealDamage;
        OnGetKilled += HandleOnGetKilled;
        OnKill += HandleOnKill;
    }

    void ResetHits()
    {
        ExpireDamageBonusStuningPercent();
        damageBonusStuningPercent = 0;
        sheildPoint = 0;
        _isDeathTold = false;
        OnTakeDamage.PutLast(_onTakeDamage);
    }
}
