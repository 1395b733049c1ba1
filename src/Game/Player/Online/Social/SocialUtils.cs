namespace Lampway;

/// <summary>Opens the game's addresses in the world outside.</summary>
public static class SocialUtils
{
    const float DoubleClickSeconds = 1;

    static readonly PerWorld<(string Address, double Time)> LastOpened = new(() => ("", 0));

    /// <summary>The game's page in its store; empty in a build that is in none.</summary>
    public static string STORE_LINK => Links is { storePrefix: not "" } links ? links.storePrefix + LockScene.Instance.applicationId : "";

    public static bool HasStore => STORE_LINK != "";
    public static bool HasGroup => !string.IsNullOrEmpty(Links?.group);
    public static bool HasPage => !string.IsNullOrEmpty(Links?.page);
    public static bool HasChat => !string.IsNullOrEmpty(Links?.chat);

    static OutsideLinks? Links => World.Current.Content.Load<OutsideLinks>("links");

    /// <summary>Whether the player finds anything in that scene. One whose buttons all lead out of the game needs an address for one of them.</summary>
    public static bool LeadsSomewhere(string scene) => scene switch
    {
        SceneNameConstants.COMMUNITY => HasPage || HasGroup || HasChat,
        SceneNameConstants.FACEBOOK => HasPage || HasGroup || HasStore,
        _ => true,
    };

    public static void OpenStoreLink() => Open(STORE_LINK, orSay: "online/no_store");

    /// <summary>Where players talk to each other.</summary>
    public static void OpenFacebookGroup() => Open(Links?.group, orSay: "online/no_group");

    /// <summary>Where they do so at the same moment.</summary>
    public static void OpenDiscordLink() => Open(Links?.chat, orSay: "online/no_group");

    /// <summary>Where players talk to the game's makers.</summary>
    public static void OpenFacebookFanpage() => Open(Links?.page, orSay: "online/no_page");

    /// <summary>On the page of the build's platform; without one, in the game's own list.</summary>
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

    /// <summary>A double click opens one page.</summary>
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

/// <summary>The addresses of this build, from <c>data/links.xml</c>.</summary>
public class OutsideLinks
{
    /// <summary>The application's id is added to it.</summary>
    public string storePrefix = "";
    public string group = "", page = "", chat = "", achievements = "";
}
