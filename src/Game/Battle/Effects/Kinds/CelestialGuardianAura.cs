namespace Lampway;

/// <summary>The Sky Guardian's aura: towers in it deal more damage and attack faster.</summary>
public class CelestialGuardianAura : BaseAura
{
    float _atkBonus, _atkSpdBonus;

    /// <summary>Sets up the aura. Both bonuses are shares of the stats of each tower in it: 0.2 is a fifth.</summary>
    /// <param name="priority">Where several of these auras overlap, a tower has only the effect of the one with the highest.</param>
    public void Init(BaseUnit? owner, float range, int priority, float atkBonus, float atkSpdBonus)
    {
        Init(owner, range, priority);
        _atkBonus = atkBonus;
        _atkSpdBonus = atkSpdBonus;
    }

    public override void ApplyAura(BaseUnit unit)
    {
        var instance = EffectSpawner.Take<CelestialGuardianAuraInstance>(myAuraInstance.id);
        instance.atkBonus = _atkBonus;
        instance.atkSpdBonus = _atkSpdBonus;
        instance.Init(unit, this, priority);
    }
}

public class CelestialGuardianAuraInstance : BaseAuraInstance
{
    public float atkBonus, atkSpdBonus;

    EffectHandle _damage, _attackSpeed;

    public float GetAttackSpeedBonus() => StatsUtils.GetAttackSpeedIncrease(atkSpdBonus, target!.maxAttackSpeed);

    public override bool CheckCanAddAffect(BaseUnit target) => target is BaseTower;

    protected override void Begin(BaseUnit target)
    {
        _damage = Raise(EffectIdConstants.BUFF_DAMAGE_AURA_EFFECT, StatType.DAMAGE, EFFECT_TYPE.ATTACK_DAMAGE, atkBonus, isPercent: true);
        _attackSpeed = Raise(EffectIdConstants.BUFF_ASPD_AURA_EFFECT, StatType.ATTACK_SPEED, EFFECT_TYPE.ATTACK_SPEED, GetAttackSpeedBonus(), isPercent: false);
    }

    protected override void End(BaseUnit target)
    {
        _damage.End();
        _attackSpeed.End();
    }

    EffectHandle Raise(int id, StatType stat, EFFECT_TYPE kind, float value, bool isPercent)
    {
        var buff = EffectSpawner.Take<AffectStatEffect>(id);
        buff.SetAffectData(value, isPercent, null, target, kind, stat, isIncrease: true, UNCONTROL_LIFETIME).Init();
        return buff.Handle;
    }
}
