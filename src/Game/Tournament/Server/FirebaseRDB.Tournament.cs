using static Lampway.Leaderboard;

namespace Lampway;

// The player's way through the tournament's seasons.
public partial class FirebaseRDB
{
    /// <summary>The session in which the player has begun a battle: until its result has come, it doesn't end.</summary>
    public const string Playing = "playing";

    const string Source = "tournament";

    bool _isCollecting;

    public CurrSessionModel currDataSession { get; } = new();

    // Of the player's group, of all who play this session, of the grand season, and of all time.
    public Leaderboard groupRDB => field ??= new(() => $"{GroupResults}/{currUserTournament.currGroup}", most: int.MaxValue);
    public Leaderboard sessionRDB => field ??= new(() => $"{SessionResults}/{currDataSession.sessionId}");
    public Leaderboard grandRDB => field ??= new(() => $"{GrandResults}/{currDataSession.grandSessionId}");
    public Leaderboard allGrandRDB => field ??= new(() => AllResults);

    static TournamentConfig Rules => TournamentService.Instance.Config;

    string Me => $"{Players}/{UserId}";

    /// <summary>Keeps the session as the server has it, beside the player's record. Tells when both are there, and of each change after that; with false if the server doesn't answer.</summary>
    public IDisposable WatchTournament(Action<bool> changed)
    {
        (IDisposable? session, var isOver) = (null, false);

        // The session first: as one ends, the player gets his new league.
        Database.Read(CurrSessionModel.Path, reply => GetUserData(isRead =>
        {
            if (isOver)
                return;

            if (isRead && reply.Value != null)
            {
                currDataSession.SetData(reply.Value);
                RecordChanged += Tell;
                session = Database.Watch(CurrSessionModel.Path, data =>
                {
                    if (isOver)
                        return;
                    currDataSession.SetData(data);
                    Tell();
                });
            }
            changed(isRead && reply.Value != null);
        }));
        return new Watcher(() =>
        {
            isOver = true;
            session?.Dispose();
            RecordChanged -= Tell;
        });

        void Tell() => changed(true);
    }

    /// <summary>For a visitor without an account: the session and the group to which he would come. Tells whether the server has answered.</summary>
    public void LookAtTournament(Action<bool> isRead) => Database.Read(CurrSessionModel.Path, reply =>
    {
        if (reply.Value != null && UserId == "")   // else he has signed in meanwhile, and has a record of his own
        {
            currDataSession.SetData(reply.Value);
            currUserTournament.EnrolIn(currDataSession);
            currUserTournament.tournamentEnergy = Rules.energy.max;
            ChooseMap();
        }
        isRead(reply.Value != null);
    });

    /// <summary>Enrols the player in the running session, gives him the day's energy, and reckons what the last seasons owe him. False if the server doesn't take it.</summary>
    public void TournamentInit(Action<bool> callback) => SendKept(isSent =>
    {
        if (!isSent)
        {
            callback(false);
            return;
        }

        var (session, player) = (currDataSession, currUserTournament);
        ChooseMap();
        AddRewards(isOwed =>
        {
            Dictionary<string, string?> news = new() { [$"{Me}/{Playing}"] = "" };
            foreach (var (name, text) in player.EnrolIn(session).Concat(isOwed ? player.Claims : []))
                news[$"{Me}/{name}"] = text;
            AddDaysEnergy(news, callback);
        });
    });

    void ChooseMap() => (BaseData.Instance.configData.TournamentMaxNumberMap, Rules.player.map_to_play) = (currDataSession.totalMap, currDataSession.currentMapID);

    /// <summary>For whoever goes on fighting past midnight.</summary>
    public void RefillTournamentEnergy(Action<bool> isWritten)
    {
        if (IsNewDay(currUserTournament.timeLogin))
            AddDaysEnergy([], isWritten);
        else
            isWritten(true);
    }

    /// <summary>Pays what waits for the player. Null if the server refuses, and then all still waits.</summary>
    public void ClaimReward(Action<IReadOnlyList<BaseItem>?> callback)
    {
        if (_isCollecting)
        {
            callback(null);   // an answer may still come
            return;
        }

        // It is gone from the server before it is granted, so it can't be had twice.
        var (player, (gems, crystals)) = (currUserTournament, currUserTournament.Claimable);
        _isCollecting = true;
        Database.Update(UserTournamentModel.Owed.ToDictionary(name => $"{Me}/{name}", _ => (string?)"0"), isWritten =>
        {
            _isCollecting = false;
            if (!isWritten)
            {
                callback(null);
                return;
            }

            player.ResetClaim();
            List<BaseItem> rewards = [new(0, gems, ItemType.Ruby), new(0, crystals, ItemType.Topaz)];
            rewards.RemoveAll(reward => reward.Quantity == 0);
            RewardUtils.AddData(rewards, isSaveData: true, Source);
            World.Settings.Save();   // the server has forgotten them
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

    /// <summary>The same for a player who waits. An answer that comes too late is undone.</summary>
    public void AskForTournamentEnergy(int change, Action<bool> answered)
    {
        var isOver = false;
        Patience.Ask<bool>(inTime => ChangeTournamentEnergy(change, isWritten =>
        {
            if (isWritten && isOver)
                ChangeTournamentEnergy(-change, _ => { });
            else
                inTime(isWritten);
        }), none: false, isWritten =>
        {
            isOver = true;
            answered(isWritten);
        });
    }

    /// <summary>With other news, if it is due. What he has bought beyond it stays his.</summary>
    void AddDaysEnergy(Dictionary<string, string?> news, Action<bool> isWritten)
    {
        var (player, isDue) = (currUserTournament, IsNewDay(currUserTournament.timeLogin));
        var energy = Math.Max(player.tournamentEnergy, Rules.energy.max);
        if (isDue)
            (news[$"{Me}/tournamentenergy"], news[$"{Me}/time-login"]) = ($"{energy}", FirebaseFunc.Instance.TimeServerString);
        Database.Update(news, isTaken =>
        {
            if (isTaken && isDue)
                (player.tournamentEnergy, player.timeLogin) = (energy, FirebaseFunc.Instance.TimeServer);
            isWritten(isTaken);
        });
    }

    /// <summary>Only the day of the month tells.</summary>
    static bool IsNewDay(DateTime? last) => last?.Day != FirebaseFunc.Instance.TimeServer.Day;

    /// <summary>The league's reward for a session that has ended, and after the last of a grand season that for the player's place in it.</summary>
    /// <param name="done">Hears whether there is any news of them.</param>
    void AddRewards(Action<bool> done)
    {
        var (session, player) = (currDataSession, currUserTournament);
        if (session.isLiveSession || player.currSession != session.sessionId || player.IsClaimBySession)
        {
            done(false);
            return;
        }

        var league = Rules.season.rewards.GetValueOrDefault(player.rank) ?? [];
        player.AddSessionReward(QuantityOf(league, 0), QuantityOf(league, 1), QuantityOf(league, 2));
        if (session.sessionCount < TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON || player.IsClaimByGrand)
        {
            done(true);
            return;
        }

        grandRDB.GetDataByUID(row =>
        {
            if (row is { index: >= 0 } && TierOf(row.index, row.total) is { } tier && Rules.grand_reward.rewards.GetValueOrDefault(tier) is { } rewards)
                player.AddGrandReward(QuantityOf(rewards, 0), QuantityOf(rewards, 1));
            done(true);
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

            (result.username, result.country) = (currUserTournament.userName, currUserTournament.country);
            var news = result.DataFirebase(row, best: reply.Value);
            if (TournamentResults.IsLast(result))
                news[$"{Me}/{Playing}"] = "";   // now the session may end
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
}
