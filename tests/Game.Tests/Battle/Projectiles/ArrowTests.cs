/*
 * Checks arrows and their relatives from launch to their return to the pool: whom they hit, what
 * they report on a miss, how long they lie and how armour counts. Tests launch from the pool
 * through Shot, change the target, the shooter or the arrow in mid-flight, and then step past the
 * landing. Timers matter most here, as an arrow that is reused early mustn't be ended by its
 * previous flight.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

public class ArrowTests : ShotTest
{
    [TestCase(0, 1)]
    [TestCase(3, 1)]
    [TestCase(-3, 3)]
    public void It_leads_its_target_and_hits_only_that(float pace, float gameSpeed)
    {
        World.Clock.Scale = gameSpeed;
        var target = Enemy(3, pace);
        // The bystander stands where the target will be after the .4 seconds of flight, at 3 + 3 *
        // .4 = 4.2 for pace 3. Both are then under the arrow as it lands, and only the target may
        // be hurt.
        var bystander = Enemy(3 + pace * .4f);
        List<BaseUnit?> told = [];

        Shot<Arrow>(ARCHER_ARROW).Init(10, .4f, Tower, target, told.Add, 2);
        Player.Step(.5f / gameSpeed);

        Assert.That((target.health, bystander.health), Is.EqualTo((90f, 100f)));
        Assert.That(BulletsOut, Is.Zero);
        Assert.That(told, Is.EqualTo([target]));
    }

    [Test]
    public void It_hits_nobody_in_the_first_half_of_its_flight()
    {
        var target = Enemy(0);

        // The arrow starts on its target, so it could touch it from the first moment. At .18
        // seconds it is still short of half its .4 seconds.
        BulletSpawner.Take<Arrow>(ARCHER_ARROW, target.EffectPoint).Init(10, .4f, Tower, target, null, 2);
        Player.Step(.18f);

        Assert.That(target.health, Is.EqualTo(100));
    }

    [TestCase("dies")]
    [TestCase("is reused")]
    [TestCase("runs off")]
    [TestCase("hides")]
    public void It_misses_lies_and_fades_when_its_target(string what)
    {
        var target = Enemy(3);
        var arrow = Shot<Arrow>(ARCHER_ARROW);
        List<BaseUnit?> told = [];
        arrow.Init(10, .4f, Tower, target, told.Add, 2);
        Player.Step(.1f);

        switch (what)
        {
            // Setting the flag kills without damage, so the check for a health of 100 below holds
            // for this case too.
            case "dies": target.isDead = true; break;
            case "is reused": Reuse(target); break;
            case "runs off": target.Pace = 5; break;
            default: target.SetUnitDetectAttack(false); break;
        }
        // Flight and lying take .4 + 2 = 2.4 seconds. At 2.3 the arrow still lies but has begun to
        // fade, and at 2.5 it must be gone.
        Player.Step(2.2f);

        Assert.That(told, Is.EqualTo(new BaseUnit?[] { null }));
        Assert.That(target.health, Is.EqualTo(100));
        Assert.That(arrow.Node.WorldPosition.X, Is.EqualTo(3));
        Assert.That(arrow.stuck!.IsActive);
        Assert.That(arrow.stuck.target.color, Is.Not.EqualTo(Color.White));
        Player.Step(.2f);
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void One_that_is_taken_back_from_the_ground_flies_again_as_if_new()
    {
        var target = Enemy(3);
        var arrow = Shot<Arrow>(ARCHER_ARROW);
        // Left alone, this arrow would go back after about .1 + .6 = .7 seconds. That is .2
        // seconds into its second flight, which the old timer must not cut short.
        arrow.Init(.1f, Vector3.UnitX, timeDelayPush: .6f);
        Player.Step(.5f);
        arrow.PushBulletToPool();
        // A second return must do no harm: further down just one shot may count as out.
        arrow.PushBulletToPool();

        Assert.That(Shot<Arrow>(ARCHER_ARROW), Is.SameAs(arrow));
        arrow.Init(10, 1, Tower, target, null, 2);
        Player.Step(.5f);
        Assert.That(arrow.myRender.IsActive);
        Assert.That(arrow.stuck!.IsActive, Is.False);
        Assert.That(BulletsOut, Is.EqualTo(1));
        Player.Step(.6f);
        Assert.That(target.health, Is.EqualTo(90));
    }

    [Test]
    public void One_that_its_listener_takes_back_as_it_lands_is_not_ended_in_its_next_flight()
    {
        var dodger = Enemy(-3);
        var target = Enemy(3);
        var arrow = Shot<Arrow>(ARCHER_ARROW);
        dodger.SetUnitDetectAttack(false);
        // The hidden dodger makes the arrow miss, and the listener returns it during the landing
        // itself. The .5 seconds of lying must not start after that, or they would end the next
        // flight, which lasts from .3 to 1.3.
        arrow.Init(10, .2f, Tower, dodger, _ => arrow.PushBulletToPool(), timeDelayPush: .5f);
        Player.Step(.3f);

        Shot<Arrow>(ARCHER_ARROW).Init(10, 1, Tower, target, null, 2);
        Player.Step(1.1f);

        Assert.That(target.health, Is.EqualTo(90));
    }

    /// <summary>
    /// A certain crit doubles the 10 damage and is credited to the tower. Once the tower object is
    /// reused in mid-flight, the arrow does its plain 10 and credits nobody.
    /// </summary>
    [TestCase(false, 80, 1)]
    [TestCase(true, 90, 0)]
    public void Its_hit_is_its_shooters_unless_that_was_sold(bool isSold, float health, int credited)
    {
        var target = Enemy(3);
        var hits = 0;
        Tower.critChance = 1;
        Tower.critDamage = 1;
        Tower.OnDealDamage += _ => hits++;

        Shot<Arrow>(ARCHER_ARROW).Init(10, .4f, Tower, target, null, 2);
        if (isSold)
            Reuse(Tower);
        Player.Step(.5f);

        Assert.That((target.health, hits), Is.EqualTo((health, credited)));
    }

    /// <summary>
    /// An armour of 100 halves the 10 damage, hence 95. A damage of 0 is still expected to cost 10
    /// health. The dead arrow kills outright, except for a boss, whom it hits like a plain arrow.
    /// </summary>
    [TestCase(ARCHER_ARROW, 10, UnitType.GROUND, 95, false)]
    [TestCase(ARCHER_ARROW, 0, UnitType.GROUND, 90, false)]
    [TestCase(IGNORE_ARMOR_ARROW, 10, UnitType.GROUND, 90, false)]
    [TestCase(DEAD_ARROW, 10, UnitType.GROUND, 0, false)]
    [TestCase(DEAD_ARROW, 10, UnitType.BOSS, 95, false)]
    [TestCase(SLEEP_ARROW, 10, UnitType.GROUND, 95, true)]
    public void Against_armour(int id, float damage, UnitType type, float health, bool sleeps)
    {
        var target = Enemy(3, types: type);
        target.armor = 100;

        Shot<Arrow>(id).Init(damage, .4f, Tower, target, null, 2);
        Player.Step(.5f);

        Assert.That((target.health, target.isStun), Is.EqualTo((health, sleeps)));
    }

    /// <summary>
    /// Flight takes .5 seconds. At .6 one kind is already gone and the other still lies, but not
    /// for the 2 seconds an archer's arrow would with the same last argument.
    /// </summary>
    [TestCase(ENEMY_19_BULLET, 0)]
    [TestCase(ENEMY_30_BULLET, 1)]
    public void One_that_hardly_lies_still_tells_of_its_miss(int id, int lying)
    {
        var target = Enemy(3);
        var told = 0;
        Shot<Arrow>(id).Init(10, DamageType.PHYSICS, .5f, Tower, target, _ => told++, 2);
        target.Pace = 5;

        Player.Step(.6f);
        Assert.That((told, BulletsOut), Is.EqualTo((1, lying)));
        Player.Step(.2f);
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void The_couriers_barb_hits_with_the_damage_it_was_given_and_bleeds()
    {
        var target = Enemy(3);
        target.armor = 100;

        Shot<ArrowSkillEnemy30>(ENEMY_30_BULLET_SKILL).Init(10, DamageType.DIRECT, .5f, Tower, target, new ArrowSkillEnemy30.Wound(0, 3, 0.001f, 0));
        Player.Step(.55f);

        // Direct damage passes the armour in full. The tolerance leaves room for the very slight
        // bleeding.
        Assert.That(target.health, Is.EqualTo(90).Within(.01));
        Assert.That(target.GetEffect(EffectIdConstants.BLEED), Is.Not.Null);
    }

    [Test]
    public void A_volley_becomes_six_arrows_and_one_patch_of_thorns()
    {
        var target = Enemy(3);

        Shot<BlackwoodWardensBulletSkill0>(BLACKWOOD_WARDENS_BULLET_SKILL_0).InitBulletSkill(2, 10, 0, 1, .5f, Tower, target);
        Player.Step(.4f);
        // The shot that was launched may no longer count beside its six arrows, or there would be
        // seven.
        Assert.That((BulletsOut, target.health), Is.EqualTo((6, 100f)));

        Player.Step(.3f);
        Assert.That(BulletsOut, Is.EqualTo(5));
        Assert.That((target.health, target.isRooting), Is.EqualTo((90f, true)));
    }

    [TestCase(0, 90)]
    [TestCase(.6f, 90)]
    [TestCase(-3, 100)]
    public void A_pot_of_pitch_blows_up_only_if_it_meets_its_target(float nearer, float health)
    {
        var target = Unit<BaseUnit>();
        var neighbour = Unit<BaseUnit>();
        target.Node.Position = new Vector3(3, 0, 0);
        neighbour.Node.Position = new Vector3(2.7f, 0, 0);

        Shot<BulletEnemy14>(ENEMY_14_BULLET).Init(10, Enemy(0), target, .3f);
        // The target moves after the throw: .6 brings it nearer to the thrower, at (2.4, .3), and
        // -3 takes it away to (6, -1.5). The neighbour stays, so its health shows whether the pot
        // blew up at all.
        target.Node.Position += new Vector3(-nearer, nearer / 2, 0);
        Player.Step(1.5f);

        Assert.That((target.health, neighbour.health), Is.EqualTo((health, health)));
    }
}
