/*
 * Checks things that are thrown, dropped or breathed at the ground, and whom they hurt when they
 * arrive. Each test starts one bullet and compares the state shortly before and after its landing
 * or end. The services are started anew before each test, after the set-up that ShotTest does.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

/// <summary>Tests rocks, stones, eggs and streams of fire.</summary>
public class ThrownThingTests : ShotTest
{
    [SetUp]
    public void ReadTables() => StartServices();

    [TestCase(ROCK_THROW)]
    [TestCase(POISON_ROCK_THROW)]
    public void A_rock_hits_its_target_fully_and_those_around_with_splinters(int id)
    {
        var target = Enemy(3);
        var mate = Enemy(3.2f);
        var far = Enemy(6);
        Shot<RockThrow>(id).Init(damage: 40, damageRange: 1, timeFly: .5f, Tower, target);
        Player.Step(.2f);
        Assert.That(mate.health, Is.EqualTo(100));

        Player.Step(.3f);
        Assert.That(target.health, Is.EqualTo(60));
        // Splinters do 60% of the damage: 40 * .6 = 24. The enemy at 6 is outside the range of 1.
        Assert.That(mate.health, Is.EqualTo(76));
        Assert.That(far.health, Is.EqualTo(100));
        Assert.That(mate.HasEffect<PoisonEffect>(), Is.EqualTo(id == POISON_ROCK_THROW));
        Player.Step(.5f);
        Assert.That(BulletsOut, Is.Zero);
    }

    /// <summary>
    /// A plain rock leaves nothing of a tiny victim but spares the figure of a miniboss. The
    /// poisonous one removes the miniboss too, but not a boss.
    /// </summary>
    [TestCase(ROCK_THROW, UnitSize.TINY, UnitType.GROUND, true)]
    [TestCase(ROCK_THROW, UnitSize.MINIBOSS, UnitType.GROUND, false)]
    [TestCase(POISON_ROCK_THROW, UnitSize.MINIBOSS, UnitType.GROUND, true)]
    [TestCase(POISON_ROCK_THROW, UnitSize.BOSS, UnitType.BOSS, false)]
    public void Of_some_nothing_is_left_until_they_return(int id, UnitSize size, UnitType type, bool isGone)
    {
        var victim = Enemy(3, 0, type);
        victim.mySize = size;
        Shot<RockThrow>(id).Init(damage: 500, damageRange: 1, timeFly: .5f, Tower, victim);
        Player.Step(.5f);
        Assert.That((victim.isDead, victim.myAnimSkeleton!.Node.Active), Is.EqualTo((true, !isGone)));

        // The hidden figure must be shown again when the unit comes back from the pool, or the
        // next enemy would be invisible.
        Reuse(victim);
        Player.Step(.1f);
        Assert.That(victim.myAnimSkeleton.Node.Active);
    }

    [Test]
    public void A_stone_tells_once_who_is_under_it_also_if_nobody_is([Values(0, 2)] int count)
    {
        var stone = Shot<HarpyStone>(HARPY_STONE);
        var told = new List<int>();
        stone.Node.WorldPosition = new(3, 0, 0);
        stone.Init(damage: 10, damageRange: 1, DamageType.PHYSICS, (under, _) => told.Add(under.Count));
        // This soldier is under the stone at first but leaves before the end, so he must not be
        // counted.
        var left = Unit<Soldier>(it => it.Node.Position = new(3, 0, 0));
        for (var i = 0; i < count; i++)
            Unit<Soldier>(it => it.Node.Position = new(3.2f, 0, 0));
        Player.Step(.1f);
        left.Node.Position = Vector3.Zero;
        Player.Step(.1f);

        // The list is handed over here, once, and also when it is empty.
        stone.StopMotion();
        Assert.That(told, Is.EqualTo([count]));
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void An_egg_tells_when_it_lands()
    {
        var egg = Shot<EggSpiderBullet>(EGG_SPIDER);
        var landings = 0;
        egg.Init(timeFly: .5f, Vector3.Zero, new(2, 0, 0), () => landings++);
        Player.Step(.4f);
        Assert.That(landings, Is.Zero);
        Player.Step(.2f);
        Assert.That(landings, Is.EqualTo(1));
        // The egg must lie exactly at its goal, not just within the last tick's distance of it.
        Assert.That(egg.Node.WorldPosition.X, Is.EqualTo(2));
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void A_stream_of_fire_burns_walkers_in_four_ticks_a_second_until_it_is_stopped_and_then_dies_down()
    {
        var walker = Enemy(3);
        var flyer = Enemy(3, types: UnitType.FLY);
        var fire = Shot<DragonFire>(DRAGON_FIRE);
        fire.Init(damage: 40, new(0, 2, 0), new(3, 0, 0));
        Player.Step(.6f);
        // A damage of 40 per second makes 10 per tick. Two ticks fit into .6 seconds, which leaves
        // 80.
        Assert.That((walker.health, flyer.health), Is.EqualTo((80f, 100f)));

        fire.Stop();
        // After the stop, the fire is still out at .9 seconds and gone at 1.1, and burns nobody in
        // that time.
        Player.Step(.9f);
        Assert.That((walker.health, BulletsOut), Is.EqualTo((80f, 1)));
        Player.Step(.2f);
        Assert.That(BulletsOut, Is.Zero);
    }
}
