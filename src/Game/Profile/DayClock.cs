namespace Lampway;

/// <summary>
/// Gives the player at home what time brings, also while a screen lies over the map: the energy that has come back and, at midnight or once the
/// server has told its time, a new day.
/// </summary>
public class DayClock : Component
{
    public override void Created() => EventDispatcher.Instance.RegisterListener(EventID.OnworldmapActive, Begin);

    public override void Destroyed() => EventDispatcher.StopListening(EventID.OnworldmapActive, Begin);

    public static void CatchUp()
    {
        var user = BaseUser.Instance;
        RootScene.Instance.IReloadCampaignEnergy();
        EventService.Instance.CatchUp();
        QuestManager.Instance.CalculateQuests();
        user.AnalyticData.CheckAndSetDailyDay();
        Array.ForEach(user.EventData.Feasts, feast => feast.CalculateData());
        user.OfflineEventData.BundleWeekEventData.CalculateData();
        user.Daily.RefreshData();
    }

    void Begin(Component map, object? data)
    {
        CatchUp();
        InvokeProxy.Iinvoke.InvokeRepeating(this, Tick, delay: 1, interval: 1);
    }

    void Tick()
    {
        if (SceneManager.Instance.StackScreenBottom() == SceneNameConstants.WORLD_MAP)
            CatchUp();
        else
            InvokeProxy.Iinvoke.CancelInvoke(this);
    }
}
