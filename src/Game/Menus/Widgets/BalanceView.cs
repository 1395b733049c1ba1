namespace Lampway;

/// <summary>Shows something that depends on the player's balances or the day. Updates when it appears, a balance changes or a day begins.</summary>
public abstract class BalanceView : Component
{
    protected static BaseUser User => BaseUser.Instance;

    static IEnumerable<string> Changes => FeastKind.All.Select(feast => feast.Notification).Prepend(PushKeyConstants.UPDATE_RESOURCE);

    public abstract void LoadData();

    public void UpdateResource(NotificationCenter.Notification notification) => LoadData();

    public override void Activated()
    {
        foreach (var change in Changes)
            NotificationCenter.DefaultCenter.AddObserver(this, change, UpdateResource);
        EventManager.OnNewDay += LoadData;
        LoadData();
    }

    public override void Deactivated()
    {
        EventManager.OnNewDay -= LoadData;

        // When the game ends, the notification centre may already be gone. Asking for it would create a new one.
        if (NotificationCenter.IsNull)
            return;

        foreach (var change in Changes)
            NotificationCenter.DefaultCenter.RemoveObserver(this, change);
    }
}
