namespace Lampway;

/// <summary>The page of an event that runs all year.</summary>
public abstract class EventContainer : BalanceView
{
    public EventType type;

    /// <summary>The badge on the page's tab.</summary>
    public BadgeType badge;

    /// <summary>True if the page has something to show.</summary>
    public virtual bool IsOpen => EventService.Instance.CheckEventOnlineOpen(type, canOpenNotInternet: true);

    public bool HasGift => User.OfflineEventData.HasGift(type);

    public void PostBadge() => NotificationCenter.DefaultCenter.PostNotificationBadge(badge, HasGift ? 1 : 0);

    public override void LoadData() => PostBadge();
}
