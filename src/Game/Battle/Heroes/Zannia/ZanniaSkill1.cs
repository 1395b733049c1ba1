namespace Lampway;

/// <summary>Crack the Glaze: Zannia's first hit on an enemy takes some points of its resistance, and adds as many to her damage, for a while.</summary>
public class ZanniaSkill1 : BaseSkillHero<ZanniaSkillData1>
{
    /// <summary>Enemies that Zannia has hit. Only her own kills remove one. Others still count as hit when reused as new enemies.</summary>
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
