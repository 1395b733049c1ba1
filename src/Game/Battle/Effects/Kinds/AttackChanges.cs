namespace Lampway;

/// <summary>Raises damage by a share of what the unit deals when the buff is set up.</summary>
public class BonusAtkEffect : LivingEffect
{
    Vector2 _melee, _ranged;   // what is added to the lowest (X) and the highest (Y) damage

    public void SetData(float bonusPercent, float duration, BaseUnit unit)
    {
        target = unit;
        liveTime = duration;
        _melee = new Vector2(unit.minDamage, unit.maxDamage) * bonusPercent;
        _ranged = new Vector2(unit.minRangedDamage, unit.maxRangedDamage) * bonusPercent;
    }

    protected override void Begin(BaseUnit target)
    {
        Lend(target.Stats.MinDamage, _melee.X);
        Lend(target.Stats.MaxDamage, _melee.Y);
        if (target is not { minRangedDamage: > 0, maxRangedDamage: > 0 })
            return;

        Lend(target.Stats.MinRangedDamage, _ranged.X);
        Lend(target.Stats.MaxRangedDamage, _ranged.Y);
    }
}

/// <summary>The bonus from Zannia's skill Crack the Glaze: raises her damage by some points.</summary>
public class BuffDamageZanniaSkill1 : LivingEffect
{
    float _damageBonus;

    public void SetAttackDamageChange(float damage, float liveTime, BaseUnit? target)
    {
        _damageBonus = damage;
        this.liveTime = liveTime;
        this.target = target;
    }

    protected override void Begin(BaseUnit target) => LendDamage(target, _damageBonus);
}

/// <summary>The bonus from Zannia's skill Stoke the Kiln: some more points of damage, and less time between her attacks.</summary>
public class BuffZanniaSkill2 : LivingEffect
{
    float _damageBonus, _aspdBonus;

    public void SetData(float damage, float aspdBonus, float liveTime, BaseUnit? target)
    {
        _damageBonus = damage;
        _aspdBonus = aspdBonus;
        this.liveTime = liveTime;
        this.target = target;
    }

    protected override void Begin(BaseUnit target)
    {
        LendDamage(target, _damageBonus);
        Lend(target.Stats.AttackSpeed, StatsUtils.GetClampBonusAttackSpeed(-_aspdBonus, target.attackSpeed));
    }
}

/// <summary>Raises damage and attack speed, and can lower armour and resistance. Soldiers show no flames, which would cover the troop.</summary>
[Kept]
public class BerserkEffect : DynamicEffect
{
    public Node? flames;

    float _damageBonus, _rangeDamageBonus, _speedBonus, _armorPenalty;

    /// <summary>Puts the effect on a unit. The two bonuses and the penalty are shares of its own stats.</summary>
    public void Init(BaseUnit target, float damageBonus, float speedBonus, float armorPenalty, float duration)
    {
        this.target = target;
        liveTime = duration;
        _speedBonus = speedBonus;
        _armorPenalty = armorPenalty;
        _damageBonus = (target.minDamage + target.maxDamage) / 2 * damageBonus;
        _rangeDamageBonus = (target.minRangedDamage + target.maxRangedDamage) / 2 * damageBonus;
        SetSize(UnitSizeConstants.GetUnitSize(target.mySize));
        Init();
    }

    public override bool IsEffectBuff() => true;

    protected override void Begin(BaseUnit target)
    {
        var stats = target.Stats;
        Lend(stats.MinDamage, _damageBonus);
        Lend(stats.MaxDamage, _damageBonus);
        Lend(stats.MinRangedDamage, _rangeDamageBonus);
        Lend(stats.MaxRangedDamage, _rangeDamageBonus);
        Lend(stats.AttackSpeed, -target.maxAttackSpeed * _speedBonus / (_speedBonus + 1));
        Lend(stats.Armor, -target.maxArmor * _armorPenalty);
        Lend(stats.Resistance, -target.maxResistance * _armorPenalty);
        target.myAnim?.Set(AnimationConstants.ATTACK_SPEED, _speedBonus + 1);
        flames?.Active = target is not Soldier;
    }

    protected override void End(BaseUnit target)
    {
        target.myAnim?.Set(AnimationConstants.ATTACK_SPEED, 1);
        target.myAnim?.Set(AnimationConstants.EFFECT_BERSERK, false);
    }
}

/// <summary>Lowers damage by a share. Counts as a buff: an <see cref="AntiDebuffEffect"/> lets it through, and a boss doesn't shorten it.</summary>
[Kept]
public class WeakenEffect : DynamicEffect
{
    float _weakenAmount;

    public void Init(BaseUnit target, float amount, float time)
    {
        this.target = target;
        _weakenAmount = amount;
        liveTime = time;
        Init();
    }

    public override bool IsEffectBuff() => true;

    protected override void Begin(BaseUnit target)
    {
        var stats = target.Stats;
        foreach (var damage in (ReadOnlySpan<Stat>)[stats.MinDamage, stats.MaxDamage, stats.MinRangedDamage, stats.MaxRangedDamage])
            Lend(damage, -_weakenAmount * damage.Value);
    }
}

/// <summary>Raises attack speed, through a separate effect that ends by itself. <see cref="Stack"/> is a number that callers can keep here.</summary>
[Kept]
public class GolemIncreaseStackAttackSpeedEffect : DynamicEffect
{
    float _attackSpeedPercent;

    public int Stack { get; private set; }

    public void SetGolemIncreaseStackAttackSpeed(int stack, float attackSpeedPercent, float time, Vector3 position, BaseUnit target, float size, bool isFlip)
    {
        Stack = stack;
        _attackSpeedPercent = attackSpeedPercent;
        SetData(time, position, target, size, isFlip);
    }

    public float TotalASPDBonus() => StatsUtils.GetAttackSpeedIncrease(_attackSpeedPercent, target!.maxAttackSpeed);

    protected override void Begin(BaseUnit target) => AffectStatEffect.Unseen()
        .SetAffectData(TotalASPDBonus(), isPercent: false, null, target, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, liveTime).Init();
}

/// <summary>Stores a number of extra seconds on a unit. <see cref="Use"/> returns them to its caller and ends this effect.</summary>
[Kept]
public class ExtendExitsTimeEffect : DynamicEffect
{
    float _extendExitsTime;

    public void SetData(float time, float extendExitsTime, Vector3 position, BaseUnit target)
    {
        SetData(time, position, target, size: 1, isFlip: false);
        _extendExitsTime = extendExitsTime;
    }

    public float Use()
    {
        var seconds = _extendExitsTime;
        _extendExitsTime = 0;
        Expire();
        return seconds;
    }

    public override bool IsEffectBuff() => true;
}
