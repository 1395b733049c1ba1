namespace Runtime;

/// <summary>A method of one component that listens to an event or signal of another, because a file says so.</summary>
/// <param name="argument">What the method gets; null if it takes nothing, or what the event carries.</param>
sealed class HandlerWire(Outlet outlet, Operation method, Component target, object? argument) : Wire(outlet.Name)
{
    public void Join(Component raiser)
    {
        outlet.Subscribe(raiser, this);
        (raiser.Wires ??= []).Add(this);
    }

    public override Wire CopyTo(Component copy)
    {
        var twin = new HandlerWire(outlet, method, Copier.Twin(target), Copier.Twin(argument));
        outlet.Subscribe(copy, twin);
        return twin;
    }

    public void Hear() => method.Call(target, argument);

    /// <summary>The listener for an event that carries a value. Bound directly where that spares boxing it at every raise.</summary>
    public Action<T> Listener<T>() =>
        typeof(T).IsValueType && argument == null && method.Takes == typeof(T) && method.Info.ReturnType == typeof(void)
            ? method.Info.CreateDelegate<Action<T>>(target)
            : HearValue;

    void HearValue<T>(T carried) => method.Call(target, argument ?? (method.Takes == null ? null : carried));
}
