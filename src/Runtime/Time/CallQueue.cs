using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>
/// Delayed and repeated calls, on scaled time. They go on while their owner is inactive, and are dropped when it is destroyed. New calls and
/// cancellations usually take effect when the queue next runs, in the order in which they were made.
/// </summary>
public sealed class CallQueue
{
    readonly World _world;
    readonly List<(Component Owner, Call Call, bool Cancels)> _requests = [];
    readonly List<(Component Owner, List<Call> Calls)> _owners = [];
    readonly Dictionary<Component, List<Call>> _callsOf = [];
    readonly Stack<List<Call>> _spare = new();

    /// <summary>A waiting call. Without an interval, it runs once. In a request to cancel, no action means all calls of the owner.</summary>
    record struct Call(Action? Action, double SecondsLeft = 0, float? Interval = null);

    internal CallQueue(World world) => _world = world;

    /// <summary>Calls an action after some seconds, and drops an earlier call of it. With 0 or less, calls it at once, but drops none.</summary>
    public void After(Component owner, Action action, float seconds)
    {
        if (seconds > 0)
            _requests.Add((owner, new Call(action, seconds), false));
        else if (owner.Exists())
            _world.Guard(owner, action);
    }

    /// <summary>Calls an action after <paramref name="first"/> seconds, then after each interval. Both times are rounded up to whole ticks.</summary>
    public void Every(Component owner, Action action, float first, float interval) => _requests.Add((owner, new Call(action, first, interval), false));

    public void Cancel(Component owner) => _requests.Add((owner, default, true));

    public void Cancel(Component owner, Action action) => _requests.Add((owner, new Call(action), true));

    /// <summary>Cancels all calls of the owner, even those due in this very tick. Pooled owners, for example, may be reused before it ends.</summary>
    public void Drop(Component owner)
    {
        Cancel(owner);
        if (_callsOf.TryGetValue(owner, out var calls))
            CollectionsMarshal.AsSpan(calls).Clear();
    }

    internal void RunDue()
    {
        foreach (var (owner, call, cancels) in _requests)
            Apply(owner, call, cancels);
        _requests.Clear();

        var kept = 0;
        for (var i = 0; i < _owners.Count; i++)
        {
            var (owner, calls) = _owners[i];
            if (_world.Clock.Delta > 0)
                RunDue(owner, calls);

            if (owner.Exists() && calls.Count > 0)
            {
                _owners[kept++] = _owners[i];
                continue;
            }
            calls.Clear();
            _callsOf.Remove(owner);
            _spare.Push(calls);
        }
        _owners.RemoveRange(kept, _owners.Count - kept);
    }

    void Apply(Component owner, Call call, bool cancels)
    {
        if (_callsOf.TryGetValue(owner, out var calls))
        {
            for (var i = calls.Count - 1; i >= 0; i--)
            {
                if (call.Action == null || calls[i].Action == call.Action)
                    calls.RemoveAt(i);
            }
        }
        if (cancels)
            return;

        if (calls == null)
        {
            _callsOf[owner] = calls = _spare.TryPop(out var spare) ? spare : [];
            _owners.Add((owner, calls));
        }
        calls.Add(call);
    }

    void RunDue(Component owner, List<Call> calls)
    {
        for (var i = calls.Count - 1; i >= 0 && owner.Exists(); i--)
        {
            ref var call = ref CollectionsMarshal.AsSpan(calls)[i];
            call.SecondsLeft -= _world.Clock.Delta;
            if (call.SecondsLeft > Clock.Slack)
                continue;

            var action = call.Action;
            if (call.Interval is { } interval)
                call.SecondsLeft = interval;
            else
                calls.RemoveAt(i);
            _world.Guard(owner, action);
            _world.AfterCallback();
        }
    }
}
