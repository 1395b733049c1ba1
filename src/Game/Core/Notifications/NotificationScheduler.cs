namespace Lampway;

/// <summary>Keeps notifications until their time, and has the device show those that come due while the game runs in the background.</summary>
public class NotificationScheduler : Component
{
    // How late a notification may be shown, unless it can be rescheduled: a machine that has slept for days doesn't show all that it missed.
    const float LatestSeconds = 3600;
    const float SaveAfterSeconds = 5;   // from the last change until the file is written, so that several in a row are written once

    readonly List<PendingNotification> _pending = [];
    NotificationChannel[] _channels = [];
    NotificationFile? _file;
    double? _saveAt;
    int _lastId;

    public bool Initialized => _file != null;

    public IReadOnlyList<PendingNotification> PendingNotifications => _pending;

    /// <summary>Sets the channels, and loads the notifications that the last run left waiting.</summary>
    public void Initialize(params NotificationChannel[] channels)
    {
        _channels = channels;
        _file = new NotificationFile(World.Host.DataFolder);
        _pending.AddRange(_file.Read());
        _lastId = _pending.Select(it => it.Id).DefaultIfEmpty().Max();
    }

    public override void Step()
    {
        for (var i = 0; i < _pending.Count; i++)
        {
            var (_, notification, reschedule) = _pending[i];
            var lateSeconds = World.Clock.Utc - notification.DeliveryUtc;
            if (lateSeconds < 0 || (reschedule && !World.IsSuspended))
                continue;

            _pending.RemoveAt(i--);
            SaveSoon();
            if (World.IsSuspended && (reschedule || lateSeconds <= LatestSeconds))
                World.Host.Device.Notify(notification.Title, notification.Body);
        }

        if (World.Clock.RealNow >= _saveAt)
            Save();
    }

    public override void Destroyed() => Save();

    /// <summary>Adds a notification. With `reschedule`, one that comes due during play is shown afterwards. Null if its channel is unknown.</summary>
    public PendingNotification? ScheduleNotification(GameNotification notification, bool reschedule = false)
    {
        if (!Array.Exists(_channels, channel => channel.Id == notification.Group))
        {
            Log.Error($"[Notification] There is no channel '{notification.Group}'; '{notification.Body}' is not scheduled");
            return null;
        }

        _pending.Add(new PendingNotification(++_lastId, notification, reschedule));
        SaveSoon();
        return _pending[^1];
    }

    public void CancelNotification(int id) => Remove(it => it.Id == id);

    public void CancelAllNotifications() => Remove(_ => true);

    /// <summary>Removes notifications that came due while the game was closed, except those to be shown once the player leaves the window.</summary>
    public void DismissAllNotifications() => Remove(it => !it.Reschedule && it.Notification.DeliveryUtc <= World.Clock.Utc);

    void Remove(Predicate<PendingNotification> which)
    {
        if (_pending.RemoveAll(which) > 0)
            SaveSoon();
    }

    void SaveSoon() => _saveAt = World.Clock.RealNow + SaveAfterSeconds;

    void Save()
    {
        if (_saveAt != null)
            _file?.Write(_pending);
        _saveAt = null;
    }
}
