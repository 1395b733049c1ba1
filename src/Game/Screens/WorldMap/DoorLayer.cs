namespace Lampway;

/// <summary>Widgets in front of the world map: the player's balances, the offers, and the buttons to other screens, called doors.</summary>
public class DoorLayer : Component
{
    public BaseButtonUI heroes = null!, tournament = null!, friends = null!, community = null!;

    /// <summary>The lock on the tournament's button, shown until the player has won the map that opens the tournament.</summary>
    public Node padlock = null!;

    public DoorShelf shelf = null!;
    public WorldmapOtherItemUI others = null!;

    /// <summary>Hides the buttons to friends and community if this build has no web addresses for them.</summary>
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
