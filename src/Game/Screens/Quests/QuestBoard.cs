namespace Lampway;

/// <summary>Lists of quests, with a tab for each. Shows the player's progress, and the rewards to claim.</summary>
public class QuestBoard : Component
{
    public ShopTabbarWidget tabbar = null!;

    /// <summary>The tabs, in the order of the bar.</summary>
    public List<QuestTabbarButtonUI> tabbarsUI = [];
    public BaseContentUI rows = null!;
    public ClaimedGifts claimed = null!;

    /// <summary>Covers the daily and weekly quests while the server's time isn't known.</summary>
    public CheckWaitConnect requireInternetGo = null!;

    long _shownSecond;

    QuestTabbarButtonUI OpenTab => tabbarsUI[tabbar.activeIndex];

    /// <summary>The event that tells of completed and claimed quests. All lists of a board have the same one.</summary>
    EventID Changed => OpenTab.List.Kind.Changed;

    public override void Created() => tabbar.onTabbarChanged += _ =>
    {
        LoadUI();
        rows.ScrollView.Scroll(0, duration: 0);
        if (OpenTab.List.WaitsForServer)
            requireInternetGo.CheckConnect(_ => LoadUI());
    };

    public override void Activated() => EventDispatcher.Instance.RegisterListener(Changed, LoadAfterChange);

    public override void Deactivated() => EventDispatcher.StopListening(Changed, LoadAfterChange);

    /// <summary>Once a second, updates what the board shows.</summary>
    public override void Step()
    {
        if (TimeManager.NowInSeconds != _shownSecond)
            LoadUI();
    }

    /// <summary>Opens the first tab with something to claim or, if there is none, the current one again.</summary>
    public void ShowDue() => tabbar.SetSelected(tabbarsUI.FindIndex(tab => tab.List.CanReceive) is >= 0 and var first ? first : tabbar.activeIndex);

    /// <summary>Opens the current tab again, which updates the list of quests.</summary>
    public void ShowLast() => tabbar.SetSelected(tabbar.activeIndex);

    /// <summary>Prepares the showroom's example: some quests can be claimed, some are half done and some claimed.</summary>
    public void BeginSample()
    {
        QuestManager.Instance.CalculateQuests();
        foreach (var (place, quest) in tabbarsUI.SelectMany(tab => tab.List.Quests.Index()))
        {
            quest.currentCount = Math.Max(quest.currentCount, quest.Count * (place % 5 + 2) / 4);
            quest.data.SetReceived(place % 5 == 4 ? 1 : 0);
        }
    }

    public void LoadUI()
    {
        _shownSecond = TimeManager.NowInSeconds;
        tabbarsUI.ForEach(tab => tab.LoadUI());

        var list = OpenTab.List;
        var isWaiting = list.WaitsForServer;
        rows.Node.Active = !isWaiting;
        requireInternetGo.Node.Active = isWaiting;
        rows.SetData([.. list.Shown.Order(new QuestSortOrder()).Select(quest => new ListedQuest(list, quest))]);
    }

    void LoadAfterChange(Component sender, object? data) => LoadUI();
}
