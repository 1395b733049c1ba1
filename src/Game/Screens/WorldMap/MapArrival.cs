using static Lampway.AnyTutorialConstants;
using static Lampway.SceneNameConstants;

namespace Lampway;

/// <summary>What meets the player on the world map. Whenever he comes there, or thinks better of a battle, at most one thing opens by itself.</summary>
public class MapArrival : Component
{
    public const float SecondsToLookRound = .5f;

    const float SecondsBetweenLooks = 20;

    public WorldMapScene map = null!;

    /// <summary>Nothing has answered yet to his coming.</summary>
    bool _isArriving;

    /// <summary>The battle that he comes from, until the map has answered to it.</summary>
    RewardGamePlayData? _battle;

    /// <summary>The player has just come, and somebody will speak to him in a moment.</summary>
    public bool IsLessonNear => _isArriving && MapGuide.IsLessonDue;

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;

    /// <summary>He was last on the map at the end of the road, and it is won, though perhaps not by that battle.</summary>
    static bool IsEndingDue => !User.InfoData.HasSeenEnding && GameStatic.IsCampaignMode(StartGameData.selectedMode)
        && StartGameData.selectedMapId == LockScene.Instance.LimitNumberMap - 1 && User.InfoData.CheckUnlockMap(StartGameData.selectedMapId);

    /// <summary>Before that only the guide speaks to him. That on the tournament is given only between two maps, so nobody waits for it after the second.</summary>
    static bool IsThroughLessons
    {
        get
        {
            const int Tournament = ConfigStatics.STAGE_UNLOCK_TOURNAMENT;
            var info = User.InfoData;
            var lessons = User.TutorialData;
            return lessons.IsCompletFirstTutorial() && lessons.CheckCompleteGroupTutorial(GROUP_1) && lessons.CheckCompleteGroupTutorial(GROUP_2)
                && (lessons.CheckCompleteGroupTutorial(GROUP_3) || !info.CheckUnlockMap(Tournament) || info.CheckUnlockMap(Tournament + 1));
        }
    }

    /// <summary>Nobody speaks to him, and he has opened nothing.</summary>
    static bool IsFree => IsThroughLessons && !TutorialManager.Instance.IsRunning && SceneManager.Instance.GetCurrentScreen() == WORLD_MAP;

    public override void Activated()
    {
        RestoreController.Instance.LookElsewhere();
        InvokeProxy.Iinvoke.InvokeRepeating(this, CatchUp, SecondsBetweenLooks, SecondsBetweenLooks);
        ArriveIn(SecondsToLookRound);
    }

    public override void Suspended(bool suspended)
    {
        if (!suspended)
            CatchUp();
    }

    /// <summary>The game may have been left open here while he played elsewhere.</summary>
    static void CatchUp() => RestoreController.Instance.LookElsewhere(then: () =>
    {
        if (IsFree)
            RestoreController.Instance.AskOnMap();
    });

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    /// <inheritdoc cref="SceneManager.GoHome"/>
    public void Expect(object? data) => _battle = data as RewardGamePlayData ?? _battle;

    public void ArriveIn(float seconds)
    {
        _isArriving = true;
        InvokeProxy.Iinvoke.Invoke(this, Arrive, seconds);
    }

    /// <summary>He thinks better of a battle.</summary>
    public void ArriveAnew() => ArriveIn(0);

    /// <summary>The player has looked round: now something may open by itself.</summary>
    void Arrive()
    {
        // What he is just opening comes first; the ending and the guide wait until he is back.
        var scenes = SceneManager.Instance;
        if (scenes.IsBusy || ((IsEndingDue || MapGuide.IsLessonDue) && scenes.GetCurrentScreen() != WORLD_MAP))
        {
            ArriveIn(SecondsToLookRound);
            return;
        }

        _isArriving = false;
        if (IsEndingDue)
        {
            scenes.PopUpOnce(ENDING);
            return;
        }
        MapGuide.CheckTutorial();
        OpenWhatIsDue();   // during a lesson nothing does, and the battle has had its turn
    }

    /// <summary>The first of these that is due. It leaves a player alone who has already opened something.</summary>
    public void OpenWhatIsDue()
    {
        // Where he comes from counts this once, whether or not it gets its turn.
        var battle = _battle;
        var isFromHalloween = WorldMapScene.CanShowHalloweenMap.Value;
        var isFromTournament = WorldMapScene.CanShowTournament.Value;
        _battle = null;
        WorldMapScene.CanShowHalloweenMap.Value = false;
        WorldMapScene.CanShowTournament.Value = false;
        WorldMapScene.UpdateGiftBadge();
        if (!IsFree)
            return;

        _ = IAPManager.Instance.ShowEarlier()
            || RestoreController.Instance.AskOnMap()
            || GivePremiumGift()
            || ShowDailyGift()
            || ShowOffer(OpeningTurn.First)
            || ChooseNextMap(battle)
            || ShowHalloween(isFromHalloween)
            || ShowChristmas()
            || (Backend.Get<IStore>().IsOpen && ShowOnceToday(EventType.BlackFriday, SceneNameConstants.BlackFridayScene, PlayerPrefsConstants.event_black_friday_first_open))
            || ShowTournament(isFromTournament)
            || ShowOffer(OpeningTurn.Last)
            || ShowCommunity();
    }

    static bool GivePremiumGift()
    {
        if (!LockScene.IsPremium() || Shop.IsPremiumReceived)
            return false;

        var gifts = BaseData.Instance.HomeData.PremiumGifts;
        Shop.IsPremiumReceived = true;
        Shop.AddStackSaveData();
        RewardUtils.AddData(gifts, isSaveData: true, source: "premium");
        PopUpUtils.ShowGiftPopup(new RewardGiftPopupData(gifts, LocalizeUtils.GetText(LocalizeKey.premium_rewards)));
        User.AutoSaveToCloud("Premium received");
        return true;
    }

    static bool ShowDailyGift()
    {
        var calendar = User.Daily.Rollup;
        if (!calendar.CheckCanReceiveRollup() || calendar.FirstOpened || !TimeManager.IsSyncedTimeWithServer)
            return false;

        SceneManager.Instance.PopUpOnce(ROLLUP_POPUP);
        calendar.SetFirstOpened(true);
        return true;
    }

    bool ShowOffer(OpeningTurn turn) => MapOffers.All.OfType<BundleOffer>().Any(offer => offer.OpenItself(turn, onClose: map.Doors.shelf.Show));

    /// <summary>After a flawless victory the road leads straight on. Who closes the choice of heroes is back on the map.</summary>
    bool ChooseNextMap(RewardGamePlayData? battle)
    {
        if (battle is not { IsVictory: true, Star: > 0 } || battle.Star % ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR != 0
            || StartGameData.selectedMode != GameMode.CAMPAIGN)
            return false;

        var difficulty = StartGameData.selectedDifficulty;
        if (User.InfoData.GetMapNext(battle.MapId, difficulty) is not { } next || next.Id >= LockScene.Instance.LimitNumberMap)
            return false;

        map.SelectMap(next.Id, GameMode.CAMPAIGN, difficulty);
        return true;
    }

    /// <summary>Whoever has just won there, and can play on, is led back.</summary>
    static bool ShowHalloween(bool isFromVictory)
    {
        var feast = FeastKind.Halloween;
        if (!isFromVictory || !feast.IsOpen || !feast.Record.CanReveiveMap())
            return ShowOnceToday(feast.Event, feast.Hub, feast.DayKey);

        SceneManager.Instance.AddScreen(feast.Hub);
        return true;
    }

    /// <summary>Whoever has won there in this run, and can play on, knows the way.</summary>
    static bool ShowChristmas()
    {
        var feast = FeastKind.Christmas;
        return !(WorldMapScene.CanShowChristmasMap.Value && feast.Record.CanReveiveMap()) && ShowOnceToday(feast.Event, feast.Hub, feast.DayKey);
    }

    /// <param name="dayKey">Keeps the end of the day on which it was last shown, as a float: so the end of today is compared as one.</param>
    static bool ShowOnceToday(EventType type, string scene, string dayKey)
    {
        var settings = World.Current.Settings;
        var today = (float)TimeManager.EndTimeOfDaySeconds;
        if (settings.Get(dayKey, 0f) >= today || !EventService.Instance.CheckEventOnlineOpen(type, canOpenNotInternet: false) || !User.AnalyticData.CanFirstOpen(dayKey))
            return false;

        SceneManager.Instance.AddScreen(scene);
        settings.Set(dayKey, today);
        return true;
    }

    static bool ShowTournament(bool isDue)
    {
        if (isDue)
            WorldMapScene.EnterTournament();
        return isDue;
    }

    /// <summary>Once for good.</summary>
    bool ShowCommunity()
    {
        if (World.Settings.Get(PlayerPrefsConstants.show_community, 0) != 0 || !SocialUtils.LeadsSomewhere(COMMUNITY))
            return false;

        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        map.OnClickCommunity();
        return true;
    }
}
