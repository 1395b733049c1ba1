namespace Lampway;

/// <summary>The page of an event that runs all year.</summary>
public abstract class EventContainer : BalanceView
{
    public EventType type;

    /// <summary>Which badge the page's tab shows while something can be claimed there.</summary>
    public BadgeType badge;

    /// <summary>True if the page can be shown now. While the player is offline, the event's schedule isn't checked.</summary>
    public virtual bool IsOpen => EventService.Instance.CheckEventOnlineOpen(type, canOpenNotInternet: true);

    public bool HasGift => User.OfflineEventData.HasGift(type);

    public void PostBadge() => NotificationCenter.DefaultCenter.PostNotificationBadge(badge, HasGift ? 1 : 0);

    public override void LoadData() => PostBadge();
}
