namespace Lampway;

/// <summary>The calendar of gifts. It opens on the week in which the next one lies, and turns to it when a new day begins.</summary>
public class RollupScene : SceneController
{
    public CheckWaitConnect checkWait = null!;
    public ShopTabbarWidget tabbar = null!;
    public Node goContent = null!;

    /// <summary>On the fourth day.</summary>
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

    /// <summary>Shown once today's gift is claimed: when the next one comes. After midnight that waits for the player on the map.</summary>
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

    /// <summary>Here, and on the world map's door, a dot says that a gift waits.</summary>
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

/// <summary>The tab of a week.</summary>
public class DailyGiftTabUI : Component
{
    /// <summary>What it says while it is chosen, and while it isn't.</summary>
    [Authored] public List<Text> Namelb = null!;
    [Authored] public BadgeUI NotifyGo = null!;

    public void SetTabName(string name) => Namelb.ForEach(label => label.text = name);

    public void SetNotify(bool isShown) => NotifyGo.UpdateBadge(isShown);
}
