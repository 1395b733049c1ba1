namespace Lampway;

/// <summary>Somebody on a board, and his place there, from 1. For whoever is below all who are shown, it is an estimate.</summary>
public sealed record TournamentItem(int order, RankModel row)
{
    public bool IsPlayer => row.uid == Auth.Instance.GetUserId();
}

/// <summary>One of the tournament's boards as it was last read, and how the player stands there.</summary>
/// <param name="hasWaves">It is of a single season, and also tells how far each has come.</param>
/// <param name="isByLeague">The highest league comes first, whatever the others have scored.</param>
public sealed class TournamentBoard(Func<FirebaseRDB, Leaderboard> source, bool hasWaves, bool isByLeague = false)
{
    /// <summary>So many times the usual score of those who are shown, divided by his own, is about his place.</summary>
    const float PlacesByScore = 15;

    public bool HasWaves => hasWaves;

    /// <summary>The best first; null until the server has answered.</summary>
    public IReadOnlyList<TournamentItem>? Rows { get; private set; }

    /// <summary>His place is always by score. He may be far below the last row; null until he has a score there.</summary>
    public TournamentItem? Player { get; private set; }

    /// <summary>Whoever he overtakes next, of those who are shown.</summary>
    public TournamentItem? Ahead => Rows?.Take((Player?.order ?? int.MaxValue) - 1).LastOrDefault();

    public void Clear()
    {
        Rows = null;
        Player = null;
    }

    /// <summary>Without an answer all stays as it was.</summary>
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

    /// <summary>About where that score stands, below all who are shown.</summary>
    public static int PlaceBelow(IReadOnlyList<RankModel> top, int score) => Math.Max((int)(PlacesByScore * top.Average(row => row.elo) / score), top.Count + 1);
}
