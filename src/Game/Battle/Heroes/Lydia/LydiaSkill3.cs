namespace Lampway;

/// <summary>Old Grudge: Lydia counts her hits on each enemy. Every few hits, the enemy is stunned and burns.</summary>
public class LydiaSkill3 : BaseSkillHero<LydiaSkillData3>
{
    /// <summary>Lydia's hits on each enemy since she last stunned it. An enemy that comes from the pool keeps the hits of its last life.</summary>
    readonly Dictionary<BaseUnit, int> _hits = [];

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += HandleOnDealDamage;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        _hits.Clear();
    }

    void HandleOnDealDamage(CombatEvent hit)
    {
        if (hit.Damage <= 0 || !GamePlayUtils.IsNormalAttackAndSkill(hit.AttackType) || !CheckCondition())
            return;

        var hits = _hits.GetValueOrDefault(hit.Target) + 1;
        _hits[hit.Target] = hits < data.stack[Level] ? hits : 0;
        if (hits >= data.stack[Level])
            PayBack(hit.Target);
    }

    void PayBack(BaseUnit enemy)
    {
        StunEffect.Put(enemy, data.time[Level]);
        var fire = EffectSpawner.Take<PoisonEffect>(EffectIdConstants.EFFECT_IGNITE_YELLOW);
        fire.SetPoisonData(data.time[Level], enemy.Position, enemy, size: 1, enemy.maxHealth * data.ignitePercent[Level],
            reduceMoveSpeedPercent: 0, reduceAttackSpeedPercent: 0, DamageType.DIRECT);
        fire.Init();
        myHero.soundModule?.PlaySound(SoundType.SKILL3);
    }
}
