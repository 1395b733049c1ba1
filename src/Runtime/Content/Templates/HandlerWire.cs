namespace Runtime;

/// <summary>Connects an event or signal of a component to the method that its template names.</summary>
/// <param name="argument">The value that the method gets. Null if it takes none, or takes the value that comes with the event.</param>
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

    /// <summary>The listener for an event that has a value. Usually avoids boxing the value each time, by calling the method directly.</summary>
    public Action<T> Listener<T>() =>
        typeof(T).IsValueType && argument == null && method.Takes == typeof(T) && method.Info.ReturnType == typeof(void)
            ? method.Info.CreateDelegate<Action<T>>(target)
            : HearValue;

    void HearValue<T>(T carried) => method.Call(target, argument ?? (method.Takes == null ? null : carried));
}
