/*
 * Steps the world by given times and counts or locates the particles through the quads they are
 * drawn as. Make sets a system up before it begins to play, and Places draws the world and turns
 * the middle of each quad back into a world position. The expected numbers rest on the default
 * life of one second.
 */
namespace Tests;

public class ParticleTests : WorldTest
{
    readonly DrawList _list = new();
    Camera _camera = null!;

    [SetUp]
    public void AddCamera() => _camera = new Node("camera").Add<Camera>();

    /// <summary>
    /// After the delay of .5 a burst lives until 1.5. With a rate of 10 the first particle comes at
    /// once, so .45 seconds give 5. Emission ends at 2.5, so at 3.05 those of 2.1 to 2.4 are left.
    /// A loop bursts every 2 seconds: that of 8.5 is gone at 9.6, and that of 10.5 adds 5 to the 10
    /// of the steady rate at 10.75.
    /// </summary>
    [TestCase(5, 0, false, .4f, 0, true)]
    [TestCase(5, 0, false, 1.4f, 5, true)]
    [TestCase(5, 0, false, 1.6f, 0, false)]
    [TestCase(0, 10, false, .95f, 5, true)]
    [TestCase(0, 10, false, 3.05f, 4, true)]
    [TestCase(0, 10, false, 3.55f, 0, false)]
    [TestCase(5, 0, true, 9.6f, 0, true)]
    [TestCase(5, 10, true, 10.75f, 15, true)]
    public void How_many_there_are_follows_from_the_time(int burst, float rate, bool loop, float seconds, int count, bool isAlive)
    {
        var particles = Make(it =>
        {
            it.burst = burst;
            it.rate = rate;
            it.loop = loop;
            it.delay = .5f;
            it.duration = 2;
        });

        World.Step(seconds);

        Assert.That((particles.IsAlive, Places().Count), Is.EqualTo((isAlive, count)));
    }

    [Test]
    public void Stopping_and_playing_reach_those_below()
    {
        var above = Make(it => it.burst = 1);
        Make(it =>
        {
            it.rate = 10;
            it.loop = true;
            it.speed = Vector2.One;
        }, above.Node);
        // The single burst is over by now, and the ten are those below, born in the last second.
        // After the stop at 2.05 no more are born, so at 2.55 those of 1.6 to 2.0 remain. They
        // keep the one above alive too, until the last has died.
        World.Step(2.05);
        Assert.That(Places(), Has.Count.EqualTo(10));

        above.Stop();
        World.Step(.5);
        Assert.That((above.IsAlive, Places().Count), Is.EqualTo((true, 5)));

        World.Step(.6);
        Assert.That((above.IsAlive, Places().Count), Is.EqualTo((false, 0)));

        above.Play();
        World.Step(.25);
        // One of the new burst, and three from below, born at 0, .1 and .2.
        Assert.That(Places(), Has.Count.EqualTo(1 + 3));
    }

    /// <summary>
    /// Turned by 90 degrees it flies up: 2 * .5 - 4 * .5 * .5 / 2 = .5. Gravity is not turned with
    /// the object. With a drag of 2 the height is 2 * (1 - 1/e) - 1 = .264.
    /// </summary>
    [TestCase(0, false, 4, .5f)]
    [TestCase(0, true, 1, .5f)]
    [TestCase(2, false, 4, .264f)]
    public void A_particle_flies_as_its_object_is_turned_and_falls_straight_down(float drag, bool leftBehind, float x, float y)
    {
        var particles = Make(it =>
        {
            it.burst = 1;
            it.direction = 0;
            it.spread = 0;
            it.speed = new(2);
            it.gravity = -4;
            it.drag = drag;
            it.leftBehind = leftBehind;
        });
        particles.Node.Angle = 90;
        particles.Node.Position = new Vector3(1, 0, 0);
        // Draws once at x 1 before the object moves on. One left behind has to stay there, the
        // others go along to 4.
        Places();

        particles.Node.Position = new Vector3(4, 0, 0);
        World.Step(.5);

        Assert.That(Vector2.Distance(Places().Single(), new(x, y)), Is.LessThan(1e-3));
    }

    [Test]
    public void On_a_real_time_canvas_they_count_in_screen_units_and_fly_through_a_pause()
    {
        var canvas = new Node("popup").Add<Canvas>();
        canvas.realTime = true;
        Make(it =>
        {
            it.burst = 1;
            it.spread = 0;
            it.speed = new(100);
            it.size = new(8);
        }, canvas.Node);
        // The world's time stands still, but the canvas runs on real time: half a second at 100
        // units brings the particle from 360 to 410, and its size of 8 adds 4 to each side.
        World.Clock.Scale = 0;

        World.Step(.5);
        World.Draw(_list);

        Assert.That(_list.Quads[0].Bounds,
            Is.EqualTo(new Rect(636, 406, 644, 414)).Using<Rect>((a, b) => (a.Min - b.Min).Length() + (a.Max - b.Max).Length() < .01f));
    }

    [Test]
    public void Drawing_them_makes_no_garbage_and_uses_up_no_chance()
    {
        var particles = Make(it =>
        {
            it.rate = 50;
            it.loop = true;
            it.leftBehind = true;
            it.colors = [Color.White, Color.Black];
            it.sizes = [1, 2];
        });
        using var twin = NewWorld(Files);
        // The twin starts with the same chances. One number of Looks is allowed for the whole run
        // and none of Random, however many particles are born and drawn.
        twin.Looks.Next();

        Assert.That(GarbageOf(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                particles.Node.Position += new Vector3(.01f, 0, 0);
                Tick();
                World.Draw(_list);
            }
        }), Is.Zero);
        Assert.That(World.Looks.Next(), Is.EqualTo(twin.Looks.Next()));
        Assert.That(World.Random.Next(), Is.EqualTo(twin.Random.Next()));
    }

    /// <summary>
    /// The node is inactive until the values are set, so that a burst or delay counts from the very
    /// start of playing.
    /// </summary>
    static Particles Make(Action<Particles> set, Node? parent = null)
    {
        var particles = new Node("particles", parent) { Active = false }.Add<Particles>();
        particles.alphas = [];
        set(particles);
        particles.Node.Active = true;
        return particles;
    }

    List<Vector2> Places()
    {
        World.Draw(_list);
        return [.. _list.Quads.ToArray().Select(quad => _camera.ToWorld(quad.Bounds.Centre).AsVector2())];
    }
}
