namespace Lampway;

// Whether there is anybody to ask.
public static partial class GlobalFunction
{
    /// <summary>Whether the online services can be reached; if not, <paramref name="showNotify"/> tells the player so.</summary>
    public static bool IsConnect(bool showNotify)
    {
        if (Backend.Get<IConnection>().IsOnline || CheckConnectNetwork.Instance.IsConnect)
            return true;

        if (showNotify)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET));
        return false;
    }
}
