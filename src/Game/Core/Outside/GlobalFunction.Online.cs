namespace Lampway;

// Checking the connection
public static partial class GlobalFunction
{
    /// <summary>True if the online services can be reached. If they can't and <paramref name="showNotify"/> is true, tells the player.</summary>
    public static bool IsConnect(bool showNotify)
    {
        if (Backend.Get<IConnection>().IsOnline || CheckConnectNetwork.Instance.IsConnect)
            return true;

        if (showNotify)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET));
        return false;
    }
}
