namespace Lampway;

/// <summary>A screen of an event that comes and goes. Who has it open when that ends can go on there until he closes it.</summary>
public abstract class SeasonScene : SceneController
{
    const int SampleDaysLeft = 9;

    /// <summary>Until the event ends, and until the next day renews what can be had once a day.</summary>
    public TimeRemainUI? endTime, timeRemainUI;

    /// <summary>In the middle of it.</summary>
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

    /// <summary>Another profile may have no part in it.</summary>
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

    /// <summary>That event alone is held, and has some days to go.</summary>
    public static void BeginSample(EventType season)
    {
        var now = TimeManager.NowInSeconds;
        EventOnlineData held = new() { isLive = true, startTime = now - 1, endTime = now + SampleDaysLeft * TimeManager.TIME_SECONDS_OF_DAY };
        EventService.Instance.SetData(new() { eventConfig = { [(int)season] = held } });
    }

    public void OnClickInfo() => PopUpUtils.ShowNotifyRequireLargePopup(Title, Description);

    /// <summary>When it opens, and after each change.</summary>
    protected abstract void LoadData();
}

/// <summary>One of a feast's screens.</summary>
public abstract class FeastScene : SeasonScene
{
    const int SampleCurrency = 640;

    /// <summary>The name of its <see cref="FeastKind"/>.</summary>
    public string feast = null!;

    /// <summary>With something in the purse.</summary>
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
