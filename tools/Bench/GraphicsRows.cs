using Lampway.Desktop;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Bench;

/// <summary>The benchmark's targets that need a window. Every frame is shown, as fast as the machine can.</summary>
static class GraphicsRows
{
    const int Width = 1280, Height = 720, Sprites = 2000;
    const float Frame = 1 / 60f;

    /// <summary>A frame that takes no longer than this always passes, whatever the comparison with a plain one says.</summary>
    const double SmoothSeconds = .018;

    // All are measured in one window, because a second one in the same process crashes.
    static readonly Lazy<(Result Sprites, (long MostDrawCalls, Result Frame) Battle, Result Popup)> Measured =
        new(() => InWindow(window => (InWorld(window, CompareSprites), InWorld(window, PlayBattle), InWorld(window, ChooseHeroes))));

    static (long MostDrawCalls, Result Frame) Battle => Measured.Value.Battle;

    public static Row[] All =>
    [
        new("2,000 moving sprites against plain SpriteBatch calls", "1.25 times", () => Measured.Value.Sprites),
        new("draw calls on a full field", "12", () => new Result($"{Battle.MostDrawCalls} at most", Battle.MostDrawCalls <= 12)),
        new("a frame of a full field at 1280x720 against a plain one", "1.25 times, or 18 ms", () => Battle.Frame),
        new("a frame of the choice of heroes over the world map against a plain one", ".6 times, or 18 ms", () => Measured.Value.Popup),
    ];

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
        return InTurns(() => Show(world, window, renderer), ShowPlainly, mostTimes: 1.25);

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

    static (long MostDrawCalls, Result Frame) PlayBattle(World world, Window window, Renderer renderer)
    {
        FullField.Gather(world);
        world.Step(10);
        using var plainField = new PlainField(window, world.Content);
        var mostDrawCalls = 0L;
        var frame = InTurns(() => mostDrawCalls = Math.Max(mostDrawCalls, Show(world, window, renderer)), plainField.Show, mostTimes: 1.25, SmoothSeconds);
        return (mostDrawCalls, frame);
    }

    static Result ChooseHeroes(World world, Window window, Renderer renderer)
    {
        Startup.StartServices(world);
        RootScene.Instance.Screen(SceneNameConstants.WORLD_MAP);
        world.Step(1);
        RootScene.Instance.PopUp(SceneNameConstants.SELECT_HERO, Showroom.SampleFor(SceneNameConstants.SELECT_HERO));
        world.Step(1);
        using var plainField = new PlainField(window, world.Content);
        return InTurns(() => Show(world, window, renderer), plainField.Show, mostTimes: .6, SmoothSeconds);
    }

    /// <summary>Measures both in turns and compares the shortest times, because a busy machine may slow one more than the other, but not at every moment.</summary>
    /// <param name="mostTimes">How many times as long as the plain calls ours may take.</param>
    /// <param name="alwaysFine">Ours always passes if it takes no longer than this, in seconds.</param>
    static Result InTurns(Action ours, Action plain, double mostTimes, double alwaysFine = 0)
    {
        Timing.WarmUp(() => Both());
        var turns = Enumerable.Range(0, Timing.Runs).Select(_ => Both()).ToList();
        var (least, leastPlain) = (turns.Min(turn => turn.Ours), turns.Min(turn => turn.Plain));
        var times = least / leastPlain;
        return new Result($"{times:0.00} times ({least * 1e3:0.0} ms against {leastPlain * 1e3:0.0} ms)", times <= mostTimes || least <= alwaysFine);

        (double Ours, double Plain) Both() => (Timing.Seconds(ours), Timing.Seconds(plain));
    }

    /// <summary>Runs a tick, draws and shows one frame. Returns the number of its draw calls.</summary>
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

    /// <summary>
    /// Draws a picture like that of a full battle with plain SpriteBatch calls: the ground, and on it about as many sprites, as large, as crooked, and from
    /// all over a large texture. The time that this takes is what our frames are compared to.
    /// </summary>
    sealed class PlainField : IDisposable
    {
        const int Sprites = 8000, Side = 22, Density = 2;

        readonly Window _window;
        readonly SpriteBatch _batch;
        readonly Texture2D _ground;

        public PlainField(Window window, Content content)
        {
            var page = new PagePixels(new PageCopy(content.Load<Picture>("maps/campaign/04-toll-bridge")!.Page, Look.Normal), content.Files);
            _window = window;
            _batch = new SpriteBatch(window.Device);
            _ground = new Texture2D(window.Device, page.Width, page.Height);
            _ground.SetData(page.Pixels);
        }

        public void Show()
        {
            var random = new Random(1);
            _batch.Begin();
            _batch.Draw(_ground, Xna.Vector2.Zero, null, Xna.Color.White, 0, Xna.Vector2.Zero, 1f / Density, SpriteEffects.None, 0);
            for (var i = 0; i < Sprites; i++)
            {
                var place = new Xna.Vector2(random.Next(Width), random.Next(Height));
                var source = new Xna.Rectangle(random.Next(_ground.Width - Side * Density), random.Next(_ground.Height - Side * Density), Side * Density, Side * Density);
                _batch.Draw(_ground, place, source, Xna.Color.White, i, Xna.Vector2.Zero, 1f / Density, SpriteEffects.None, 0);
            }
            _batch.End();
            _window.Present();
        }

        public void Dispose()
        {
            _batch.Dispose();
            _ground.Dispose();
        }
    }

    /// <summary>Moves its object in a circle. What is lower on the screen is nearer, as in a battle, so that the drawing order changes in every frame.</summary>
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
