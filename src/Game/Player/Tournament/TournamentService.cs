namespace Lampway;

/// <summary>Knows the rules of the tournament, and checks whether the player may enter and fight.</summary>
public class TournamentService : Singleton<TournamentService>
{
    const string Source = "tournament_buy_energy", VideoSource = "tournament_engery_ads";

    /// <summary>From now on, deletes what this device remembers of the tournament whenever the player's profile is replaced.</summary>
    public TournamentService() => EventManager.OnRestoreData += () =>
    {
        Data.ClearData();
        Data = new();
    };

    public TournamentConfig Config { get; private set; } = new();

    /// <summary>True if the rules let nobody take part. Then only testers can fight, and their results don't count.</summary>
    public bool IsTest => Config.valid_version.Count == 0;

    public TournamentData Data { get; private set; } = Load();

    /// <summary>The player's tournament energy, and the amount up to which it is filled each day, such as "2/5".</summary>
    public string EnergyText => $"{Server.TournamentEnergy}/{Config.energy.max}";

    static FirebaseRDB Server => FirebaseRDB.Instance;
    static BaseUser User => BaseUser.Instance;

    public void SetConfig(TournamentConfig config)
    {
        Config = config.Tidy();
        config.SaveData();
    }

    public static int GetCurrentSeason() => Server.currDataSession.sessionCount;

    public static bool CheckPassMapOpenTournament() => User.InfoData.GetMap(ConfigStatics.TOURNAMENT_REQUIRED_MAP) is { IsPassMap: true };

    /// <summary>True if the season in which the player last visited the tournament is over, or if no visit is known.</summary>
    public bool HasNews => TimeManager.NowInSeconds >= Data.SeasonEndTime;

    /// <summary>Remembers the player's league and the end of the season that is under way, if any. Until that end, `HasNews` is false.</summary>
    public void NoteVisit()
    {
        var end = TimeManager.ToSeconds(Server.currDataSession.endSession);
        var league = (int)RankUserData.GetRankTypeById(Server.currUserTournament.rank);
        if (!Server.currDataSession.isLiveSession || (Data.SeasonEndTime, Data.rank_current) == (end, league))
            return;

        Data.rank_current = league;
        Data.CanReceive &= Data.SeasonEndTime == end;
        Data.SeasonEndTime = end;
        Data.AddStackSaveData();
    }

    /// <summary>Checks whether the player may enter the tournament. The callback gets false if not, after they have been told why.</summary>
    public void CheckOpenTournament(Action<bool> callback)
    {
        if (WhyClosed() is { } refuse)
        {
            refuse();
            callback(false);
        }
        else
        {
            DataService.Instance.CheckVerifyVersion(callback);
        }
    }

    /// <summary>Checks whether the player has energy for a battle. If not, offers some for gems or for a video.</summary>
    /// <param name="isShowSelectHero">True to let the player choose heroes first. If false, they only do so if they pay gems for energy.</param>
    /// <param name="playCall">Called with <see cref="PopupCallbackType.Play"/>, or with another value if there is no battle.</param>
    public void CheckPlayTournament(Action<PopupCallbackType> playCall, bool isShowSelectHero)
    {
        if (Server.currDataSession.endSession <= FirebaseFunc.Instance.TimeServer)
        {
            playCall(PopupCallbackType.Error);
            return;
        }

        Patience.Ask<bool>(Server.RefillTournamentEnergy, none: false, isWritten =>
        {
            if (!isWritten)
                playCall(PopupCallbackType.Error);
            else if (Server.TournamentEnergy >= Config.energy.usage_per_play)
                Begin(playCall, isShowSelectHero);
            else
                Sell(playCall, isShowSelectHero);
        });
    }

    void Sell(Action<PopupCallbackType> playCall, bool isShowSelectHero)
    {
        var gems = new BaseItem(0, Config.energy.price, ItemType.Ruby);
        var hasVideo = AdsManager.Instance.IsCanShowAds(AdsPlacementType.TOURNAMENT_ENERGY);
        var purse = User.MoneyData;
        SceneManager.Instance.PopUp(SceneNameConstants.REQUIRE_CHOICE_POPUP, new RequireChoicePopupData
        {
            leftItem = new(gems),
            rightItem = new(new BaseItem(0, hasVideo ? 1 : 0, ItemType.RewardVideo)),
            message = LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_BUY_ENERGY_CHOICE),
            callback = choice =>
            {
                if (choice == RequireChoiceCallbackType.RewardVideo)
                    AdsManager.Instance.ShowRewardAds(AdsPlacementType.TOURNAMENT_ENERGY, isWatched => Go(isWatched, isShowSelectHero, Report));
                else if (choice == RequireChoiceCallbackType.Gem && !purse.CheckCanBuyItem(gems))
                    Money.TellOfLack(gems, settled: AskAgain);
                else
                    Go(choice == RequireChoiceCallbackType.Gem && RewardUtils.Pay([gems], Source), isShowSelectHero: true);
            },
        });

        // Called when the player has left the shop, or doesn't go there. Asks again if they have enough gems now, unless another profile was loaded.
        void AskAgain()
        {
            if (purse == User.MoneyData && purse.CheckCanBuyItem(gems))
                CheckPlayTournament(playCall, isShowSelectHero);
            else
                playCall(PopupCallbackType.Quit);
        }

        // The player gets the energy at once. It is saved together with its price; the server learns of it later.
        void Go(bool isPaid, bool isShowSelectHero, Action? report = null)
        {
            if (!isPaid)
            {
                playCall(PopupCallbackType.Quit);
                return;
            }
            User.TournamentUserData.AddEnergy(1);
            World.Current.Settings.Save();
            report?.Invoke();
            Begin(playCall, isShowSelectHero);
        }
    }

    Action? WhyClosed()
    {
        if (!CheckPassMapOpenTournament())
            return () => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.REQUIRE_PASS_MAP, ConfigStatics.TOURNAMENT_REQUIRED_MAP));
        if (!GlobalFunction.IsConnect(showNotify: false))
            return () => GlobalFunction.IsConnect(showNotify: true);
        if (!TimeManager.IsSyncedTimeWithServer || EventService.Instance.GetEventData(EventType.Tournament) is not { isLive: true })
            return () => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.SERVER_MAINTAINANCE));
        if (Server.currUserTournament.block)
            return () => PopUpUtils.ShowNotifyRequirePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE), LocalizeUtils.GetText(LocalizeKey.BAN_TOURNAMENT));
        return null;
    }

    void Begin(Action<PopupCallbackType> playCall, bool isShowSelectHero)
    {
        if (!isShowSelectHero)
        {
            playCall(PopupCallbackType.Play);
            return;
        }

        StartGameData.SetData(GameMode.TOURNAMENT, DifficultyType.NIGHTMARE, Config.GetMapId());
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_HERO, new RewardGamePlayData { callback = playCall });
    }

    /// <summary>Reports to analytics that the player got energy for a video. Energy for gems is reported with its payment.</summary>
    static void Report()
    {
        var kind = RewardUtils.GetCategoryBranch(ItemType.TournamentEnergy);
        SocialManager.Instance.analytics.LogResource(kind, kind, itemId: 0, quantity: 1, Server.TournamentEnergy, VideoSource, sourceId: "0", isPurchase: false);
    }

    static TournamentData Load()
    {
        var data = new TournamentData();
        data.LoadAndInsertData();
        return data;
    }
}
