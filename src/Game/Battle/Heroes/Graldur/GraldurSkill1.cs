namespace Lampway;

/// <summary>Shut the Door: in place of some attacks, Graldur plants his door. It shields him and near allies, and keeps debuffs off them.</summary>
public class GraldurSkill1() : RecurringSkillHero<GraldurSkillData1>(AnimationType.SKILL1, SoundType.SKILL1)
{
    const float SecondsToAllies = .2f;

    float _sheildValue;

    Action OnPlanted => field ??= BuffSheildAlly;
    Action<BaseUnit> OnAlly => field ??= ShelterAlly;

    public override void SetData(int level)
    {
        base.SetData(level);
        _sheildValue = 0;
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != AnimationConstants.SKILL_PASSIVE1_NAME)
            return;

        // The strength of the shield is worked out once, and stays the same for the whole battle.
        if (_sheildValue <= 0)
            _sheildValue = data.sheildPoint[Level] + data.armorPercent[Level] * myHero.armor;
        Shelter(myHero);
        InvokeProxy.Iinvoke.Invoke(this, OnPlanted, SecondsToAllies);
    }

    void BuffSheildAlly() => FindAround(myHero.Position, data.region[Level], OnAlly, LayerConstants.ALLY_ONLY);

    void ShelterAlly(BaseUnit ally)
    {
        if (ally != myHero)
            Shelter(ally);
    }

    void Shelter(BaseUnit ally)
    {
        ally.RemoveAllEffectDebuff();
        var shield = EffectSpawner.Take<GraldurSheildEffect>(EffectIdConstants.GRALDUR_BUFF_SHIELD);
        shield.SetIdSkin(myHero.SkinId, ally);
        shield.SetSheild(_sheildValue, data.duration[Level], ally);
        shield.Init();
        EffectSpawner.Take<AntiDebuffEffect>(EffectIdConstants.IMMUNE_EFFECT).InitOn(ally, data.duration[Level]);
    }
}
