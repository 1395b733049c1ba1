namespace Lampway;

/// <summary>A pulsing red dot on a button where something waits for the player. Code or the <see cref="NotificationCenter"/> switches it.</summary>
public class BadgeUI : Component
{
    const float PulseScale = 1.2f, PulseSeconds = 1;

    [Authored] public Node Go = null!;
    [Authored] public BadgeType Type = BadgeType.None;

    /// <summary>True if badges of this type listen to notifications of how much waits for the player. Others are switched from outside.</summary>
    static bool IsPosted(BadgeType type) => type is not (BadgeType.None or BadgeType.Facebook or BadgeType.Vip
        or BadgeType.EventExChangeSnowFlakes or BadgeType.Extra or BadgeType.Empty);

    public override void Created()
    {
        if (IsPosted(Type))
            NotificationCenter.DefaultCenter.AddObserver(this, PushKeyConstants.UPDATE_BADGE + Type, UpdateBadge);
    }

    public void UpdateBadge(NotificationCenter.Notification notification) => UpdateBadge(notification.BadgeCount > 0);

    public void UpdateBadge(bool isShow)
    {
        Go.Active = isShow;
        if (isShow)
            PlayAnim();
        else
            World.Tweens.Stop(Go);
    }

    /// <summary>Starts the pulse from its beginning.</summary>
    public void PlayAnim()
    {
        Go.Scale = Vector2.One;
        Go.ScaleTo(PulseScale, PulseSeconds).Ease(Ease.Linear).ThereAndBack().RealTime();
    }

    public bool IsShown => Go.ActiveInTree;
}

/// <summary>One dot for a group of badges. The latest notification about any of them decides alone whether it is visible.</summary>
public class ManagerBadgeInChildren : Component
{
    public Node go = null!;
    public List<BadgeUI> listBadgeOfChildren = [];

    public override void Created()
    {
        go.Active = false;
        NotificationCenter.DefaultCenter.AddObserver(this, PushKeyConstants.UPDATE_BADGE + BadgeType.Extra, UpdateBadgeExtra);
    }

    public void UpdateBadgeExtra(NotificationCenter.Notification notification)
    {
        var type = notification.BadgeType;
        if (listBadgeOfChildren.Exists(badge => badge.Type == type))
            go.Active = notification.BadgeCount > 0;
    }
}
