using static Lampway.Leaderboard;

namespace Lampway;

// The tournament's side of the online database: the player's energy, battles, results and rewards.
public partial class FirebaseRDB
{
    /// <summary>Where the player's record lists tournament battles without a result. While there are any, their tournament session goes on.</summary>
    public const string Playing = "playing";

    /// <summary>Where the player's record notes the tournament session in which they last scored.</summary>
    public const string SessionPlay = "sessionplay";

    /// <summary>Where the player's record counts how often their tournament energy was written.</summary>
    public const string EnergyChanges = "energy-changes";

    const string Source = "tournament";
    const int MostEnergyNotes = 100;

    /// <summary>The unique name of the tournament battle that the player last tried to begin since the game was started; empty if none.</summary>
    public string Battle { get; private set; } = "";

    /// <summary>The player's energy for tournament battles, including some that the server may not know about yet.</summary>
    public int TournamentEnergy => currUserTournament.tournamentEnergy
        + Profile.newEnergy.Where(it => !currUserTournament.energyNotes.Contains(it.Key)).Sum(it => it.Value);

    public CurrSessionModel currDataSession { get; } = new();

    /// <summary>The leaderboard of the player's group, which decides their next league.</summary>
    public Leaderboard groupRDB => field ??= new(() => $"{GroupResults}/{currUserTournament.currGroup}", isGroup: true);

    /// <summary>The leaderboard of the tournament's current session.</summary>
    public Leaderboard sessionRDB => field ??= new(() => $"{SessionResults}/{currDataSession.sessionId}");

    /// <summary>The leaderboard of the tournament's current grand season.</summary>
    public Leaderboard grandRDB => field ??= new(() => $"{GrandResults}/{currDataSession.grandSessionId}");

    /// <summary>The tournament's leaderboard of all time.</summary>
    public Leaderboard allGrandRDB => field ??= new(() => AllResults);

    static TournamentConfig Rules => TournamentService.Instance.Config;
    static TournamentUserData Profile => BaseUser.Instance.TournamentUserData;

    /// <summary>The unique name of the player's latest tournament reward. Noted when the reward is paid, so that it isn't paid twice.</summary>
    string Debt => $"{UserId}/{currUserTournament.DebtId}";

    /// <summary>True if the player already has their tournament reward, but the server still counts it as owed.</summary>
    bool HasUnheardReceipt => !currUserTournament.IsNoneClaim && Receipts.SeasonRewards.Holds(Debt);

    string Me => $"{Players}/{UserId}";

    /// <summary>
    /// Reads the tournament's session and the player's record, and follows their changes until the returned object is disposed of. Calls back when
    /// both are read and after each change, or with false if they can't be read.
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

    /// <summary>
    /// Prepares the player's visit to the tournament: sends results that wait, calculates rewards that are due, enters the player in the session, and
    /// renews their energy on a new day. Calls back with false if that fails.
    /// </summary>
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
            WriteWithEnergy(news, callback, again: () => TournamentInit(callback));
        });
    });

    /// <summary>Renews the player's tournament energy if a new day has begun. Calls back with false if that fails.</summary>
    public void RefillTournamentEnergy(Action<bool> isWritten)
    {
        if (IsNewDay(currUserTournament.timeLogin))
            WriteWithEnergy([], isWritten, again: () => RefillTournamentEnergy(isWritten));
        else
            isWritten(true);
    }

    /// <summary>Takes the energy for a tournament battle. If the battle never opens, the player gets the energy back on their next visit.</summary>
    /// <param name="isBegun">Called with false if the player lacks energy or the server refuses. No energy is taken then.</param>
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

    /// <summary>Grants the tournament rewards that wait, never twice, and returns them. If the server can't be told now, it is told later.</summary>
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

    /// <summary>
    /// Pays for a tournament battle and sends its result, again later if the server doesn't take it. Lower scores don't replace higher ones.
    /// </summary>
    public void AddResultTournamentRDB(TournamentModel result, Action<bool> isPosted)
    {
        TournamentResults.Keep(result);
        TournamentResults.Pay(UserId);
        World.Settings.Save();   // before the server gets the result
        SendKept(isPosted);
    }

    /// <summary>Pays for tournament battles during which the game was killed, unless that must wait.</summary>
    public void PayForBattlesCutShort()
    {
        if (!Receipts.MustWait())
            TournamentResults.Pay(UserId);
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

    /// <summary>
    /// Writes changes to the player's record and, in the same step, the energy that is due to them: that for battles that never opened and, on a new
    /// day, as much as is missing from the daily amount.
    /// </summary>
    /// <param name="again">Called instead of `isWritten` if the energy has changed in the meantime, so it must be calculated again.</param>
    void WriteWithEnergy(Dictionary<string, string?> news, Action<bool> isWritten, Action again)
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
    /// Writes the player's tournament energy, together with other changes. Also writes the names of energy gains that it includes, so that none is
    /// counted twice, for example if a restored backup contains it again.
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

    /// <summary>True if the day of the month on the server's clock has changed since <paramref name="last"/>, or if that is null.</summary>
    static bool IsNewDay(DateTime? last) => last?.Day != FirebaseFunc.Instance.TimeServer.Day;

    /// <summary>Calculates the rewards due for the player's last session and the grand season: none until they have collected earlier ones.</summary>
    /// <param name="reckoned">Called with the changes to the player's record: none if no reward is due, null if that can't be found out.</param>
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
    /// The reward tier of a place in the grand season. The first place has a tier of its own, the next ten share one, and the others are divided by
    /// percentages. Null for places without a tier, such as the last few.
    /// </summary>
    /// <param name="index">The place, counted from 0.</param>
    /// <param name="total">How many players the grand season has.</param>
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

    /// <summary>Sends the current session's results that wait, but not a running battle's. Calls back with false if that fails.</summary>
    void SendKept(Action<bool> isSent)
    {
        var underWay = StartGameData.IsPlayed && StartGameData.selectedMode == GameMode.TOURNAMENT ? Battle : null;
        TournamentResults.Pay(UserId, underWay);   // a result that was sent or is outdated is deleted
        if (TournamentResults.Next(UserId, currDataSession.sessionId, underWay) is not { } result)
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
