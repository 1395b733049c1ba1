namespace Lampway;

/// <summary>Everything around a battle: starting it, paying for it, leaving it, and saving its result.</summary>
public static partial class GamePlayUtils
{
    const float LoadingSeconds = 3, LoadingTimeOut = 10;

    // True from the request for a battle until it is shown, so that a second press doesn't request another one.
    static readonly PerWorld<bool> IsOpening = new(() => false);
    static readonly PerWorld<BaseItem?> Due = new(() => null);

    static BaseUser User => BaseUser.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;
    static GameMode Mode => StartGameData.selectedMode;
    static DifficultyType Difficulty => StartGameData.selectedDifficulty;
    static BaseItem Energy => DataUtils.GetEnergyPlayItem(Mode, Difficulty)!;

    /// <summary>True if the battle costs campaign energy when it begins: in the campaign, except on the prologue's map.</summary>
    static bool PaysToBegin => GameStatic.IsCampaignMode(Mode) && StartGameData.selectedMapId != ConfigStatics.MapTutorialId;

    /// <summary>True if the battle costs energy only when it is won: in the Topaz Mine and at feasts.</summary>
    static bool PaysToWin => Mode == GameMode.DAILY_DUNGEON_TOPAZ || FeastKind.Of(Mode) != null;

    /// <summary>What each start of the selected battle costs, also a restart. Null if nothing, or if only a victory costs something.</summary>
    public static BaseItem? PriceToBegin => PaysToBegin || Mode == GameMode.TOURNAMENT ? Energy : null;

    /// <summary>Opens the battle described in <see cref="StartGameData"/>, or tells the player that they lack the energy for the campaign.</summary>
    public static void PlayGame(bool canShowLoading)
    {
        if (IsOpening.Value || (PaysToBegin && !User.MoneyData.CheckCanBuyItem(Energy, isShowNotifyPopup: true)))
            return;

        if (StartGameData.IsFirstTutorial())
            StartGameData.ChooseHeroes([(int)HeroType.Lucius, (int)HeroType.Daena, (int)HeroType.Lydia]);
        StartGameData.ChooseNumberItem(Mode == GameMode.TOURNAMENT ? Tournament.Config.player.max_item_usage : StartGameData.UnlimitedItems);
        StartGameData.IsFromMenus = true;
        if (GameStatic.IsCampaignMode(Mode))   // map numbers of other modes mean other maps
            World.Current.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, StartGameData.selectedMapId);
        Open(canShowLoading, PriceToBegin);
        ReportStart();
    }

    /// <summary>Opens the selected battle for testers, free of charge. Its start isn't reported.</summary>
    public static void PlayTest()
    {
        if (!IsOpening.Value)
            Open(showsLoading: true, price: null);
    }

    /// <summary>Does what the player has chosen in the pause popup or in a battle's result. Only the usual result popup passes a record.</summary>
    public static void HandleCallBackPlay(PopupCallbackType type, RewardGamePlayData? record = null)
    {
        if (IsOpening.Value)
            return;

        if (type is PopupCallbackType.Replay && FeastKind.Of(Mode) is { IsOpen: false } feast)
        {
            SceneManager.Instance.GoHome();
            PopUpUtils.ShowNotifyRequirePopup(feast.Title, LocalizeUtils.GetFormattedText(LocalizeKey.FEAST_OVER, feast.Title));
            return;
        }

        if (type is PopupCallbackType.Quit && IsInEndlessNight)
        {
            GameController.Instance.UpdateUI(isVictory: false);
        }
        else if (type is PopupCallbackType.Quit or PopupCallbackType.RewardTrialHero)
        {
            SceneManager.Instance.GoHome(type);
        }
        else if (type is PopupCallbackType.Continue)
        {
            SceneManager.Instance.GoHome(record);
        }
        else if (type is PopupCallbackType.Replay)
        {
            Replay(record);
        }
    }

    /// <summary>Takes what the battle's start costs, if anything. Called once the battle can start, so nothing is lost if the game is closed earlier.</summary>
    /// <param name="paid">Called with true once the price is paid; with false if the energy for a tournament battle couldn't be taken.</param>
    public static void Pay(Action<bool> paid)
    {
        var price = Due.Value;
        Due.Value = null;
        if (price is { ItemType: ItemType.TournamentEnergy })
        {
            Patience.Ask<bool>(FirebaseRDB.Instance.BeginBattle, none: false, isBegun =>
            {
                if (isBegun && !GameController.IsNull)
                    GameController.Instance.tournamentModeController!.BeginToSave();   // the energy is spent, so this battle counts even if it ends at once
                paid(isBegun);
            });
            return;
        }

        if (price != null)
            RewardUtils.AddSpentData(price, isSaveData: true, AnalyticsConstants.CAMPAIGN);
        paid(true);
    }

    /// <summary>Returns home because the battle can't be played, and tells the player so. The battle costs nothing.</summary>
    /// <param name="why">The key of the text that the player sees.</param>
    public static void GiveUp(string why = LocalizeKey.SOCIAL_ERROR)
    {
        Due.Value = null;
        LoadingBar.Instance.IComplete();
        SceneManager.Instance.GoHome();
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(why));
    }

    static void Replay(RewardGamePlayData? record)
    {
        if (Mode == GameMode.TOURNAMENT && Tournament.IsTest)
        {
            BeginAnew(record, price: null);
            return;
        }
        if (Mode == GameMode.TOURNAMENT)
        {
            if (!GlobalFunction.IsConnect(showNotify: true))
                return;

            // The player may buy energy first, or change their mind.
            Tournament.CheckPlayTournament(answer =>
            {
                if (answer == PopupCallbackType.Play && !IsOpening.Value)
                    BeginAnew(record, PriceToBegin);
                else if (answer == PopupCallbackType.Error)
                    PopUpUtils.ShowNotifyError();
                else if (answer is PopupCallbackType.Quit or PopupCallbackType.Exit)
                    GamePlayScene.Instance.OnClickPause();   // back to the pause popup, unless the battle has ended
            }, isShowSelectHero: false);
            return;
        }

        User.EnergyUserData.CalculateEnergy();   // adds the energy that has come back during the battle
        if ((PaysToBegin || PaysToWin) && !User.MoneyData.CheckCanBuyItem(Energy))
        {
            PopUpUtils.ShowNotifyPopup(PaysToBegin
                ? Money.LackOfEnergy(Energy)
                : LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_ITEM_PLAY, LocalizeUtils.GetItemName(Energy, isShowQuantity: false)));
            return;
        }

        BeginAnew(record, PriceToBegin);
    }

    static void BeginAnew(RewardGamePlayData? record, BaseItem? price)
    {
        ReportReplay(record);
        CutShort();
        Open(showsLoading: true, price);
    }

    static void ReportStart() => Analytics.StageStart(Mode, Difficulty, StartGameData.selectedMapId, StartGameData.World, StartGameData.HeroSlots);

    static void ReportReplay(RewardGamePlayData? record)
    {
        var map = StartGameData.selectedMapId;
        if (GameStatic.IsCampaignMode(Mode))
        {
            ReportStart();
            Analytics.ReplayCampaign(Mode, Difficulty, map, DataUtils.GetStateAnalytics(record is { IsVictory: true }, finished: record != null));
        }
        else if (Mode == GameMode.TOURNAMENT)
        {
            ReportStart();
            Analytics.ReplayTournament(GameData.Instance.CurrentWave, DataUtils.GetStateAnalytics(victory: false, finished: false));
        }
        else if (Mode == GameMode.HERO_TRIAL)
        {
            Analytics.ReplayTrialHero(map, StartGameData.selectedHeroes.FirstOrDefault(), DataUtils.GetStateAnalytics(victory: false, finished: false));
        }
        else if (Mode == GameMode.DAILY_DUNGEON_TOPAZ)
        {
            Analytics.ReplayDailyDungeonTopaz(Difficulty);
        }
    }

    static void Open(bool showsLoading, BaseItem? price)
    {
        IsOpening.Value = true;
        Due.Value = price;
        if (showsLoading)
            LoadingBar.Instance.ShowLoadingGamePlay(LoadingSeconds, LoadingTimeOut);

        var scenes = SceneManager.Instance;
        if (scenes.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            scenes.Reset(onActive: Opened);
        else
            scenes.Screen(SceneNameConstants.GAME_PLAY, onActive: Opened);

        static void Opened(SceneController _) => IsOpening.Value = false;
    }
}
