/*
 * Checks the effects that act again and again over time: poison, burning, bleeding, healing and
 * life drain, along with the fire armour and damage bonuses that answer an attack. Hurt starts any
 * of four damaging effects with the same basic numbers, so that one test can compare them. The
 * tests then let time pass and read health, stats or the events that hits raise. The exact times
 * matter, because many effects act at once and others only after a delay.
 */
using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class TickEffectTests : EffectTest
{
    // 10 damage each time, for three seconds. The shooter's hits are always critical and do double damage. "10@30" means 10 damage at the world's tick 30.
    [TestCase(POISON, false, DamageType.DIRECT, "10@30 10@90 10@150 10@210")]
    [TestCase(POISON, true, DamageType.DIRECT, "10@30 10@90")]
    [TestCase(BURNING, false, DamageType.MAGIC, "20@1 20@46 20@91 20@136")]   // every three quarters of a second
    [TestCase(BURNING, true, DamageType.MAGIC, "20@1 20@46")]
    [TestCase(BLEED, false, DamageType.DIRECT, "20@1 20@61 20@121")]
    [TestCase(GOLEM_BRANCH_2_SKILL_1_ROOT, false, DamageType.MAGIC, "40@1 40@61 40@121")]   // includes a quarter of 40 armour
    public void When_and_how_hard_the_ticks_come(int id, bool isBoss, DamageType type, string expected)
    {
        // A critical chance of 1 and a bonus of 1 double each critical hit. Poison still does 10
        // in the expected values, so it must ignore both.
        var shooter = Unit<BaseTower>(it =>
        {
            it.maxCritChance = 1;
            it.maxCritDamage = 1;
        });
        var enemy = Unit<BaseEnemy>(it =>
        {
            it.maxHealth = 1000;
            it.maxArmor = 40;
        }, isBoss ? UnitType.BOSS : UnitType.GROUND);
        // The world runs 60 ticks a second, so 45 ticks are the three quarters of a second between
        // burns.
        List<(CombatEvent Hit, long Tick)> ticks = [];
        enemy.OnGetAttacked += hit => ticks.Add((hit, World.Clock.Ticks));
        // The current armour differs from the maximum on purpose. The root adds a quarter of the
        // maximum: 10 + 10, doubled, is 40. With the current 8 it would be only 24.
        enemy.armor = 8;

        Hurt(id, enemy, shooter, damage: 10);
        // Six seconds are longer than any of the effects, so a tick too many would show up. A boss
        // suffers only two ticks where others suffer four.
        Pass(6);

        Assert.That(string.Join(' ', ticks.Select(it => $"{it.Hit.Damage}@{it.Tick}")), Is.EqualTo(expected));
        Assert.That(ticks.Select(it => (it.Hit.DamageType, it.Hit.AttackType, it.Hit.Attacker)), Is.All.EqualTo((type, AttackType.DAMAGE_OVER_TIME, shooter)));
    }

    /// <summary>
    /// Poison and burning hit four times, the other two hit three times, which costs 40 or 30
    /// health. With no armour the root adds nothing.
    /// </summary>
    [TestCase(POISON, 60)]
    [TestCase(BURNING, 60)]
    [TestCase(BLEED, 70)]
    [TestCase(GOLEM_BRANCH_2_SKILL_1_ROOT, 70)]
    public void Ticks_go_on_when_the_shooter_is_gone_and_those_of_nothing_cost_nothing(int id, float health)
    {
        var shooter = Unit<BaseTower>();
        var enemy = Enemy();
        var lucky = Enemy();
        Hurt(id, enemy, shooter, damage: 10);
        Hurt(id, lucky, shooter, damage: 0);

        // The shooter goes before time moves on, so the damage can't depend on its still being
        // there.
        shooter.Node.Destroy();
        Pass(6);

        Assert.That((enemy.health, lucky.health), Is.EqualTo((health, 100f)));
    }

    /// <summary>
    /// The slowing lasts its own 3 seconds, while the poison itself runs for 3.5. Renewing it at
    /// 2.9 seconds starts the 3.5 afresh, which leaves 3.4 a tenth of a second later, but the
    /// slowing still ends at 3.
    /// </summary>
    [Test]
    public void Poison_weighs_on_legs_and_arms_for_its_own_seconds_and_an_area_renews_only_its_ticks()
    {
        var enemy = Enemy();
        var poison = Put<PoisonEffect>(POISON, enemy, 3, it => it.SetPoisonData(3, default, enemy, 1, 1, 0.3f, 0.25f, DamageType.MAGIC));
        Pass(2.9f);
        Assert.That((enemy.moveSpeed, enemy.attackSpeed), Is.EqualTo((0.7f, 1.2f)).Within(Hair));

        poison.IncreaseTime();
        Pass(0.1f);

        Assert.That((enemy.moveSpeed, enemy.attackSpeed), Is.EqualTo((1f, 1f)));
        Assert.That(SecondsLeft(poison), Is.EqualTo(3.4f));
    }

    [Test]
    public void Bleeding_weakens_blows_while_it_lasts()
    {
        var enemy = Enemy();

        Hurt(BLEED, enemy, shooter: null, damage: 1);
        // A reduction of 0.4 leaves 60 percent of 10 and 20.
        Assert.That(DamageOf(enemy), Is.EqualTo([6, 12, 0, 0]).Within(Hair));

        Pass(3);
        Assert.That(DamageOf(enemy), Is.EqualTo([10, 20, 0, 0]));
    }

    [Test]
    public void Who_shakes_off_poison_and_wounds_still_feels_them_in_legs_and_blows()
    {
        var enemy = Enemy();
        Put<PoisonEffect>(POISON, enemy, 3, it => it.SetPoisonData(3, default, enemy, 1, 1, 0.3f, 0.25f, DamageType.MAGIC));
        Hurt(BLEED, enemy, shooter: null, damage: 1);
        Pass(1);

        // Removing the debuffs frees the attack speed at once. The slower walk and the weaker
        // blows stay until their own 3 seconds have passed.
        enemy.RemoveAllEffectDebuff();

        Assert.That(enemy.attackSpeed, Is.EqualTo(1));
        Assert.That(enemy.moveSpeed, Is.EqualTo(.7f).Within(Hair));
        Assert.That((enemy.minDamage, enemy.maxDamage), Is.EqualTo((6f, 12f)).Within(Hair));
        Pass(2);
        Assert.That(enemy.moveSpeed, Is.EqualTo(1));
        Assert.That((enemy.minDamage, enemy.maxDamage), Is.EqualTo((10f, 20f)));
    }

    /// <summary>
    /// The amount is split by seconds, and the first part comes at once: 30 over 3 seconds is 10
    /// each, so 40 becomes 50 and ends at 70. A total of 150 gives 50 at once and then stops at the
    /// full 100.
    /// </summary>
    [TestCase(30, 3, 50, 70)]
    [TestCase(30, 1, 70, 70)]
    [TestCase(150, 3, 90, 100)]
    [TestCase(0, 3, 40, 40)]
    public void Healing_begins_at_once_and_is_spread_over_its_time(float amount, float seconds, float atOnce, float inTheEnd)
    {
        var boss = Enemy(UnitType.BOSS);
        boss.health = 40;
        Put<HealingEffect>(HEALING_EFFECT, boss, seconds, it => it.SetHealingData(boss, amount, seconds));

        Tick();
        Assert.That(boss.health, Is.EqualTo(atOnce));
        Pass(5);
        Assert.That(boss.health, Is.EqualTo(inTheEnd));
    }

    [Test]
    public void A_hero_who_lies_there_is_not_healed()
    {
        var hero = Unit<BaseHero>();
        // A dead hero must refuse the effect itself, so it doesn't even appear in the list.
        hero.isDead = true;

        Put<HealingEffect>(HEALING_EFFECT, hero, 4, it => it.SetHealingData(hero, 100, 4));

        Assert.That(hero.myEffects, Is.Empty);
    }

    [Test]
    public void The_collector_drinks_from_each_of_his_victims_until_it_dies_or_he_lets_go()
    {
        var boss = Enemy(UnitType.BOSS);
        var weak = Unit<BaseHero>(it => it.maxHealth = 15);
        var strong = Unit<BaseHero>();
        boss.health = 10;
        // This drain is replaced by the second one on the same victim: strong loses 20 below, not
        // 40. Drains on different victims run side by side.
        Drain(strong);
        var first = Drain(weak);
        var second = Drain(strong);

        Pass(0.9f);
        // Two rounds of 10 from two victims add 40 to 10. The boss gets the full 10 from the last
        // bite, although weak had only 5 left.
        Assert.That(boss.health, Is.EqualTo(50));
        Assert.That(weak.isDead);
        Assert.That(strong.health, Is.EqualTo(80));
        Assert.That((first.IsRunning, second.IsRunning), Is.EqualTo((false, true)));

        Pass(0.1f);
        // This doesn't stop the drain on the spot but cuts the remaining time to a tenth of a
        // second.
        second.ForceExpire();
        Assert.That(SecondsLeft(second), Is.EqualTo(.1f));
        Assert.That((boss.health, strong.health), Is.EqualTo((50f, 80f)));

        Enemy27LifeSteal Drain(BaseUnit victim) =>
            Put<Enemy27LifeSteal>(ENEMY_27_LIFE_STEAL, boss, 4, it => it.SetHealingData(boss, victim, 10, 4, interval: 0.5f, null));
    }

    /// <summary>
    /// The attacker loses 20 of 200: 5 percent, or 10, for each of the 2 seconds of burning. A hit
    /// that heals lights no fire, and neither does an attacker of type IGNORE_EFFECT.
    /// </summary>
    [TestCase(UnitType.GROUND, 10, 180)]
    [TestCase(UnitType.GROUND, 100, 180)]   // the hit that kills the wearer
    [TestCase(UnitType.GROUND, -10, 200)]
    [TestCase(UnitType.IGNORE_EFFECT, 10, 200)]
    public void Fire_armour_burns_who_hurts_its_wearer_and_tells_of_the_fire(UnitType attackerType, float damage, float attackerHealth)
    {
        var hero = Unit<BaseHero>();
        var attacker = Unit<BaseEnemy>(it => it.maxHealth = 200, attackerType);
        List<object?> burning = [];
        EventDispatcher.Instance.RegisterListener(EventID.OnBurnUnit, (_, unit) => burning.Add(unit));
        Put<FireArmorEffect>(FIRE_ARMOR, hero, 1, it => it.SetFireArmorData(0.05f, timeBurn: 2, 1, hero));

        Hit(hero, damage, by: attacker);
        Pass(3);
        // The armour lasted 1 second, so this later hit must neither burn nor be reported.
        Hit(hero, 1, by: attacker);
        Pass(3);

        Assert.That(attacker.health, Is.EqualTo(attackerHealth));
        Assert.That(burning, Is.EqualTo(attackerHealth < 200 ? [attacker] : Array.Empty<object>()));
    }

    // An attack of 10 on 200 health. The attacker has 50, and heals half the bonus. Each bonus reports the health that it took, then its own damage.
    [TestCase(DAMAGE_BONUS_EACH_ATTACK_EFFECT, 6, false, 184, 53, "10 6 6")]
    [TestCase(DAMAGE_BONUS_EACH_ATTACK_EFFECT, 6, true, 178, 56, "10 6 6 6 6")]
    [TestCase(DAMAGE_BONUS_EACH_ATTACK_EFFECT, 0, false, 170, 50, "10 20 0")]
    [TestCase(DAMAGE_BONUS_PER_MAX_HP, 0.1f, false, 170, 60, "10 20 20")]
    public void A_bonus_given_twice_follows_each_attack_while_it_lasts(int id, float bonus, bool isMultiple, float enemyHealth, float ownHealth, string dealt)
    {
        // Life steal follows the bonus damage that is reported: 6 heals 3, and 0 heals nothing
        // even when the hit took 20. Starting at 50 leaves room for healing to show.
        var striker = Unit<BaseUnit>(it => it.MaxLifeSteal = 0.5f);
        var enemy = Unit<BaseEnemy>(it => it.maxHealth = 200);
        List<float> told = [];
        striker.health = 50;
        striker.OnDealDamage += hit => told.Add(hit.Damage);
        // The second bonus counts only if isMultiple is set, and this must happen before the
        // effect starts. Two bonuses of 6 then take 12 and heal 6.
        for (var i = 0; i < 2; i++)
            Put<AbstractDamageBonusEachAttacksEffect>(id, striker, 1, it => { it.isMultiple = isMultiple; it.SetBonusDamage(bonus, DamageType.DIRECT); });

        striker.EventAttack(10, DamageType.DIRECT, AttackType.MELEE, striker, enemy);
        Assert.That((enemy.health, striker.health), Is.EqualTo((enemyHealth, ownHealth)));
        Assert.That(string.Join(' ', told), Is.EqualTo(dealt));

        // The bonus has ended, so only the plain 10 come off the 100.
        Pass(1);
        enemy.health = 100;
        striker.EventAttack(10, DamageType.DIRECT, AttackType.MELEE, striker, enemy);
        Assert.That(enemy.health, Is.EqualTo(90));
    }

    /// <summary>
    /// Gives each kind of damaging effect the same target, shooter, damage and 3 seconds through
    /// its own setter. The setup runs inside Put, before the effect starts.
    /// </summary>
    static void Hurt(int id, BaseUnit target, BaseUnit? shooter, float damage) => Put<DynamicEffect>(id, target, 3, effect =>
    {
        switch (effect)
        {
            case PoisonEffect it: it.SetPoisonData(3, default, target, 1, damage, shooter, 0, 0); break;
            case BurningEffect it: it.SetData(3, default, shooter, target, 1, damage, interval: 0.75f, DamageType.MAGIC); break;
            case BleedEffect it: it.SetData(3, default, shooter, target, 1, damage, reduceAttackPercent: 0.4f); break;
            case TerrestrialGuardianSkill1Root it: it.InitRootEffect(damage, armorPercent: 0.25f, 3, target, shooter); break;
        }
    });
}
