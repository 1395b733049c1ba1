namespace Lampway;

/// <summary>Covers something that needs a connection, and says so. Disappears when the connection is back and the server's time is known.</summary>
public class CheckWaitConnect : RequireConnectUI
{
    Routine _waiting;

    /// <summary>Calls back at once, with true if online. If offline, shows the cover, and calls back again with true when that disappears.</summary>
    public void CheckConnect(Action<bool> callback)
    {
        var isConnected = GlobalFunction.IsConnect(showNotify: false);
        Node.Active = !isConnected;
        _waiting.Stop();
        callback(isConnected);
        if (isConnected)
            return;

        SetData(_ =>
        {
            Node.Active = false;
            BaseUser.Instance.Daily.RefreshData();
            callback(true);
        });
        _waiting = Run(IEWaitConnect());
    }

    /// <summary>Called when the connection is back, and by the cover's button. Removes the cover once the server's time is known.</summary>
    public override void OnClickConnectBtn()
    {
        if (GlobalFunction.IsConnect(showNotify: true))
            base.OnClickConnectBtn();
    }

    IEnumerable<Wait> IEWaitConnect()
    {
        yield return Wait.Until(() => GlobalFunction.IsConnect(showNotify: false));
        OnClickConnectBtn();
    }
}
