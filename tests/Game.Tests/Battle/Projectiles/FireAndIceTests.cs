/*
 * Checks shots whose effect goes beyond a plain hit: a barrel that burns, a fireball and a cinder
 * that follow their target, a ground wave, sliding and fading things, and ice. Most of the checks
 * look twice, just before and just after the moment at which something should happen.
 * ShotsAndTowersTests builds on TowerTest instead, because it needs real towers to freeze or to
 * shoot with.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

/// <summary>Tests shots and areas that fall, burn, freeze or run through the ground.</summary>
public class FireAndIceTests : ShotTest
{
    /// <summary>
    /// The barrel does 50 damage, so 1000 health survives it and 40 doesn't. The dead must be given
    /// neither slow nor burning.
    /// </summary>
    [TestCase(1000, true)]
    [TestCase(40, false)]
    public void A_barrel_slows_and_burns_those_who_live_through_it(float health, bool lives)
    {
        var near = Enemy(2.5f);
        var far = Enemy(4);
        near.maxHealth = health;
        near.health = health;

        Shot<BigFireBall>(BIG_FIRE_BALL).Init(50, damageRange: 1, duration: 3, slowAmount: 30, burnDamage: 2, timeFly: .5f, Tower, new(2, 0, 0));
        Player.Step(.3f);
        Assert.That(near.HealthPercent, Is.EqualTo(1), "The barrel shouldn't hurt anybody while it is in the air");
        Player.Step(.4f);
        Assert.That(near.isDead, Is.EqualTo(!lives));
        Assert.That(near.HasEffect<SlowEffect>(), Is.EqualTo(lives));
        Assert.That(near.HasEffect<BurningEffect>(), Is.EqualTo(lives));
        Assert.That(far.health, Is.EqualTo(100));
        Assert.That(BulletsOut, Is.Zero);

        var before = near.health;
        Player.Step(1);
        // Burning takes 2 percent of the maximum health in a second: .02 * 1000 = 20, not 19 as it
        // would be from the 950 left. The dead lose nothing more.
        Assert.That(before - near.health, Is.EqualTo(lives ? 20 : 0).Within(.01));
        // The barrel landed at .5 seconds and its effects last 3, so they are over by now, at 3.7.
        Player.Step(2);
        Assert.That(near.HasEffect<BurningEffect>(), Is.False);
    }

    [Test]
    public void A_fireball_hits_its_target_wherever_that_has_gone()
    {
        var target = Enemy(2);
        var bystander = Enemy(2);
        Shot<FireBall>(FIRE_BALL).Init(10, .5f, Tower, target, showTrailMarkMagic: false);
        // At pace 9 the target is about 4.5 units away when the fireball lands. The bystander
        // stays where the target was and must not be hurt.
        target.Pace = 9;
        Player.Step(.55f);

        Assert.That((target.health, bystander.health), Is.EqualTo((90f, 100f)));
        Assert.That(BulletsOut, Is.Zero);
    }

    /// <summary>
    /// A walking target is met near 3.5 and a dead one leaves its last place, 3, as the end.
    /// Without a target the cinder ends where it started, at X 1, and still reports it.
    /// </summary>
    [TestCase("walks", 90, 3.5f)]
    [TestCase("dies", 0, 3)]
    [TestCase("is none", 100, 1)]
    public void A_cinder_flies_on_to_where_it_last_saw_a_target_that(string what, float health, float end)
    {
        var target = Enemy(3);
        var ends = new List<Vector3>();
        Shot<AncientOfFireMeteor>(ANCIENT_OF_FIRE_METEOR).Init(10, new(1, 0, 0), Tower, what == "is none" ? null : target, ends.Add, showTrailMarkMagic: false);
        Player.Step(.05f);
        if (what == "dies")
            target.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.AOE, null, target);
        target.Pace = what == "walks" ? 1.5f : 0;
        Player.Step(1);

        Assert.That((target.health, BulletsOut), Is.EqualTo((health, 0)));
        Assert.That(ends.Single().X, Is.EqualTo(end).Within(.15));
    }

    [Test]
    public void A_ground_wave_hurts_only_those_who_walk()
    {
        var near = Enemy(0);
        var far = Enemy(1.2f);
        var flyer = Enemy(0, 0, UnitType.FLY);

        BulletSpawner.Take<ShockWave>(SHOCK_WAVE, Vector3.Zero).Init(10, Tower);
        Player.Step(.05f);
        Assert.That((near.health, far.health), Is.EqualTo((90f, 100f)), "The wave shouldn't have reached the farther enemy yet");
        Player.Step(.6f);

        // Still 90 after the wave has passed on, so the wave hits the same enemy just once.
        Assert.That(near.health, Is.EqualTo(90));
        Assert.That(far.health, Is.EqualTo(90));
        Assert.That(flyer.health, Is.EqualTo(100));
        Assert.That(BulletsOut, Is.Zero);
    }

    /// <summary>
    /// The way of 2 units at speed 4 takes .5 seconds. The shoe then lies for .5 seconds plus the
    /// extra time, which gives .5 or 1.5.
    /// </summary>
    [TestCase(0, .5f)]
    [TestCase(1, 1.5f)]
    public void Something_that_slides_tells_whom_it_meets_and_once_that_it_is_there_and_then_lies(float longer, float lies)
    {
        var inTheWay = Enemy(1);
        var met = new List<BaseUnit>();
        var arrivals = 0;
        var shoe = Shot<FallFreeBullet>(FALL_FREE);
        shoe.SetLayer(LayerConstants.ENEMY_ONLY);

        shoe.Init(Vector3.Zero, new(2, 0, 0), sprite: null, speed: 4, _ => arrivals++, met.Add, longer, isHideSpriteWhenFinish: true);
        Player.Step(.45f);
        Assert.That(met, Is.EqualTo([inTheWay]));
        Assert.That(arrivals, Is.Zero);
        Player.Step(.1f);
        Assert.That((arrivals, shoe.Node.WorldPosition, shoe.myRenderer.enabled), Is.EqualTo((1, new Vector3(2, 0, 0), false)));
        // .05 seconds of lying have passed already, so this stops .05 before the end, and the next
        // step goes .1 beyond it.
        Player.Step(lies - .1f);
        Assert.That(BulletsOut, Is.EqualTo(1));
        Player.Step(.15f);
        Assert.That(BulletsOut, Is.Zero);
        Assert.That(arrivals, Is.EqualTo(1));
        Assert.That(inTheWay.health, Is.EqualTo(100));
    }

    [Test]
    public void A_star_that_has_faded_is_seen_again_at_its_next_throw()
    {
        var star = Shot<FallFreeTrailBullet>(FALL_FREE_TRAIL);
        var own = star.myRenderer.picture;
        var other = Shot<FallFreeBullet>(FALL_FREE).myRenderer.picture;
        // The null comes second on purpose: it must bring back the star's own picture, not keep
        // the one given in the round before. Each round also starts from the alpha of 0 that the
        // last fade left.
        foreach (var picture in new[] { other, null })
        {
            star.Init(Vector3.Zero, Vector3.UnitX, picture, speed: 5, onFlyComplete: null, onCollision: null, timeDelayPush: 0, isHideSpriteWhenFinish: false);
            Assert.That((star.myRenderer.color.A, star.myRenderer.picture), Is.EqualTo((1f, picture ?? own)));
            star.FadeSpriteRenderer(0, .2f);
            Player.Step(.3f);
            Assert.That(star.myRenderer.color.A, Is.Zero);
        }
    }

    [Test]
    public void An_ice_age_hurts_and_freezes_whom_it_gets_to()
    {
        var near = Enemy(.5f);
        var frail = Enemy(-.5f);
        var outside = Enemy(2.5f);
        // With 5 health this one dies of the 10 damage, and the dead mustn't be frozen. The
        // outside enemy is at 2.5, beyond the radius of 1.5.
        frail.health = 5;

        BulletSpawner.Take<IceAge>(ICE_AGE, Vector3.Zero).Init(10, timeFreeze: 2, radius: 1.5f);
        Player.Step(.6f);

        Assert.That((near.health, near.isStun), Is.EqualTo((90f, true)));
        Assert.That(frail.isDead);
        Assert.That(frail.HasEffect<FrozenEffect>(), Is.False);
        Assert.That((outside.health, outside.isStun), Is.EqualTo((100f, false)));
        Assert.That(BulletsOut, Is.Zero);
    }
}

/// <summary>Tests what shots do to towers.</summary>
public class ShotsAndTowersTests : TowerTest
{
    [Test]
    public void An_ice_age_freezes_a_mage_tower_with_its_mage_and_hurts_neither()
    {
        var tower = (MageTower)Build(TowerType.Mage);
        var ice = BulletSpawner.Take<IceAge>(ICE_AGE, tower.Position);
        var health = tower.health;
        // The layer decides whom the ice finds, so it is set to towers before Init starts the
        // shot.
        ice.SetLayer(LayerConstants.TOWER_ONLY);

        ice.Init(10, timeFreeze: 2, radius: 1);
        Player.Step(.2f);

        Assert.That(tower.HasEffect<FrozenEffect>());
        Assert.That(tower.myMage.HasEffect<FrozenEffect>());
        Assert.That(tower.health, Is.EqualTo(health));
    }

    [Test]
    public void An_archer_tower_looses_whatever_arrow_it_is_given()
    {
        Build(TowerType.Archer, change: it => it.Node.GetBelow<Archer>(inactive: true)!.myArrow = World.Content.Load<Gad>(PrefabPathUtils.Bullet(GAD))!);
        var hits = HitsOn(Foe(1));

        Player.StepUntil(() => hits.Count > 0, atMost: 5);

        // The arrow may be back in the pool by the time its hit is noticed, so inactive nodes are
        // searched as well.
        Assert.That(BulletSpawner.Instance.Node.GetBelow<Gad>(inactive: true), Is.Not.Null);
    }
}
