namespace Lampway;

/// <summary>One of a feast's screens. Who has it open when the feast ends is told so, and is back on the map.</summary>
public abstract class FeastScene(FeastKind feast) : SceneController
{
    const int SampleDaysLeft = 9, SampleCurrency = 640;

    /// <summary>Until the feast ends.</summary>
    public TimeRemainUI endTime = null!;

    bool _hasEnded;

    /// <summary>In the middle of the feast, with something in the purse.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            var now = TimeManager.NowInSeconds;
            EventOnlineData held = new() { isLive = true, startTime = now - 1, endTime = now + SampleDaysLeft * TimeManager.TIME_SECONDS_OF_DAY };
            EventService.Instance.SetData(new() { eventConfig = { [(int)Feast.Event] = held } });
            Record.CalculateData();
            Record.Currency = SampleCurrency;
            return null;
        }
    }

    protected FeastKind Feast { get; } = feast;

    protected SeasonalEventData Record => Feast.Record;

    protected long? SecondsLeft => EventService.Instance.GetEventData(Feast.Event)?.TimeRemain;

    public override void OnSet(object? data)
    {
        _hasEnded = false;
        endTime.SetTimeRemain(0, LocalizeUtils.GetText(LocalizeKey.end_in), detailsWhenEndTime: null, TimeRemainFormatType.AutoDetect, colorFormat: null);
        endTime.Follow(() => SecondsLeft, TimeRemainFormatType.AutoDetect);
        LoadData();
    }

    public override void Step()
    {
        if (_hasEnded || Feast.IsOpen || SceneManager.Instance.GetCurrentScreen() != Node.Name)
            return;

        _hasEnded = true;
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.FEAST_OVER, Feast.Title));
        Close();
    }

    public void OnClickInfo() => PopUpUtils.ShowNotifyRequireLargePopup(Feast.Title, Feast.Description);

    /// <summary>When it opens, and after each change.</summary>
    protected abstract void LoadData();
}
