namespace Lampway;

/// <summary>Sends named messages to the widgets that show balances and badges. An observer needn't unsubscribe when it is destroyed.</summary>
public class NotificationCenter : SingletonMonoDontDestroy<NotificationCenter>
{
    /// <summary>The keys of the data that comes with a badge's notification: an <c>int</c> and a <see cref="BadgeType"/>.</summary>
    public const string BadgeCountKey = "count", BadgeTypeKey = "type";

    readonly Dictionary<string, List<Observer>> _observers = [];
    readonly Queue<Action> _waiting = new();

    public sealed record Notification(Component? sender, string? name, IReadOnlyDictionary<string, object>? data = null)
    {
        // Only valid in a badge's notification
        public int BadgeCount => (int)data![BadgeCountKey];
        public BadgeType BadgeType => (BadgeType)data![BadgeTypeKey];
    }

    sealed record Observer(Component Component, Action<Notification> Receive);

    public static NotificationCenter DefaultCenter => Instance;

    [Kept] public static void CreateDefaultCenter() => _ = Instance;

    public override void Step()
    {
        while (_waiting.TryDequeue(out var action))
            World.Guard(this, action);
    }

    /// <summary>Subscribes an observer to a name. Adding it twice has no effect.</summary>
    public void AddObserver(Component observer, string? name, Action<Notification> receive)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.Info("Null name specified for notification in AddObserver.");
            return;
        }

        if (!_observers.TryGetValue(name, out var observers))
            _observers[name] = observers = [];
        if (!observers.Exists(it => it.Component == observer))
            observers.Add(new Observer(observer, receive));
    }

    public void RemoveObserver(Component observer, string name) => _observers.GetValueOrDefault(name)?.RemoveAll(it => it.Component == observer);

    /// <summary>Removes destroyed observers. Call it when a scene is destroyed, because each of them keeps the whole scene in memory.</summary>
    public void ForgetDestroyed()
    {
        foreach (var observers in _observers.Values)
            ForgetDestroyed(observers);
    }

    public void PostNotification(Component? aSender, string? aName, IReadOnlyDictionary<string, object>? data = null) =>
        PostNotification(new Notification(aSender, aName, data));

    /// <summary>Calls all current observers, except those that are removed before their turn.</summary>
    public void PostNotification(Notification aNotification)
    {
        if (string.IsNullOrEmpty(aNotification.name))
        {
            Log.Info("Null name sent to PostNotification.");
            return;
        }
        if (!_observers.TryGetValue(aNotification.name, out var observers))
            return;

        foreach (var observer in observers.ToArray())
        {
            if (observer.Component.Exists() && observers.Contains(observer))
                World.Guard(observer.Component, observer.Receive, aNotification);
        }
        ForgetDestroyed(observers);
    }

    /// <summary>Updates the badge of this type, and badges that stand for a whole group.</summary>
    public void PostNotificationBadge(BadgeType type, int count)
    {
        var data = new Dictionary<string, object> { [BadgeCountKey] = count, [BadgeTypeKey] = type };
        PostNotification(null, PushKeyConstants.UPDATE_BADGE + type, data);
        PostNotification(null, PushKeyConstants.UPDATE_BADGE + BadgeType.Extra, data);
    }

    [Kept]
    public void PostNotificationOnMT(Component? aSender, string? aName, IReadOnlyDictionary<string, object>? data = null) =>
        PostNotificationOnMT(new Notification(aSender, aName, data));

    [Kept] public void PostNotificationOnMT(Notification aNotification) => ExecuteInMainThread(() => PostNotification(aNotification));

    /// <summary>Runs an action in this component's next step.</summary>
    [Kept] public void ExecuteInMainThread(Action action) => _waiting.Enqueue(action);

    static void ForgetDestroyed(List<Observer> observers) => observers.RemoveAll(static it => !it.Component.Exists());
}

/// <summary>The names of the messages that the <see cref="NotificationCenter"/> sends.</summary>
public static class PushKeyConstants
{
    public const string UPDATE_RESOURCE = "UpdateResource";
    [Kept] public const string NOTIFY_READY_STARTGAME = "NotifyReadyStartgame";
    public const string UPDATE_BADGE = "UpdateBadge";
    public const string UPDATE_RESOURCE_HALLOWEEN = "UpdateHalloween";
    public const string UPDATE_RESOURCE_CHRISTMAS = "UpdateChristmas";
    public const string UPDATE_RESOURCE_NEWYEAR = "UpdateNewYear";
}
