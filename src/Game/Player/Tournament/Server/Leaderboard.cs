namespace Lampway;

/// <summary>One of the tournament's boards. What it has read it shows for a while, until the player has a new result.</summary>
/// <param name="path">Where it stands now: each season has another.</param>
/// <param name="isGroup">All are shown, and rows of the same player count together. Elsewhere only the best are.</param>
public sealed class Leaderboard(Func<string> path, bool isGroup = false)
{
    public const string GroupResults = "group-result", SessionResults = "session-result", GrandResults = "grand-result", AllResults = "all-grand-result";
    public const int Best = 100;

    /// <summary>Who has fought in a group, and in which session that was.</summary>
    public const string SessionGroups = "session-groups";

    const float FreshSeconds = 30;

    IReadOnlyList<RankModel>? _rows;
    string _shown = "";
    double _readAt;
    int _turn;

    static IRealtimeDatabase Database => Backend.Get<IRealtimeDatabase>();

    /// <summary>The best first. Null if there is no answer. Of several who ask at once only the last hears.</summary>
    public void GetTop(Action<IReadOnlyList<RankModel>?> callback)
    {
        var board = path();
        var turn = ++_turn;
        var clock = World.Current.Clock;
        if (_rows != null && _shown == board && clock.RealNow < _readAt + FreshSeconds)
        {
            callback(_rows);
            return;
        }

        Reply<DataSnapshot>? answer = null;
        Database.Read(board, reply => answer = reply);
        World.Current.Run(Waiting(), nameof(Leaderboard));

        IEnumerable<Wait> Waiting()
        {
            yield return Patience.Until(() => answer != null);
            if (turn != _turn)
                yield break;

            var isRead = answer is { Status: ReplyStatus.Ok or ReplyStatus.NotFound };
            if (isRead)
            {
                _rows = Sorted(answer!.Value.Value);
                _shown = board;
                _readAt = clock.RealNow;
            }
            callback(isRead ? _rows : null);
        }
    }

    /// <summary>The player's own row, with his place; without a value if he has none.</summary>
    public void GetDataByUID(Action<Reply<RankModel>> callback) => Database.Read($"{path()}/{Auth.Instance.GetUserId()}", reply =>
        callback(new(reply.Value != null && RankModel.Read(reply.Value) is { uid: not "", elo: > 0 } row ? row : null, reply.Status)));

    /// <summary>The player has a new result.</summary>
    public void Forget() => _rows = null;

    /// <summary>Rows without a score are of players who have yet to fight.</summary>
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
