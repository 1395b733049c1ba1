using System.Reflection;

namespace Lampway.Bench;

/// <summary>A world with a <see cref="Skirmish"/> in it, and a player who sends his hero about and has him throw bombs.</summary>
public sealed class SkirmishGame : IDisposable
{
    const int FramesASecond = 60, TicksOfATap = 2;

    static readonly Vector2 BombButton = new(60, 60);

    readonly BlindHost _host = new();
    readonly Player _player;
    readonly DrawList? _seen;
    int _secondsPlayed;

    /// <param name="seen">Filled after each frame; without it the game is blind.</param>
    public SkirmishGame(int seed, DrawList? seen = null)
    {
        World = new World(_host, Files, SettingsStore.InMemory(), seed) { SortingLayers = ["map", "ground", "unit", "bullet", "Effect", "bar", "UI"] };
        foreach (var side in Enum.GetValues<Side>())
            World.Contacts.NameLayer((int)side, side.ToString().ToLowerInvariant());
        World.Contacts.Sees((int)Side.FriendSight, (int)Side.Foe);
        World.Contacts.Sees((int)Side.FoeSight, (int)Side.Friend);
        var template = World.Content.Template("Skirmish/skirmish");
        ThrowWhatWasReported();
        (_player, _seen, Battle) = (new Player(World), seen, template!.Copy().Get<Skirmish>()!);
    }

    /// <summary>The game's pictures, figures and sounds, with the templates that lie beside this code.</summary>
    public static ContentFiles Files { get; } = ReadFiles(typeof(Skirmish).Assembly);

    public World World { get; }
    public Skirmish Battle { get; }

    /// <summary>The gold, and the place and health of everyone, to the last digit.</summary>
    public string State
    {
        get
        {
            var fighters = new List<Fighter>();
            Battle.Node.GetAll(fighters);
            var places = fighters.Select(it => $"{it.Health} at {it.Node.Position}");
            return $"{Battle.Gold} gold, hero at {Battle.hero.Node.Position}\n{string.Join('\n', places)}";
        }
    }

    /// <summary>Each second begins with a tap: on the ground and on the bomb by turns.</summary>
    public SkirmishGame Play(int seconds)
    {
        for (var end = _secondsPlayed + seconds; _secondsPlayed < end; _secondsPlayed++)
        {
            var tap = _secondsPlayed % 2 == 1 ? BombButton : new Vector2(640, 360) + new Vector2(450, 200) * Vector2.Sin(new Vector2(1, .7f) * _secondsPlayed);
            _player.Screen.Tap(tap.X, tap.Y);
            for (var frame = TicksOfATap; frame < FramesASecond; frame++)
            {
                _player.Step(1f / FramesASecond);
                if (_seen != null)
                    World.Draw(_seen);
            }
        }
        ThrowWhatWasReported();
        return this;
    }

    /// <summary>The bytes allocated in each of so many stretches of 10 s of fighting, after 60 s of it.</summary>
    public static long[] SteadyGarbage(int seed, DrawList? seen = null, int stretches = 1)
    {
        using var game = new SkirmishGame(seed, seen).Play(60);
        var bytes = new long[stretches];
        for (var i = 0; i < stretches; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Play(10);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return bytes;
    }

    /// <summary>The <see cref="State"/> after so many seconds.</summary>
    public static string Outcome(int seed, int seconds, DrawList? seen = null)
    {
        using var game = new SkirmishGame(seed, seen);
        return game.Play(seconds).State;
    }

    public void Dispose() => World.Dispose();

    static ContentFiles ReadFiles(Assembly code) => ContentFiles.OfProject(code).With(
        [.. code.GetManifestResourceNames().Select(path => (path, new StreamReader(code.GetManifestResourceStream(path)!).ReadToEnd()))]);

    void ThrowWhatWasReported()
    {
        if (_host.Reports.Count > 0)
            throw new InvalidOperationException(string.Join('\n', _host.Reports.Select(it => it.What)), _host.Reports[0].Error);
    }
}
