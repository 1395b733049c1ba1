using Listener = System.Action<Runtime.Component, object?>;

namespace Lampway;

/// <summary>Numbered events by which parts of the game tell each other what has happened. If a listener fails, the others are still called.</summary>
public class EventDispatcher : SingletonMonoDontDestroy<EventDispatcher>
{
    // Arrays that never change, so that listeners can come and go while an event is being posted.
    readonly Dictionary<EventID, ImmutableArray<Listener>> _listeners = [];

    // Events that were already logged for having no listener. Some are posted every second.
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

    /// <summary>Removes a listener. Use this on destruction: when the game ends, the dispatcher may be gone, and mustn't be made again.</summary>
    public static void StopListening(EventID eventID, Listener callback)
    {
        if (!IsNull)
            Instance.RemoveListener(eventID, callback);
    }

    /// <summary>Calls all current listeners, except those removed before their turn. Calls none if the sender is null or destroyed.</summary>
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

    /// <summary>How many events have a listener. Not used.</summary>
    [Kept] public int ListenerCount() => _listeners.Count;

    ImmutableArray<Listener> ListenersOf(EventID eventID) => _listeners.GetValueOrDefault(eventID, []);
}

public static class EventDispatcherExtension
{
    public static void PostEvent(this Component sender, EventID eventID, object? param = null) => EventDispatcher.Instance.PostEvent(sender, eventID, param);
}
