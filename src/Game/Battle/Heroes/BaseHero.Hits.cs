namespace Lampway;

// What runes, upgrades and perks add to a hero's hits, and how he takes damage.
public partial class BaseHero
{
    /// <summary>How long the heart for stolen life is shown, as a share of the time between attacks. So it is gone before the next one.</summary>
    const float LifeStealShownShare = 2 / 3f;

    /// <summary>How much life the hero must steal for each heart that is shown on him, as a share of his full health.</summary>
    const float HeartShare = .08f;

    readonly HeroPerks _perks;
    float _stolen;

    public override void TakeDamage(CombatEvent hit)
    {
        base.TakeDamage(hit);
        ShowHealth();
        if (hit.Damage > 0)
            soundModule?.PlaySound(SoundType.TAKEDAMAGE);
        if (isDead || myState != StateUnit.RALLY || hit is not { Damage: >= 0, AttackType: AttackType.MELEE or AttackType.RANGED or AttackType.AOE })
            return;

        _restSeconds = 0;
        Answer(hit.Attacker);
    }

    /// <summary>Sets the hero's current health.</summary>
    /// <param name="offset">How much he is then healed; 0 or less for nothing.</param>
    public virtual void SetHealth(float health, float offset)
    {
        this.health = health;
        if (offset > 0)
            EventTakeDamage(-offset, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, null, this);
        ShowHealth();
    }

    public override float GetModifyDealDamage(CombatEvent hit) =>
        hit.Piercing(dataModule.Stats.DamageIgnoreArmor.Percent, dataModule.Stats.DamageIgnoreResistance.Percent);

    protected override void HandleOnDealDamage(CombatEvent hit)
    {
        if (!GamePlayUtils.IsNormalAttack(hit.AttackType))
            return;

        StealLife();

        // The bonus damage of runes always goes to the enemy that the hero fights, even if this hit was on another.
        if (target is { } opponent)
        {
            DealBonus(opponent, dataModule.Stats.BonusDamageBaseOnArmor, opponent.armor);
            DealBonus(opponent, dataModule.Stats.BonusDamageBaseOnResistance, opponent.resistance);
        }
        _perks.TryPureHit(hit.Target);
    }

    /// <summary>Heals the hero by a share of his melee or ranged damage, as he fights now. What the hit has done doesn't matter.</summary>
    void StealLife()
    {
        if (lifeSteal <= 0 || isDead)
            return;

        var before = health;
        Heal(lifeSteal * (attackModule.AttackTypeUnit == AttackType.MELEE ? GetRandomMeleeDamage() : GetRandomRangedDamage()));
        _stolen += health - before;
        if (_stolen < maxHealth * HeartShare)
            return;

        _stolen = 0;
        EffectSpawner.Take<DynamicEffect>(EffectIdConstants.REGEN_2).InitOn(this, attackSpeed * LifeStealShownShare);
    }

    void DealBonus(BaseUnit enemy, BonusDamageItem bonus, float defense)
    {
        if (bonus.Percent > 0 && defense > 0 && !enemy.isDead && RandomUtils.GetBool(bonus.Ratio))
            enemy.EventGetAttacked(defense * bonus.Percent, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, this, enemy);
    }
}
