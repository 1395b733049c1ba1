namespace Lampway;

/// <summary>Sends named messages about balances and badges to those who show them. An observer needn't unsubscribe when it is destroyed.</summary>
public class NotificationCenter : SingletonMonoDontDestroy<NotificationCenter>
{
    /// <summary>In the data of a badge notification, the key of an <c>int</c>. The badge is shown if that is above 0.</summary>
    public const string BadgeCountKey = "count";

    /// <summary>In the data of a badge notification, the key of the badge's <see cref="BadgeType"/>.</summary>
    public const string BadgeTypeKey = "type";

    readonly Dictionary<string, List<Observer>> _observers = [];
    readonly Queue<Action> _waiting = new();

    public sealed record Notification(Component? sender, string? name, IReadOnlyDictionary<string, object>? data = null)
    {
        // Above 0 if something waits for the player behind the badge. Like BadgeType, throws if the notification isn't about a badge.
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

    /// <summary>Subscribes an observer to the messages of that name. Only its first subscription to them counts.</summary>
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

    /// <summary>Calls all current observers, except those that are removed or destroyed before their turn.</summary>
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

    /// <summary>Updates the badges of this type, and those that stand for a group with this type.</summary>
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
    public const string UPDATE_BADGE = "UpdateBadge";   // only the beginning of the name: that of a BadgeType follows
    public const string UPDATE_RESOURCE_HALLOWEEN = "UpdateHalloween";
    public const string UPDATE_RESOURCE_CHRISTMAS = "UpdateChristmas";
    public const string UPDATE_RESOURCE_NEWYEAR = "UpdateNewYear";
}
