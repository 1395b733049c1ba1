namespace Lampway;

/// <summary>
/// Shows something that depends on what the player has, or may still have today. It follows every change while it is shown, and catches up when it is
/// shown again.
/// </summary>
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

        // When the game ends, the centre may go first, and must not be made anew.
        if (NotificationCenter.IsNull)
            return;

        foreach (var change in Changes)
            NotificationCenter.DefaultCenter.RemoveObserver(this, change);
    }
}
