namespace Lampway;

/// <summary>Somebody on a board, and his place there, from 1.</summary>
public sealed record TournamentItem(int order, RankModel row)
{
    public bool IsPlayer => row.uid == Auth.Instance.GetUserId();
}

/// <summary>One of the tournament's boards as it was last read, and how the player stands there.</summary>
/// <param name="hasWaves">Its scores are of a single battle.</param>
public sealed class TournamentBoard(Func<FirebaseRDB, Leaderboard> source, bool hasWaves)
{
    public bool HasWaves => hasWaves;

    /// <summary>The best first; null until the server has answered.</summary>
    public IReadOnlyList<TournamentItem>? Rows { get; private set; }

    /// <summary>He may be far below the last row; null until he has a score there.</summary>
    public TournamentItem? Player { get; private set; }

    /// <summary>Whoever he overtakes next, of those who are shown.</summary>
    public TournamentItem? Ahead => Rows?.Take((Player?.order ?? int.MaxValue) - 1).LastOrDefault();

    public void Clear() => (Rows, Player) = (null, null);

    /// <summary>Without an answer all stays as it was.</summary>
    public void Read(Action isRead) => source(FirebaseRDB.Instance).GetTop(top =>
    {
        if (top == null)
        {
            isRead();
            return;
        }

        List<TournamentItem> rows = [.. top.Index().Select(it => new TournamentItem(it.Index + 1, it.Item))];
        if (rows.Find(it => it.IsPlayer) is { } listed)
            Take(listed);
        else
            source(FirebaseRDB.Instance).GetDataByUID(own => Take(own.Value is { index: >= 0 } row ? new(row.index + 1, row) : null));

        void Take(TournamentItem? player)
        {
            (Rows, Player) = (rows, player);
            isRead();
        }
    });
}
