namespace Lampway.Tests;

public class HeroHitTests : HeroTest
{
    const float Blow = 20, Hurt = 10;

    [TestCase(AttackType.MELEE, AttackType.MELEE, Blow / 2)]
    [TestCase(AttackType.RANGED, AttackType.RANGED, 4)]
    [TestCase(AttackType.RANGED, AttackType.MELEE, Blow / 2)]
    [TestCase(AttackType.AOE, AttackType.MELEE, 0)]
    public void Only_blows_and_shots_steal_life_by_the_damage_of_how_he_fights_now(AttackType type, AttackType fights, float stolen)
    {
        BeginAt(Bend, HeroType.Lucius);
        Hero.minDamage = Blow;
        Hero.maxDamage = Blow;
        Hero.minRangedDamage = 8;
        Hero.maxRangedDamage = 8;
        Hero.lifeSteal = .5f;
        Hero.health = Hurt;
        Hero.attackModule.AttackTypeUnit = fights;

        Hit(Hero, Post(East), DamageType.PHYSICS, type);

        Assert.That(Hero.health, Is.EqualTo(Hurt + stolen));
    }

    [TestCase(DamageType.PHYSICS, true, Blow / 1.5f + 10)]
    [TestCase(DamageType.MAGIC, true, Blow / 4 + 10)]
    [TestCase(DamageType.PHYSICS, false, Blow / 1.5f)]
    public void Runes_against_armour_pierce_it_for_steel_alone_and_take_a_share_of_it_from_his_opponent(DamageType type, bool isOpponent, float lost)
    {
        BeginAt(Bend, HeroType.Lucius);
        var enemy = Post(East);
        var runes = Hero.dataModule.Stats;
        Hero.target = isOpponent ? enemy : null;
        enemy.armor = 100;
        enemy.resistance = 300;
        runes.DamageIgnoreArmor.Percent = .5f;
        runes.BonusDamageBaseOnArmor.Percent = .1f;
        runes.BonusDamageBaseOnArmor.Ratio = 1;
        runes.BonusDamageBaseOnResistance.Percent = .1f;
        runes.BonusDamageBaseOnResistance.Ratio = 0;

        Assert.That(Hit(Hero, enemy, type, AttackType.MELEE), Is.EqualTo(lost).Within(.01));
    }

    [Test]
    public void Now_and_then_the_last_perk_adds_a_pure_hit_that_heals_as_much()
    {
        const int Blows = 400;
        Begin();
        var tree = BaseUser.Instance.InfoData.GetTowerUpgradePurple(UpgradeType.Hero);
        tree.Level = ConfigStatics.LEVEL_UPGRADE_PURPLE_5;
        tree.SetItemLevel(ConfigStatics.LEVEL_UPGRADE_PURPLE_5_INDEX, 1);
        var hero = Bring(HeroType.Lucius, Bend);
        var enemy = Post(East, health: 20_000);
        hero.maxHealth = 10_000;
        hero.health = Hurt;
        enemy.critChance = 0;
        var perk = hero.dataModule.BaseHeroData!.UpgradeHeroPurpleData;
        var expected = Blows * perk.pure_damage_rate_percents.At(1) * perk.pure_damage_percents.At(1) * (hero.minRangedDamage + hero.maxRangedDamage) / 2;

        var pure = Enumerable.Range(0, Blows).Sum(_ => Hit(hero, enemy, DamageType.PHYSICS, AttackType.MELEE) - Blow);

        Assert.That(pure, Is.Positive.And.EqualTo(expected).Within(45).Percent);
        Assert.That(hero.health - Hurt, Is.EqualTo(pure).Within(.5));
    }

    [Test]
    public void What_skills_take_in_one_place_in_quick_succession_adds_up_in_one_number()
    {
        BeginAt(Bend, HeroType.Lucius);
        var enemy = Post(East);
        var neighbour = Post(East);
        var other = Post(West);

        Take(20, neighbour);
        Player.Step(.3f);
        Take(30, enemy);
        Take(5, other);
        Assert.That(Numbers(), Is.EquivalentTo(["50", "5"]));

        Player.Step(1);
        Assert.That(Numbers(), Is.Empty);
        Take(7, other);
        Take(3, enemy);
        Assert.That(Numbers(), Is.EquivalentTo(["7", "3"]));

        void Take(float health, BaseEnemy from) => SkillNumber.Hurt(new(Hero), from, health, DamageType.DIRECT, AttackType.AOE);
        IEnumerable<string> Numbers()
        {
            List<SkillNumber> numbers = [];
            EffectSpawner.Instance.Node.GetAll(numbers);
            return numbers.Select(it => it.number.text);
        }
    }

    /// <summary>Lets a hero hit an enemy, and returns how much health that costs.</summary>
    static float Hit(BaseHero hero, BaseEnemy enemy, DamageType damageType, AttackType attackType)
    {
        var before = enemy.health;
        hero.EventAttack(Blow, damageType, attackType, hero, enemy);
        return before - enemy.health;
    }

    [Test]
    public void A_skill_without_damage_takes_a_tenth_of_an_enemy()
    {
        BeginAt(Bend, HeroType.Lucius);
        var enemy = Post(East);

        SkillNumber.Attack(new(Hero), enemy, 0, DamageType.MAGIC, AttackType.AOE);
        SkillNumber.Hurt(new(Hero), enemy, 0, DamageType.MAGIC, AttackType.AOE);

        Assert.That(enemy.HealthPercent, Is.EqualTo(.8f).Within(1e-4));
    }
}
