#pragma warning disable RS0030 // The one way to the runtime's queue of calls side by side

namespace Lampway;

/// <summary>Small things that every screen needs, each beside its kin. Here: delayed calls, of which equal ones wait side by side, unlike those of <see cref="IInvoke"/>.</summary>
public static partial class GlobalFunction
{
    public static void Invoke(Component component, Action method, float time)
    {
        if (time > 0)
            component.World.NamedCalls.After(component, method, time);
        else
            CallAtOnce(method, time);
    }

    /// <summary>Without a rate above 0 it runs once, at once.</summary>
    public static void InvokeRepeating(Component component, Action method, float time, float repeatRate)
    {
        if (repeatRate > 0)
            component.World.NamedCalls.Every(component, method, time, repeatRate);
        else
            CallAtOnce(method, repeatRate);
    }

    public static void CancelInvoke(Component component) => component.World.NamedCalls.Cancel(component);

    public static void CancelInvoke(Component component, Action method) => component.World.NamedCalls.Cancel(component, method);

    /// <inheritdoc cref="IInvoke.DropInvoke"/>
    public static void DropInvoke(Component component) => component.World.NamedCalls.Drop(component);

    static void CallAtOnce(Action method, float time)
    {
        if (time < 0)
            Log.Error($"[Invoke] time < 0: {time}");
        method();
    }
}
