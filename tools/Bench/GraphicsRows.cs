using Lampway.Desktop;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Bench;

/// <summary>The targets that need a window. Every frame is shown, as fast as the machine can.</summary>
static class GraphicsRows
{
    const int Width = 1280, Height = 720, Sprites = 2000;
    const float Frame = 1 / 60f;

    // All in one go, because a second window in the same process crashes.
    static readonly Lazy<(Result Sprites, (long MostDrawCalls, double Seconds, int Quads) Battle, double PopupSeconds)> Measured =
        new(() => InWindow(window => (InWorld(window, CompareSprites), InWorld(window, PlayBattle), InWorld(window, ChooseHeroes))));

    static (long MostDrawCalls, double Seconds, int Quads) Battle => Measured.Value.Battle;

    public static Row[] All =>
    [
        new("2,000 moving sprites against plain SpriteBatch calls", "1.25 times", () => Measured.Value.Sprites),
        new("draw calls on a full field", "12", () => new Result($"{Battle.MostDrawCalls} at most", Battle.MostDrawCalls <= 12)),
        new("frames a second on a full field at 1280x720", "55 or more", () =>
            new Result($"{1 / Battle.Seconds:0} ({Battle.Quads:#,0} quads)", 1 / Battle.Seconds >= 55)),
        new("frames a second of the choice of heroes over the world map", "55 or more", () =>
            new Result($"{1 / Measured.Value.PopupSeconds:0}", 1 / Measured.Value.PopupSeconds >= 55)),
    ];

    /// <summary>The two take turns, so that whatever else the machine does slows both alike.</summary>
    static Result CompareSprites(World world, Window window, Renderer renderer)
    {
        var camera = new Node("camera").Add<Camera>();
        var picture = world.Content.Load<Picture>("fx/hit")!;
        var swarm = new Circling[Sprites];
        for (var i = 0; i < Sprites; i++)
        {
            swarm[i] = new Node("sprite").Add<Circling>();
            swarm[i].middle = new Vector2(world.Random.Between(-9.5f, 9.5f), world.Random.Between(-5, 5));
            swarm[i].Node.Add<Sprite>().picture = picture;
        }

        using var batch = new SpriteBatch(window.Device);
        var page = new PagePixels(new PageCopy(picture.Page, Look.Normal), world.Content.Files);
        using var texture = new Texture2D(window.Device, page.Width, page.Height);
        texture.SetData(page.Pixels);
        var source = new Xna.Rectangle((int)picture.Area.Min.X, (int)picture.Area.Min.Y, (int)picture.Area.Size.X, (int)picture.Area.Size.Y);
        var scale = picture.Size.X / source.Width;
        Timing.WarmUp(() => Both());
        var turns = Enumerable.Range(0, Timing.Runs).Select(_ => Both()).ToList();
        var ours = Timing.Median(turns.Select(turn => turn.Ours));
        var plain = Timing.Median(turns.Select(turn => turn.Plain));
        return new Result($"{ours / plain:0.00} times ({ours * 1e3:0.0} ms against {plain * 1e3:0.0} ms)", ours / plain <= 1.25);

        (double Ours, double Plain) Both() => (Timing.Seconds(() => Show(world, window, renderer)), Timing.Seconds(ShowPlainly));

        void ShowPlainly()
        {
            window.Device.Clear(Xna.Color.Black);
            batch.Begin();
            foreach (var sprite in swarm)
                batch.Draw(texture, camera.ToScreen(sprite.Place), source, Xna.Color.White, 0, picture.Pivot / scale, scale, SpriteEffects.None, 0);
            batch.End();
            window.Present();
        }
    }

    static (long MostDrawCalls, double Seconds, int Quads) PlayBattle(World world, Window window, Renderer renderer)
    {
        FullField.Gather(world);
        world.Step(10);
        var mostDrawCalls = 0L;
        var seconds = Timing.MedianSeconds(() => mostDrawCalls = Math.Max(mostDrawCalls, Show(world, window, renderer)));
        var list = new DrawList { Glyphs = new Glyphs() };
        world.Draw(list);
        return (mostDrawCalls, seconds, list.Quads.Length);
    }

    static double ChooseHeroes(World world, Window window, Renderer renderer)
    {
        Startup.StartServices(world);
        RootScene.Instance.Screen(SceneNameConstants.WORLD_MAP);
        world.Step(1);
        RootScene.Instance.PopUp(SceneNameConstants.SELECT_HERO, Showroom.SampleFor(SceneNameConstants.SELECT_HERO));
        world.Step(1);
        return Timing.MedianSeconds(() => Show(world, window, renderer));
    }

    /// <summary>One whole frame; it gives the number of its draw calls.</summary>
    static long Show(World world, Window window, Renderer renderer)
    {
        world.Tick(Frame);
        renderer.Draw(world);
        var drawCalls = window.Device.Metrics.DrawCount;
        window.Present();
        return drawCalls;
    }

    static T InWorld<T>(Window window, Func<World, Window, Renderer, T> measure)
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 1);
        using var renderer = new Renderer(window.Device);
        return measure(world, window, renderer);
    }

    static T InWindow<T>(Func<Window, T> measure)
    {
        using var window = new Window(Width, Height, waitsForDisplay: false);
        var result = default(T)!;
        window.Run(() =>
        {
            result = measure(window);
            window.Close();
        });
        return result;
    }

    /// <summary>Flies round a point. Lower is nearer, as in a battle, so the order changes in every frame.</summary>
    sealed class Circling : Component
    {
        public Vector2 middle;

        public Vector3 Place
        {
            get
            {
                var (sin, cos) = float.SinCos((float)World.Clock.Now + middle.X);
                var place = middle + new Vector2(cos, sin) / 2;
                return new Vector3(place, place.Y);
            }
        }

        public override void Step() => Node.Position = Place;
    }
}
