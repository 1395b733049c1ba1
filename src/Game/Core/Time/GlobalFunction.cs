namespace Lampway;

/// <summary>Small helpers for delayed calls (other names for the methods of <see cref="IInvoke"/>), texts, lists and the connection.</summary>
public static partial class GlobalFunction
{
    [Kept]
    public static void Invoke(Component component, Action method, float time)
    {
        if (time < 0)
            Log.Error($"[Invoke] time < 0: {time}");
        InvokeProxy.Iinvoke.Invoke(component, method, time);
    }

    /// <summary>Calls a method after a delay, then every <c>repeatRate</c> seconds. If that rate is 0 or less, calls it only once, now.</summary>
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
