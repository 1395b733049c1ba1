namespace Lampway;

/// <summary>A lamp that makes the towers stronger that stand in its light when it is put down. A second one takes the place of the first.</summary>
public class SolWard : PowerField
{
    const float LightingSeconds = .2f;

    float _liveTime, _damagePercent, _attackSpeedPercent, _bonusRange;

    /// <param name="bonusRange">In world units; the other two are shares.</param>
    public void Init(float range, float liveTime, float damagePercent, float attackSpeedPercent, float bonusRange)
    {
        (_liveTime, _damagePercent, _attackSpeedPercent, _bonusRange) = (liveTime, damagePercent, attackSpeedPercent, bonusRange);
        Node.Scale = new(range);
        SetLayer(LayerConstants.TOWER_ONLY);
        OpenAfter(0, LightingSeconds);
        LastFor(liveTime);
    }

    protected override void Reach(BaseUnit unit)
    {
        if (unit is not BaseTower)
            return;

        var light = EffectSpawner.Take<AboutUnderDynamicEffect>(EffectIdConstants.SOL_AFFECT);
        light.SetData(_liveTime, unit.Position, unit, size: 1, isFlip: false);
        light.SetEffectSize();
        light.Init();
        Raise(unit, EffectIdConstants.SOL_ATTACK_SPEED, EFFECT_TYPE.SOL_ATTACK_SPEED, StatType.ATTACK_SPEED, _attackSpeedPercent, isPercent: true);
        Raise(unit, EffectIdConstants.SOL_DAMAGE, EFFECT_TYPE.SOL_DAMAGE, StatType.DAMAGE, _damagePercent, isPercent: true);
        Raise(unit, EffectIdConstants.SOL_RANGE, EFFECT_TYPE.SOL_RANGE, StatType.ATTACK_RANGE, _bonusRange, isPercent: false);
    }

    void Raise(BaseUnit tower, int effectId, EFFECT_TYPE kind, StatType stat, float value, bool isPercent)
    {
        if (value > 0)
            EffectSpawner.Take<AffectStatEffect>(effectId).SetAffectData(value, isPercent, shooter: null, tower, kind, stat, isIncrease: true, _liveTime).Init();
    }
}
