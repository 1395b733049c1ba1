#pragma warning disable RS0030 // The one way to the runtime's queue

namespace Lampway;

/// <summary>
/// Delayed calls on scaled time. A call replaces the waiting one of the same caller and the same method, so pass method groups:
/// no two lambdas are equal. Changes count from the next tick's calls on.
/// </summary>
public interface IInvoke
{
    void CancelInvoke(Component? caller);

    void CancelInvoke(Component? caller, Action? callback);

    /// <summary>With a delay of 0 or less it runs at once, and a waiting equal call is left alone.</summary>
    void Invoke(Component? caller, Action? callback, float delay);

    void InvokeRepeating(Component? caller, Action? callback, float delay, float interval);

    /// <summary>Cancels also the calls that are still due in this very tick: for a caller that may be used for something else before it ends.</summary>
    void DropInvoke(Component? caller);
}

public static class InvokeProxy
{
    public static IInvoke Iinvoke { get; } = new InvokeCallbackUtils();
}

/// <summary>Hands delayed calls to their caller's world. Those of a missing or destroyed caller are ignored.</summary>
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

/// <summary>What routines wait for, on scaled time.</summary>
[Kept]
public static class WaitUtils
{
    public static Wait WAIT_FOR_END_OF_FRAME => Runtime.Wait.EndOfTick;

    /// <summary>With a delay of 0 or less, one tick.</summary>
    public static Wait Wait(float delay) => Runtime.Wait.Seconds(delay);
}
