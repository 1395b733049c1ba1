/*
 * Exercises the effects that keep harm off a unit: shields, immortality, cleansing and the guards
 * that refuse other effects. The tests build a unit, put an effect on it through helpers, let game
 * time run with Tick or Pass, and then read the unit's points, health or effects. Shield and
 * HeroWithBar hold the shared setup, and PointsShownOn reads what the health bar displays.
 */
using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class ProtectionTests : EffectTest
{
    /// <summary>
    /// The hit of 20 leaves 10 of 30 points. The hit of 25 uses up those 10 and takes the other 15
    /// from health, which gives 85. Whether the empty effect ends early depends on the id and on
    /// the unit: BUFF_SHIELD breaks on a hero but runs on for an enemy.
    /// </summary>
    [TestCase(BUFF_SHIELD, true, true)]
    [TestCase(GRALDUR_BUFF_SHIELD, true, true)]
    [TestCase(BUFF_SHIELD, false, false)]
    [TestCase(ENEMY_27_SHIELD, false, true)]
    public void A_shield_is_lost_before_any_health_and_some_break_when_empty(int id, bool isHero, bool breaks)
    {
        BaseUnit unit = isHero ? Unit<BaseHero>() : Enemy();
        var shield = Shield(id, unit, 30, seconds: 4);
        Hit(unit, 20);
        Tick();
        Assert.That((unit.SheildPoint, unit.health), Is.EqualTo((10f, 100f)));
        Assert.That(shield.IsRunning);

        Hit(unit, 25);
        Tick();

        Assert.That((unit.SheildPoint, unit.health), Is.EqualTo((0f, 85f)));
        Assert.That(shield.IsRunning, Is.EqualTo(!breaks));
    }

    /// <summary>
    /// Points don't add up: 20 replaces 50. When the first shield ends after a second, the 20
    /// survive if both shields have the same id and are lost if the ids differ.
    /// </summary>
    [TestCase(BUFF_SHIELD, 20)]
    [TestCase(GRALDUR_BUFF_SHIELD, 0)]
    public void A_later_shield_replaces_the_points_and_an_earlier_one_of_another_kind_takes_them_along(int laterId, float pointsLeft)
    {
        var soldier = Unit<Soldier>();
        Shield(BUFF_SHIELD, soldier, 50, seconds: 1);
        Shield(laterId, soldier, 20, seconds: 2);
        Assert.That(soldier.SheildPoint, Is.EqualTo(20));

        Pass(1);
        Assert.That(soldier.SheildPoint, Is.EqualTo(pointsLeft));
        Pass(1);
        Assert.That(soldier.SheildPoint, Is.Zero);
    }

    [Test]
    public void A_shield_shows_on_the_bar_of_the_hero_who_has_it_now()
    {
        var first = HeroWithBar();
        var second = HeroWithBar();
        Shield(BUFF_SHIELD, first, 10, seconds: 1);
        Pass(1);
        Assert.That(PointsShownOn(first), Is.Null);

        // This shield is given as a share: 0.2 of the 500 health from HeroWithBar makes 100
        // points.
        Put<SheildEffect>(BUFF_SHIELD, second, 1, it => it.SetSheildData(0.2f, 1, second));

        Assert.That(PointsShownOn(first), Is.Null);
        Assert.That(PointsShownOn(second), Is.EqualTo(100));
    }

    /// <summary>
    /// At the refresh 10 points and one second are left, but neither is carried over: the shield
    /// has exactly 40 points and the new time. Forever ends up as 10 seconds. Starting the shield
    /// again must not list it twice in myEffects.
    /// </summary>
    [TestCase(3, false, 3)]
    [TestCase(3, true, 3)]
    [TestCase(Forever, false, 10)]
    public void A_refreshed_shield_is_full_for_its_new_time_and_has_not_ended(float seconds, bool isStartedAgain, float lasts)
    {
        var hero = HeroWithBar();
        var ends = 0;
        var shield = (SheildEffect)Shield(BUFF_SHIELD, hero, 30, seconds: 2);
        shield.expireCallback = () => ends++;
        Hit(hero, 20);
        Pass(1);

        shield.RefreshSheild(40, seconds);
        Assert.That(ends, Is.Zero);
        if (isStartedAgain)
            shield.Init();

        Assert.That(hero.SheildPoint, Is.EqualTo(40));
        Assert.That(PointsShownOn(hero), Is.EqualTo(40));
        Assert.That(hero.myEffects, Has.Count.EqualTo(1));
        Assert.That(SecondsLeft(shield), Is.EqualTo(lasts));
    }

    /// <summary>
    /// The two hits of 10 come a second apart. Two seconds of immortality stop both, one second
    /// stops only the first, and zero seconds stop neither.
    /// </summary>
    [TestCase(2, 100)]
    [TestCase(1, 90)]
    [TestCase(0, 80)]
    public void Immortality_holds_for_its_time_and_without_one_not_at_all(float seconds, float health)
    {
        var hero = Unit<BaseHero>();
        Put(IMMORTAL, hero, seconds);

        Hit(hero, 10);
        Pass(1);
        Hit(hero, 10);

        Assert.That(hero.health, Is.EqualTo(health));
    }

    [Test]
    public void A_cleanse_washes_off_debuffs_and_leaves_the_rest()
    {
        var enemy = Enemy();
        foreach (var id in new[] { STUN, ARMOR_UP, SLOW, SILENT })
            Sample(id, enemy, 4);

        Put(CLEANSE, enemy, 1);

        Assert.That(enemy.myEffects.Select(it => it.id), Is.EqualTo([ARMOR_UP, CLEANSE]));
        Assert.That(enemy.isStun, Is.False);
        Assert.That(enemy.isSilent, Is.False);
        Assert.That(enemy.moveSpeed, Is.EqualTo(1));
    }

    /// <summary>
    /// The second guard replaces the time of the first. If the times were added, the guard would
    /// still refuse at 2 seconds.
    /// </summary>
    [TestCase(CLEANSE, STUN)]
    [TestCase(IMMUNE_EFFECT, STUN)]
    [TestCase(DarkBishopMark, HEALING_EFFECT)]
    public void A_guard_that_was_renewed_refuses_until_its_end_and_no_longer(int guard, int refused)
    {
        var enemy = Enemy();
        Put(guard, enemy, 1);
        Put(guard, enemy, 2);

        Pass(1.9f);
        Assert.That(Put(refused, enemy, 1).isAcceptable, Is.False);
        Pass(0.1f);
        Assert.That(Put(refused, enemy, 1).isAcceptable);
    }

    [Test]
    public void An_opening_asked_for_before_the_start_gives_way_to_the_loop_after_a_second()
    {
        var ward = Put<AboutUnderDynamicEffect>(SOL_AFFECT, Unit<BaseTower>(), 4, it => it.SetEffectSize());

        Pass(0.9f);
        Assert.That((ward.aboutGo.Active, ward.underGo.Active), Is.EqualTo((true, false)));
        Pass(0.1f);
        Assert.That((ward.aboutGo.Active, ward.underGo.Active), Is.EqualTo((false, true)));
    }

    static ShieldPointsEffect Shield(int id, BaseUnit unit, float points, float seconds) =>
        Put<ShieldPointsEffect>(id, unit, seconds, it => it.SetSheild(points, seconds, unit));

    static BaseHero HeroWithBar() => Unit<BaseHero>(it =>
    {
        it.maxHealth = 500;
        it.healthBarBg = new Node("bar", it.Node);
    });

    /// <summary>
    /// Null means that there is no shield display below the bar, which differs from a display of 0
    /// points.
    /// </summary>
    static float? PointsShownOn(BaseHero hero) => hero.healthBarBg!.GetBelow<ShieldProgressController>()?.currShieldPoint;
}
