namespace Lampway;

/// <summary>What lies round the world map: the player's balances, the doors to everything else, and the offers.</summary>
public class DoorLayer : Component
{
    public BaseButtonUI heroes = null!, tournament = null!, friends = null!, community = null!;

    /// <summary>The tournament alone has a map to win first, and says so itself.</summary>
    public Node padlock = null!;

    public DoorShelf shelf = null!;
    public WorldmapOtherItemUI others = null!;

    /// <summary>What lies outside the game may have no address in this build, and then nobody sees its door.</summary>
    public override void Created()
    {
        friends.SetActive(SocialUtils.LeadsSomewhere(SceneNameConstants.FACEBOOK));
        community.SetActive(SocialUtils.LeadsSomewhere(SceneNameConstants.COMMUNITY));
        others.SetActive(friends.Node.Active || community.Node.Active);
    }

    public override void Activated() => EventDispatcher.Instance.RegisterListener(EventID.ReloadBadgeWorldmap, ReloadBadge);

    public override void Deactivated() => EventDispatcher.StopListening(EventID.ReloadBadgeWorldmap, ReloadBadge);

    public void Show()
    {
        padlock.Active = !TournamentService.CheckPassMapOpenTournament();
        shelf.Show();
    }

    void ReloadBadge(Component sender, object? data) => Node.GetAbove<WorldMapScene>()?.UpdateBadge();
}
