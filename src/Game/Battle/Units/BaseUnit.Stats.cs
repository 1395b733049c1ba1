namespace Lampway;

// How a unit's stats are kept. Each number exists twice: the value that the unit begins with (max…, …Init), and the current one.
public partial class BaseUnit
{
    public float maxHealth, maxMoveSpeed, maxAttackSpeed, maxArmor, maxResistance, maxAttackRange, maxCritChance, maxCritDamage, maxRegenRate;
    public float minDamageInit, maxDamageInit, minRangedDamageInit, maxRangedDamageInit;
    [Authored] public float MaxLifeSteal, MaxCooldownReducePercent;
    public DamageType damageType, damageRangeType;

    /// <summary>True while the unit's health is 0. It then stays 0 even if an effect adds health for a time.</summary>
    bool _isHealthGone;

    public BaseUnit() => Stats = new UnitStats(KeepHealthWithinBounds, FitAttackClips);

    public UnitStats Stats { get; }

    public float health
    {
        get => _isHealthGone ? 0 : Stats.Health.Value;
        set
        {
            _isHealthGone = value <= 0;
            Stats.Health.SetTotal(value);
        }
    }

    public float moveSpeed { get => Stats.MoveSpeed.Value; set => Stats.MoveSpeed.Value = value; }

    /// <summary>The usual time between two attacks in seconds, so a lower value is faster.</summary>
    public float attackSpeed { get => Stats.AttackSpeed.Value; set => Stats.AttackSpeed.Value = value; }
    public float armor { get => Stats.Armor.Value; set => Stats.Armor.Value = value; }
    public float resistance { get => Stats.Resistance.Value; set => Stats.Resistance.Value = value; }
    public float minDamage { get => Stats.MinDamage.Value; set => Stats.MinDamage.Value = value; }
    public float maxDamage { get => Stats.MaxDamage.Value; set => Stats.MaxDamage.Value = value; }
    public float minRangedDamage { get => Stats.MinRangedDamage.Value; set => Stats.MinRangedDamage.Value = value; }
    public float maxRangedDamage { get => Stats.MaxRangedDamage.Value; set => Stats.MaxRangedDamage.Value = value; }
    public float attackRange { get => Stats.AttackRange.Value; set => Stats.AttackRange.Value = value; }
    public float critChance { get => Stats.CritChance.Value; set => Stats.CritChance.Value = value; }

    /// <summary>The extra damage of a critical hit, as a share of its usual damage.</summary>
    public float critDamage { get => Stats.CritDamage.Value; set => Stats.CritDamage.Value = value; }
    public float regenRate { get => Stats.RegenRate.Value; set => Stats.RegenRate.Value = value; }
    public float lifeSteal { get => Stats.LifeSteal.Value; set => Stats.LifeSteal.Value = value; }
    public float CooldownReducePercent { get => Stats.CooldownReducePercent.Value; set => Stats.CooldownReducePercent.Value = value; }

    public float HealthPercent => health / maxHealth;
    [Kept] public bool CanMelee => minDamage > 0;
    public bool CanRanger => minRangedDamage > 0;

    /// <summary>Sets the stats that the unit has from its next <see cref="Init"/> on. Its attack range and kinds of damage change at once.</summary>
    public virtual void SetData(BaseUnitData? data)
    {
        if (data == null)
            return;

        id = data.Id;
        MyName = data.MyName;
        maxHealth = data.health;
        maxArmor = data.armor;
        maxResistance = data.resistance;
        maxRegenRate = data.hpRegen;
        maxMoveSpeed = data.moveSpeed;
        maxAttackSpeed = data.attackSpeed;
        MaxCooldownReducePercent = data.CooldownReducePercent;
        minDamageInit = data.minDamage;
        maxDamageInit = data.maxDamage;
        damageType = data.DamageType;
        minRangedDamageInit = data.minRangedDamage;
        maxRangedDamageInit = data.maxRangedDamage;
        damageRangeType = data.DamageRangeType;
        maxCritChance = data.critChance;
        maxCritDamage = data.critDamage;
        Stats.AttackRange.Reset(maxAttackRange = data.attackRange);
    }

    /// <summary>Raises the damage of each kind of attack that the unit has; with canAddInit, also the initial damage. None falls below 0.</summary>
    public void AddDamage(float value, bool canAddInit)
    {
        (minDamage, maxDamage) = Added(minDamage, maxDamage);
        (minRangedDamage, maxRangedDamage) = Added(minRangedDamage, maxRangedDamage);
        if (!canAddInit)
            return;

        (minDamageInit, maxDamageInit) = Added(minDamageInit, maxDamageInit);
        (minRangedDamageInit, maxRangedDamageInit) = Added(minRangedDamageInit, maxRangedDamageInit);

        (float, float) Added(float least, float most) => least > 0 ? (Math.Max(least + value, 0), Math.Max(most + value, 0)) : (least, most);
    }

    public void AddDamageMultiplier(float percent, bool canAddInit)
    {
        var times = 1 + percent;
        minDamage *= times;
        maxDamage *= times;
        minRangedDamage *= times;
        maxRangedDamage *= times;
        if (!canAddInit)
            return;

        minDamageInit *= times;
        maxDamageInit *= times;
        minRangedDamageInit *= times;
        maxRangedDamageInit *= times;
    }

    public void AddHealth(float value)
    {
        maxHealth += value;
        health += value;
    }

    [Kept]
    public void AddArmor(float value)
    {
        maxArmor += value;
        armor += value;
    }

    [Kept]
    public void AddResistance(float value)
    {
        maxResistance += value;
        resistance += value;
    }

    /// <summary>Adds to the seconds between two attacks, within their limits. Returns what was really added. Not used.</summary>
    [Kept]
    public virtual float BonusAttackSpeed(float bonus)
    {
        var before = attackSpeed;
        attackSpeed = StatsUtils.ClampAttackSpeed(before + bonus);
        return attackSpeed - before;
    }

    /// <summary>Adds to the life steal. Returns what was added. Not used.</summary>
    [Kept]
    public virtual float BonusLifeSteall(float bonus)
    {
        lifeSteal += bonus;
        return bonus;
    }

    public virtual void SetAttackSpeed(float asp)
    {
        attackSpeed = asp;
        FitAttackClips();
    }

    [Kept] public void SetDamageType(DamageType damageType) => this.damageType = damageType;
    [Kept] public void SetRangedDamageType(DamageType damageRangeType) => this.damageRangeType = damageRangeType;

    /// <summary>Resets all stats to those that the unit begins with. What effects add to them for a time stays.</summary>
    public void ResetStats()
    {
        _isHealthGone = false;
        Stats.Health.Reset(maxHealth);
        Stats.MoveSpeed.Reset(maxMoveSpeed);
        Stats.AttackSpeed.Reset(maxAttackSpeed);
        Stats.Armor.Reset(maxArmor);
        Stats.Resistance.Reset(maxResistance);
        Stats.MinDamage.Reset(minDamageInit);
        Stats.MaxDamage.Reset(maxDamageInit);
        Stats.MinRangedDamage.Reset(minRangedDamageInit);
        Stats.MaxRangedDamage.Reset(maxRangedDamageInit);
        Stats.AttackRange.Reset(maxAttackRange);
        Stats.CritChance.Reset(maxCritChance);
        Stats.CritDamage.Reset(maxCritDamage);
        Stats.RegenRate.Reset(maxRegenRate);
        Stats.LifeSteal.Reset(MaxLifeSteal);
        Stats.CooldownReducePercent.Reset(MaxCooldownReducePercent);
    }

    /// <summary>Keeps a living unit's health above 0, and at most full, once no effect adds any. So the end of an effect never kills it.</summary>
    void KeepHealthWithinBounds()
    {
        if (!Stats.Health.IsLent && !_isHealthGone)
            health = Math.Min(health > 0 ? health : 1, maxHealth);
    }

    void FitAttackClips() => (this as IUpdateAttackAnimationSpeed)?.UpdateAttackAnimationSpeed();
}
