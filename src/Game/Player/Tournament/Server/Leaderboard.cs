namespace Lampway;

/// <summary>A leaderboard of the tournament. Keeps the rows that it has read for a short time, or until the player's own row changes.</summary>
/// <param name="path">Returns the leaderboard's path in the database, which may change with the tournament's session.</param>
/// <param name="isGroup">True for a group's leaderboard: it shows all players, each with the sum of their rows. Others show the best players.</param>
public sealed class Leaderboard(Func<string> path, bool isGroup = false)
{
    public const string GroupResults = "group-result", SessionResults = "session-result", GrandResults = "grand-result", AllResults = "all-grand-result";
    public const int Best = 100;

    /// <summary>Below this path, the database has for each group the players who have scored in it, and its tournament session.</summary>
    public const string SessionGroups = "session-groups";

    const float FreshSeconds = 30;

    readonly Request<Reply<DataSnapshot>> _reading = new();
    IReadOnlyList<RankModel>? _rows;
    string _shown = "";
    double _readAt;

    static IRealtimeDatabase Database => Backend.Get<IRealtimeDatabase>();

    /// <summary>Gets the rows, the best first; null if they can't be read. Of several calls before the answer, only the last gets it.</summary>
    public void GetTop(Action<IReadOnlyList<RankModel>?> callback)
    {
        var board = path();
        var clock = World.Current.Clock;
        if (_rows != null && _shown == board && clock.RealNow < _readAt + FreshSeconds)
        {
            _reading.Drop();
            callback(_rows);
            return;
        }

        Database.Read(board, _reading.Begin(reply =>
        {
            var isRead = reply.Status is ReplyStatus.Ok or ReplyStatus.NotFound;
            if (isRead)
            {
                _rows = Sorted(reply.Value);
                _shown = board;
                _readAt = clock.RealNow;
            }
            callback(isRead ? _rows : null);
        }, none: new(null, ReplyStatus.DeadlineExceeded)));
    }

    /// <summary>Gets the player's own row; for the grand season, with their place. The value is null without a score or after a failure.</summary>
    public void GetDataByUID(Action<Reply<RankModel>> callback) => Database.Read($"{path()}/{Auth.Instance.GetUserId()}", reply =>
        callback(new(reply.Value != null && RankModel.Read(reply.Value) is { uid: not "", elo: > 0 } row ? row : null, reply.Status)));

    /// <summary>Makes the next <see cref="GetTop"/> read the rows again.</summary>
    public void Forget() => _rows = null;

    /// <summary>Returns the rows to show, the best first. Players without a point are left out.</summary>
    List<RankModel> Sorted(DataSnapshot? board)
    {
        var rows = (board?.Children ?? []).Select(row => RankModel.Read(row.Data)).OfType<RankModel>().Where(row => row.elo > 0);
        if (isGroup)
            rows = rows.GroupBy(row => row.uid).Select(Joined);
        return [.. rows.OrderByDescending(row => row.elo).Take(isGroup ? int.MaxValue : Best)];

        static RankModel Joined(IEnumerable<RankModel> same)
        {
            var row = same.First();
            foreach (var other in same.Skip(1))
                row.elo += other.elo;
            return row;
        }
    }
}
