namespace Lampway;

/// <summary>Opens the game's pages on the internet.</summary>
public static class SocialUtils
{
    const float DoubleClickSeconds = 1;

    static readonly PerWorld<(string Address, double Time)> LastOpened = new(() => ("", 0));

    /// <summary>The address of the game's page in its store; empty if this build has none.</summary>
    public static string STORE_LINK => Links is { storePrefix: not "" } links ? links.storePrefix + LockScene.Instance.applicationId : "";

    public static bool HasStore => STORE_LINK != "";
    public static bool HasGroup => !string.IsNullOrEmpty(Links?.group);
    public static bool HasPage => !string.IsNullOrEmpty(Links?.page);
    public static bool HasChat => !string.IsNullOrEmpty(Links?.chat);

    static OutsideLinks? Links => World.Current.Content.Load<OutsideLinks>("links");

    /// <summary>True if the scene has something to offer. Some scenes need at least one of the game's web addresses for that.</summary>
    public static bool LeadsSomewhere(string scene) => scene switch
    {
        SceneNameConstants.COMMUNITY => HasPage || HasGroup || HasChat,
        SceneNameConstants.FACEBOOK => HasPage || HasGroup || HasStore,
        _ => true,
    };

    public static void OpenStoreLink() => Open(STORE_LINK, orSay: "online/no_store");

    /// <summary>Opens the group where players talk to each other.</summary>
    public static void OpenFacebookGroup() => Open(Links?.group, orSay: "online/no_group");

    /// <summary>Opens the players' live chat.</summary>
    public static void OpenDiscordLink() => Open(Links?.chat, orSay: "online/no_group");

    /// <summary>Opens the page where players talk to the game's makers.</summary>
    public static void OpenFacebookFanpage() => Open(Links?.page, orSay: "online/no_page");

    /// <summary>Opens the achievements on the build's platform or, if it has no page for them, the game's own list.</summary>
    public static void OpenAchievements()
    {
        if (Links?.achievements is { Length: > 0 } address)
            Open(address);
        else
            SceneManager.Instance.PopUpOnce(SceneNameConstants.ACHIEVEMENTS);
    }

    static void Open(string? address, string orSay)
    {
        if (!string.IsNullOrEmpty(address))
            Open(address);
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(orSay));
    }

    /// <summary>Opens a web page, but only once after a double click.</summary>
    static void Open(string address)
    {
        var last = LastOpened.Value;
        var now = World.Current.Clock.RealNow;
        if (address == last.Address && now - last.Time < DoubleClickSeconds)
            return;

        LastOpened.Value = (address, now);
        World.Current.Host.Device.OpenAddress(address);
    }
}

/// <summary>The web addresses of this build, from <c>data/links.xml</c>.</summary>
public class OutsideLinks
{
    /// <summary>The beginning of the address in the store. The application's id follows it.</summary>
    public string storePrefix = "";
    public string group = "", page = "", chat = "", achievements = "";
}
