namespace Lampway;

/// <summary>Long Shift: Lucius attacks faster while he has enough health, otherwise steals life. He only switches when he begins an attack.</summary>
public class LuciusSkill2 : BaseSkillHero<LuciusSkillData2>
{
    const string FreshClip = "fresh", WornOutClip = "worn_out";
    const float FirstSeconds = .5f;

    /// <summary>True if Lucius's last bonus was speed, not life steal. After his death, he has no bonus until the other kind is due.</summary>
    bool _isFresh;

    bool CallsForSpeed => myHero.HealthPercent >= data.hpPercent[Level];

    Action OnBegun => field ??= TakeStance;

    public override void Created()
    {
        base.Created();
        myHero.OnHeroBeginAttack += ReviewStance;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        if (IsReady)
            InvokeProxy.Iinvoke.Invoke(this, OnBegun, FirstSeconds);
    }

    void ReviewStance()
    {
        if (!CheckCondition() || CallsForSpeed == _isFresh)
            return;

        TakeStance();
        myHero.soundModule?.PlaySound(SoundType.SKILL2, index: _isFresh ? 0 : 1);
    }

    /// <summary>Gives Lucius the bonus that fits his health, in place of the one that he has.</summary>
    void TakeStance()
    {
        _isFresh = CallsForSpeed;
        var effect = EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.LUCIUS_STAT_PASSIVE);
        effect.skeletonAnimationName = _isFresh ? FreshClip : WornOutClip;
        effect.SetAffectData(_isFresh ? AttackSpeedShare() : LifeStealShare(), isPercent: true, myHero, myHero, EFFECT_TYPE.BUFF,
            _isFresh ? StatType.ATTACK_SPEED : StatType.LIFE_STEAL, isIncrease: true, BaseEffect.UNCONTROL_LIFETIME).Init();
    }

    float AttackSpeedShare() => data.attackSpeedPercent[Level] + PercentFor(myHero.maxDamage, data.attackPerAttackSpeed[Level]);

    float LifeStealShare() => data.lifestealPercent[Level] + PercentFor(myHero.maxHealth, data.hpPerLifesteal[Level]);

    /// <summary>Returns <paramref name="points"/> / <paramref name="pointsEach"/> percent, as a share. 0 if the latter is 0.</summary>
    static float PercentFor(float points, float pointsEach) => pointsEach > 0 ? .01f * points / pointsEach : 0;
}
