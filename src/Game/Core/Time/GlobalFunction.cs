namespace Lampway;

/// <summary>Small things that every screen needs, each beside its kin. Here: other names for the calls of <see cref="IInvoke"/>.</summary>
public static partial class GlobalFunction
{
    [Kept]
    public static void Invoke(Component component, Action method, float time)
    {
        if (time < 0)
            Log.Error($"[Invoke] time < 0: {time}");
        InvokeProxy.Iinvoke.Invoke(component, method, time);
    }

    /// <summary>Without a rate above 0 it runs once, at once.</summary>
    [Kept]
    public static void InvokeRepeating(Component component, Action method, float time, float repeatRate)
    {
        if (repeatRate > 0)
            InvokeProxy.Iinvoke.InvokeRepeating(component, method, time, repeatRate);
        else
            Invoke(component, method, repeatRate);
    }

    [Kept] public static void CancelInvoke(Component component) => InvokeProxy.Iinvoke.CancelInvoke(component);

    [Kept] public static void CancelInvoke(Component component, Action method) => InvokeProxy.Iinvoke.CancelInvoke(component, method);
}
