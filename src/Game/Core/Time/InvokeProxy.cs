#pragma warning disable RS0030 // The one way to the runtime's queue

namespace Lampway;

/// <summary>
/// Delayed calls on scaled time. A new call with a delay replaces the waiting one with the same caller and method. So pass methods by name: the same
/// lambda may count as a new method each time. Such a call and <c>CancelInvoke</c> take effect when due calls are next made, once a tick.
/// </summary>
public interface IInvoke
{
    void CancelInvoke(Component? caller);

    void CancelInvoke(Component? caller, Action? callback);

    /// <summary>Calls a method after this many game seconds. With 0 or less, calls it now, and an earlier call that still waits stays.</summary>
    void Invoke(Component? caller, Action? callback, float delay);

    void InvokeRepeating(Component? caller, Action? callback, float delay, float interval);

    /// <summary>Cancels all calls of a caller, even those due in this tick. For pooled callers, which may be reused before the tick ends.</summary>
    void DropInvoke(Component? caller);
}

public static class InvokeProxy
{
    public static IInvoke Iinvoke { get; } = new InvokeCallbackUtils();
}

/// <summary>Passes delayed calls to the running game (world) in which the caller is. Ignores those of a missing or destroyed caller.</summary>
public sealed class InvokeCallbackUtils : IInvoke
{
    public void CancelInvoke(Component? caller) => caller?.World.Calls.Cancel(caller);

    public void CancelInvoke(Component? caller, Action? callback)
    {
        if (callback != null)
            caller?.World.Calls.Cancel(caller, callback);
    }

    public void Invoke(Component? caller, Action? callback, float delay)
    {
        if (callback != null)
            caller?.World.Calls.After(caller, callback, delay);
    }

    public void InvokeRepeating(Component? caller, Action? callback, float delay, float interval)
    {
        if (callback != null)
            caller?.World.Calls.Every(caller, callback, delay, interval);
    }

    public void DropInvoke(Component? caller) => caller?.World.Calls.Drop(caller);
}

/// <summary>Other names for some of the waits in <see cref="Runtime.Wait"/>.</summary>
[Kept]
public static class WaitUtils
{
    public static Wait WAIT_FOR_END_OF_FRAME => Runtime.Wait.EndOfTick;

    /// <summary>Waits this many seconds of game time. With 0 or less, waits one tick.</summary>
    public static Wait Wait(float delay) => Runtime.Wait.Seconds(delay);
}
