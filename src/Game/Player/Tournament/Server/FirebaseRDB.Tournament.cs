using static Lampway.Leaderboard;

namespace Lampway;

// The player's part in the tournament: energy, battles, results and rewards.
public partial class FirebaseRDB
{
    /// <summary>Below this path are the battles that the player has begun, each with its session. A session doesn't end while it has any.</summary>
    public const string Playing = "playing";

    /// <summary>The session of the player's last result, in their record.</summary>
    public const string SessionPlay = "sessionplay";

    /// <summary>How often the player's tournament energy has changed, in their record.</summary>
    public const string EnergyChanges = "energy-changes";

    const string Source = "tournament";
    const int MostEnergyNotes = 100;

    /// <summary>The name of the last battle that the player tried to begin. No other battle has the same.</summary>
    public string Battle { get; private set; } = "";

    /// <summary>How many more battles the player can begin today. Includes energy that the server doesn't know about yet.</summary>
    public int TournamentEnergy => currUserTournament.tournamentEnergy
        + Profile.newEnergy.Where(it => !currUserTournament.energyNotes.Contains(it.Key)).Sum(it => it.Value);

    public CurrSessionModel currDataSession { get; } = new();

    // The leaderboards of the player's group, of this session, of the grand season, and of all time.
    public Leaderboard groupRDB => field ??= new(() => $"{GroupResults}/{currUserTournament.currGroup}", isGroup: true);
    public Leaderboard sessionRDB => field ??= new(() => $"{SessionResults}/{currDataSession.sessionId}");
    public Leaderboard grandRDB => field ??= new(() => $"{GrandResults}/{currDataSession.grandSessionId}");
    public Leaderboard allGrandRDB => field ??= new(() => AllResults);

    static TournamentConfig Rules => TournamentService.Instance.Config;
    static TournamentUserData Profile => BaseUser.Instance.TournamentUserData;

    /// <summary>Identifies the reward that the server owes the player, for the receipts.</summary>
    string Debt => $"{UserId}/{currUserTournament.DebtId}";

    /// <summary>True if the player has the reward, but the server doesn't know that yet.</summary>
    bool HasUnheardReceipt => !currUserTournament.IsNoneClaim && Receipts.SeasonRewards.Holds(Debt);

    string Me => $"{Players}/{UserId}";

    /// <summary>
    /// Keeps the session and the player's record up to date. Calls back when both are read and after each change, or with false if that fails.
    /// </summary>
    public IDisposable WatchTournament(Action<bool> changed)
    {
        IDisposable? session = null;
        var isOver = false;

        // The session is read first. Otherwise it could end in between, and the player's record would still have their old league.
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

    /// <summary>Enters the player in the session, renews their energy and calculates the last season's rewards. Calls back with false if that fails.</summary>
    public void TournamentInit(Action<bool> callback) => SendKept(isSent =>
    {
        if (!isSent)
        {
            callback(false);
            return;
        }

        BaseData.Instance.configData.TournamentMaxNumberMap = currDataSession.totalMap;
        Rules.player.map_to_play = currDataSession.currentMapID;
        ReckonRewards(rewards =>
        {
            // The player may have started a battle in the meantime.
            if (rewards == null || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            {
                callback(false);
                return;
            }

            var news = currUserTournament.EnrolIn(currDataSession).Concat(rewards).ToDictionary(it => $"{Me}/{it.Name}", it => (string?)it.Text);
            AddEnergy(news, callback, again: () => TournamentInit(callback));
        });
    });

    /// <summary>Renews the player's energy if a new day has begun. For players who are still in the tournament after midnight.</summary>
    public void RefillTournamentEnergy(Action<bool> isWritten)
    {
        if (IsNewDay(currUserTournament.timeLogin))
            AddEnergy([], isWritten, again: () => RefillTournamentEnergy(isWritten));
        else
            isWritten(true);
    }

    /// <summary>Takes the energy for a battle. If the battle doesn't open after all, the player gets it back on their next visit to the tournament.</summary>
    /// <param name="isBegun">Called with false if the player lacks energy or the server refuses. Nothing has changed then.</param>
    public void BeginBattle(Action<bool> isBegun)
    {
        var player = currUserTournament;
        var energy = TournamentEnergy - Rules.energy.usage_per_play;
        var battle = Battle = Database.NewKey();
        if (energy < 0)
        {
            isBegun(false);
            return;
        }
        SetEnergy(energy, new() { [$"{Me}/{Playing}/{battle}"] = currDataSession.sessionId }, isTaken =>
        {
            if (isTaken)
                player.battles.Add(battle);
            isBegun(isTaken);
        });
    }

    /// <summary>Grants the rewards that are waiting, once, and then tells the server. If that fails, it is told again when the record is next read.</summary>
    public List<BaseItem> ClaimReward()
    {
        var player = currUserTournament;
        var (gems, crystals) = player.Claimable;
        if (player.IsNoneClaim)
            return [];

        player.SetPaid();
        List<BaseItem> rewards = [];
        Receipts.SeasonRewards.Settle(Debt, grant: () =>
        {
            rewards = [new(0, gems, ItemType.Ruby), new(0, crystals, ItemType.Topaz)];
            rewards.RemoveAll(reward => reward.Quantity == 0);
            RewardUtils.AddData(rewards, isSaveData: true, Source);
        }, tell: () => Database.Update(player.Claims.ToDictionary(it => $"{Me}/{it.Name}", it => (string?)it.Text), _ => { }));
        return rewards;
    }

    /// <summary>Sends a battle's result. The leaderboard keeps the best. If the server refuses it, it is sent on the next visit to the tournament.</summary>
    public void AddResultTournamentRDB(TournamentModel result, Action<bool> isPosted)
    {
        TournamentResults.Keep(result);
        World.Settings.Save();   // saves it together with the battle's rewards, before the server gets it
        SendKept(isPosted);
    }

    /// <summary>Updates the player's name and flag on all leaderboards.</summary>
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
        {
            texts[$"{row}/username"] = player.userName;
            texts[$"{row}/country"] = player.country;
        }
        Database.Update(texts, isWritten =>
        {
            ForgetBoards();
            callback?.Invoke(isWritten);
        });
    }

    /// <summary>Returns the energy for battles that never opened, and renews it if a new day has begun. The player keeps any surplus.</summary>
    /// <param name="again">Called if the energy was changed by somebody else in the meantime. It must then be calculated again.</param>
    void AddEnergy(Dictionary<string, string?> news, Action<bool> isWritten, Action again)
    {
        var player = currUserTournament;
        var now = FirebaseFunc.Instance.TimeServer;
        var unopened = player.battles.Where(battle => !TournamentResults.Holds(battle)).ToList();
        unopened.ForEach(battle => news[$"{Me}/{Playing}/{battle}"] = null);
        var energy = TournamentEnergy + unopened.Count * Rules.energy.usage_per_play;
        var isNewDay = IsNewDay(player.timeLogin);
        if (isNewDay)
        {
            energy = Math.Max(energy, Rules.energy.max);
            news[$"{Me}/time-login"] = FirebaseFunc.Instance.TimeServerString;
        }
        else if (energy == player.tournamentEnergy && Profile.newEnergy.Count == 0)
        {
            Database.Update(news, isWritten);
            return;
        }
        var me = Me;
        var changes = player.energyChanges;
        SetEnergy(energy, news, isTaken =>
        {
            if (!isTaken && me == Me && player.energyChanges != changes)
            {
                again();
                return;
            }
            if (isTaken)
                player.battles.ExceptWith(unopened);
            if (isTaken && isNewDay)
                player.timeLogin = now;   // the answer may arrive after midnight
            isWritten(isTaken);
        });
    }

    /// <summary>
    /// Writes the player's energy with other changes. It includes energy that the player has gained, and the names of these gains. With them the
    /// server can tell later what it has already counted, for example if a restored backup contains it again.
    /// </summary>
    void SetEnergy(int energy, Dictionary<string, string?> news, Action<bool> isWritten)
    {
        var player = currUserTournament;
        var notes = Profile.newEnergy.Keys.ToList();
        var counted = string.Join(' ', player.energyNotes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Union(notes).TakeLast(MostEnergyNotes));
        var changes = player.energyChanges + 1;
        news[$"{Me}/tournamentenergy"] = $"{energy}";
        news[$"{Me}/energy-notes"] = counted;
        news[$"{Me}/{EnergyChanges}"] = $"{changes}";
        Database.Update(news, isTaken =>
        {
            if (isTaken)
            {
                player.tournamentEnergy = energy;
                player.energyNotes = counted;
                player.energyChanges = changes;
                notes.ForEach(note => Profile.newEnergy.Remove(note));
                Profile.AddStackSaveData();
            }
            isWritten(isTaken);
        });
    }

    /// <summary>True if the day of the month has changed since then.</summary>
    static bool IsNewDay(DateTime? last) => last?.Day != FirebaseFunc.Instance.TimeServer.Day;

    /// <summary>Calculates the rewards for the player's last session and, if due, for the grand season. Does nothing while an older reward waits.</summary>
    /// <param name="reckoned">Called with the changes to the player's rewards, or with null if the server doesn't answer.</param>
    void ReckonRewards(Action<IEnumerable<(string Name, string Text)>?> reckoned)
    {
        var session = currDataSession;
        var player = currUserTournament;
        var isSessionDue = session.IsOver(player.currSession) && !player.IsClaimBySession;
        var isGrandDue = !session.isLiveSession && player.currGrand == session.grandSessionId && session.sessionCount >= TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON && !player.IsClaimByGrand;
        if (!player.IsNoneClaim || !(isSessionDue || isGrandDue))
        {
            reckoned([]);
            return;
        }
        if (!isGrandDue)
        {
            AddSessionReward();
            reckoned(player.Claims);
            return;
        }

        grandRDB.GetDataByUID(reply =>
        {
            if (reply.Status is not (ReplyStatus.Ok or ReplyStatus.NotFound))
            {
                reckoned(null);
                return;
            }

            if (isSessionDue)
                AddSessionReward();
            if (reply.Value is { index: >= 0 } row && TierOf(row.index, row.total) is { } tier && Rules.grand_reward.rewards.GetValueOrDefault(tier) is { } rewards)
                player.AddGrandReward(session, QuantityOf(rewards, 0), QuantityOf(rewards, 1));
            reckoned(player.Claims);
        });

        void AddSessionReward()
        {
            var rewards = Rules.season.rewards.GetValueOrDefault((int)RankUserData.GetRankTypeById(player.rank)) ?? [];
            player.SetSessionReward(session, QuantityOf(rewards, 0), QuantityOf(rewards, 1), QuantityOf(rewards, 2));
        }

        static int QuantityOf(List<TournamentConfig.Reward> rewards, int place) => rewards.ElementAtOrDefault(place)?.quantity ?? 0;
    }

    /// <summary>
    /// The reward tier of a place in the grand season. The first place has a tier of its own, and so do the next ten. The others are divided by
    /// percentages. Null if the place has no tier, as happens on very small leaderboards.
    /// </summary>
    public static int? TierOf(int index, int total)
    {
        if (index <= 10)
            return index == 0 ? 0 : 1;

        float[] bands = [.01f, .09f, .1f, .2f, .3f, .3f];
        var others = total - 10;
        var end = 0;
        foreach (var (band, share) in bands.Index())
        {
            end += (int)MathF.Ceiling(share * others);
            if (end >= others && band < bands.Length - 1)
                return null;
            if (index <= end)
                return 2 + band;
        }
        return null;
    }

    /// <summary>Sends the results that are still to be sent, from the oldest to the latest. The callback gets true when the server has them all.</summary>
    void SendKept(Action<bool> isSent)
    {
        if (TournamentResults.Next(UserId, currDataSession.sessionId, underWay: StartGameData.IsPlayed && StartGameData.selectedMode == GameMode.TOURNAMENT ? Battle : null) is not { } result)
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

            result.username = currUserTournament.userName;
            result.country = currUserTournament.country;
            var news = result.elo > 0 ? result.DataFirebase(row, best: reply.Value) : [];
            if (result.elo > 0)
            {
                news[$"{SessionGroups}/{result.group}/users/{UserId}"] = "true";
                news[$"{SessionGroups}/{result.group}/session"] = news[$"{Me}/{SessionPlay}"] = result.session;
            }
            news[$"{Me}/{Playing}/{result.battle}"] = null;   // the session can end if no other battle is left
            Database.Update(news, isWritten =>
            {
                if (!isWritten)
                {
                    isSent(false);
                    return;
                }
                currUserTournament.battles.Remove(result.battle);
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
