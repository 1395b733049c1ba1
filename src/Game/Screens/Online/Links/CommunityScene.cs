namespace Lampway;

/// <summary>Links to places where players meet each other and the developers. Only shows those that have an address in this build.</summary>
public class CommunityScene : SceneController
{
    public Node page = null!, group = null!, chat = null!;

    /// <summary>Prepares the showroom's example: all links have made-up addresses, so that they are shown.</summary>
    public override object? Sample
    {
        get
        {
            var links = World.Current.Content.Load<OutsideLinks>("links")!;
            links.page = "https://page.example";
            links.group = "https://group.example";
            links.chat = "https://chat.example";
            return null;
        }
    }

    public override void OnSet(object? data)
    {
        page.Active = SocialUtils.HasPage;
        group.Active = SocialUtils.HasGroup;
        chat.Active = SocialUtils.HasChat;
    }

    public void OnClickBtnFanpange() => SocialUtils.OpenFacebookFanpage();
    public void OnClickBtnGroup() => SocialUtils.OpenFacebookGroup();
    public void OnClickBtnDiscord() => SocialUtils.OpenDiscordLink();
}
