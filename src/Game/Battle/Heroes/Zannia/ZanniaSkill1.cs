namespace Lampway;

/// <summary>Crack the Glaze: her first hit on an enemy takes some of its resistance, and for as long she burns that much hotter.</summary>
public class ZanniaSkill1 : BaseSkillHero<ZanniaSkillData1>
{
    readonly HashSet<BaseUnit> _cracked = [];

    Action<CombatEvent> OnHit => field ??= HandleTriggerSkill;
    Action<CombatEvent> OnDeath => field ??= HandleKillEnemy;

    public override void SetData(int level)
    {
        base.SetData(level);
        myHero.OnDealDamage -= OnHit;
        myHero.OnKill -= OnDeath;
        if (!IsReady)
            return;

        myHero.OnDealDamage += OnHit;
        myHero.OnKill += OnDeath;
    }

    void HandleTriggerSkill(CombatEvent hit)
    {
        if (!CheckCondition() || hit.Target.isDead || !_cracked.Add(hit.Target))
            return;

        var glaze = hit.Target.resistance * data.reduceResPercent[Level];
        if (glaze > 0 && ReduceResist(hit.Target, glaze))
            IncreaseDamage(glaze);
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
