namespace Lampway.Tests;

/// <summary>Base of tests that put the game's own effects on units. A tick is a sixtieth of a second.</summary>
public abstract class EffectTest : FightTest
{
    protected const float Forever = BaseEffect.UNCONTROL_LIFETIME, Hair = 1e-4f;

    protected static BaseEnemy Enemy(params UnitType[] types) => Unit<BaseEnemy>(null, types);

    protected static T Take<T>(int id) where T : BaseEffect => EffectSpawner.Take<T>(id);

    protected static T Put<T>(int id, BaseUnit? target, float seconds, Action<T>? setUp = null) where T : DynamicEffect
    {
        var effect = Take<T>(id);
        effect.SetData(seconds, Vector3.Zero, target, size: 1, isFlip: false);
        setUp?.Invoke(effect);
        effect.Init();
        return effect;
    }

    protected static DynamicEffect Put(int id, BaseUnit? target, float seconds) => Put<DynamicEffect>(id, target, seconds);

    /// <summary>Puts an effect with made-up numbers on a unit, for tests in which the numbers don't matter.</summary>
    protected static DynamicEffect Sample(int id, BaseUnit target, float seconds) => (DynamicEffect)EffectSamples.Put(id, target, Unit<BaseHero>(), seconds);

    /// <param name="value">Negative to lower the stat.</param>
    protected static AffectStatEffect Affect(BaseUnit target, StatType stat, float value, bool isShare = false, EFFECT_TYPE kind = EFFECT_TYPE.NONE, float seconds = 4) =>
        Put<AffectStatEffect>(EffectIdConstants.AFFECT_STAT_NONE_EFFECT, target, seconds,
            it => it.SetAffectData(Math.Abs(value), isShare, null, target, kind, stat, isIncrease: value > 0, seconds));

    protected static SlowEffect Slow(BaseUnit target, float percent, float seconds = 4, int id = EffectIdConstants.SLOW) =>
        Put<SlowEffect>(id, target, seconds, it => it.SetSlowData(percent, seconds, target));

    protected static float[] DamageOf(BaseUnit unit) => [unit.minDamage, unit.maxDamage, unit.minRangedDamage, unit.maxRangedDamage];

    protected void Pass(float seconds) => Tick((int)MathF.Round(seconds * 60));

    /// <summary>Returns after how many seconds the effect leaves its unit, at most 10.</summary>
    protected float SecondsLeft(DynamicEffect effect)
    {
        var handle = effect.Handle;
        var ticks = 0;
        for (; handle.IsRunning && ticks < 600; ticks++)
            Tick();
        return ticks / 60f;
    }
}
