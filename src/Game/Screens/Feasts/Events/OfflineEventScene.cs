namespace Lampway;

/// <summary>A screen for events with a tab each. None of them is open to players yet, so all it shows is a lock.</summary>
public class OfflineEventScene : SceneController
{
    /// <summary>The tabs, in the order of their indexes on the tab bar.</summary>
    [Authored] public List<EventTabbarButtonUI> Items = [];
    public ShopTabbarWidget tabbar = null!;
    public Node lockGo = null!;

    /// <summary>False until the screen opens, and again once another profile is loaded.</summary>
    [Kept] public bool isOpen { get; private set; }

    public override void Created()
    {
        EventManager.OnRestoreData += ForgetOpening;
        EventService.Instance.SetNotifyOpenEventScene(false);
    }

    public override void Activated()
    {
        EventDispatcher.Instance.RegisterListener(EventID.OnReloadNotifyEvent, ReloadTabs);
        EventDispatcher.Instance.RegisterListener(EventID.SelectTabEvent, SelectTab);
    }

    public override void Deactivated()
    {
        EventDispatcher.StopListening(EventID.OnReloadNotifyEvent, ReloadTabs);
        EventDispatcher.StopListening(EventID.SelectTabEvent, SelectTab);
    }

    public override void Destroyed() => EventManager.OnRestoreData -= ForgetOpening;

    public override void OnSet(object? data)
    {
        isOpen = true;
        HideAllEvents();
    }

    [Kept] public void HideLock() => lockGo.Active = false;

    void HideAllEvents()
    {
        Items.ForEach(tab => tab.SetActive(false));
        lockGo.Active = true;
        Log.Info("[Event] Hide all event");
    }

    void ForgetOpening() => isOpen = false;

    void ReloadTabs(Component sender, object? data) => HideAllEvents();

    void SelectTab(Component sender, object? type)
    {
        if (Items.FindIndex(tab => tab.IsActive && tab.eventType.Equals(type)) is >= 0 and var index)
            tabbar.SetSelected(index);
    }
}
