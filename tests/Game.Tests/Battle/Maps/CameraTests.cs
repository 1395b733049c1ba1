namespace Lampway.Tests;

public class CameraTests : MapTest
{
    Rect Seen => new(View.myCamera.ToWorld(Vector2.Zero).AsVector2(), View.myCamera.ToWorld(World.Screen.Size).AsVector2());

    [Test]
    public void The_battle_is_drawn_once()
    {
        Open(map: 1);
        List<Camera> cameras = [];
        View.Node.GetAll(cameras);
        Assert.That(cameras, Is.EqualTo([View.myCamera]));
    }

    [TestCase(1120, 630, true)]
    [TestCase(1120, 840, true)]
    [TestCase(2520, 1080, true)]
    [TestCase(3840, 1080, false)]
    public void No_window_shows_more_than_is_painted(int width, int height, bool showsWholeField)
    {
        Open(map: 1);
        Host.ScreenSize = new Vector2(width, height);
        Tick();
        Assert.That(Seen.Size.Y, showsWholeField ? Is.EqualTo(11.52f).Within(.01f) : Is.LessThan(11));

        foreach (var notches in (float[])[0, 3, 30, -30])
        {
            Wheel(notches, at: Vector2.Zero);
            AssertPainted();
            Player.Screen.Drag(new(100, 100), new(1200, 700), .1f);
            AssertPainted();
        }

        void AssertPainted() => Assert.That(Vector2.Max(-Seen.Min, Seen.Max), Is.EqualTo(Vector2.Min(Vector2.Max(-Seen.Min, Seen.Max), new(13.85f, 5.77f))));
    }

    [Test]
    public void The_wheel_zooms_where_the_view_stands_and_a_drag_takes_the_map_along()
    {
        Open(map: 1);
        var (from, to) = (new Vector2(800, 400), new Vector2(700, 430));
        Wheel(3, at: from);
        Assert.That(Seen.Size.Y, Is.LessThan(9));
        Assert.That(Seen.Centre.Length(), Is.LessThan(.01f));

        var place = View.myCamera.ToWorld(from);
        Player.Screen.Drag(from, to, .2f);
        Assert.That(Vector2.Distance(View.myCamera.ToScreen(place), to), Is.LessThan(10), "The map should follow the pointer, except for the first few pixels");
    }

    [TestCase(20, 1)]
    [TestCase(40, 0)]
    public void A_slow_press_may_stray_and_still_be_a_tap(float way, int expected)
    {
        Open(map: 1);
        var taps = 0;
        View.OnTap += _ => taps++;
        Player.Screen.Drag(new(640, 300), new(640 + way, 300), .5f);
        Assert.That(taps, Is.EqualTo(expected));
    }

    [Test]
    public void A_led_zoom_runs_during_a_pause_stays_on_the_map_and_gives_the_view_back()
    {
        Open(map: 1);
        World.Clock.Scale = 0;
        (Rect Seen, CameraController.CAMERA_STATE State) near = default;

        View.ZoomCamera(3, new Vector3(20, 20, 0), .5f, () => near = (Seen, View.cameraState));
        Tick(40);
        View.RevertZoomCamera(.5f);
        Tick(40);

        Assert.That(Vector2.Distance(near.Seen.Max, View.Field.Max) + Math.Abs(near.Seen.Size.Y - 6), Is.LessThan(.01f));
        Assert.That(Vector2.Distance(Seen.Min, View.Field.Min), Is.LessThan(.01f));
        Assert.That((near.State, View.cameraState), Is.EqualTo((CameraController.CAMERA_STATE.LOCK, CameraController.CAMERA_STATE.FREE)));
    }

    [TestCase(CameraController.CAMERA_STATE.FREE, .1f, 1)]
    [TestCase(CameraController.CAMERA_STATE.FREE, 1.2f, 0)]
    [TestCase(CameraController.CAMERA_STATE.LOCK, .1f, 0)]
    public void Only_a_short_press_on_a_free_view_is_a_tap(CameraController.CAMERA_STATE state, float seconds, int expected)
    {
        Open(map: 1);
        var taps = 0;
        View.OnTap += _ => taps++;
        View.cameraState = state;

        // An earlier press must not shorten the next one.
        Press(.05f);
        Player.Step(.85f);
        taps = 0;
        Press(seconds);

        Assert.That(taps, Is.EqualTo(expected));
    }

    [TestCase(0, .6f, "enemy")]
    [TestCase(.7f, .3f, "hero", Description = "Though the enemy is nearer")]
    [TestCase(-7.65f, -1.25f, "spot", Description = "Though a soldier stands on it")]
    [TestCase(5, .5f, "tower", Description = "Though a hero stands before it")]
    [TestCase(5, .1f, "hero", Description = "Below the tower")]
    [TestCase(5, 1.2f, "tower", Description = "Above his head")]
    [TestCase(5.3f, .5f, "tower", Description = "Beside him")]
    [TestCase(0, 2, null)]
    public void A_tap_finds_what_the_player_means(float x, float y, string? expected)
    {
        Open(map: 1);
        foreach (var (tag, place) in ((string, Vector2)[])[("enemy", new(.45f, 0)), ("hero", new(1, 0)), ("soldier", new(-7.65f, -1.3f)), ("hero", new(5, 0))])
            new Node(tag) { Tag = tag, Position = MapController.OnMap(place) }.Add<BaseUnit>().effectHeadPoint = Vector3.UnitY;
        new Node("tower") { Tag = "tower", Position = MapController.OnMap(new(5, .2f)) }.Add<BaseUnit>().effectHeadPoint = 2 * Vector3.UnitY;

        var hit = new TapFinder(World).At(new Vector2(x, y));

        Assert.That(hit is TowerPointController ? "spot" : (hit as BaseUnit)?.Node.Tag, Is.EqualTo(expected));
    }

    void Wheel(float notches, Vector2 at)
    {
        World.Input.MoveTo(at);
        World.Input.TurnWheel(notches);
        Player.Step(.2f);
    }

    void Press(float seconds)
    {
        World.Input.Press(new Vector2(640, 700));
        Player.Step(seconds);
        World.Input.Release(new Vector2(645, 700));
        Tick();
    }
}
