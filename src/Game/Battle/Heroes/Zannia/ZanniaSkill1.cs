namespace Lampway;

/// <summary>Crack the Glaze: her first hit on an enemy takes some of its resistance, and for as long she burns that much hotter.</summary>
public class ZanniaSkill1 : BaseSkillHero<ZanniaSkillData1>
{
    /// <summary>In which of its lives she hit each enemy last: from the pool it returns with a new glaze.</summary>
    readonly Dictionary<BaseUnit, int> _cracked = [];

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += HandleTriggerSkill;
    }

    void HandleTriggerSkill(CombatEvent hit)
    {
        if (!CheckCondition() || hit.Target.isDead || (_cracked.TryGetValue(hit.Target, out var life) && life == hit.Target.Life))
            return;

        _cracked[hit.Target] = hit.Target.Life;
        var glaze = hit.Target.resistance * data.reduceResPercent[Level];
        if (glaze <= 0 || !ReduceResist(hit.Target, glaze))
            return;

        IncreaseDamage(glaze);
        myHero.soundModule?.PlaySound(SoundType.SKILL1);
    }

    /// <summary>Whether it could be taken.</summary>
    bool ReduceResist(BaseUnit enemy, float glaze)
    {
        var crack = EffectSpawner.Take<ReduceResistanceEffect>(EffectIdConstants.REDUCE_RESISTANCE);
        crack.SetResistanceChange(glaze, data.duration[Level], enemy);
        crack.Init();
        return crack.isAcceptable;
    }

    void IncreaseDamage(float glaze)
    {
        var heat = EffectSpawner.Take<BuffDamageZanniaSkill1>(EffectIdConstants.INCREASE_DAMAGE_ZANNIA);
        heat.SetAttackDamageChange(glaze, data.duration[Level], myHero);
        heat.Init();
    }
}
