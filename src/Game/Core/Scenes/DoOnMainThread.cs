using System.Collections.Concurrent;

namespace Lampway;

/// <summary>Runs queued actions on the game's thread, at the latest in its next step. If one fails, those after it wait for another step.</summary>
public class DoOnMainThread : Component
{
    static readonly PerWorld<ConcurrentQueue<Action>> Queue = new(() => new());

    /// <summary>The queue. Read this property on the game's thread. Any thread can then add actions to the queue that it returned.</summary>
    public static ConcurrentQueue<Action> ExecuteOnMainThread => Queue.Value;

    public override void Step()
    {
        while (ExecuteOnMainThread.TryDequeue(out var action))
            action();
    }
}
