namespace Lampway;

// What runes, upgrades and perks add to his hits, and how he takes those of others.
public partial class BaseHero
{
    /// <summary>Of the time between his attacks: the sign of stolen life is gone before the next.</summary>
    const float LifeStealShownShare = 2 / 3f;

    /// <summary>Of his health: for so much stolen life one sees a heart.</summary>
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

    /// <param name="offset">So much is healed on top.</param>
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

        // Whoever he hits, his runes are for the one that he fights.
        if (target is { } opponent)
        {
            DealBonus(opponent, dataModule.Stats.BonusDamageBaseOnArmor, opponent.armor);
            DealBonus(opponent, dataModule.Stats.BonusDamageBaseOnResistance, opponent.resistance);
        }
        _perks.TryPureHit(hit.Target);
    }

    /// <summary>A share of a blow if he fights hand to hand now, else of a shot.</summary>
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
