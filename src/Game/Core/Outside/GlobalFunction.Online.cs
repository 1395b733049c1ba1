namespace Lampway;

// Small helpers for the whole game: whether the player is online
public static partial class GlobalFunction
{
    /// <summary>True if the player is online. If they aren't and <paramref name="showNotify"/> is true, tells them.</summary>
    public static bool IsConnect(bool showNotify)
    {
        if (Backend.Get<IConnection>().IsOnline || CheckConnectNetwork.Instance.IsConnect)
            return true;

        if (showNotify)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET));
        return false;
    }
}
