namespace Lampway;

/// <summary>Somebody on a leaderboard, and their place, from 1. If they are below everybody who is shown, the place is an estimate.</summary>
public sealed record TournamentItem(int order, RankModel row)
{
    public bool IsPlayer => row.uid == Auth.Instance.GetUserId();
}

/// <summary>One of the tournament's leaderboards, as last loaded, with the player's own row.</summary>
/// <param name="hasWaves">True for boards of a single season. These also show how many waves each player has reached.</param>
/// <param name="isByLeague">True if higher leagues come first, whatever the scores are.</param>
public sealed class TournamentBoard(Func<FirebaseRDB, Leaderboard> source, bool hasWaves, bool isByLeague = false)
{
    /// <summary>A factor for estimating the place of a player below all those shown, from their score and the average score shown.</summary>
    const float PlacesByScore = 15;

    public bool HasWaves => hasWaves;

    /// <summary>Everybody who is shown, from the first place. Null until the board is loaded.</summary>
    public IReadOnlyList<TournamentItem>? Rows { get; private set; }

    /// <summary>The player's row, and their place by score, perhaps far below all those shown. Null until it is loaded, or without a score.</summary>
    public TournamentItem? Player { get; private set; }

    /// <summary>Whom the player could overtake next: without a score, the last one shown. Null if nobody is ahead, or before loading.</summary>
    public TournamentItem? Ahead => Rows?.Take((Player?.order ?? int.MaxValue) - 1).LastOrDefault();

    public void Clear()
    {
        Rows = null;
        Player = null;
    }

    /// <summary>Loads the board, then normally calls back, even if the server doesn't answer. The board then stays as it was.</summary>
    public void Read(Action isRead) => source(FirebaseRDB.Instance).GetTop(top =>
    {
        if (top == null)
        {
            isRead();
            return;
        }

        var byScore = Numbered(top);
        var rows = isByLeague ? Numbered(top.OrderByDescending(row => row.rank)) : byScore;
        if (byScore.Find(it => it.IsPlayer) is { } listed)
            Take(listed);
        else
            source(FirebaseRDB.Instance).GetDataByUID(own => Take(own.Value is { } row && top.Count > 0 ? new(PlaceBelow(top, row.elo), row) : null));

        void Take(TournamentItem? player)
        {
            Rows = rows;
            Player = player;
            isRead();
        }
    });

    static List<TournamentItem> Numbered(IEnumerable<RankModel> rows) => [.. rows.Index().Select(it => new TournamentItem(it.Index + 1, it.Item))];

    /// <summary>Estimates the place of a score that is below everybody who is shown.</summary>
    public static int PlaceBelow(IReadOnlyList<RankModel> top, int score) => Math.Max((int)(PlacesByScore * top.Average(row => row.elo) / score), top.Count + 1);
}
