namespace Lampway;

/// <summary>Lists of quests, a tab for each: their rows show how far the player is, and he claims there what they pay.</summary>
public class QuestBoard : Component
{
    public ShopTabbarWidget tabbar = null!;

    /// <summary>In the order of the bar.</summary>
    public List<QuestTabbarButtonUI> tabbarsUI = [];
    public BaseContentUI rows = null!;
    public ClaimedGifts claimed = null!;

    /// <summary>Takes the place of quests of which nobody can tell whether they are today's.</summary>
    public CheckWaitConnect requireInternetGo = null!;

    long _shownSecond;

    QuestTabbarButtonUI OpenTab => tabbarsUI[tabbar.activeIndex];

    /// <summary>The lists of one board share it.</summary>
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

    /// <summary>Nothing that is written here changes more than once a second.</summary>
    public override void Step()
    {
        if (TimeManager.NowInSeconds != _shownSecond)
            LoadUI();
    }

    /// <summary>The first tab where something can be claimed, else the one that the player left.</summary>
    public void ShowDue() => tabbar.SetSelected(tabbarsUI.FindIndex(tab => tab.List.CanReceive) is >= 0 and var first ? first : tabbar.activeIndex);

    /// <summary>The one that he left.</summary>
    public void ShowLast() => tabbar.SetSelected(tabbar.activeIndex);

    /// <summary>For the showroom: some quests to claim, some half done, some claimed.</summary>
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
