namespace Lampway;

/// <summary>
/// Delivers what the player is owed from before: purchases, and the gems of a tournament battle in which the game was killed. Tries again every 30
/// seconds, because they may have started offline. Also contacts the server until its time is known.
/// </summary>
public class LateConnection : Component
{
    const float SecondsBetweenCalls = 30;

    public WorldMapScene map = null!;

    public override void Activated() => InvokeProxy.Iinvoke.InvokeRepeating(this, Connect, delay: 0, interval: SecondsBetweenCalls);

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    void Connect()
    {
        IAPManager.Instance.Init();
        FirebaseRDB.Instance.PayForBattlesCutShort();
        if (!TimeManager.IsSyncedTimeWithServer)
            FirebaseFunc.Instance.GetCurrTimeServer(answer =>
            {
                if (answer == null || !Node.ActiveInTree)
                    return;

                map.CatchUpWithTime();
                map.UpdateBadge();
            });
    }
}
