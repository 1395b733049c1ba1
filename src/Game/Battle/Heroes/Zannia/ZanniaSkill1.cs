namespace Lampway;

/// <summary>Crack the Glaze: her first hit on an enemy takes some of its resistance, and for as long she burns that much hotter.</summary>
public class ZanniaSkill1 : BaseSkillHero<ZanniaSkillData1>
{
    /// <summary>Whoever is in it has no glaze left. Only by her own hand does anyone leave it; whom another fells returns from the pool as bare as it went.</summary>
    readonly HashSet<BaseUnit> _cracked = [];

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += HandleTriggerSkill;
        myHero.OnKill += hit => _cracked.Remove(hit.Target);
    }

    void HandleTriggerSkill(CombatEvent hit)
    {
        if (!CheckCondition() || hit.Target.isDead || !_cracked.Add(hit.Target))
            return;

        var glaze = hit.Target.resistance * data.reduceResPercent[Level];
        if (glaze <= 0)
            return;

        ReduceResist(hit.Target, glaze);
        IncreaseDamage(glaze);
        myHero.soundModule?.PlaySound(SoundType.SKILL1);
    }

    void ReduceResist(BaseUnit enemy, float glaze)
    {
        var crack = EffectSpawner.Take<ReduceResistanceEffect>(EffectIdConstants.REDUCE_RESISTANCE);
        crack.SetResistanceChange(glaze, data.duration[Level], enemy);
        crack.Init();
    }

    void IncreaseDamage(float glaze)
    {
        var heat = EffectSpawner.Take<BuffDamageZanniaSkill1>(EffectIdConstants.INCREASE_DAMAGE_ZANNIA);
        heat.SetAttackDamageChange(glaze, data.duration[Level], myHero);
        heat.Init();
    }
}
