namespace Lampway;

/// <summary>
/// A lamp that makes the towers stronger that stand in its light when it is put down, and whatever they are upgraded to.
/// A second one takes the place of the first.
/// </summary>
public class SolWard : PowerField
{
    const float LightingSeconds = .2f;

    float _damagePercent, _attackSpeedPercent, _bonusRange;
    double _goesOut;

    /// <param name="bonusRange">In world units; the other two are shares.</param>
    public void Init(float range, float liveTime, float damagePercent, float attackSpeedPercent, float bonusRange)
    {
        (_damagePercent, _attackSpeedPercent, _bonusRange, _goesOut) = (damagePercent, attackSpeedPercent, bonusRange, World.Clock.Now + liveTime);
        Node.Scale = new(range);
        SetLayer(LayerConstants.TOWER_ONLY);
        OpenAfter(0, LightingSeconds);
        LastFor(liveTime);
    }

    protected override void Reach(BaseUnit unit)
    {
        if (unit is BaseTower tower)
            Light(tower);
    }

    void Light(BaseTower tower)
    {
        var left = (float)(_goesOut - World.Clock.Now);
        if (left <= 0)
            return;

        var light = EffectSpawner.Take<AboutUnderDynamicEffect>(EffectIdConstants.SOL_AFFECT);
        light.SetData(left, tower.Position, tower, size: 1, isFlip: false);
        light.SetEffectSize();
        light.expireCallback = () => LightSuccessor(tower);
        light.Init();
        Raise(tower, EffectIdConstants.SOL_ATTACK_SPEED, EFFECT_TYPE.SOL_ATTACK_SPEED, StatType.ATTACK_SPEED, _attackSpeedPercent, isPercent: true, left);
        Raise(tower, EffectIdConstants.SOL_DAMAGE, EFFECT_TYPE.SOL_DAMAGE, StatType.DAMAGE, _damagePercent, isPercent: true, left);
        Raise(tower, EffectIdConstants.SOL_RANGE, EFFECT_TYPE.SOL_RANGE, StatType.ATTACK_RANGE, _bonusRange, isPercent: false, left);
    }

    /// <summary>An upgraded tower loses its light when the next already has its spot; a sold one still has it itself.</summary>
    void LightSuccessor(BaseTower tower)
    {
        if (tower.myPoint?.myTower is { } next && next != tower)
            Light(next);
    }

    static void Raise(BaseUnit tower, int effectId, EFFECT_TYPE kind, StatType stat, float value, bool isPercent, float seconds)
    {
        if (value > 0)
            EffectSpawner.Take<AffectStatEffect>(effectId).SetAffectData(value, isPercent, shooter: null, tower, kind, stat, isIncrease: true, seconds).Init();
    }
}
