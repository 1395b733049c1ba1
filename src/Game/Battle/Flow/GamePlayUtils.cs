namespace Lampway;

/// <summary>What frames a battle from the outside: the way in and its price, the ways out, and the record that it leaves.</summary>
public static partial class GamePlayUtils
{
    const float LoadingSeconds = 3, LoadingTimeOut = 10;

    // A battle has been asked for and isn't shown yet: meanwhile no second press asks for another.
    static readonly PerWorld<bool> IsOpening = new(() => false);
    static readonly PerWorld<BaseItem?> Due = new(() => null);

    static BaseUser User => BaseUser.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;
    static GameMode Mode => StartGameData.selectedMode;
    static DifficultyType Difficulty => StartGameData.selectedDifficulty;
    static BaseItem Energy => DataUtils.GetEnergyPlayItem(Mode, Difficulty)!;

    /// <summary>The campaign costs energy to begin, but for its prologue.</summary>
    static bool PaysToBegin => GameStatic.IsCampaignMode(Mode) && StartGameData.selectedMapId != ConfigStatics.MapTutorialId;

    /// <summary>The mine and the feasts take theirs only for a victory.</summary>
    static bool PaysToWin => Mode == GameMode.DAILY_DUNGEON_TOPAZ || FeastKind.Of(Mode) != null;

    /// <summary>What each start of the chosen battle costs, a restart too; null if nothing.</summary>
    public static BaseItem? PriceToBegin => PaysToBegin || Mode == GameMode.TOURNAMENT ? Energy : null;

    /// <summary>Opens the battle that <see cref="StartGameData"/> describes, if the player has the energy for it.</summary>
    public static void PlayGame(bool canShowLoading)
    {
        if (IsOpening.Value || (PaysToBegin && !User.MoneyData.CheckCanBuyItem(Energy, isShowNotifyPopup: true)))
            return;

        if (StartGameData.IsFirstTutorial())
            StartGameData.ChooseHeroes([(int)HeroType.Lucius, (int)HeroType.Daena, (int)HeroType.Lydia]);
        StartGameData.ChooseNumberItem(Mode == GameMode.TOURNAMENT ? Tournament.Config.player.max_item_usage : StartGameData.UnlimitedItems);
        StartGameData.IsFromMenus = true;
        if (GameStatic.IsCampaignMode(Mode))   // others have maps of their own numbers
            World.Current.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, StartGameData.selectedMapId);
        Open(canShowLoading, PriceToBegin);
        ReportStart();
    }

    /// <summary>For testers: the same at once and for nothing, with as many power-ups as were chosen, and in no report.</summary>
    public static void PlayTest()
    {
        if (!IsOpening.Value)
            Open(showsLoading: true, price: null);
    }

    /// <summary>Carries out what the player chose on the pause popup or, with its record, on the result popup.</summary>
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

    /// <summary>Takes the energy for the battle that was opened. Whatever ends the game before this, the player has lost none.</summary>
    /// <param name="paid">At once, but for the tournament: its server may refuse, and then keeps nothing.</param>
    public static void Pay(Action<bool> paid)
    {
        var price = Due.Value;
        Due.Value = null;
        if (price is { ItemType: ItemType.TournamentEnergy })
        {
            Patience.Ask<bool>(FirebaseRDB.Instance.BeginBattle, none: false, isBegun =>
            {
                if (isBegun && !GameController.IsNull)
                    GameController.Instance.tournamentModeController!.KeepForNow();   // however soon he leaves, it has cost its energy
                paid(isBegun);
            });
            return;
        }

        if (price != null)
            RewardUtils.AddSpentData(price, isSaveData: true, AnalyticsConstants.CAMPAIGN);
        paid(true);
    }

    /// <summary>The battle can't be played: the player is told so at home, and pays nothing.</summary>
    /// <param name="why">The key of the text that he reads.</param>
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

            // He may buy energy first, or think better of it.
            Tournament.CheckPlayTournament(answer =>
            {
                if (answer == PopupCallbackType.Play && !IsOpening.Value)
                    BeginAnew(record, PriceToBegin);
                else if (answer == PopupCallbackType.Error)
                    PopUpUtils.ShowNotifyError();
                else if (answer is PopupCallbackType.Quit or PopupCallbackType.Exit)
                    GamePlayScene.Instance.OnClickPause();   // where he came from, unless the night has ended
            }, isShowSelectHero: false);
            return;
        }

        User.EnergyUserData.CalculateEnergy();   // some has come back during the battle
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
        if (IsInEndlessNight)
            GameController.Instance.CutShort();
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
