namespace Lampway;

/// <summary>A screen of a temporary event. If the event ends while it is open, the player can go on until they close it.</summary>
public abstract class SeasonScene : SceneController
{
    const int SampleDaysLeft = 9;

    /// <summary>The time until the event ends, and until the next day, which renews daily offers.</summary>
    public TimeRemainUI? endTime, timeRemainUI;

    /// <summary>Starts the event, with some days left.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            BeginSample(Season);
            return null;
        }
    }

    protected abstract EventType Season { get; }
    protected abstract string Title { get; }
    protected abstract string Description { get; }

    /// <summary>Closes the screen when another profile is loaded, because the event may not be open for that one.</summary>
    public override void Activated()
    {
        EventManager.OnNewDay += LoadData;
        EventManager.OnRestoreData += Close;
    }

    public override void Deactivated()
    {
        EventManager.OnNewDay -= LoadData;
        EventManager.OnRestoreData -= Close;
    }

    public override void OnSet(object? data)
    {
        endTime?.Follow(() => EventService.Instance.GetEventData(Season)?.TimeRemain, LocalizeUtils.GetText(LocalizeKey.end_in), TimeRemainFormatType.AutoDetect);
        timeRemainUI?.Follow(() => TimeManager.GetEndTimeOfDaySecondsRemain(), LocalizeUtils.GetText(LocalizeKey.REFRESH_IN), TimeRemainFormatType.HHMMSS);
        LoadData();
    }

    /// <summary>Makes this the only running event, with some days left.</summary>
    public static void BeginSample(EventType season)
    {
        var now = TimeManager.NowInSeconds;
        EventOnlineData held = new() { isLive = true, startTime = now - 1, endTime = now + SampleDaysLeft * TimeManager.TIME_SECONDS_OF_DAY };
        EventService.Instance.SetData(new() { eventConfig = { [(int)season] = held } });
    }

    public void OnClickInfo() => PopUpUtils.ShowNotifyRequireLargePopup(Title, Description);

    /// <summary>Shows everything. Called when the screen opens, when a new day begins, and after changes.</summary>
    protected abstract void LoadData();
}

/// <summary>One of the screens of a feast.</summary>
public abstract class FeastScene : SeasonScene
{
    const int SampleCurrency = 640;

    /// <summary>The name of the feast's <see cref="FeastKind"/>.</summary>
    public string feast = null!;

    /// <summary>Gives the player some of the feast's currency.</summary>
    public override object? Sample
    {
        get
        {
            _ = base.Sample;
            Record.CalculateData();
            Record.Currency = SampleCurrency;
            return null;
        }
    }

    protected FeastKind Feast => field ??= FeastKind.Named(feast);

    protected SeasonalEventData Record => Feast.Record;

    protected override EventType Season => Feast.Event;
    protected override string Title => Feast.Title;
    protected override string Description => Feast.Description;
}
