namespace Lampway;

/// <summary>Opens the game's addresses in the world outside.</summary>
public static class SocialUtils
{
    /// <summary>The game's page in its store; empty in a build that is in none.</summary>
    public static string STORE_LINK => Links is { storePrefix: not "" } links ? links.storePrefix + LockScene.Instance.applicationId : "";

    public static bool HasStore => STORE_LINK != "";
    public static bool HasGroup => !string.IsNullOrEmpty(Links?.group);
    public static bool HasPage => !string.IsNullOrEmpty(Links?.page);

    static OutsideLinks? Links => World.Current.Content.Load<OutsideLinks>("links");

    public static void OpenStoreLink() => Open(STORE_LINK, orSay: "online/no_store");

    /// <summary>Where players talk to each other.</summary>
    public static void OpenFacebookGroup() => Open(Links?.group, orSay: "online/no_group");

    /// <summary>Where players talk to the game's makers.</summary>
    public static void OpenFacebookFanpage() => Open(Links?.page, orSay: "online/no_page");

    /// <summary>On the page of the build's platform; without one, in the game's own list.</summary>
    public static void OpenAchievements()
    {
        if (Links?.achievements is { Length: > 0 } address)
            World.Current.Host.Device.OpenAddress(address);
        else
            SceneManager.Instance.PopUpOnce(SceneNameConstants.ACHIEVEMENTS);
    }

    static void Open(string? address, string orSay)
    {
        if (!string.IsNullOrEmpty(address))
            World.Current.Host.Device.OpenAddress(address);
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(orSay));
    }
}

/// <summary>The addresses of this build, from <c>data/links.xml</c>.</summary>
public class OutsideLinks
{
    /// <summary>The application's id is added to it.</summary>
    public string storePrefix = "";
    public string group = "", page = "", achievements = "";
}
