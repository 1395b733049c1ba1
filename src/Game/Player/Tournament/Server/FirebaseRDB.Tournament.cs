using static Lampway.Leaderboard;

namespace Lampway;

// The player's way through the tournament's seasons.
public partial class FirebaseRDB
{
    /// <summary>Below it stands each battle that the player has begun, with its session: until the result has come, that doesn't end.</summary>
    public const string Playing = "playing";

    /// <summary>Below the player's record: the session of his last result.</summary>
    public const string SessionPlay = "sessionplay";

    /// <summary>Below the player's record: how often his energy has changed.</summary>
    public const string EnergyChanges = "energy-changes";

    const string Source = "tournament";
    const int MostEnergyNotes = 100;

    /// <summary>The last one that he wanted to begin, by a name that no other has.</summary>
    public string Battle { get; private set; } = "";

    /// <summary>How many more battles he can begin today, also by what he has come by since the server last heard of it.</summary>
    public int TournamentEnergy => currUserTournament.tournamentEnergy
        + Profile.newEnergy.Where(it => !currUserTournament.energyNotes.Contains(it.Key)).Sum(it => it.Value);

    public CurrSessionModel currDataSession { get; } = new();

    // Of the player's group, of all who play this session, of the grand season, and of all time.
    public Leaderboard groupRDB => field ??= new(() => $"{GroupResults}/{currUserTournament.currGroup}", isGroup: true);
    public Leaderboard sessionRDB => field ??= new(() => $"{SessionResults}/{currDataSession.sessionId}");
    public Leaderboard grandRDB => field ??= new(() => $"{GrandResults}/{currDataSession.grandSessionId}");
    public Leaderboard allGrandRDB => field ??= new(() => AllResults);

    static TournamentConfig Rules => TournamentService.Instance.Config;
    static TournamentUserData Profile => BaseUser.Instance.TournamentUserData;

    /// <summary>What the server owes him, as it stands on the receipt.</summary>
    string Debt => $"{UserId}/{currUserTournament.DebtId}";

    /// <summary>He has it, and the server doesn't know.</summary>
    bool HasUnheardReceipt => !currUserTournament.IsNoneClaim && Receipts.SeasonRewards.Holds(Debt);

    string Me => $"{Players}/{UserId}";

    /// <summary>Keeps the session as the server has it, beside the player's record. Tells when both are there, and of each change after that; with false if the server doesn't answer.</summary>
    public IDisposable WatchTournament(Action<bool> changed)
    {
        IDisposable? session = null;
        var isOver = false;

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

    /// <summary>Enrols the player in the running session, brings his energy up to date, and reckons what the last season owes him. False if the server doesn't take it.</summary>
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
            // He may have gone on to a battle meanwhile.
            if (rewards == null || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            {
                callback(false);
                return;
            }

            var news = currUserTournament.EnrolIn(currDataSession).Concat(rewards).ToDictionary(it => $"{Me}/{it.Name}", it => (string?)it.Text);
            AddEnergy(news, callback, again: () => TournamentInit(callback));
        });
    });

    /// <summary>For whoever goes on fighting past midnight.</summary>
    public void RefillTournamentEnergy(Action<bool> isWritten)
    {
        if (IsNewDay(currUserTournament.timeLogin))
            AddEnergy([], isWritten, again: () => RefillTournamentEnergy(isWritten));
        else
            isWritten(true);
    }

    /// <summary>Takes the energy for a battle. If that doesn't open after all, the player has it back when he next comes to the tournament.</summary>
    /// <param name="isBegun">False if there isn't enough, or the server refuses; then nothing has changed.</param>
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

    /// <summary>Pays what waits for the player, once. The server hears of it afterwards: if it doesn't, when it is next asked about him.</summary>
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

    /// <summary>Sends a battle's result, of which the board keeps the best. One that the server doesn't take is kept, and sent when the player next comes to the tournament.</summary>
    public void AddResultTournamentRDB(TournamentModel result, Action<bool> isPosted)
    {
        TournamentResults.Keep(result);
        World.Settings.Save();   // with what the battle has brought, before the server has it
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

    /// <summary>Gives back what battles have cost that never opened, and the day's if it is due, with other news. What he has beyond the day's stays his.</summary>
    /// <param name="again">Reckons anew, if another change has come first.</param>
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
                player.timeLogin = now;   // the answer may come after midnight
            isWritten(isTaken);
        });
    }

    /// <summary>Tells the server how much is left, with other news. What he has come by is in it, and its notes go along: if the answer is lost, or a restored backup brings it again, they tell what was counted.</summary>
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

    /// <summary>Only the day of the month tells.</summary>
    static bool IsNewDay(DateTime? last) => last?.Day != FirebaseFunc.Instance.TimeServer.Day;

    /// <summary>The league's reward for the player's last session, also if the next has begun without him. After the last of a grand season he also has one for his place in it, as soon as its board tells that. Not while an older one waits.</summary>
    /// <param name="reckoned">Hears what is new of his claims; null if the server doesn't answer.</param>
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

    /// <summary>The first place is a tier, the next ten are one, and the others go by bands of the rest. Null for whoever is in none: on a very small board nobody is, for the last band would be empty.</summary>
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

    /// <summary>One after the other, the oldest first. True when the server has them all.</summary>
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
            news[$"{Me}/{Playing}/{result.battle}"] = null;   // if there is no other, the session may end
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
