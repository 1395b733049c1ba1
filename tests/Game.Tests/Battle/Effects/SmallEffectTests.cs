/*
 * Checks small visual components one by one, mostly by building an object from a line of XML with
 * Make, stepping the game and reading the object's state.
 */
namespace Lampway.Tests;

public class SmallEffectTests : GameTest
{
    /// <summary>
    /// The number shown isn't simply cut down: 0.995 of 10 objects is 9.95 and shows all 10.
    /// </summary>
    [TestCase(0, 0)]
    [TestCase(.3f, 3)]
    [TestCase(.995f, 10)]
    [TestCase(1, 10)]
    public void A_gauge_shows_the_first_of_its_objects(float share, int shown)
    {
        var gauge = new Node("gauge").Add<ParticlesAnimation>();
        gauge.particles = [.. Enumerable.Range(0, 10).Select(_ => new Node("mote"))];

        gauge.SetPercent(share);

        Assert.That(gauge.particles.Where(it => it.Active), Is.EqualTo(gauge.particles.Take(shown)));
    }

    [Test]
    public void Particles_that_end_their_object_do_so_only_after_the_last_has_died()
    {
        var smoke = Make("<Particles rate='5' loop='true' life='1' /><Effect_AutoDestructParticles />");
        Player.Step(3);
        smoke.Get<Particles>()!.Stop();
        // A particle lives 1 second, so the youngest can still be alive 0.9 seconds after the
        // stop, but not after 1.6.
        Player.Step(.9f);
        Assert.That(smoke.Exists());

        Player.Step(.7f);
        Assert.That(smoke.Exists(), Is.False);
    }

    [Test]
    public void A_spin_goes_by_the_games_time()
    {
        var wheel = Make("<AutoRotate speed='90' />");
        World.Clock.Scale = 2;
        // One second at double scale is two seconds of game time, and 2 times 90 degrees gives
        // 180.
        Player.Step(1);
        Assert.That(wheel.Angle, Is.EqualTo(180).Within(4));
    }

    [Test]
    public void What_faces_its_way_turns_its_top_there()
    {
        // Without gravity the velocity keeps pointing right, which is a turn of -90 degrees from
        // up.
        var dart = Make("<Body velocity='2,0' gravityScale='0' /><ForcusMovementDirect />");
        Player.Step(.1f);
        Assert.That(dart.Angle, Is.EqualTo(-90).Within(.01));
    }

    [Test]
    public void A_trail_that_was_reset_leaves_no_streak_from_its_old_place()
    {
        var comet = Make("<Trail seconds='5' /><ResetTrail listTrail='#root' />");
        // The object has nothing to draw but its trail, so the quads counted here are the streak.
        int QuadsAfterMove()
        {
            var list = new DrawList();
            comet.Position += Vector3.UnitX;
            Tick();
            World.Draw(list);
            return list.Quads.Length;
        }
        new Node("camera").Add<Camera>();
        QuadsAfterMove();
        Assert.That(QuadsAfterMove(), Is.Positive);

        var reset = comet.Get<ResetTrail>()!;
        // Switching the component off and on is what triggers the reset.
        reset.enabled = false;
        reset.enabled = true;

        Assert.That(QuadsAfterMove(), Is.Zero);
    }

    /// <summary>
    /// The file name and the template name must both be "sample", or the copy isn't found.
    /// </summary>
    Node Make(string components)
    {
        UseFiles(("objects/sample.xml", $"<object>{components}</object>"));
        return World.Content.Template("sample")!.Copy();
    }
}
