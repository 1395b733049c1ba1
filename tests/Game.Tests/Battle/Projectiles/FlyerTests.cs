/*
 * Checks shots that carry a callback to a unit, a place or a moment, and that it comes once with
 * the right argument or not at all. Tests collect what is told in a list or a counter and step
 * past the end of the shot.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

/// <summary>Tests shots that do no damage themselves, but report where or on whom they land.</summary>
public class FlyerTests : ShotTest
{
    [Test]
    public void One_sent_to_a_unit_tells_of_it_or_of_nobody_once_that_has_left([Values] bool leaves)
    {
        var target = Enemy(3, pace: 1);
        var told = new List<BaseUnit?>();
        Shot<FlyToTargetBullet>(FLY_TO_TARGET).Init(speed: 5, Vector3.UnitY, target, told.Add);
        Player.Step(.3f);
        // The object lives on as another unit, so the shot must report null instead of the unit it
        // was sent to.
        if (leaves)
            Reuse(target);
        Player.Step(1.5f);

        Assert.That(told, Is.EqualTo([leaves ? null : target]));
        Assert.That((target.health, BulletsOut), Is.EqualTo((100f, 0)));
    }

    /// <summary>
    /// Unlike a magic ball without a target, this one ends without calling back.
    /// </summary>
    [Test]
    public void One_sent_to_nobody_is_gone_at_once_and_tells_nothing()
    {
        Shot<FlyToTargetBullet>(FLY_TO_TARGET).Init(speed: 5, Vector3.UnitY, target: null, _ => Assert.Fail());
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void One_sent_to_a_place_waits_and_tells_where_it_arrived()
    {
        var wisp = Shot<FlyToPoistionBullet>(FLY_TO_POSITION);
        var told = new List<Vector3>();
        wisp.Init(Vector3.Zero, new(2, 0, 0), told.Add, showTrailMarkMagic: false, timeDelay: .3f);

        Player.Step(.25f);
        Assert.That(wisp.Node.WorldPosition, Is.EqualTo(Vector3.Zero));
        Player.Step(1);

        Assert.That(told, Is.EqualTo([new Vector3(2, 0, 0)]));
    }

    // The shot flies from 0 to 4 in one second, and touches whoever stands as high as it is there.
    [TestCase(2, 1, 4)]
    [TestCase(3.6f, .9f, 3.6f)]
    public void A_lobbed_one_comes_down_early_only_on_whom_it_meets_near_its_end(float enemyAt, float landsAfter, float landsAt)
    {
        var ball = Shot<ParabolBallBullet>(PARABOLA_BALL);
        var told = new List<object?>();
        var enemy = Enemy(enemyAt);
        ball.Init(timeFly: 1, liveTime: 1.5f, Vector3.Zero, new(4, 0, 0), "news", told.Add, LayerConstants.ENEMY_ONLY);
        // The enemy is lifted to the ball's height at each check, so the two touch as soon as
        // their X agrees. At 2, halfway, the ball must pass it by; at 3.6 it lands on it.
        Player.StepUntil(() =>
        {
            enemy.Node.Position = enemy.Node.Position with { Y = ball.Node.WorldPosition.Y };
            return told.Count > 0;
        }, atMost: 2);

        Assert.That(told, Is.EqualTo(["news"]));
        Assert.That(ball.Node.WorldPosition.X, Is.EqualTo(landsAt).Within(.3));
        Assert.That(World.Clock.Now, Is.EqualTo(landsAfter).Within(.1));
        // The live time of 1.5 counts from the launch: a ball that lands at 1 is still out at 1.4
        // and gone at 1.6.
        Player.Step(.4f);
        Assert.That(BulletsOut, Is.EqualTo(1));
        Player.Step(.2f);
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void A_flare_that_is_taken_back_calls_nobody_in_its_next_use_either()
    {
        var calls = 0;
        var flare = Shot<InvokeMethodBullet>(INVOKE_METHOD);
        flare.Init(timeCallback: .3f, time: 1, () => calls++, Vector3.Zero, isFlip: false);
        Player.Step(.1f);
        flare.PushBulletToPool();

        // The first flare would have called .2 seconds into this use. Had its callback survived,
        // calls would be 11 and not 10.
        Shot<InvokeMethodBullet>(INVOKE_METHOD).Init(timeCallback: .5f, time: .5f, () => calls += 10, Vector3.Zero, isFlip: false);
        Player.Step(.6f);

        Assert.That((calls, BulletsOut), Is.EqualTo((10, 0)));
    }
}
