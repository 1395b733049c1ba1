namespace Lampway;

/// <summary>
/// A Noon Lamp on the map. It strengthens the towers that stand in its light when it is placed, and whatever they are upgraded to meanwhile.
/// The bonuses of two such lamps don't add up: the newer ones count.
/// </summary>
public class SolWard : PowerField
{
    const float LightingSeconds = .2f;

    ImmutableArray<Gain> _gains;
    double _goesOut;

    /// <param name="bonusRange">How much further the towers can shoot, in world units. Their other two bonuses are shares.</param>
    public void Init(float range, float liveTime, float damagePercent, float attackSpeedPercent, float bonusRange)
    {
        _gains = GainsOf(damagePercent, attackSpeedPercent, bonusRange);
        _goesOut = World.Clock.Now + liveTime;
        Node.Scale = new(range);
        SetLayer(LayerConstants.TOWER_ONLY);
        OpenAfter(0, LightingSeconds);
        LastFor(liveTime);
    }

    /// <summary>Returns the lamp's bonuses to the stats of a tower.</summary>
    public static ImmutableArray<Gain> GainsOf(float damagePercent, float attackSpeedPercent, float bonusRange) =>
    [
        new(EffectIdConstants.SOL_ATTACK_SPEED, EFFECT_TYPE.SOL_ATTACK_SPEED, StatType.ATTACK_SPEED, attackSpeedPercent, IsShare: true),
        new(EffectIdConstants.SOL_DAMAGE, EFFECT_TYPE.SOL_DAMAGE, StatType.DAMAGE, damagePercent, IsShare: true),
        new(EffectIdConstants.SOL_RANGE, EFFECT_TYPE.SOL_RANGE, StatType.ATTACK_RANGE, bonusRange, IsShare: false),
    ];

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
        foreach (var gain in _gains)
        {
            if (gain.Amount > 0)
                EffectSpawner.Take<AffectStatEffect>(gain.EffectId).SetAffectData(gain.Amount, gain.IsShare, shooter: null, tower, gain.Kind, gain.Stat, isIncrease: true, left).Init();
        }
    }

    /// <summary>Gives the lamp's bonuses to the tower that has replaced the given one, if there is one.</summary>
    void LightSuccessor(BaseTower tower)
    {
        // When a tower is sold, its build spot still names it here.
        if (tower.myPoint?.myTower is { } next && next != tower)
            Light(next);
    }

    /// <summary>A bonus to one stat of a tower: a share of it if IsShare is true, otherwise world units.</summary>
    public readonly record struct Gain(int EffectId, EFFECT_TYPE Kind, StatType Stat, float Amount, bool IsShare);
}
