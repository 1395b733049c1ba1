using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>State that looks static and lives in the current world: made at its first use, gone with the world.</summary>
public sealed class PerWorld<T>(Func<T> make)
{
    public T Value
    {
        get => World.Current.States.TryGetValue(this, out var state) ? ((StrongBox<T>)state).Value! : Value = make();
        set
        {
            if (World.Current.States.TryGetValue(this, out var state))
                ((StrongBox<T>)state).Value = value;
            else
                World.Current.States[this] = new StrongBox<T>(value);
        }
    }
}
