namespace Lampway;

/// <summary>Crack the Glaze: Zannia's first hit on an enemy lowers its resistance, and raises her damage by just as much, for a while.</summary>
public class ZanniaSkill1 : BaseSkillHero<ZanniaSkillData1>
{
    /// <summary>Enemies that Zannia has weakened. Only her own kills remove one. After any other death, it counts as weakened in its next life.</summary>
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
