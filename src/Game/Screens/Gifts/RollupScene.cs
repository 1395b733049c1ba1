namespace Lampway;

/// <summary>The calendar of daily gifts. Opens the week with the next gift, also when a new day begins.</summary>
public class RollupScene : SceneController
{
    public CheckWaitConnect checkWait = null!;
    public ShopTabbarWidget tabbar = null!;
    public Node goContent = null!;

    /// <summary>Puts the player on the fourth day of the calendar.</summary>
    public override object? Sample
    {
        get
        {
            Calendar.day_rollup = 3;
            return null;
        }
    }

    static RollupData Calendar => BaseUser.Instance.Daily.Rollup;

    public override void Activated() => EventManager.OnNewDay += LoadData;

    public override void Deactivated() => EventManager.OnNewDay -= LoadData;

    public override void OnSet(object? data) => checkWait.CheckConnect(isConnected =>
    {
        goContent.Active = isConnected;
        if (isConnected)
            LoadData();
    });

    void LoadData()
    {
        Calendar.SetFirstOpened(true);
        tabbar.SetSelected(Math.Min(Calendar.day_rollup, ConfigStatics.DAILY_GIFT_NUMBER_DAY - 1) / ConfigStatics.DAILY_GIFT_PER_WEEK);
    }
}

/// <summary>The days of one week, and the tabs of all.</summary>
public class DailyGiftContentUI : Component
{
    [Authored] public List<RollupItemUI> GiftsUI = null!;
    [Authored] public List<DailyGiftTabUI> Tabs = null!;

    /// <summary>The time until the next gift, shown once today's is claimed. Hidden after midnight, because the new day begins on the world map.</summary>
    public Node comeBack = null!;
    public TimeRemainUI timeToNext = null!;

    int _indexTab;

    static RollupData Calendar => BaseUser.Instance.Daily.Rollup;

    public override void Activated()
    {
        foreach (var (index, tab) in Tabs.Index())
            tab.SetTabName(LocalizeUtils.GetFormattedText(LocalizeKey.FIX_FORMAT_WEEK, LocalizeUtils.GetText(LocalizeKey.WEEK_NAME), index + 1));
    }

    public void OnTabbarChanged(int index)
    {
        _indexTab = index;
        ShowWeek();
    }

    void ShowWeek()
    {
        var begin = _indexTab * ConfigStatics.DAILY_GIFT_PER_WEEK;
        var gifts = BaseData.Instance.RowsOf<DailyGiftLocalData>(LocalDataType.DailyGift).Skip(begin).ToList();
        foreach (var (index, day) in GiftsUI.Index())
        {
            day.SetActive(index < gifts.Count);
            if (index < gifts.Count)
                day.SetData(gifts[index], begin + index, onReceived: ShowWeek);
        }
        SetStateTab();
    }

    /// <summary>Shows whether a gift can be claimed, by badges here and on the world map, and when the next one comes.</summary>
    void SetStateTab()
    {
        var isWaiting = Calendar.CheckCanReceiveRollup();
        foreach (var (index, tab) in Tabs.Index())
            tab.SetNotify(isWaiting && index == Calendar.day_rollup / ConfigStatics.DAILY_GIFT_PER_WEEK);
        NotificationCenter.DefaultCenter.PostNotificationBadge(BadgeType.DailyGift, isWaiting ? 1 : 0);
        comeBack.Active = !isWaiting && !BaseUser.Instance.Daily.CheckNewDay();
        timeToNext.Follow(() => TimeManager.EndTimeOfDaySeconds - TimeManager.NowInSeconds, TimeRemainFormatType.HHMMSS);
    }
}

/// <summary>The tab of one week in the gift calendar.</summary>
public class DailyGiftTabUI : Component
{
    /// <summary>The label while the tab is chosen, and while it isn't.</summary>
    [Authored] public List<Text> Namelb = null!;
    [Authored] public BadgeUI NotifyGo = null!;

    public void SetTabName(string name) => Namelb.ForEach(label => label.text = name);

    public void SetNotify(bool isShown) => NotifyGo.UpdateBadge(isShown);
}
