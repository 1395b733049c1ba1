/*
 * Checks how a hit turns into lost health: the attacker's extra, armour or resistance, shares and
 * the shield, and the exceptions for healing, enemies, the immortal and the dead. Tests create a
 * unit, send a hit through Hit or TakeDamage and compare health, shield or effects. The numbers in
 * the cases are worked out by hand, so a change of the order of steps shows up in them.
 */
using static Lampway.DamageType;

namespace Lampway.Tests;

public class DamageTests : UnitTest
{
    // The hit of 100 grows to 160 through the attacker. Armour 100 leaves 80 of that, resistance 300 leaves 40. With the shares, it is
    // 80 × 1.75 = 140, 40 × 0.75 = 30 or 160 × 2.25 = 360. The shield takes 20 of it.
    [TestCase(PHYSICS, 880)]
    [TestCase(MAGIC, 990)]
    [TestCase(DIRECT, 660)]
    [TestCase(KO, 860)]
    public void A_hit_passes_attacker_defence_shares_and_shield_in_that_order(DamageType type, float health)
    {
        var unit = Unit<BaseEnemy>(it =>
        {
            it.maxHealth = 1000;
            it.maxArmor = 100;
            it.maxResistance = 300;
        });
        unit.AddChangeTakeDamageAttack(.5f, DamageChangeType.PHYSICS);
        unit.AddChangeTakeDamageAttack(-.5f, DamageChangeType.MAGIC);
        unit.AddChangeTakeDamageAttack(1, DamageChangeType.DIRECT);
        // KO skips the defence and the shares, even the one for ANY: 160 - 20 = 140 are lost,
        // which leaves 860.
        unit.AddChangeTakeDamageAttack(-1, DamageChangeType.KO);
        // Shares are added up and not multiplied: 0.5 + 0.25 makes 1.75 for physical damage.
        unit.AddChangeTakeDamageAttack(.25f, DamageChangeType.ANY);
        unit.SheildPoint = 20;

        Hit(unit, 100, type, by: Unit<Striker>(it => it.Extra = 60));

        Assert.That((unit.health, unit.SheildPoint), Is.EqualTo((health, 0)));
    }

    /// <summary>
    /// Armour of 50 leaves 30 × 100 / 150 = 20. Below zero the factor is 2 - 100 / (100 + size):
    /// -50 gives 30 × 1.333 = 40, and -300 gives 30 × 1.75 = 52.5, so it never reaches double.
    /// </summary>
    [TestCase(0, 70)]
    [TestCase(50, 80)]
    [TestCase(-50, 60)]
    [TestCase(-300, 47.5f)]
    public void Armour_lessens_a_hit_of_30_and_below_nothing_adds_to_it(float armor, float health)
    {
        var unit = Unit<Soldier>(it => it.maxArmor = armor);

        Hit(unit, 30, PHYSICS);

        Assert.That(unit.health, Is.EqualTo(health).Within(1e-4));
    }

    /// <summary>
    /// The tenth is taken from full health: 200 / 10 = 20, so an enemy falls from 150 to 130. It
    /// applies when the hit ends at exactly 0 with no shield left. A hit below 0 heals instead: 30
    /// × (1 - 1.5) = -15 gives 165.
    /// </summary>
    [TestCase(30, 40, 0, 10, 150, 150, TestName = "The_shield_takes_all")]
    [TestCase(45, 40, 0, 0, 145, 145, TestName = "What_the_shield_can_not_take_is_lost")]
    [TestCase(40, 40, 0, 0, 130, 150, TestName = "A_hit_as_large_as_the_shield_costs_an_enemy_a_tenth")]
    [TestCase(0, 0, 1, 0, 130, 150, TestName = "A_hit_of_nothing_costs_an_enemy_a_tenth_whatever_its_shares")]
    [TestCase(30, 0, -1, 0, 130, 150, TestName = "A_hit_lessened_to_nothing_costs_an_enemy_a_tenth")]
    [TestCase(30, 5, -1, 5, 150, 150, TestName = "Behind_a_shield_a_hit_of_nothing_is_nothing")]
    [TestCase(30, 5, -1.5f, 5, 165, 165, TestName = "A_hit_lessened_below_nothing_heals")]
    [TestCase(-30, 5, 1, 5, 180, 180, TestName = "Healing_passes_shares_and_shield")]
    [TestCase(-70, 0, 0, 0, 200, 200, TestName = "Healing_stops_at_full_health")]
    public void With_150_of_200_health(float damage, float shield, float share, float shieldLeft, float enemyHealth, float heroHealth)
    {
        // The same hit goes to an enemy and to a hero, since only the enemy loses a tenth.
        foreach (var (unit, health) in new (BaseUnit, float)[] { (Unit<BaseEnemy>(), enemyHealth), (Unit<BaseHero>(), heroHealth) })
        {
            unit.maxHealth = 200;
            unit.health = 150;
            unit.SheildPoint = shield;
            unit.AddChangeTakeDamageAttack(share, DamageChangeType.ANY);

            Hit(unit, damage);

            Assert.That((unit.health, unit.SheildPoint), Is.EqualTo((health, shieldLeft)), unit.Node.Name);
        }
    }

    /// <summary>
    /// The sign is judged after the attacker's extra: 10 - 30 = -20 heals, while -10 + 30 = 20 is a
    /// hit and does nothing. A hit of 0 doesn't cost the immortal enemy a tenth either.
    /// </summary>
    [TestCase(1e13f, 0, KO, 50)]
    [TestCase(0, 0, DIRECT, 50)]
    [TestCase(-20, 0, DIRECT, 70)]
    [TestCase(10, -30, DIRECT, 70)]
    [TestCase(-10, 30, DIRECT, 50)]
    public void The_immortal_take_only_what_is_healing_after_the_attacker_had_its_say(float damage, float extra, DamageType type, float health)
    {
        var unit = Unit<BaseEnemy>();
        unit.health = 50;
        unit.SetImportal(true);

        Hit(unit, damage, type, by: Unit<Striker>(it => it.Extra = extra));

        Assert.That(unit.health, Is.EqualTo(health));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void The_dead_and_the_immortal_keep_their_shield_and_show_no_spark(bool isDead)
    {
        var unit = Unit<BaseEnemy>();
        unit.isDead = isDead;
        unit.isImportal = !isDead;
        unit.SheildPoint = 20;

        // Physical and melee, the one combination that strikes a spark on a living unit, so the
        // count of 0 comes from the unit's state.
        unit.TakeDamage(new(30, PHYSICS, AttackType.MELEE, null, unit));

        Assert.That((unit.SheildPoint, EffectSpawner.Instance.Count), Is.EqualTo((20, 0)));
    }

    [TestCase(PHYSICS, AttackType.MELEE, 1)]
    [TestCase(PHYSICS, AttackType.RANGED, 0)]
    [TestCase(MAGIC, AttackType.MELEE, 0)]
    public void Only_a_bodily_blow_strikes_a_spark(DamageType type, AttackType attack, int sparks)
    {
        var unit = Unit<BaseEnemy>(it =>
        {
            it.Node.Position = new(2, 1, 0);
            it.effectPoint = new(0, .5f, 0);
        });

        unit.TakeDamage(new(30, type, attack, null, unit));

        // The spark belongs at the unit's position plus its effectPoint: 1 + 0.5 = 1.5 in height.
        // With 0 sparks the expected sequence is empty, so the same line also proves that none was
        // shown.
        Assert.That(Shown<BaseEffect>(EffectIdConstants.DEAL_DAMAGE).Select(it => it.Node.WorldPosition), Is.EqualTo(Enumerable.Repeat(new Vector3(2, 1.5f, 0), sparks)));
    }

    [TestCase(99.5f, .5f, false, .25f)]
    [TestCase(100, 0, true, 1)]
    [TestCase(130, 0, true, 1)]
    public void A_unit_dies_with_its_last_health_and_falls_at_full_speed(float damage, float health, bool isDead, float speed)
    {
        var unit = Unit<Soldier>();
        // A slowed unit has to return to speed 1 when it dies, but must stay slow after a hit that
        // it survives with 0.5 health.
        unit.SetAnimationSpeed(.25f);

        Hit(unit, damage);

        Assert.That((unit.health, unit.isDead), Is.EqualTo((health, isDead)));
        Assert.That(unit.GetAnimationSpeed(), Is.EqualTo(speed));
    }

    [Test]
    public void A_heal_of_nothing_does_not_hurt_an_enemy_and_none_raises_the_dead()
    {
        var unit = Unit<BaseEnemy>();
        // A hit of 0 costs an enemy a tenth, so a heal of 0 must not be treated as such a hit.
        unit.Heal(0);
        Assert.That(unit.health, Is.EqualTo(100));

        Kill(unit);
        unit.Heal(30);
        Assert.That((unit.health, unit.isDead), Is.EqualTo((0, true)));
    }

    [Test]
    public void A_share_for_an_unknown_kind_of_damage_is_logged_and_counts_for_all()
    {
        var unit = Unit<Soldier>();
        unit.AddChangeTakeDamageAttack(.5f, (DamageChangeType)3);

        // The unknown kind counts like ANY: 20 × 1.5 = 30, which leaves 70 of 100.
        Hit(unit, 20, MAGIC);

        ExpectReport("[DamageChange]");
        Assert.That(unit.health, Is.EqualTo(70));
    }

    /// <summary>
    /// The first way enlarges the hit so that the full armour, applied later, leaves what the
    /// reduced one would: 100 × 200 / 150 = 133.333, which armour 100 halves to 66.667. The second
    /// adds back the ignored part of the loss: armour 100 takes 50, half of that is 25, so 125. It
    /// adds nothing for armour below zero, and both leave healing alone.
    /// </summary>
    [TestCase(100, 100, .5f, 133.333f, 125)]
    [TestCase(100, 300, 1, 400, 175)]
    [TestCase(100, -100, .5f, 133.333f, 100)]
    [TestCase(-40, 100, .5f, -40, -40)]
    public void A_piercing_hit_sets_out_larger(float damage, float armor, float ignored, float piercing, float addedBack)
    {
        Assert.That(MathUtils.GetDamageIgnoreArmor(damage, armor, ignored), Is.EqualTo(piercing).Within(1e-3));
        Assert.That(Unit<Soldier>().CalculateDamageIgnoreDefense(damage, armor, ignored, PHYSICS), Is.EqualTo(addedBack).Within(1e-3));
    }
}
