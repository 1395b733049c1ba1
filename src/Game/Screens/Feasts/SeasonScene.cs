namespace Lampway;

/// <summary>A screen of a temporary event. Doesn't close when the event ends.</summary>
public abstract class SeasonScene : SceneController
{
    const int SampleDaysLeft = 9;

    /// <summary>`endTime`: the time until the event ends; `timeRemainUI`: until the next day begins.</summary>
    public TimeRemainUI? endTime, timeRemainUI;

    /// <summary>Prepares the showroom's example: the event is running, with some days left.</summary>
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

    /// <summary>From now on, the screen is updated if the profile begins a new day. It closes if another profile is loaded.</summary>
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

    /// <summary>Prepares the showroom's example: this is the only running event, with some days left.</summary>
    public static void BeginSample(EventType season)
    {
        var now = TimeManager.NowInSeconds;
        EventOnlineData held = new() { isLive = true, startTime = now - 1, endTime = now + SampleDaysLeft * TimeManager.TIME_SECONDS_OF_DAY };
        EventService.Instance.SetData(new() { eventConfig = { [(int)season] = held } });
    }

    public void OnClickInfo() => PopUpUtils.ShowNotifyRequireLargePopup(Title, Description);

    /// <summary>Updates the screen. Called when it opens, when the profile begins a new day, and after some other changes.</summary>
    protected abstract void LoadData();
}

/// <summary>One of the screens of a feast.</summary>
public abstract class FeastScene : SeasonScene
{
    const int SampleCurrency = 640;

    /// <summary>The name of the feast's <see cref="FeastKind"/>.</summary>
    public string feast = null!;

    /// <summary>Prepares the showroom's example: the player has some of the feast's currency.</summary>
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
