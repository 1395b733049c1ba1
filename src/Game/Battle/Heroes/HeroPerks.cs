namespace Lampway;

/// <summary>
/// Two of the heroes' upgrades that purple stars open: a hero deals more damage the more heroes live on the field, and by chance an extra hit,
/// which ignores armour and resistance, and heals the hero who deals it.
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
