namespace Lampway;

/// <summary>A screen of an event that comes and goes. Who has it open when that ends is told so, and is back on the map.</summary>
public abstract class SeasonScene : SceneController
{
    const int SampleDaysLeft = 9;

    /// <summary>Until the event ends, and until the next day renews what can be had once a day.</summary>
    public TimeRemainUI? endTime, timeRemainUI;

    bool _hasEnded;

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

    /// <summary>The screen over which all its others open.</summary>
    protected abstract string Hub { get; }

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
        _hasEnded = false;
        endTime?.Follow(() => EventService.Instance.GetEventData(Season)?.TimeRemain, LocalizeUtils.GetText(LocalizeKey.end_in), TimeRemainFormatType.AutoDetect);
        timeRemainUI?.Follow(() => TimeManager.GetEndTimeOfDaySecondsRemain(), LocalizeUtils.GetText(LocalizeKey.REFRESH_IN), TimeRemainFormatType.HHMMSS);
        LoadData();
    }

    public override void Step()
    {
        var scenes = SceneManager.Instance;
        if (_hasEnded || scenes.GetCurrentScreen() != Node.Name || EventService.Instance.CheckEventOnlineOpen(Season, canOpenNotInternet: false))
            return;

        _hasEnded = true;
        var isLast = Node.Name == Hub || !scenes.IsSceneInAnyStack(Hub);
        scenes.Close(this, isLast ? () => TellOfEnd(Title) : null);
    }

    public static void TellOfEnd(string title) => PopUpUtils.ShowNotifyRequirePopup(title, LocalizeUtils.GetFormattedText(LocalizeKey.FEAST_OVER, title));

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
    protected override string Hub => Feast.Hub;
}
