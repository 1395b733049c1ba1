/*
 * Checks bullets that act on a piece of ground: damage, healing, buffs, cleansing, stuns and the
 * way back. Each test places units inside and outside the area, takes a bullet from the spawner
 * through Shot, starts it, and lets time pass with Player.Step. The lengths of the steps matter,
 * since they stop just before or after the moment in question. Health, stats, callbacks and
 * BulletsOut then show whom the area reached and whether the bullet went back to its spawner. Most
 * areas lie at Spot, three units from the origin, and the helpers at the end give units the
 * starting stats from which the expected numbers follow.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

public class GroundAreaTests : ShotTest
{
    static readonly Vector3 Spot = new(3, 0, 0);

    [Test]
    public void A_storm_spreads_its_damage_over_eight_strikes_and_counts_and_slows_each_once()
    {
        // One enemy stands in the storm from the start. The other waits at 8, far outside region
        // 1, until it is moved.
        var enemy = Enemy(3);
        var late = Enemy(8);
        var reports = new List<int>();
        // The 80 damage is the sum of all strikes, so each of the eight takes 10.
        Shot<AarendelSkill0Bullet>(PULSING_FIELD).Init(damage: 80, region: 1, DamageType.MAGIC, slowPercent: .3f, timeSlow: 5, timeDelay: .5f, Spot, Tower, reports.Add);
        // This is just short of the delay of .5 seconds, so nothing may be hurt yet.
        Player.Step(.45f);
        Assert.That(enemy.health, Is.EqualTo(100));

        // The storm is about half over when the second enemy enters, which leaves it only some of
        // the strikes.
        Player.Step(1.2f);
        late.Node.Position = Spot;
        Player.Step(1.5f);

        // All eight strikes leave 100 - 80 = 20 health. A speed of .7 means that the slow of .3
        // was applied once and not per strike.
        Assert.That((enemy.health, enemy.moveSpeed), Is.EqualTo((20f, .7f)));
        Assert.That(BulletsOut, Is.Zero);
        // Two to four strikes of 10 fit this range, so the exact tick on which the enemy enters
        // doesn't matter.
        Assert.That(late.health, Is.InRange(60, 80));
        // Each enemy is reported once with a count of 1, however many strikes it takes.
        Assert.That(reports, Is.EqualTo([1, 1]));
    }

    // Aimed at a distance of 3, but with a least reach of 5, the slash slides for 1.7 * 5 / 15 seconds. If it goes up or down, it takes 0.8 of that.
    [TestCase(3, 0, 8.5f)]
    [TestCase(0, 3, 6.8f)]
    [TestCase(0, -3, 6.8f)]
    public void A_slash_slides_on_beyond_its_aim(float x, float y, float way)
    {
        var slash = Shot<BurningSlashBullet>(BURNING_SLASH);
        Slash(slash, new(x, y, 0), null);
        // The slide takes about .57 seconds, so the limit of 1 is reached only if the slash never
        // ends.
        Player.StepUntil(() => BulletsOut == 0, atMost: 1);

        // The way is 1.7 * 5 = 8.5 units, or 6.8 when multiplied by .8. At 15 units per second, a
        // sixtieth of a second covers .25 units, which the tolerance just allows.
        Assert.That(slash.Node.WorldPosition.Length(), Is.EqualTo(way).Within(.26));
    }

    [Test]
    public void A_slash_burns_all_in_its_way_and_tells_of_the_dead_too()
    {
        var near = Enemy(1);
        var dead = Enemy(3);
        var aside = Enemy(3);
        var met = new List<BaseEnemy>();
        // Only the flag is set and health stays at 100, so any damage dealt to the dead would show
        // below.
        dead.isDead = true;
        aside.Node.Position = new Vector3(3, 2, 0);

        Slash(Shot<BurningSlashBullet>(BURNING_SLASH), Spot, met.Add);
        Player.Step(1);

        // The order counts too: the slash meets the enemy at 1 before the one at 3.
        Assert.That(met, Is.EqualTo([near, dead]));
        Assert.That(near.health, Is.EqualTo(90));
        Assert.That(dead.health, Is.EqualTo(100));
        Assert.That(aside.health, Is.EqualTo(100));
    }

    /// <summary>
    /// The hero enters .1 or .4 seconds after the opening. Both are healed, but only the earlier
    /// one loses the stun and becomes immortal.
    /// </summary>
    [TestCase(.1f, true)]
    [TestCase(.4f, false)]
    public void A_ward_heals_all_in_it_and_blesses_only_those_who_are_there_as_it_opens(float comesAfter, bool isBlessed)
    {
        var hero = Hurt(Unit<BaseHero>());
        // A stun of 20 seconds can't run out during the test, so only the ward can end it.
        StunEffect.Put(hero, 20);
        var ward = Ward(liveTime: 3, immortalTime: 2);
        Player.Step(comesAfter);
        hero.Node.Position = Spot;
        Player.Step(.2f);

        Assert.That(hero.health, Is.GreaterThan(50));
        Assert.That(hero.isStun, Is.EqualTo(!isBlessed));
        Assert.That(hero.isImportal, Is.EqualTo(isBlessed));
    }

    [Test]
    public void A_ward_leaves_no_healing_behind_however_it_goes([Values("leaves", "ends", "is taken")] string way)
    {
        var soldier = Hurt(Unit<Soldier>(it => it.Node.Position = Spot));
        // A life of 9 seconds outlasts the test, so in the other two cases the healing must stop
        // for the reason under test. A life of .5 ends within the .3 + .4 seconds played.
        var ward = Ward(liveTime: way == "ends" ? .5f : 9, immortalTime: 0);
        Player.Step(.3f);
        Assert.That(soldier.HasEffect<HealingEffect>());

        if (way == "leaves")
            soldier.Node.Position = Vector3.Zero;
        else if (way == "is taken")
            ward.PushBulletToPool();
        Player.Step(.4f);

        Assert.That(soldier.myEffects, Is.Empty);
    }

    [Test]
    public void A_whirlpool_sends_back_whoever_walks_into_it_but_for_bosses_flyers_the_dead_and_whoever_took_their_place()
    {
        // In this order: an ordinary walker, a boss, a flyer, one that is killed and one that is
        // reused while the whirlpool turns.
        BaseEnemy[] enemies = [Walker(), Walker(UnitType.BOSS), Walker(UnitType.FLY), Walker(), Walker()];
        var hole = Shot<SpaceHole>(SPACE_HOLE);
        hole.Node.WorldPosition = Spot;
        hole.Init(duration: 1);
        Player.Step(.4f);
        Kill(enemies[3]);
        Reuse(enemies[4]);
        // At 6 the reused enemy is out of the whirlpool's reach, so it could only be sent back by
        // mistake for the unit it was before.
        enemies[4].Node.Position = new Vector3(6, 0, 0);
        Player.Step(.7f);

        // The way begins at x = -9, so a negative x means that the enemy was sent back. At a speed
        // of .01 none gets there by walking.
        Assert.That(enemies.Select(it => it.Position.X < 0), Is.EqualTo([true, false, false, false, false]));
        Player.Step(2);
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void A_muster_armours_those_who_are_there_at_its_beginning_until_it_ends([Values] bool isEndedEarly)
    {
        var soldier = Guard(Spot);
        var late = Guard(Vector3.Zero);
        var ends = 0;
        var muster = Shot<CircleBuff>(CIRCLE_BUFF);
        // Armour should rise from 20 to 30 and resistance from 30 to 35.
        muster.Init(time: 1, region: 1, armorBuff: 10, resistanceBuff: 5, LayerConstants.ALLY_ONLY, Spot, () => ends++);
        Player.Step(.2f);
        late.Node.Position = Spot;
        Player.Step(.2f);
        Assert.That((soldier.armor, soldier.resistance), Is.EqualTo((30f, 35f)));
        Assert.That(late.armor, Is.EqualTo(20));
        Assert.That(ends, Is.Zero);

        if (isEndedEarly)
            muster.PushBulletToPool();
        else
            Player.Step(1);

        Assert.That((soldier.armor, soldier.resistance), Is.EqualTo((20f, 30f)));
        Assert.That(ends, Is.EqualTo(1));
        // This passes the muster's planned end, so a second call of the callback would show even
        // after an early end.
        Player.Step(2);
        Assert.That(ends, Is.EqualTo(1));
    }

    [Test]
    public void Two_musters_armour_twice()
    {
        // Both together give 20 + 10 + 10 = 40. After 1.5 seconds the shorter one has ended and
        // takes back only its own 10.
        var soldier = Guard(Spot);
        foreach (var time in new[] { 2, 1 })
            Shot<CircleBuff>(CIRCLE_BUFF).Init(time, region: 1, armorBuff: 10, resistanceBuff: 5, LayerConstants.ALLY_ONLY, Spot, onComplete: null);
        Player.Step(.5f);
        Assert.That(soldier.armor, Is.EqualTo(40));
        Player.Step(1);
        Assert.That(soldier.armor, Is.EqualTo(30));
    }

    /// <summary>
    /// A time of 0 only removes what is there. A time of 2 also blocks the second stun, but no
    /// longer the third, which comes after 2.3 seconds.
    /// </summary>
    [TestCase(0, true)]
    [TestCase(2, false)]
    public void A_rinsing_washes_off_debuffs_and_may_keep_new_ones_away(float time, bool canBeStunned)
    {
        var soldier = Guard(Spot);
        StunEffect.Put(soldier, 9);
        Shot<RemoveDebuff>(REMOVE_DEBUFF).Init(time, region: 1, LayerConstants.ALLY_ONLY, Spot);
        Player.Step(.2f);
        Assert.That(soldier.isStun, Is.False);

        StunEffect.Put(soldier, 9);
        Assert.That(soldier.isStun, Is.EqualTo(canBeStunned));
        Player.Step(2.1f);
        StunEffect.Put(soldier, 9);
        Assert.That(soldier.isStun);
    }

    [Test]
    public void A_war_drum_enrages_whoever_comes_near()
    {
        var soldier = Guard(Spot);
        var drum = Shot<BuffDamage>(BUFF_DAMAGE);
        drum.Node.WorldPosition = Spot;
        drum.Init(radius: 1, damagePercent: 1, speedPercent: 1, time: 1);
        Player.Step(.6f);
        Assert.That((soldier.maxDamage, soldier.attackSpeed), Is.EqualTo((35f, .5f)));
        // The drum is already back in its spawner while the soldier still has the buff, so the
        // buff must end by itself.
        Assert.That(BulletsOut, Is.Zero);

        Player.Step(1);
        Assert.That((soldier.maxDamage, soldier.attackSpeed), Is.EqualTo((20f, 1f)));
    }

    [Test]
    public void A_mine_is_armed_after_two_seconds_and_blows_up_once_under_the_first_walker()
    {
        var first = Enemy(3);
        var second = Enemy(3);
        var far = Enemy(8);
        Mine(takenPercentHp: 0, percentHpDead: 0);
        Enemy(3, types: UnitType.FLY);
        Player.Step(1.9f);
        Assert.That(first.health, Is.EqualTo(100));

        Player.Step(.6f);
        // The mine has gone off between 1.9 and 2.5 seconds. It is still out afterwards, and the
        // next second must bring no further damage.
        Assert.That((first.health, first.isStun), Is.EqualTo((90f, true)));
        Assert.That(second.health, Is.EqualTo(90));
        Assert.That(far.health, Is.EqualTo(100));
        Assert.That(BulletsOut, Is.EqualTo(1));
        Player.Step(1);
        Assert.That((first.health, BulletsOut), Is.EqualTo((90f, 0)));
    }

    [Test]
    public void A_flyer_doesnt_set_off_a_mine()
    {
        var flyer = Enemy(3, types: UnitType.FLY);
        Mine(takenPercentHp: 0, percentHpDead: 0);
        Player.Step(3);
        // A second after arming, the mine still lies there unused.
        Assert.That((flyer.health, BulletsOut), Is.EqualTo((100f, 1)));
    }

    // The blast itself deals 10 damage.
    [TestCase(25, UnitType.GROUND, 0)]
    [TestCase(25, UnitType.BOSS, 10)]
    [TestCase(100, UnitType.GROUND, 85)]
    public void A_mine_can_take_a_share_of_health_and_finish_the_weak_but_no_boss(float health, UnitType type, float left)
    {
        var enemy = Enemy(3, types: type);
        enemy.health = health;
        // The share is 5% of the full 100 health, so 100 - 10 - 5 = 85 and the boss keeps 25 - 10
        // - 5 = 10. The ground enemy starts above the limit of 20% but falls below it through the
        // blast, and is finished off.
        Mine(takenPercentHp: .05f, percentHpDead: .2f);
        Player.Step(2.5f);
        Assert.That(enemy.health, Is.EqualTo(left));
    }

    static void Mine(float takenPercentHp, float percentHpDead) =>
        Shot<LandMineBullet>(LAND_MINE).SetData(Spot, region: 1, range: .4f, damage: 10, DamageType.PHYSICS, time: 3, takenPercentHp, percentHpDead);

    void Slash(BurningSlashBullet slash, Vector3 target, Action<BaseEnemy>? onDetechEnemy) =>
        slash.SetData(damage: 10, DamageType.MAGIC, size: 1, minRegion: 5, isBuff: false, target, Vector3.Zero, Tower, onDetechEnemy);

    static HealingWard Ward(float liveTime, float immortalTime)
    {
        var ward = Shot<HealingWard>(HEALING_WARD);
        // Init takes no place, so the ward has to be moved before it starts.
        ward.Node.WorldPosition = Spot;
        ward.Init(range: 1, liveTime, immortalTime);
        return ward;
    }

    static Soldier Guard(Vector3 place)
    {
        var soldier = Unit<Soldier>(it =>
        {
            it.maxArmor = 20;
            it.maxResistance = 30;
        });
        soldier.Node.Position = place;
        return soldier;
    }

    /// <summary>
    /// Lowers health so that healing can be seen, and returns the unit so that the call can wrap
    /// its creation.
    /// </summary>
    static T Hurt<T>(T unit) where T : BaseUnit
    {
        unit.health = 50;
        return unit;
    }

    /// <summary>Creates an enemy who came from the left and has just reached <see cref="Spot"/>.</summary>
    static BaseEnemy Walker(params UnitType[] types)
    {
        var enemy = Unit<BaseEnemy>(it => it.maxMoveSpeed = .01f, types);
        enemy.Init(new WayPoint(new(-9, 0, 0), new(-6, 0, 0), new(9, 0, 0)));
        enemy.SetUnitDeteckAttackImmediately();
        enemy.UpdateRandomPoint(1, Spot);
        return enemy;
    }
}
