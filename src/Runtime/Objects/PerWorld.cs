using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>A value that can be used like a static one, but belongs to the current world. It is made when first used, and disappears with the world.</summary>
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
