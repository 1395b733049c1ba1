namespace Lampway;

/// <summary>Crack the Glaze: her first hit on an enemy takes some of its resistance, and for as long she burns that much hotter.</summary>
public class ZanniaSkill1 : BaseSkillHero<ZanniaSkillData1>
{
    /// <summary>By their bodies: who comes out of the pool in one that was cracked has no glaze to lose, unless she killed the one before.</summary>
    readonly HashSet<BaseUnit> _cracked = [];

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += HandleTriggerSkill;
        myHero.OnKill += HandleKillEnemy;
    }

    void HandleTriggerSkill(CombatEvent hit)
    {
        if (!CheckCondition() || hit.Target.isDead || !_cracked.Add(hit.Target))
            return;

        var glaze = hit.Target.resistance * data.reduceResPercent[Level];
        if (glaze <= 0 || !ReduceResist(hit.Target, glaze))
            return;

        IncreaseDamage(glaze);
        myHero.soundModule?.PlaySound(SoundType.SKILL1);
    }

    void HandleKillEnemy(CombatEvent hit) => _cracked.Remove(hit.Target);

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
