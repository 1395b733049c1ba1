using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>A value that can be used like a static one, but of which each <see cref="World"/> has its own. It is made when first used.</summary>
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
