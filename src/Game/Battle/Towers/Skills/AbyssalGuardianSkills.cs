namespace Lampway;

/// <summary>
/// A skill that covers the ground round the tower. It is set up when the golem's clip begins, works from the clip's event on, and goes on if the
/// tower is sold.
/// </summary>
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

/// <summary>Ember Ground: heats the ground round the tower. That slows and burns enemies, and makes heroes and soldiers attack faster.</summary>
public class AbyssalGuardianSkill0() : AbyssalGuardianSkill<AbyssalGuardianSkill0Data, AbyssalGuardianSkill0Impact>(EffectIdConstants.GOLEM_BRANCH_0_Skill0_IMPACT)
{
    protected override void Begin(AbyssalGuardianSkill0Impact ground) => ground.InitImpactSkill0(Tower,
        data.slowPercents[Level], data.hpBurns[Level], data.aspdBonuses[Level], data.autoDebuffTimes[Level], data.effectDuration[Level]);
}

/// <summary>Tremor: a quake round the tower, which hurts and stuns.</summary>
public class AbyssalGuardianSkill1() : AbyssalGuardianSkill<AbyssalGuardianSkill1Data, AbyssalGuardianSkill1Impact>(EffectIdConstants.GOLEM_BRANCH_0_Skill1_IMPACT)
{
    protected override void Begin(AbyssalGuardianSkill1Impact tremor) =>
        tremor.InitImpact(data.damages[Level], data.percentConvertArmor[Level], data.stunTimes[Level], Tower);
}
