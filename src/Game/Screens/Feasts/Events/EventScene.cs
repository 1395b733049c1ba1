namespace Lampway;

/// <summary>The events that run all year: the membership, the tournament's pass and the limited bundles, each on its own page.</summary>
public class EventScene : SceneController
{
    /// <summary>The tab that was open last in this run of the game. Kept outside the screen, which is unloaded before a battle.</summary>
    static readonly PerWorld<int> LastTab = new(() => 0);

    [Authored] public ShopTabbarWidget ShopTabbar = null!;

    /// <summary>The pages, in the order of the tabs.</summary>
    public List<EventContainer> listContent = [];

    /// <summary>Prepares the showroom's example: the fifth day of a membership, with energy to claim.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            EventService.Instance.SetData(new() { eventConfig = listContent.ToDictionary(page => (int)page.type, _ => new EventOnlineData { isLive = true, startTime = -1 }) });
            var membership = BaseUser.Instance.ShopData.MemebershipData;
            membership.Begin();
            membership.currentDay = 5;
            return null;
        }
    }

    public override void Created() => ShopTabbar.onTabbarChanged += tab => LastTab.Value = tab;

    public override void Activated()
    {
        EventManager.OnRestoreData += Close;   // another profile has other progress, and may have no membership
        EventManager.OnNewDay += BeginDay;
    }

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        EventManager.OnNewDay -= BeginDay;
    }

    /// <summary>Opens the tab that was open last in this run of the game. At first, opens the first available one.</summary>
    public override void OnSet(object? data) => Show(LastTab.Value);

    public override void OnHide() => BaseUser.Instance.EventData.AddStackSaveData();

    /// <summary>Updates the tabs, because a membership may have ended.</summary>
    void BeginDay() => Show(LastTab.Value);

    /// <summary>Opens this tab or, if its event isn't available now, the first tab whose event is.</summary>
    void Show(int tab)
    {
        foreach (var (index, page) in listContent.Index())
        {
            ShopTabbar.SetTabHide(index, isHidden: !page.IsOpen);
            page.Node.Active &= page.IsOpen;
        }
        ShopTabbar.SetSelected(listContent[tab].IsOpen ? tab : listContent.FindIndex(page => page.IsOpen));
        listContent.ForEach(page => page.PostBadge());
    }
}
