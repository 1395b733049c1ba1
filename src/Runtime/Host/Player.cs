using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>Thrown if a <see cref="Player"/> can't do something. The message ends with everything that is on the screen.</summary>
public sealed class PlayerException(string message) : Exception(message);

/// <summary>Plays a running game as a person would, for tests, tools and <c>--tap</c>: uses the same input, and lets time pass meanwhile.</summary>
public sealed class Player(World world)
{
    internal const float TickSeconds = 1 / 60f;

    /// <summary>For tapping and dragging widgets, in screen units.</summary>
    public Surface Screen => field ??= new Surface(this, isMap: false);

    /// <summary>For tapping and dragging things in the world, such as a battle's towers, in world units.</summary>
    public Surface Map => field ??= new Surface(this, isMap: true);

    internal World World => world;

    public void Step(float seconds)
    {
        for (var i = 0; i < TicksIn(seconds); i++)
            Tick();
    }

    /// <summary>Lets time pass until something has happened. Throws if it hasn't after this many seconds of the world's unscaled time.</summary>
    public void StepUntil(Func<bool> done, float atMost, [CallerArgumentExpression(nameof(done))] string awaited = "")
    {
        world.Enter();
        for (var i = 0; !done(); i++)
        {
            if (i >= TicksIn(atMost))
                throw Failure($"Waited {atMost} s in vain for {awaited}");
            Tick();
        }
    }

    public void Press(Key key)
    {
        world.Input.Press(key);
        Tick();
        world.Input.Release(key);
        Tick();
    }

    /// <summary>Types into whatever has the focus. Backspace is '\b'.</summary>
    public void Type(string letters)
    {
        foreach (var letter in letters)
            world.Input.Type(letter);
        Tick();
    }

    /// <summary>True if something with this name or path is in view, at least partly, even if it is covered.</summary>
    public bool Sees(string name) => Sight.Named(world, name).Exists(sight => sight.IsSeen);

    /// <summary>A component on or below a visible object with this name or path; without a name, on any active one. Throws if it's missing.</summary>
    public T Find<T>(string name = "") where T : class =>
        (name == "" ? world.First<T>() : Sight.Named(world, name).Select(sight => sight.Node.GetBelow<T>()).FirstOrDefault(found => found != null))
        ?? throw Failure($"No {typeof(T).Name} is shown{(name == "" ? "" : $" on '{name}'")}");

    /// <summary>Everything that is shown, as an indented text.</summary>
    public string Describe() => PlayerReport.Of(world);

    internal static int TicksIn(float seconds) => (int)Math.Ceiling(seconds / TickSeconds - .01);

    internal void Tick() => world.Step(TickSeconds);

    internal PlayerException Failure(string what) => new($"{what}\n\n{Describe()}");
}
