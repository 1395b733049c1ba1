namespace Lampway;

/// <summary>Opens the game's addresses in the world outside.</summary>
public static class SocialUtils
{
    /// <summary>The game's page in its store; empty in a build that is in none.</summary>
    public static string STORE_LINK => World.Current.Content.Load<OutsideLinks>("links") is { storePrefix: not "" } links
        ? links.storePrefix + LockScene.Instance.applicationId
        : "";

    public static void OpenStoreLink()
    {
        if (STORE_LINK is not "" and var link)
            World.Current.Host.Device.OpenAddress(link);
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText("online/no_store"));
    }
}

/// <summary>The addresses of this build, from <c>data/links.xml</c>.</summary>
public class OutsideLinks
{
    /// <summary>The application's id is added to it.</summary>
    public string storePrefix = "";
}
