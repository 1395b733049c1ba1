namespace Lampway;

/// <summary>Somebody on a leaderboard, and their place, from 1. If they are below everybody who is shown, the place is an estimate.</summary>
public sealed record TournamentItem(int order, RankModel row)
{
    public bool IsPlayer => row.uid == Auth.Instance.GetUserId();
}

/// <summary>One of the tournament's leaderboards, as last loaded, and the player's place on it.</summary>
/// <param name="hasWaves">True for boards of a single season. These also show how many waves each player has reached.</param>
/// <param name="isByLeague">True if higher leagues come first, whatever the scores are.</param>
public sealed class TournamentBoard(Func<FirebaseRDB, Leaderboard> source, bool hasWaves, bool isByLeague = false)
{
    /// <summary>To estimate the player's place, this is multiplied by the average score that is shown, and divided by the player's own score.</summary>
    const float PlacesByScore = 15;

    public bool HasWaves => hasWaves;

    /// <summary>The best players first. Null until the server has answered.</summary>
    public IReadOnlyList<TournamentItem>? Rows { get; private set; }

    /// <summary>The player's own place, by score. May be far below the last row. Null without a score.</summary>
    public TournamentItem? Player { get; private set; }

    /// <summary>The next one whom the player could overtake, among those who are shown.</summary>
    public TournamentItem? Ahead => Rows?.Take((Player?.order ?? int.MaxValue) - 1).LastOrDefault();

    public void Clear()
    {
        Rows = null;
        Player = null;
    }

    /// <summary>Loads the board, then calls back. If the server doesn't answer, nothing changes.</summary>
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
