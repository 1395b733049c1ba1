/*
 * Checks what hero skills do to health, stats and callbacks, and when. The shots differ in whom
 * they may hit: all in a region, enemies met on the way, or one chosen target. Distances, speeds
 * and flight times are picked so that a step ends shortly before or after the strike. Where it
 * matters that a bullet goes back to its spawner, BulletsOut is checked last.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

/// <summary>Tests the shots and areas of heroes' skills.</summary>
public class SkillShotTests : ShotTest
{
    /// <summary>
    /// The anvil reaches somewhat beyond its region: region 1 hits at 1.3 but not at 1.6, and
    /// region .5 hits at .6 but not at .9.
    /// </summary>
    [TestCase(1, 1.3f, 1.6f)]
    [TestCase(.5f, .6f, .9f)]
    public void An_anvil_slows_those_who_live_through_it_and_tells_of_those_who_dont(float region, float inside, float outside)
    {
        var survivor = Enemy(inside);
        var victim = Enemy(0);
        var other = Enemy(-outside);
        var deaths = 0;
        // The blow of 10 kills this one, so it must be counted as a death and get no slow.
        victim.health = 5;

        Shot<DozazodSkill0Bullet>(DOZAZOD_SKILL_0).Init(10, region, DamageType.MAGIC, slowPercent: .3f, timeSlow: 2, Vector3.Zero, Tower, () => deaths++);
        Player.Step(.3f);
        Assert.That(survivor.health, Is.EqualTo(100), "The anvil shouldn't hurt anybody while it is falling");
        Player.Step(.3f);

        Assert.That((survivor.health, survivor.moveSpeed), Is.EqualTo((90f, .7f)));
        Assert.That(victim.HasEffect<SlowEffect>(), Is.False);
        Assert.That(deaths, Is.EqualTo(1));
        Assert.That(other.health, Is.EqualTo(100));
        Player.Step(1.5f);
        Assert.That(BulletsOut, Is.Zero);
    }

    /// <summary>The shot flies for 0.35 seconds, and can burn enemies in the second half of that time.</summary>
    [TestCase(false, .3f, 90)]
    [TestCase(false, .4f, 100)]
    [TestCase(true, .3f, 90)]
    public void A_great_shot_burns_nobody_once_it_has_missed_and_never_a_friend(bool hasTargetLeft, float entersAfter, float left)
    {
        StartServices();
        var target = Enemy(3);
        var late = Enemy(9);
        var friend = Unit<Soldier>(it => it.Node.Position = new(3, 0, 0));
        Shot<BulletSkill3Azarish>(HERO_AZARISH_BULLET_SKILL_3).Init(10, .35f, Tower, target, onFlyFinish: null, timeDelayPush: .1f);
        // The target is moved away only after the launch, so the shot flies on to where nobody is.
        // In the last case the target is inactive as well.
        target.Node.Position = new(-5, 0, 0);
        target.Node.Active = !hasTargetLeft;

        Player.Step(entersAfter);
        late.Node.Position = new(3, 0, 0);
        Player.Step(.3f);

        Assert.That((late.health, friend.health), Is.EqualTo((left, friend.maxHealth)));
    }

    // The spear flies 6 units far, at 12 units per second.
    [TestCase(6, 50, 60)]
    [TestCase(3, 100, 50)]
    public void A_thirsty_spear_heals_its_thrower_if_its_target_is_where_it_strikes(float targetAt, float left, float thrower)
    {
        // A hit deals 50 and gives back a fifth of it, so the thrower rises from 50 to 60. With
        // the target at 3, the spear passes over it and strikes at 6, where the bystander must not
        // be hurt in its place.
        var target = Enemy(targetAt);
        var bystander = Enemy(6);
        var told = 0;
        Tower.health = 50;
        Tower.lifeSteal = .2f;

        BulletSpawner.Take<DozazodSpearSkillBullet>(DOZAZOD_SPEAR, Vector3.Zero).Init(50, DamageType.PHYSICS, new(6, 0, 0), speed: 12, Tower, target, () => told++);
        // The flight takes 6 / 12 = .5 seconds, which lies between the two checks at .45 and .65.
        Player.Step(.45f);
        Assert.That(target.health, Is.EqualTo(100));
        Player.Step(.2f);

        Assert.That(target.health, Is.EqualTo(left));
        Assert.That(Tower.health, Is.EqualTo(thrower));
        Assert.That(told, Is.EqualTo(left < 100 ? 1 : 0));
        Assert.That(bystander.health, Is.EqualTo(100));
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void A_thirsty_spear_without_a_target_is_never_thrown()
    {
        // Without a target the bullet must go straight back, with no step in between, and its
        // callback would fail the test.
        Shot<DozazodSpearSkillBullet>(DOZAZOD_SPEAR).Init(50, DamageType.PHYSICS, Vector3.Zero, speed: 12, Tower, target: null, () => Assert.Fail());
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void A_star_chart_tells_of_all_who_come_and_go()
    {
        var come = new List<BaseUnit>();
        var gone = new List<BaseUnit>();
        List<BaseUnit> guests = [Enemy(1.8f), Enemy(-1.8f), Enemy(0)];

        // All three guests are reported although maxNumber is 1.
        Shot<ThirioStrBullet>(THIRIO_CIRCLE).Init(region: 2, time: 1, Vector3.Zero, come.Add, gone.Add, LayerConstants.ENEMY_ONLY, maxNumber: 1);
        Player.Step(.1f);
        guests[0].Node.Position = new(3, 0, 0);
        Player.Step(.1f);
        // The order of arrivals is left open. Only the guest who walked from 1.8 to 3 has left by
        // now.
        Assert.That(come, Is.EquivalentTo(guests));
        Assert.That(gone, Is.EqualTo([guests[0]]));

        Player.Step(1);
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void Lightning_strikes_at_once_never_critically_and_is_seen_a_moment_longer()
    {
        var target = Enemy(3);
        // With these values each hit would be critical if the bolt allowed it, and the damage
        // would differ from 10.
        Tower.critChance = 1;
        Tower.critDamage = 1;

        Shot<LightningBoltBullet>(LIGHTNING_BOLT).Init(10, DamageType.MAGIC, Tower, target, Vector3.UnitY, time: .3f);

        // No time has passed since Init, so the damage is dealt inside that call. Only the picture
        // stays for the .3 seconds.
        Assert.That((target.health, BulletsOut), Is.EqualTo((90f, 1)));
        Player.Step(.35f);
        Assert.That((target.health, BulletsOut), Is.EqualTo((90f, 0)));
    }

    [TestCase(0, .02f, 60)]
    [TestCase(1, .2f, 60)]
    [TestCase(-1, .2f, 60)]
    public void Stolen_life_bends_round_to_a_place_and_heals_its_owner_there(int side, float aside, float health)
    {
        Tower.health = 50;
        World.Clock.Scale = 0;   // a skill may begin in the same tick in which a popup stops the time
        var orb = BulletSpawner.Take<RangedLifeSteal>(RANGED_LIFE_STEAL, Vector3.Zero);
        orb.Init(10, side, Tower, new(4, 0, 0));
        // This tick passes while the clock stands, and must neither move the orb off its course
        // nor use up its flight.
        World.Tick(1 / 60f);
        World.Clock.Scale = 1;

        Player.Step(.35f);
        Assert.That(Math.Abs(orb.Node.WorldPosition.Y), side == 0 ? Is.LessThan(aside) : Is.GreaterThan(aside));
        // Rounding to two digits keeps a tiny float error on the straight path from counting as a
        // side.
        Assert.That(Math.Sign(MathF.Round(orb.Node.WorldPosition.Y, 2)), Is.EqualTo(side), $"it is at {orb.Node.WorldPosition}");
        Assert.That(Tower.health, Is.EqualTo(50));
        Player.Step(.2f);

        Assert.That((Tower.health, BulletsOut), Is.EqualTo((health, 0)));
    }

    [Test]
    public void An_orb_without_life_in_it_costs_its_owner_none()
    {
        // The owner has full health, so any loss from an orb with 0 in it would show.
        var owner = Enemy(0);
        Shot<RangedLifeSteal>(RANGED_LIFE_STEAL).Init(0, side: 0, owner, Vector3.UnitX);
        Player.Step(.6f);

        Assert.That((owner.health, BulletsOut), Is.EqualTo((100f, 0)));
    }

    [TestCase(true, 0)]
    [TestCase(false, 1)]
    public void A_goose_arrow_that_misses_lies_its_full_time_before_it_fades(bool hits, int outAfterItsTime)
    {
        var target = Enemy(3);
        Shot<Arrow>(GAD).Init(10, .4f, Tower, target, onFlyFinish: null, timeDelayPush: 1);
        // The pace is set after the launch, so the arrow can't allow for it and flies to where the
        // target stood.
        target.Pace = hits ? 0 : 9;

        // The arrow lands at .4 and lies for 1 second, so at 1.35 a missed one must still be out.
        // One that hit has gone.
        Player.Step(.4f + .95f);
        Assert.That((target.health, BulletsOut), Is.EqualTo((hits ? 90f : 100f, outAfterItsTime)));
        // Inactive nodes are searched too, because an arrow that hit is already back in its pool.
        // In both cases its picture must have its full colour.
        var stuck = BulletSpawner.Instance.Node.GetBelow<Gad>(inactive: true)!.stuck!;
        Assert.That(stuck.target.color, Is.EqualTo(Color.White));
        Player.Step(.5f);
        Assert.That(BulletsOut, Is.Zero);
    }
}
