namespace Lampway;

/// <summary>For players who started offline: keeps trying to reach the store and the server's time, without which no day begins and no offers come.</summary>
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
