namespace Lampway;

/// <summary>Hurts enemies round Aldrych's opponent. For a while, he borrows some of their damage. If a lender dies, he is healed.</summary>
public class AldrychSkill1() : RecurringSkillHero<AldrychSkillData1>(AnimationType.SKILL1, SoundType.SKILL1, isReadyAtOnce: true)
{
    /// <summary>The look of the skill for each of Aldrych's outfits.</summary>
    public List<BaseEffect> wards = [];
    public DynamicEffect markEffect = null!;
    public SoundClip? wardSound;

    Action<BaseUnit> OnCaught => field ??= Measure;

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_PASSIVE1_NAME)
            return;

        EffectSpawner.Show(myHero.ForSkin(wards), SkillPosition);
        FindAround(SkillPosition, range, OnCaught);
        SoundManager.Play(wardSound);
    }

    void Measure(BaseUnit enemy)
    {
        if (myHero.isDead)
            return;

        EffectSpawner.Take<DynamicEffect>(markEffect.id).InitOn(enemy, data.time[Level]);
        Hurt(enemy, data.damage[Level] + myHero.maxHealth * data.hpPer[Level], DamageType.MAGIC, AttackType.AOE);
        if (!enemy.isDead)
            EffectSpawner.Take<AldrychMark>(EffectIdConstants.ALDRYCH_MARK).InitMark(myHero, enemy, enemy.maxDamageInit * data.atkPer[Level], data.time[Level]);
    }
}
