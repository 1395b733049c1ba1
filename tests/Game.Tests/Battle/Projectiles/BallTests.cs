/*
 * Checks balls that home in on a unit: their delay, their chase and their end when the target is
 * replaced or missing. The callback collects where each ball ended, and a last test checks the
 * curve function Bezier.GetPoint by itself.
 */
using static Lampway.BulletIdConstants;

namespace Lampway.Tests;

public class BallTests : ShotTest
{
    /// <summary>
    /// An armour of 100 leaves the mage ball's 10 damage whole and halves the other's to 5. That
    /// one gets a tower sure to crit, so 95 also shows that it doesn't crit.
    /// </summary>
    [TestCase(MAGE_BALL, 90)]
    [TestCase(ENEMY_22_BULLET, 95)]
    public void It_waits_and_then_follows_a_target_that_turns_round(int id, float health)
    {
        var target = Enemy(3, pace: 2);
        var ball = Shot<MagicBall>(id);
        List<Vector3> ends = [];
        target.armor = 100;
        Tower.critChance = id == ENEMY_22_BULLET ? 1 : 0;
        Tower.critDamage = 1;

        ball.Init(10, Tower, target, ends.Add, timeDelay: .5f);
        Player.Step(.45f);
        Assert.That(ball.Node.WorldPosition, Is.EqualTo(Vector3.UnitY));
        Player.Step(.15f);
        target.Pace = -2;
        Player.StepUntil(() => BulletsOut == 0, atMost: 2);

        Assert.That(target.health, Is.EqualTo(health));
        Assert.That(Vector3.Distance(ends.Single(), target.EffectPoint), Is.LessThan(.1f));
    }

    [Test]
    public void It_leaves_alone_whoever_takes_its_targets_place()
    {
        var target = Enemy(3);
        List<Vector3> ends = [];
        Shot<MagicBall>(MAGE_BALL).Init(10, Tower, target, ends.Add, 0);
        Player.Step(.1f);

        // The ball must fly on to X 3, where it last saw its target, though the same object now
        // stands elsewhere.
        Reuse(target);
        target.Node.Position = new Vector3(-4, 0, 0);
        Player.Step(2);

        Assert.That(target.health, Is.EqualTo(100));
        Assert.That(ends.Single().X, Is.EqualTo(3));
        Assert.That(BulletsOut, Is.Zero);
    }

    [Test]
    public void Without_a_target_it_ends_at_once()
    {
        var told = 0;
        Shot<MagicBall>(MAGE_BALL).Init(10, Tower, null, _ => told++, 0);
        Assert.That((told, BulletsOut), Is.EqualTo((1, 0)));
    }

    /// <summary>
    /// Values of t outside 0 to 1 give the nearer end. At .5 the weights are 1/8, 3/8, 3/8 and 1/8,
    /// so x = 1.5 + .5 = 2 and y = .75 + .75 = 1.5.
    /// </summary>
    [TestCase(-.5f, 0, 0)]
    [TestCase(.5f, 2, 1.5f)]
    [TestCase(2, 4, 0)]
    public void A_curve_stays_between_its_ends(float t, float x, float y) =>
        Assert.That(Bezier.GetPoint(Vector3.Zero, new(0, 2, 0), new(4, 2, 0), new(4, 0, 0), t), Is.EqualTo(new Vector3(x, y, 0)));
}
