namespace Lampway;

/// <summary>Knows when each event runs, and keeps the player's records in step with that. Until the schedule has arrived, all are closed.</summary>
public class EventService : Singleton<EventService>
{
    EventOnlineConfig? _schedule;

    public EventService() => EventManager.OnRestoreData += ReadSchedule;

    /// <summary>After every load of the profile: what it stored may be of an earlier schedule, or of an earlier season.</summary>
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

    /// <summary>Each second: an event may begin.</summary>
    public void CatchUp()
    {
        if (_schedule == null)
            return;

        foreach (var scheduled in _schedule.eventConfig.Values)
            (RecordOf(scheduled.eventType, BaseUser.Instance) as BaseEventItemData)?.BeginWith(scheduled);
    }

    public EventOnlineData? GetEventData(EventType eventType) => _schedule?.eventConfig.GetValueOrDefault((int)eventType);

    /// <param name="canOpenNotInternet">It counts as open while the player is offline.</param>
    public bool CheckEventOnlineOpen(EventType eventType, bool canOpenNotInternet) =>
        (canOpenNotInternet && !GlobalFunction.IsConnect(showNotify: false)) || GetEventData(eventType)?.IsOpenEvent == true;

    /// <summary>The player's record of that event, if it is a <typeparamref name="T"/>.</summary>
    public T? GetEventUserData<T>(EventType eventType) where T : IChildrenData
    {
        if (!Enum.IsDefined(eventType))
            Log.Error($"Not implement: {eventType}");
        return RecordOf(eventType, BaseUser.Instance) as T;
    }

    /// <summary>Closes what is in front, and leads to that event. The tournament and the topaz depths have doors of their own.</summary>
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

/// <summary>The schedule, as the remote settings hold it.</summary>
public class EventOnlineConfig
{
    /// <summary>By <see cref="EventType"/>.</summary>
    public Dictionary<int, EventOnlineData> eventConfig = [];
}

/// <summary>One run of an event. Its times are seconds since 1970; with a negative start it runs as long as it is live.</summary>
public class EventOnlineData
{
    public EventType eventType;
    public int seasionId;
    public bool isLive;
    public long startTime, endTime;

    public bool IsOpenEvent => isLive && (startTime < 0 || (TimeManager.IsSyncedTimeWithServer && startTime < TimeManager.NowInSeconds && TimeRemain > 0));

    public long TimeRemain => endTime - TimeManager.NowInSeconds;
}
