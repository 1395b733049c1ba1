namespace Lampway;

/// <summary>Knows when each event runs, and keeps the player's records of events up to date.</summary>
public class EventService : Singleton<EventService>
{
    EventOnlineConfig? _schedule;   // null until the remote settings have arrived

    public EventService() => EventManager.OnRestoreData += ReadSchedule;

    /// <summary>Set to false when the screen of the locked events is created. Nothing sets it to true yet.</summary>
    [Kept] public bool IsNotifyOpenEventScene { get; private set; }

    public void SetNotifyOpenEventScene(bool isToBeTold) => IsNotifyOpenEventScene = isToBeTold;

    /// <summary>
    /// Applies the schedule again. Called after every load of the profile, whose records may be from an earlier schedule or season.
    /// </summary>
    public void ReadSchedule() => SetData(_schedule);

    public void SetData(EventOnlineConfig? dataConfig)
    {
        _schedule = dataConfig;
        foreach (var (type, scheduled) in dataConfig?.eventConfig ?? [])
        {
            scheduled.eventType = (EventType)type;
            GetEventUserData<BaseEventItemData>(scheduled.eventType)?.SetData(scheduled);
        }
    }

    /// <summary>Called each second on the world map: starts new seasons of events as soon as their time has come.</summary>
    public void CatchUp()
    {
        if (_schedule == null)
            return;

        foreach (var scheduled in _schedule.eventConfig.Values)
            (RecordOf(scheduled.eventType, BaseUser.Instance) as BaseEventItemData)?.BeginWith(scheduled);
    }

    public EventOnlineData? GetEventData(EventType eventType) => _schedule?.eventConfig.GetValueOrDefault((int)eventType);

    /// <param name="canOpenNotInternet">If true, the event counts as open while the player is offline, whatever the schedule says.</param>
    public bool CheckEventOnlineOpen(EventType eventType, bool canOpenNotInternet) =>
        (canOpenNotInternet && !GlobalFunction.IsConnect(showNotify: false)) || GetEventData(eventType)?.IsOpenEvent == true;

    /// <summary>The player's record of the event; null if there is none, or if it isn't a <typeparamref name="T"/>.</summary>
    public T? GetEventUserData<T>(EventType eventType) where T : IChildrenData
    {
        if (!Enum.IsDefined(eventType))
            Log.Error($"Not implement: {eventType}");
        return RecordOf(eventType, BaseUser.Instance) as T;
    }

    /// <summary>Closes the scene in front. Then opens the event's screen or, for the tournament and the Topaz Mine, says "coming soon".</summary>
    public void OpentEvent(EventType eventType) => SceneManager.Instance.Close(callback: () =>
    {
        if (eventType is EventType.Tournament or EventType.DailyDungeon)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.COMING_SOON));
        else if (SceneOf(eventType) is { } scene)
            SceneManager.Instance.AddScreen(scene);
    });

    static string? SceneOf(EventType eventType) => eventType switch
    {
        EventType.MemberShip or EventType.BattlePass or EventType.LimitedBundle => SceneNameConstants.EventScene,
        EventType.BlackFriday => SceneNameConstants.BlackFridayScene,
        _ => FeastKind.Of(eventType)?.Hub,
    };

    static IChildrenData? RecordOf(EventType eventType, BaseUser user) => eventType switch
    {
        EventType.MemberShip => user.ShopData.MemebershipData,
        EventType.BattlePass => user.OfflineEventData.BattlePassEventData,
        EventType.LimitedBundle => user.OfflineEventData.BundleWeekEventData,
        EventType.Tournament => user.TournamentUserData,
        EventType.DailyDungeon => user.DailyQuestUserData,
        EventType.BlackFriday => user.EventData.BlackFridayEventData,
        _ => user.EventData.FeastOf(eventType),
    };
}

/// <summary>The schedule of events, as the remote settings contain it.</summary>
public class EventOnlineConfig
{
    /// <summary>One run of each event, by <see cref="EventType"/>: the current or next one, or one that ended a few days ago.</summary>
    public Dictionary<int, EventOnlineData> eventConfig = [];
}

/// <summary>One run of an event. Times are in seconds since 1970. With a negative start, it is open while <see cref="isLive"/> is true.</summary>
public class EventOnlineData
{
    public EventType eventType;
    public int seasionId;
    public bool isLive;
    public long startTime, endTime;

    public bool IsOpenEvent => isLive && (startTime < 0 || (TimeManager.IsSyncedTimeWithServer && startTime < TimeManager.NowInSeconds && TimeRemain > 0));

    public long TimeRemain => endTime - TimeManager.NowInSeconds;
}
