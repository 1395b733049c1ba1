namespace Lampway;

/// <summary>The calendar of daily gifts. Opens with the week that the player has reached.</summary>
public class RollupScene : SceneController
{
    public CheckWaitConnect checkWait = null!;
    public ShopTabbarWidget tabbar = null!;
    public Node goContent = null!;

    /// <summary>Prepares the showroom's example: the gift of the calendar's fourth day is the next one.</summary>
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

/// <summary>The seven gifts of the chosen week in the calendar of daily gifts, and the tabs of all weeks.</summary>
public class DailyGiftContentUI : Component
{
    [Authored] public List<RollupItemUI> GiftsUI = null!;
    [Authored] public List<DailyGiftTabUI> Tabs = null!;

    /// <summary>Says that the next gift comes tomorrow. Hidden until today's is claimed.</summary>
    public Node comeBack = null!;

    /// <summary>The time until the day ends, at midnight, UTC.</summary>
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
        var endOfDay = TimeManager.EndTimeOfDaySeconds;
        timeToNext.Follow(() => endOfDay - TimeManager.NowInSeconds, TimeRemainFormatType.HHMMSS, BaseUser.Instance.Daily.RefreshData);
    }
}

/// <summary>The tab of one week in the gift calendar.</summary>
public class DailyGiftTabUI : Component
{
    /// <summary>The two labels with the week's name: one for while the tab isn't chosen, one for while it is.</summary>
    [Authored] public List<Text> Namelb = null!;
    [Authored] public BadgeUI NotifyGo = null!;

    public void SetTabName(string name) => Namelb.ForEach(label => label.text = name);

    public void SetNotify(bool isShown) => NotifyGo.UpdateBadge(isShown);
}
