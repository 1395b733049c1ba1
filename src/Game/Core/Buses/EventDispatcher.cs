using Listener = System.Action<Runtime.Component, object?>;

namespace Lampway;

/// <summary>The numbered events by which screens and records tell each other of a change. A listener that fails stops no other.</summary>
public class EventDispatcher : SingletonMonoDontDestroy<EventDispatcher>
{
    // A post walks the list that it found; changes make a new one.
    readonly Dictionary<EventID, ImmutableArray<Listener>> _listeners = [];

    // Some events are posted every second, mostly to nobody.
    readonly HashSet<EventID> _toldUnheard = [];

    public void RegisterListener(EventID eventID, Listener? callback)
    {
        if (callback == null)
        {
            Log.Error($"AddListener, event {eventID}, callback = null !!");
            return;
        }
        _listeners[eventID] = ListenersOf(eventID).Add(callback);
        _toldUnheard.Remove(eventID);
    }

    public void RemoveListener(EventID eventID, Listener? callback)
    {
        if (callback == null)
            Log.Error($"RemoveListener, event {eventID}, callback = null !!");
        else if (!_listeners.Remove(eventID, out var listeners))
            Log.Warning($"RemoveListener, event : {eventID}, no listener found");
        else if (listeners.Remove(callback) is { IsEmpty: false } rest)
            _listeners[eventID] = rest;
    }

    /// <summary>For whoever goes: when the game ends, the dispatcher may have gone first, and isn't made anew.</summary>
    public static void StopListening(EventID eventID, Listener callback)
    {
        if (!IsNull)
            Instance.RemoveListener(eventID, callback);
    }

    /// <summary>Calls those who listened when it began and still do at their turn.</summary>
    public void PostEvent(Component? sender, EventID eventID, object? param = null)
    {
        if (!sender.Exists())
        {
            Log.Error($"PostEvent, event {eventID}, sender = null !!");
            return;
        }

        var listeners = ListenersOf(eventID);
        if (listeners.IsEmpty && _toldUnheard.Add(eventID))
            Log.Warning($"PostEvent, event : {eventID}, no listener for this event");
        foreach (var listener in listeners)
        {
            try
            {
                if (ListenersOf(eventID).Contains(listener))
                    listener(sender, param);
            }
            catch (Exception error)
            {
                Log.Once(Severity.Error, $"Error when PostEvent : {eventID}, message : {error.Message}", error);
            }
        }
    }

    [Kept] public void ClearAllListener() => _listeners.Clear();

    /// <summary>The number of events that somebody listens to.</summary>
    [Kept] public int ListenerCount() => _listeners.Count;

    ImmutableArray<Listener> ListenersOf(EventID eventID) => _listeners.GetValueOrDefault(eventID, []);
}

public static class EventDispatcherExtension
{
    public static void PostEvent(this Component sender, EventID eventID, object? param = null) => EventDispatcher.Instance.PostEvent(sender, eventID, param);
}
