using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>Something that a player tried didn't work. The message ends with all that he saw.</summary>
public sealed class PlayerException(string message) : Exception(message);

/// <summary>Does to a world what a hand does, through the same input, and lets time pass meanwhile.</summary>
public sealed class Player(World world)
{
    internal const float TickSeconds = 1 / 60f;

    /// <summary>His hand on the widgets, in screen units.</summary>
    public Surface Screen => field ??= new Surface(this, isMap: false);

    /// <summary>The same hand in the world that the battle's camera shows.</summary>
    public Surface Map => field ??= new Surface(this, isMap: true);

    internal World World => world;

    public void Step(float seconds)
    {
        for (var i = 0; i < TicksIn(seconds); i++)
            Tick();
    }

    /// <summary>Fails if it hasn't happened after so many seconds of real time.</summary>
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

    /// <summary>Types into whatever has the focus; '\b' is backspace.</summary>
    public void Type(string letters)
    {
        foreach (var letter in letters)
            world.Input.Type(letter);
        Tick();
    }

    /// <summary>Whether something of that name or path is active, on the screen and not faded out. It may be covered.</summary>
    public bool Sees(string name) => Sight.Named(world, name).Exists(sight => sight.IsSeen);

    /// <summary>The component on or below the shown object of that name; without a name, the first active one.</summary>
    public T Find<T>(string name = "") where T : class =>
        (name == "" ? world.First<T>() : Sight.Named(world, name).Select(sight => sight.Node.GetBelow<T>()).FirstOrDefault(found => found != null))
        ?? throw Failure($"No {typeof(T).Name} is shown{(name == "" ? "" : $" on '{name}'")}");

    /// <summary>All that is shown, as an indented text.</summary>
    public string Describe() => PlayerReport.Of(world);

    internal static int TicksIn(float seconds) => (int)Math.Ceiling(seconds / TickSeconds - .01);

    internal void Tick() => world.Step(TickSeconds);

    internal PlayerException Failure(string what) => new($"{what}\n\n{Describe()}");
}
