namespace Lampway;

/// <summary>Every 30 seconds, contacts any store and, until the server's time is known, the server. The player may have started offline.</summary>
public class LateConnection : Component
{
    const float SecondsBetweenCalls = 30;

    public WorldMapScene map = null!;

    public override void Activated() => InvokeProxy.Iinvoke.InvokeRepeating(this, Connect, delay: 0, interval: SecondsBetweenCalls);

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    void Connect()
    {
        IAPManager.Instance.Init();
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
