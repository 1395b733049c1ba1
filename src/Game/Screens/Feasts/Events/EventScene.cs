namespace Lampway;

/// <summary>What runs all year: the membership, the tournament's pass and the limited bundles, a tab for each.</summary>
public class EventScene : SceneController
{
    /// <summary>Outlives the screen, which is unloaded before a battle.</summary>
    static readonly PerWorld<int> LastTab = new(() => 0);

    [Authored] public ShopTabbarWidget ShopTabbar = null!;

    /// <summary>In the order of the tabs.</summary>
    public List<EventContainer> listContent = [];

    /// <summary>On the fifth day of a membership, with that day's energy to claim.</summary>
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
        EventManager.OnRestoreData += Close;   // another profile may have none of this
        EventManager.OnNewDay += BeginDay;
    }

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        EventManager.OnNewDay -= BeginDay;
    }

    /// <summary>The player sees what he saw last. The dots tell him where else something waits.</summary>
    public override void OnSet(object? data) => Show(LastTab.Value);

    public override void OnHide() => BaseUser.Instance.EventData.AddStackSaveData();

    /// <summary>A membership may have ended.</summary>
    void BeginDay() => Show(LastTab.Value);

    /// <summary>The first open tab if that one is closed.</summary>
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
