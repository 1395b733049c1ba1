namespace Lampway;

/// <summary>What purple stars buy a hero in battle: strength from each keeper who stands, and now and then a pure hit that heals him.</summary>
public sealed class HeroPerks(BaseHero hero)
{
    const float HealingShownSeconds = 1;

    float _damagePerHero, _pureHitChance, _pureHitShare;
    float _lentDamage;

    public void Load(BaseHeroData? data)
    {
        if (data == null)
            return;

        var info = BaseUser.Instance.InfoData;
        var (tree, treeLevel, owned) = (data.UpgradeHeroPurpleData, info.GetTowerUpgradeStarPurpleLevel(UpgradeType.Hero), info.GetTowerUpgradePurple(UpgradeType.Hero));
        float Of(NodeValues values) => values.At(treeLevel, owned.GetItemLevel(values.Node));

        (_damagePerHero, _pureHitChance, _pureHitShare) = (Of(tree.increase_damage_per_actives), Of(tree.pure_damage_rate_percents), Of(tree.pure_damage_percents));
    }

    public void Update()
    {
        var due = _damagePerHero > 0 ? _damagePerHero * HeroSpawner.Instance.CountStanding() : 0;
        if (due == _lentDamage)
            return;

        Relend(hero.Stats.MinDamage, hero.minDamageInit, due);
        Relend(hero.Stats.MaxDamage, hero.minDamageInit, due);
        Relend(hero.Stats.MinRangedDamage, hero.minRangedDamageInit, due);
        Relend(hero.Stats.MaxRangedDamage, hero.minRangedDamageInit, due);
        _lentDamage = due;
    }

    public void TryPureHit(BaseUnit enemy)
    {
        if (_pureHitChance <= 0 || !RandomUtils.GetBool(_pureHitChance) || enemy.isDead)
            return;

        var amount = _pureHitShare * (hero.CanRanger ? hero.minRangedDamage + hero.maxRangedDamage : hero.minDamage + hero.maxDamage) / 2;
        enemy.EventAttack(amount, DamageType.DIRECT, AttackType.DAMAGE_BONUS, hero, enemy);
        if (hero.isDead)
            return;

        var glow = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        (glow.target, glow.liveTime, glow.healPerSec) = (hero, HealingShownSeconds, 0);
        glow.Init();
        hero.EventAttack(-amount, DamageType.DIRECT, AttackType.DAMAGE_BONUS, null, hero);
    }

    /// <param name="ownDamage">None means that he hasn't this kind of attack.</param>
    void Relend(Stat damage, float ownDamage, float due)
    {
        if (ownDamage <= 0)
            return;

        if (_lentDamage > 0)
            damage.TakeBack(_lentDamage);
        if (due > 0)
            damage.Lend(due);
    }
}
