namespace Lampway;

[Kept]
public class ArmorUpEffect : DynamicEffect
{
    float _armorBonus, _resisBonus;

    public void Init(BaseUnit target, float duration, float armorBonus, float resisBonus)
    {
        this.target = target;
        liveTime = duration;
        _armorBonus = armorBonus;
        _resisBonus = resisBonus;
        Init();
    }

    public override bool IsEffectBuff() => true;

    protected override void Begin(BaseUnit target)
    {
        Lend(target.Stats.Armor, _armorBonus);
        Lend(target.Stats.Resistance, _resisBonus);
    }
}

public class ReduceResistanceEffect : DynamicEffect
{
    float _reduceResistance;

    public void SetResistanceChange(float reduceRes, float liveTime, BaseUnit? target)
    {
        _reduceResistance = reduceRes;
        this.liveTime = liveTime;
        this.target = target;
    }

    protected override void Begin(BaseUnit target) => Lend(target.Stats.Resistance, -_reduceResistance);
}

/// <summary>Changes the damage that its target takes by a share, for one kind of damage or for all but KO, an instant kill.</summary>
public abstract class TakeDamageEffect(int sign) : DynamicEffect
{
    float _percent;
    DamageType? _damageType;

    public void SetAttackDamageChange(float percent, float liveTime, BaseUnit? target, DamageType damageType) => Set(percent, liveTime, target, damageType);

    public virtual void SetAttackDamageChange(float percent, float liveTime, BaseUnit? target) => Set(percent, liveTime, target, damageType: null);

    protected void Set(float percent, float liveTime, BaseUnit? target, DamageType? damageType)
    {
        _percent = percent;
        this.liveTime = liveTime;
        this.target = target;
        _damageType = damageType;
    }

    protected override void Begin(BaseUnit target) =>
        Lend(target.GetChangeDamageAttack(target.GetDamageChangeType(_damageType ?? default, isApplyAll: _damageType == null)).Stat, sign * _percent);
}

public class IncreaseTakeDamageEffect() : TakeDamageEffect(sign: 1);

public class ReduceTakeDamageEffect() : TakeDamageEffect(sign: -1)
{
    /// <summary>Limits the share to 1, which stands for all of the damage.</summary>
    public override void SetAttackDamageChange(float percent, float liveTime, BaseUnit? target) => base.SetAttackDamageChange(Math.Min(percent, 1), liveTime, target);
}

/// <summary>The bonus that a Root Guardian, a tower, gives heroes and soldiers near it: they take less damage.</summary>
public class TerrestrialGuardianSkill0Buff : ReduceTakeDamageEffect
{
    [Kept] public BaseUnit? tower;

    public void SetAttackDamageChange(float percent, float liveTime, BaseUnit? target, BaseUnit? owner)
    {
        Set(percent, liveTime, target, damageType: null);
        tower = owner;
    }
}
