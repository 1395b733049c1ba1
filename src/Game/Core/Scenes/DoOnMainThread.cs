using System.Collections.Concurrent;

namespace Lampway;

/// <summary>Runs queued actions in its next step. One that fails ends the pass; those behind it run in the next.</summary>
public class DoOnMainThread : Component
{
    static readonly PerWorld<ConcurrentQueue<Action>> Queue = new(() => new());

    /// <summary>Any thread may add to it; another thread is handed the queue, since it knows no world.</summary>
    public static ConcurrentQueue<Action> ExecuteOnMainThread => Queue.Value;

    public override void Step()
    {
        while (ExecuteOnMainThread.TryDequeue(out var action))
            action();
    }
}
