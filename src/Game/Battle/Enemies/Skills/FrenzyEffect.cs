namespace Lampway;

/// <summary>Makes an enemy attack faster, and shows this. A new frenzy replaces the last one.</summary>
public class FrenzyEffect : AffectStatEffect
{
    /// <param name="faster">How much faster the enemy attacks: 0.5 is 50 %.</param>
    public static EffectHandle Put(BaseEnemy enemy, float faster, float seconds)
    {
        var frenzy = EffectSpawner.Take<FrenzyEffect>(EffectIdConstants.FRENZY);
        frenzy.SetAffectData(faster, isPercent: true, enemy, enemy, EFFECT_TYPE.BUFF, StatType.ATTACK_SPEED, isIncrease: true, seconds);
        frenzy.Init();
        return frenzy.Handle;
    }
}
