namespace Lampway;

/// <summary>The rewards at the end of a season, by league, and at the end of a grand season (several seasons), by place.</summary>
public class TournamentRewardsScene : SceneController
{
    const int Seasons = 0, GrandSeasons = 1;
    const int Medals = 3;
    const int Everybody = 100;

    public ShopTabbarWidget tabbar = null!;
    public TournamentRewardItemUI row = null!;
    public Node layout = null!;

    readonly List<TournamentRewardItemUI> _rows = [];

    /// <summary>The tier, from 0, whose reward the player would get if the grand season ended now. Null if none, or until it is known.</summary>
    int? _tier;

    static TournamentConfig Rules => TournamentService.Instance.Config;
    static FirebaseRDB Server => FirebaseRDB.Instance;

    public override void Created() => tabbar.onTabbarChanged += _ => LoadUI();

    public override void OnSet(object? data)
    {
        _tier = null;
        tabbar.SetSelected(Seasons);
        Server.grandRDB.GetDataByUID(own =>
        {
            _tier = own.Value is { index: >= 0 } row ? FirebaseRDB.TierOf(row.index, row.total) : null;
            if (IsActive && tabbar.activeIndex == GrandSeasons)
                LoadUI();
        });
    }

    void LoadUI()
    {
        if (tabbar.activeIndex == GrandSeasons)
            GameObjectUtils.Fill(_rows, [.. Rules.grand_reward.rewards.OrderBy(it => it.Key).Zip(Titles(), (it, title) => (Tier: it.Key, Rewards: it.Value, Title: title))], row, layout,
                (view, it) => view.SetData(it.Title, it.Tier < Medals ? $"tournament/place-{it.Tier + 1}" : "", it.Rewards, isPlayers: it.Tier == _tier));
        else
            GameObjectUtils.Fill(_rows, [.. Rules.season.rewards.OrderByDescending(it => it.Key)], row, layout,
                (view, league) => view.SetData(LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_RANK + league.Key), PathUtils.TournamentRankIcon(league.Key),
                    league.Value, isPlayers: league.Key == (int)RankUserData.GetRankTypeById(Server.currUserTournament.rank)));
    }

    /// <summary>Returns the titles of the tiers: the first place, the next places, and then ranges in percent, such as 11-20%.</summary>
    static IEnumerable<string> Titles()
    {
        yield return LocalizeUtils.GetText($"{LocalizeKey.TOURNAMENT_TIER}0");
        yield return LocalizeUtils.GetText($"{LocalizeKey.TOURNAMENT_TIER}1");
        var from = 0;
        foreach (var percent in Rules.grand_reward.rate.Append(Everybody))
        {
            yield return from == 0
                ? LocalizeUtils.GetFormattedText($"{LocalizeKey.TOURNAMENT_TIER}2", percent)
                : LocalizeUtils.GetFormattedText($"{LocalizeKey.TOURNAMENT_TIER}3", from, percent);
            from = percent + 1;
        }
    }
}

/// <summary>The reward for one league or for one tier of places.</summary>
public class TournamentRewardItemUI : Component
{
    [Authored] public Text RankNameLb = null!;
    [Authored] public Image RankImg = null!;
    public AmountsUI listGift = null!;

    /// <summary>Marks the player's current league or tier.</summary>
    public Node players = null!;

    /// <param name="emblem">The name of a picture. Empty for none.</param>
    public void SetData(string title, string emblem, IEnumerable<TournamentConfig.Reward> rewards, bool isPlayers)
    {
        RankNameLb.text = title;
        RankImg.enabled = emblem != "";
        if (RankImg.enabled)
            RankImg.picture = BaseData.Instance.GetImageFromResources(emblem);
        listGift.SetData(TournamentConfig.Reward.ItemsOf(rewards));
        players.Active = isPlayers;
    }
}
