namespace Lampway;

/// <summary>The player's place in their group, whom they could overtake next, and the league and reward for this place at the season's end.</summary>
public class TournamentStandingUI : Component
{
    public Text placeLb = null!, moveLb = null!;

    /// <summary>Who is just ahead of the player, and by how many points. Hidden if nobody is.</summary>
    public Node ahead = null!;

    /// <summary>Shown if nobody is ahead: says that the player leads, or invites them to their first battle.</summary>
    public Text leads = null!;
    public Image aheadFlag = null!;
    public Text aheadName = null!, missingLb = null!;
    public AmountsUI pays = null!;

    public void SetData(TournamentBoard group, int rank)
    {
        var league = (int)RankUserData.GetRankTypeById(rank);
        var next = group.Player is { } own ? RankUserData.NextLeague(league, own.order) : league;
        placeLb.text = PlaceIn(group);
        moveLb.text = group.Player == null ? "" : MoveTo(next, from: league);
        pays.SetData(TournamentConfig.Reward.ItemsOf(TournamentService.Instance.Config.season.rewards.GetValueOrDefault(next)));

        ahead.Active = group.Ahead != null;
        leads.Node.Active = group is { Ahead: null, Rows: not null };
        leads.key = group.Player == null ? LocalizeKey.TOURNAMENT_FIRST_BATTLE : LocalizeKey.TOURNAMENT_LEADS;
        if (group.Ahead is not { row: var rival })
            return;

        aheadFlag.ShowFlag(rival.country);
        aheadName.ShowName(rival.username);
        missingLb.text = LocalizeUtils.GetFormattedText(LocalizeKey.TOURNAMENT_MISSING, rival.elo - (group.Player?.row.elo ?? 0));
    }

    /// <summary>Returns "Place 3 of 30", where 30 is the size of a full group, or "No place yet". Empty until the board is loaded.</summary>
    public static string PlaceIn(TournamentBoard group) => group switch
    {
        { Rows: null } => "",
        { Player: { } player } => LocalizeUtils.GetFormattedText(LocalizeKey.TOURNAMENT_PLACE, player.order, RankUserData.GroupSize),
        _ => LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_NO_PLACE),
    };

    public static string MoveTo(int league, int from) =>
        LocalizeUtils.GetFormattedText(LocalizeKey.TOURNAMENT_MOVE + Math.Sign(league - from), LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_RANK + league));
}
