namespace Lampway;

/// <summary>Zizez's hits on badly hurt enemies deal extra damage.</summary>
public class ZizezSkill2 : BaseSkillHero<ZizezSkillData2>
{
    public BaseEffect tip = null!;

    /// <summary>The extra damage. It is worked out at Zizez's first hit, and stays the same for the whole battle.</summary>
    float? _damage;

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += Collect;
    }

    void Collect(CombatEvent hit)
    {
        if (!IsReady)
            return;

        _damage ??= data.damageBonus[Level] + myHero.maxDamageInit * data.atkPer[Level];
        if (!CheckCondition() || hit is not { Damage: > 0, AttackType: AttackType.AOE or AttackType.MELEE, Target: { isDead: false } enemy } || enemy.HealthPercent >= data.hpPer[Level])
            return;

        EffectSpawner.Show(tip, enemy.EffectPoint);
        Hurt(enemy, _damage.Value, DamageType.MAGIC, AttackType.DAMAGE_BONUS);
    }
}
