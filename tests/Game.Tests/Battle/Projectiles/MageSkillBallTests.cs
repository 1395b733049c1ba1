/*
 * Checks skill shots that act only after a flight or a wait: flowers, a falling star, a hanging
 * seed and a swinging ball. Each test steps to just before the decisive moment, checks that
 * nothing has happened yet, and then steps past it. Callbacks, health and BulletsOut give the
 * result.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

public class MageSkillBallTests : ShotTest
{
    [Test]
    public void Flowers_tell_once_who_stood_among_them_unless_their_druid_has_left([Values] bool hasLeft)
    {
        // The flowers open at 3.2, so this enemy is .2 away and the other 1.8.
        var near = Enemy(3);
        var far = Enemy(5);
        List<BaseUnit?> told = [];
        Shot<ArcaneDruidSkill0Bullet>(ARCANE_DRUID_SKILL0_IMPACT).Init(new(3.2f, 0, 0), Tower, struck => told.AddRange(struck.Select(it => it.Unit)));
        // The object stays the same but begins a new life, so it must not receive what its former
        // self had started.
        if (hasLeft)
            Reuse(Tower);

        Player.Step(2);
        Assert.That(told, Is.EqualTo(hasLeft ? [] : new[] { near }));
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void A_star_falls_where_its_target_will_be_and_strikes_for_each_touch_at_the_end_of_its_way()
    {
        var target = Enemy(2, pace: 2);
        var early = Enemy(9);
        var late = Enemy(9);
        var twice = Enemy(9);
        var gone = Enemy(9);
        var star = Shot<MysticSkill0Ball>(MYSTIC_SKILL0_BULLET);
        star.Init(10, .6f, Tower, target);

        // The first touch comes too early to count. The later ones count but hurt only at the end,
        // so the enemy touched twice loses 2 * 10 there, and the inactive one nothing.
        Touch(.2f, early);
        Touch(.1f, late, twice, gone);
        Touch(.02f, twice);
        gone.Node.Active = false;
        Assert.That((target.health, late.health), Is.EqualTo((100f, 100f)));
        Player.Step(.1f);

        Assert.That(target.health, Is.EqualTo(90));
        Assert.That(early.health, Is.EqualTo(100));
        Assert.That(late.health, Is.EqualTo(90));
        Assert.That(twice.health, Is.EqualTo(80));
        Assert.That(gone.health, Is.EqualTo(100));
        Assert.That(BulletsOut, Is.Zero);

        // Puts enemies on the star and takes them away again. The second short step lets the star
        // notice that they left, so that the next touch is a new one.
        void Touch(float after, params Marcher[] enemies)
        {
            Player.Step(after);
            Place(enemies, star.Node.WorldPosition);
            Player.Step(.02f);
            Place(enemies, new(9, 0, 0));
            Player.Step(.02f);
        }

        static void Place(Marcher[] enemies, Vector3 place) => Array.ForEach(enemies, it => it.Node.Position = place);
    }

    [Test]
    public void A_seed_hangs_for_a_second_unless_it_is_sent_before([Values] bool isSent)
    {
        List<object?> told = [];
        var seed = Shot<GrandoDruidBallBullet>(GRANDO_DRUID_BALL);
        seed.Init(flyTime: 1, new(0, 3, 0), new(2, 0, 0), "data", told.Add);

        Player.Step(.5f);
        Assert.That(seed.Node.WorldPosition, Is.EqualTo(new Vector3(0, 3, 0)));
        if (isSent)
            seed.Fly();
        // The flight takes 1 second, so a seed sent after .5 lands at 1.5, and one left alone at
        // 2. Both are checked .1 seconds before and after.
        Player.Step(isSent ? .9f : 1.4f);
        Assert.That(told, Is.Empty);
        Player.Step(.2f);
        Assert.That(told, Is.EqualTo(["data"]));
        Assert.That(BulletsOut, Is.Zero);
    }

    /// <summary>
    /// At speed 5, a distance of 2 takes .4 seconds. A distance of 30 would take 6, but the flight
    /// lasts no longer than 1.
    /// </summary>
    [TestCase(2, .4f)]
    [TestCase(30, 1)]
    public void A_light_ball_swings_to_both_sides_and_is_there_in_time_however_the_battle_was_paused(float x, float seconds)
    {
        var target = Enemy(x);
        // Start and target now lie on the x axis, so the sign of Y tells the side of the swing.
        target.effectPoint = Vector3.Zero;
        var ball = BulletSpawner.Take<LightBall>(LIGHT_BALL, Vector3.Zero);
        ball.speed = 5;
        // The clock stands still from before Init until a second later, and that second must not
        // count as flight.
        World.Clock.Scale = 0;
        ball.Init(10, side: 1, Tower, target, showTrailMarkMagic: false);
        Player.Step(1);
        World.Clock.Scale = 1;

        Player.Step(seconds / 4);
        Assert.That(ball.Node.WorldPosition.Y, Is.Positive);
        Player.Step(seconds / 2);
        Assert.That(ball.Node.WorldPosition.Y, Is.Negative);
        Assert.That(target.health, Is.EqualTo(100));
        Player.Step(seconds / 4 + .05f);
        Assert.That((target.health, BulletsOut), Is.EqualTo((90f, 0)));
    }
}
