namespace Lampway;

/// <summary>Gives Azarish and all allies around him a dragon's hide for a while. They take less damage, and set on fire whoever hits them.</summary>
public class AzarishSkill2() : RecurringSkillHero<AzarishSkillData2>(AnimationType.SKILL2, SoundType.SKILL2)
{
    public RangeUnit allies = null!;
    public SoundClip readingSound = null!;

    public override void SetData(int level)
    {
        base.SetData(level);
        if (level >= 0)
            allies.SetRange(range);
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_PASSIVE2_NAME)
            return;

        SoundManager.Play(readingSound);
        Cover(myHero);
        foreach (var ally in allies.listUnitDetect)
        {
            if (ally != myHero && !ally.isDead)
                Cover(ally);
        }
    }

    /// <summary>The share by which the skill reduces damage to allies. It grows with Azarish's full health, unless column hp_convert is 0.</summary>
    float Protection()
    {
        var step = data.hpConvert[Level];
        return data.ratioReduceDamage[Level] + (step > 0 ? data.ratioConvertHp[Level] * myHero.maxHealth / step : 0);
    }

    void Cover(BaseUnit ally)
    {
        var seconds = data.timeEffect[Level];
        var hide = EffectSpawner.Take<ReduceTakeDamageEffect>(EffectIdConstants.REDUCE_TAKE_DAMAGE_ATTACK);
        hide.SetAttackDamageChange(Protection(), seconds, ally);
        hide.Init();

        var flames = EffectSpawner.Take<FireArmorEffect>(EffectIdConstants.FIRE_ARMOR_EFFECT_FOR_SKIN_AZARISH);
        flames.SetFireArmorData(data.hpPercent[Level], data.timeBurn[Level], seconds, ally);
        flames.Init();
    }
}
