namespace Lampway;

/// <summary>Drover's Call: soldiers near Gale deal more damage and attack faster, unless he is silenced. This works even while he is dead.</summary>
public class GaleSkill2 : BaseSkillHero<GaleSkillData2>
{
    /// <summary>The circle round Gale in which soldiers deal more damage and attack faster.</summary>
    public RangeUnit rangeSkill = null!;

    /// <summary>The ring in which Gale strengthens soldiers, seen while he does. At a scale of 1, its radius is one world unit.</summary>
    public Node ring = null!;

    bool _isCalling;

    EffectCircle Call => field ??= new(rangeSkill, Strengthen, Hasten);

    public override void Created()
    {
        base.Created();
        myHero.OnHeroInit += Begin;
        myHero.onSilent += HandleHeroSilented;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        rangeSkill.SetActive(IsReady);
        if (!IsReady)
            return;

        rangeSkill.SetRange(data.region[level]);
        ring.Scale = new(data.region[level]);
    }

    public override void Step() => ring.Active = _isCalling && IsHeard();

    void Begin() => SetCalling(!myHero.IsSilent);

    void HandleHeroSilented(bool isSilent) => SetCalling(!isSilent);

    void SetCalling(bool isCalling)
    {
        _isCalling = isCalling && IsReady;
        if (!_isCalling)
        {
            Call.Close();
            return;
        }

        Call.Open();
        if (!myHero.isDead)
            myHero.soundModule?.PlaySound(SoundType.SKILL2);
    }

    bool IsHeard()
    {
        foreach (var ally in rangeSkill.listUnitDetect)
        {
            if (ally is Soldier { isDead: false })
                return true;
        }
        return false;
    }

    EffectHandle Strengthen(BaseUnit ally) =>
        Give(EffectIdConstants.GALE_SKILL_ATTACK, ally, EFFECT_TYPE.ATTACK_DAMAGE, StatType.DAMAGE, data.damage[Level]);

    EffectHandle Hasten(BaseUnit ally) =>
        Give(EffectIdConstants.GALE_SKILL_ATTACK_SPEED, ally, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED,
            StatsUtils.GetAttackSpeedIncrease(data.attackSpeedPercent[Level], ally.maxAttackSpeed));

    /// <summary>Raises a soldier's damage or attack speed until the returned effect is ended. Heroes get nothing.</summary>
    EffectHandle Give(int effectId, BaseUnit ally, EFFECT_TYPE type, StatType stat, float amount)
    {
        if (ally is not Soldier)
            return default;

        var effect = EffectSpawner.Take<AffectStatEffect>(effectId)
            .SetAffectData(amount, isPercent: false, myHero, ally, type, stat, isIncrease: true, BaseEffect.UNCONTROL_LIFETIME);
        effect.Init();
        return effect.Handle;
    }
}
