namespace Lampway;

/// <summary>
/// What a hero gains in battle from upgrades bought with purple stars: more damage for each hero who stands, and by chance an extra hit, which no defence
/// reduces and which heals the hero.
/// </summary>
public sealed class HeroPerks(BaseHero hero)
{
    readonly DamageLoan _strength = new(hero);
    float _damagePerHero, _pureHitChance, _pureHitShare;

    public void Load(BaseHeroData? data)
    {
        if (data == null)
            return;

        var info = BaseUser.Instance.InfoData;
        var tree = data.UpgradeHeroPurpleData;
        var treeLevel = info.GetTowerUpgradeStarPurpleLevel(UpgradeType.Hero);
        var owned = info.GetTowerUpgradePurple(UpgradeType.Hero);
        float Of(NodeValues values) => values.At(treeLevel, owned.GetItemLevel(values.Node));

        _damagePerHero = Of(tree.increase_damage_per_actives);
        _pureHitChance = Of(tree.pure_damage_rate_percents);
        _pureHitShare = Of(tree.pure_damage_percents);
    }

    public void Update() => _strength.Set(_damagePerHero > 0 && !hero.isDead ? _damagePerHero * HeroSpawner.Instance.CountStanding() : 0);

    public void TryPureHit(BaseUnit enemy)
    {
        if (_pureHitChance <= 0 || !RandomUtils.GetBool(_pureHitChance) || enemy.isDead)
            return;

        var amount = _pureHitShare * (hero.CanRanger ? hero.minRangedDamage + hero.maxRangedDamage : hero.minDamage + hero.maxDamage) / 2;
        enemy.EventAttack(amount, DamageType.DIRECT, AttackType.DAMAGE_BONUS, hero, enemy);
        if (hero.isDead)
            return;

        HealingEffect.ShowGain(hero);
        hero.EventAttack(-amount, DamageType.DIRECT, AttackType.DAMAGE_BONUS, null, hero);
    }
}
