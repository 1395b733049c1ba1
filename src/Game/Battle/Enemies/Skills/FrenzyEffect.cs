namespace Lampway;

/// <summary>An enemy that attacks faster than its kind, and boils over so that everybody sees it. A new one takes the place of the last.</summary>
public class FrenzyEffect : AffectStatEffect
{
    /// <param name="faster">0.5 is half as many attacks again.</param>
    public static EffectHandle Put(BaseEnemy enemy, float faster, float seconds)
    {
        var frenzy = EffectSpawner.Take<FrenzyEffect>(EffectIdConstants.FRENZY);
        frenzy.SetAffectData(faster, isPercent: true, enemy, enemy, EFFECT_TYPE.BUFF, StatType.ATTACK_SPEED, isIncrease: true, seconds);
        frenzy.Init();
        return frenzy.Handle;
    }
}
