namespace Lampway;

/// <summary>Everything around the world map: the player's balances, the buttons to other screens, which are called doors, and the offers.</summary>
public class DoorLayer : Component
{
    public BaseButtonUI heroes = null!, tournament = null!, friends = null!, community = null!;

    /// <summary>Shown until the tournament is open. It is the only door that requires a map to be won.</summary>
    public Node padlock = null!;

    public DoorShelf shelf = null!;
    public WorldmapOtherItemUI others = null!;

    /// <summary>Hides doors that lead out of the game if this build has no address for them.</summary>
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
