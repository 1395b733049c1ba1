namespace Lampway;

/// <summary>Covers something that needs the server. Says that there is no connection, and disappears when it is back.</summary>
public class CheckWaitConnect : RequireConnectUI
{
    Routine _waiting;

    /// <summary>Calls back at once with whether there is a connection. If not, calls again with true when it is back and the day's record is updated.</summary>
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

    /// <summary>Called when the connection is back. The player can also click it, if the server's time is still missing then.</summary>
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
