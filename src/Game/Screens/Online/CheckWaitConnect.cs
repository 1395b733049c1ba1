namespace Lampway;

/// <summary>Lies over what needs the server. While there is no connection it says so, and it goes by itself when that is back.</summary>
public class CheckWaitConnect : RequireConnectUI
{
    Routine _waiting;

    /// <summary>Calls back at once with whether there is a connection; if not, again with true when it is back and today has begun.</summary>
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

    /// <summary>Also pressed by hand, if the connection is back but the server's time can't be had.</summary>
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
