namespace Lampway;

/// <summary>The player's quests: a tab for each of his lists.</summary>
public class QuestScene : SceneController
{
    public ShopTabbarWidget tabbar = null!;

    /// <summary>In the order of the bar.</summary>
    public List<QuestTabbarButtonUI> tabbarsUI = [];
    public BaseContentUI rows = null!;

    /// <summary>Takes the place of quests of which nobody can tell whether they are today's.</summary>
    public CheckWaitConnect requireInternetGo = null!;

    long _shownSecond;

    /// <summary>Some to claim, some half done, some claimed.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            QuestManager.Instance.CalculateQuests();
            foreach (var (place, quest) in tabbarsUI.SelectMany(tab => tab.List.Quests.Index()))
            {
                quest.currentCount = Math.Max(quest.currentCount, quest.Count * (place % 5 + 2) / 4);
                quest.data.SetReceived(place % 5 == 4 ? 1 : 0);
            }
            return null;
        }
    }

    QuestTabbarButtonUI OpenTab => tabbarsUI[tabbar.activeIndex];

    /// <summary>The lists of one screen share it.</summary>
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

    public override void OnSet(object? data) => tabbar.SetSelected(GetIndexTab() is >= 0 and var first ? first : tabbar.activeIndex);

    /// <summary>Nothing that is written here changes more than once a second, and a new day is seen here at once.</summary>
    public override void Step()
    {
        if (TimeManager.NowInSeconds != _shownSecond)
            LoadUI();
    }

    /// <summary>The first tab where something can be claimed; -1 if the player is to find the one that he left.</summary>
    protected virtual int GetIndexTab() => tabbarsUI.FindIndex(tab => tab.List.CanReceive);

    void LoadAfterChange(Component sender, object? data) => LoadUI();

    void LoadUI()
    {
        _shownSecond = TimeManager.NowInSeconds;
        QuestManager.Instance.CalculateQuests();
        tabbarsUI.ForEach(tab => tab.LoadUI());

        var (list, isWaiting) = (OpenTab.List, OpenTab.List.WaitsForServer);
        (rows.Node.Active, requireInternetGo.Node.Active) = (!isWaiting, isWaiting);
        rows.SetData([.. list.Quests.Where(quest => !quest.IsMapCampaignQuest()).Order(new QuestSortOrder()).Select(quest => new ListedQuest(list, quest))]);
    }
}

/// <summary>The quests of the New Year: those of each day, and those for the whole feast.</summary>
public class NewYearQuestScene : QuestScene
{
    /// <summary>In the middle of it.</summary>
    public override object? Sample
    {
        get
        {
            SeasonScene.BeginSample(EventType.NewYear);
            BaseUser.Instance.EventData.NewYearEventData.Currency = 85;
            return base.Sample;
        }
    }

    public void OnClickInfo() => PopUpUtils.ShowNotifyRequireLargePopup(FeastKind.NewYear.Title, FeastKind.NewYear.Description);

    protected override int GetIndexTab() => -1;
}
