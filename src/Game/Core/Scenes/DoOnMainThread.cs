using System.Collections.Concurrent;

namespace Lampway;

/// <summary>Runs queued actions in its next step. If one fails, those after it wait for the step after that.</summary>
public class DoOnMainThread : Component
{
    static readonly PerWorld<ConcurrentQueue<Action>> Queue = new(() => new());

    /// <summary>Any thread can add an action. Get the queue on the game's thread, because other threads don't know the world.</summary>
    public static ConcurrentQueue<Action> ExecuteOnMainThread => Queue.Value;

    public override void Step()
    {
        while (ExecuteOnMainThread.TryDequeue(out var action))
            action();
    }
}
