namespace Lampway;

/// <summary>Lies round the tower as the golem's clip begins, and works from its event on. It outlasts the tower.</summary>
public abstract class AbyssalGuardianSkill<TData, TImpact>(int impactId) : TowerSkill<TData> where TData : BaseSkill where TImpact : AreaImpact
{
    TImpact? _impact;
    int _use;

    public override void Utilize()
    {
        StartCooldown();
        _impact = EffectSpawner.Take<TImpact>(impactId);
        _use = _impact.Uses;
        _impact.SetPosition(Tower.Position);
        Begin(_impact);
    }

    public override void Trigger()
    {
        if (_impact is { IsPooled: false } && _impact.Uses == _use)
            _impact.ShowBoxDamage();
    }

    protected abstract void Begin(TImpact impact);
}

/// <summary>Ember Ground.</summary>
public class AbyssalGuardianSkill0() : AbyssalGuardianSkill<AbyssalGuardianSkill0Data, AbyssalGuardianSkill0Impact>(EffectIdConstants.GOLEM_BRANCH_0_Skill0_IMPACT)
{
    protected override void Begin(AbyssalGuardianSkill0Impact ground) => ground.InitImpactSkill0(Tower,
        data.slowPercents[Level], data.hpBurns[Level], data.aspdBonuses[Level], data.autoDebuffTimes[Level], data.effectDuration[Level]);
}

/// <summary>Tremor.</summary>
public class AbyssalGuardianSkill1() : AbyssalGuardianSkill<AbyssalGuardianSkill1Data, AbyssalGuardianSkill1Impact>(EffectIdConstants.GOLEM_BRANCH_0_Skill1_IMPACT)
{
    protected override void Begin(AbyssalGuardianSkill1Impact tremor) =>
        tremor.InitImpact(data.damages[Level], data.percentConvertArmor[Level], data.stunTimes[Level], Tower);
}
