using static Lampway.Leaderboard;

namespace Lampway;

// The player's way through the tournament's seasons.
public partial class FirebaseRDB
{
    /// <summary>The session in which the player has begun a battle: until its result has come, it doesn't end.</summary>
    public const string Playing = "playing";

    const string Source = "tournament";

    public CurrSessionModel currDataSession { get; } = new();

    // Of the player's group, of all who play this session, of the grand season, and of all time.
    public Leaderboard groupRDB => field ??= new(() => $"{GroupResults}/{currUserTournament.currGroup}", most: int.MaxValue);
    public Leaderboard sessionRDB => field ??= new(() => $"{SessionResults}/{currDataSession.sessionId}");
    public Leaderboard grandRDB => field ??= new(() => $"{GrandResults}/{currDataSession.grandSessionId}");
    public Leaderboard allGrandRDB => field ??= new(() => AllResults);

    static TournamentConfig Rules => TournamentService.Instance.Config;

    string Me => $"{Players}/{UserId}";

    /// <summary>Keeps the session and the player's record as the server has them. Tells when both are there, and of each change after that; with false if the server doesn't answer.</summary>
    public IDisposable WatchTournament(Action<bool> changed)
    {
        var watch = new TournamentWatch();

        // The session first: as one ends, the player gets his new league.
        Database.Read(CurrSessionModel.Path, session => GetUserData(isRead =>
        {
            if (watch.IsOver)
                return;

            if (isRead && session.Value != null)
            {
                currDataSession.SetData(session.Value);
                watch.Add(Database.Watch(Me, data => Tell(() => currUserTournament.SetData(data))));
                watch.Add(Database.Watch(CurrSessionModel.Path, data => Tell(() => currDataSession.SetData(data))));
            }
            changed(isRead && session.Value != null);
        }));
        return watch;

        void Tell(Action take)
        {
            if (watch.IsOver)
                return;

            take();
            changed(true);
        }
    }

    /// <summary>Enrols the player in the running session, gives him the day's energy, and reckons what the last seasons owe him. False if the server doesn't take it.</summary>
    public void TournamentInit(Action<bool> callback) => SendKept(isSent =>
    {
        if (!isSent)
        {
            callback(false);
            return;
        }

        var (session, player) = (currDataSession, currUserTournament);
        BaseData.Instance.configData.TournamentMaxNumberMap = session.totalMap;
        Rules.player.map_to_play = session.currentMapID;

        Dictionary<string, string?> news = new() { [$"{Me}/{Playing}"] = null };
        if (IsNewDay(player.timeLogin))
        {
            // What he has bought beyond it stays his.
            news[$"{Me}/tournamentenergy"] = $"{Math.Max(player.tournamentEnergy, Rules.energy.max)}";
            news[$"{Me}/time-login"] = FirebaseFunc.Instance.TimeServerString;
        }

        AddRewards(() =>
        {
            foreach (var (name, text) in player.EnrolIn(session))
                news[$"{Me}/{name}"] = text;
            Database.Update(news, callback);
        });
    });

    /// <summary>Pays what waits for the player. Null if nothing does; an empty list if the server refuses, and then all still waits.</summary>
    public void ClaimReward(Action<IReadOnlyList<BaseItem>?> callback)
    {
        var (gems, crystals) = currUserTournament.Claimable;
        if (currUserTournament.IsNoneClaim)
        {
            callback(null);
            return;
        }

        // It is gone from the server before it is granted, so it can't be had twice.
        Database.Update(UserTournamentModel.Owed.ToDictionary(name => $"{Me}/{name}", _ => (string?)"0"), isWritten =>
        {
            List<BaseItem> rewards = isWritten ? [new(0, gems, ItemType.Ruby), new(0, crystals, ItemType.Topaz)] : [];
            rewards.RemoveAll(reward => reward.Quantity == 0);
            RewardUtils.AddData(rewards, isSaveData: true, Source);
            callback(rewards);
        });
    }

    /// <summary>Sends a battle's result, of which the board keeps the best. One that the server doesn't take is kept, and sent when the player next comes to the tournament.</summary>
    public void AddResultTournamentRDB(TournamentModel result, Action<bool> isPosted)
    {
        TournamentResults.Keep(result);
        SendKept(isPosted);
    }

    /// <summary>All boards show the player's name and flag as they are now.</summary>
    public void UpdateInfoAllResult(Action<bool>? callback = null)
    {
        var player = currUserTournament;
        string[] rows =
        [
            $"{GroupResults}/{player.currGroup}/{UserId}", $"{SessionResults}/{player.currSession}/{UserId}",
            $"{GrandResults}/{player.currGrand}/{UserId}", $"{AllResults}/{UserId}",
        ];
        Dictionary<string, string?> texts = [];
        foreach (var row in player.currSession == "" ? [] : rows)
            (texts[$"{row}/username"], texts[$"{row}/country"]) = (player.userName, player.country);
        Database.Update(texts, isWritten =>
        {
            ForgetBoards();
            callback?.Invoke(isWritten);
        });
    }

    /// <summary>Takes or gives energy for the tournament's battles. If there isn't enough, or the server refuses, nothing has changed.</summary>
    public void ChangeTournamentEnergy(int change, Action<bool> isWritten)
    {
        if (currUserTournament.tournamentEnergy + change < 0)
        {
            isWritten(false);
            return;
        }

        currUserTournament.tournamentEnergy += change;
        Dictionary<string, string?> news = new() { [$"{Me}/tournamentenergy"] = $"{currUserTournament.tournamentEnergy}" };
        if (change < 0)
            news[$"{Me}/{Playing}"] = currDataSession.sessionId;
        Database.Update(news, isChanged =>
        {
            if (!isChanged)
                currUserTournament.tournamentEnergy -= change;
            isWritten(isChanged);
        });
    }

    /// <summary>Only the day of the month tells.</summary>
    static bool IsNewDay(DateTime? last) => last?.Day != FirebaseFunc.Instance.TimeServer.Day;

    /// <summary>The league's reward for a session that has ended, and after the last of a grand season that for the player's place in it.</summary>
    void AddRewards(Action done)
    {
        var (session, player) = (currDataSession, currUserTournament);
        if (session.isLiveSession || player.currSession != session.sessionId || player.IsClaimBySession)
        {
            done();
            return;
        }

        var league = Rules.season.rewards.GetValueOrDefault(player.rank) ?? [];
        player.AddSessionReward(QuantityOf(league, 0), QuantityOf(league, 1), QuantityOf(league, 2));
        if (session.sessionCount < TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON || player.IsClaimByGrand)
        {
            done();
            return;
        }

        grandRDB.GetDataByUID(row =>
        {
            if (row is { index: >= 0 } && TierOf(row.index, row.total) is { } tier && Rules.grand_reward.rewards.GetValueOrDefault(tier) is { } rewards)
                player.AddGrandReward(QuantityOf(rewards, 0), QuantityOf(rewards, 1));
            done();
        });

        static int QuantityOf(List<TournamentConfig.Reward> rewards, int place) => rewards.ElementAtOrDefault(place)?.quantity ?? 0;
    }

    /// <summary>The first place is a tier, the next ten are one, and the others go by bands of the rest. Null for whoever is in none.</summary>
    public static int? TierOf(int index, int total)
    {
        if (index <= 10)
            return index == 0 ? 0 : 1;

        var (others, end) = (total - 10, 0);
        foreach (var (band, share) in ((float[])[.01f, .09f, .1f, .2f, .3f, .3f]).Index())
        {
            end += (int)MathF.Ceiling(share * others);
            if (index <= end)
                return 2 + band;
            if (end >= others)
                return null;
        }
        return null;
    }

    /// <summary>One after the other, the oldest first. True when the server has them all.</summary>
    void SendKept(Action<bool> isSent)
    {
        if (TournamentResults.Next(UserId, currDataSession.sessionId) is not { } result)
        {
            isSent(true);
            return;
        }

        var row = $"{GroupResults}/{result.group}/{UserId}";
        Database.Read(row, reply =>
        {
            if (reply.Status is not (ReplyStatus.Ok or ReplyStatus.NotFound))
            {
                isSent(false);
                return;
            }

            var news = result.DataFirebase(row, best: reply.Value);
            news[$"{Me}/{Playing}"] = null;
            Database.Update(news, isWritten =>
            {
                if (!isWritten)
                {
                    isSent(false);
                    return;
                }
                TournamentResults.Drop(result);
                ForgetBoards();
                SendKept(isSent);
            });
        });
    }

    void ForgetBoards()
    {
        foreach (var board in (Leaderboard[])[groupRDB, sessionRDB, grandRDB, allGrandRDB])
            board.Forget();
    }

    /// <summary>Ends both watches together.</summary>
    sealed class TournamentWatch : IDisposable
    {
        readonly List<IDisposable> _watches = [];

        public bool IsOver { get; private set; }

        public void Add(IDisposable watch) => _watches.Add(watch);

        public void Dispose()
        {
            IsOver = true;
            _watches.ForEach(watch => watch.Dispose());
        }
    }
}
