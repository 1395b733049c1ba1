namespace Lampway;

/// <summary>Stoke the Kiln: a kill makes Zannia attack faster and harder for a while, more so if she has more resistance.</summary>
public class ZanniaSkill2 : BaseSkillHero<ZanniaSkillData2>
{
    (float Damage, float SecondsSaved)? _heat;

    public override void Created()
    {
        base.Created();
        myHero.OnKill += HandleTriggerSkill;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        _heat = null;
    }

    void HandleTriggerSkill(CombatEvent hit)
    {
        if (!CheckCondition())
            return;

        if (!myHero.HasEffect(EffectIdConstants.BUFF_ZANNIA_SKILL2))
            myHero.soundModule?.PlaySound(SoundType.SKILL2);

        // The bonus is the same as after Zannia's first kill in this battle.
        var (damage, secondsSaved) = _heat ??= WorkOut();
        var heat = EffectSpawner.Take<BuffZanniaSkill2>(EffectIdConstants.BUFF_ZANNIA_SKILL2);
        heat.SetData(damage, secondsSaved, data.duration[Level], myHero);
        heat.Init();
    }

    (float Damage, float SecondsSaved) WorkOut()
    {
        var haste = data.aspdBonusPercent[Level] + ResistanceBy(data.valueConvertAspd[Level]) * data.aspdConvertPercent[Level];
        return (data.atkBonus[Level] + ResistanceBy(data.valueConvertAtk[Level]) * data.atkConvert[Level], StatsUtils.GetAttackSpeedIncrease(haste, myHero.attackSpeed));
    }

    float ResistanceBy(float step) => step > 0 ? myHero.resistance / step : 0;
}
