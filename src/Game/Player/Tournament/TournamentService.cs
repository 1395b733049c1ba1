namespace Lampway;

/// <summary>Knows the tournament's rules on this device, and who may enter and play.</summary>
public class TournamentService : Singleton<TournamentService>
{
    const string Source = "tournament_buy_energy", VideoSource = "tournament_engery_ads";

    /// <summary>What the device remembers belongs to the profile that was replaced.</summary>
    public TournamentService() => EventManager.OnRestoreData += () =>
    {
        Data.ClearData();
        Data = new();
    };

    public TournamentConfig Config { get; private set; } = new();

    /// <summary>By rules that let nobody in only testers fight, and what they reach counts nowhere.</summary>
    public bool IsTest => Config.valid_version.Count == 0;

    public TournamentData Data { get; private set; } = Load();

    /// <summary>How many battles the player can still begin today, of how many.</summary>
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

    /// <summary>A season has ended or begun since the player was last there.</summary>
    public bool HasNews => TimeManager.NowInSeconds >= Data.SeasonEndTime;

    /// <summary>He sees how he stands, and until the season's end there is nothing new.</summary>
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

    /// <summary>Whether the player may enter. If not, he has been told why.</summary>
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

    /// <summary>Makes sure that there is energy for a battle, and sells some if there is none.</summary>
    /// <param name="isShowSelectHero">The player chooses his heroes first; without, he begins the same battle again, unless he pays gems for it.</param>
    /// <param name="playCall">Hears <see cref="PopupCallbackType.Play"/>, or why not.</param>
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

        // Who comes from the shop with enough gems goes on, unless he has changed to another progress there.
        void AskAgain()
        {
            if (purse == User.MoneyData && purse.CheckCanBuyItem(gems))
                CheckPlayTournament(playCall, isShowSelectHero);
            else
                playCall(PopupCallbackType.Quit);
        }

        // It is his at once, and on the disk together with its price before the server hears of it with the battle.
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

    /// <summary>What was paid in gems is reported with their payment.</summary>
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
