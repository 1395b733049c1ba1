using static Lampway.AnyTutorialConstants;
using static Lampway.SceneNameConstants;

namespace Lampway;

/// <summary>Decides what opens by itself when the player comes to the world map, or closes the choice of heroes there: one thing at most.</summary>
public class MapArrival : Component
{
    public const float SecondsToLookRound = .5f;

    const float SecondsBetweenLooks = 20;

    public WorldMapScene map = null!;

    /// <summary>True from the player's arrival until it is decided what opens by itself.</summary>
    bool _isArriving;

    /// <summary>The result of the battle that the player comes from. Null if none was passed on, or once the world map has reacted to it.</summary>
    RewardGamePlayData? _battle;

    /// <summary>True if a lesson starts as soon as the player is on the world map and has looked round.</summary>
    public bool IsLessonNear => _isArriving && MapGuide.IsLessonDue;

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;

    /// <summary>True if the player last chose a battle on the final map, has ever won it, and hasn't seen the ending yet.</summary>
    static bool IsEndingDue => !User.InfoData.HasSeenEnding && GameStatic.IsCampaignMode(StartGameData.selectedMode)
        && StartGameData.selectedMapId == LockScene.Instance.LimitNumberMap - 1 && User.InfoData.CheckUnlockMap(StartGameData.selectedMapId);

    /// <summary>
    /// True if the player has completed the first lessons and, while it is due, the one that leads to the tournament. That is due from the victory
    /// that opens the tournament until they win the next map.
    /// </summary>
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

    /// <summary>True if the player is through the lessons, none is running, and nothing covers the world map.</summary>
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

    /// <summary>Looks for progress from the player's other machines. May load it or ask about it, unless something covers the map.</summary>
    static void CatchUp() => RestoreController.Instance.LookElsewhere(then: () =>
    {
        if (IsFree)
            RestoreController.Instance.AskOnMap();
    });

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    /// <summary>Remembers the battle that the player comes from.</summary>
    /// <param name="data">The result of that battle. Anything else is ignored.</param>
    public void Expect(object? data) => _battle = data as RewardGamePlayData ?? _battle;

    public void ArriveIn(float seconds)
    {
        _isArriving = true;
        InvokeProxy.Iinvoke.Invoke(this, Arrive, seconds);
    }

    /// <summary>Lets something due open by itself. Called when the player closes the choice of heroes without starting a battle.</summary>
    public void ArriveAnew() => ArriveIn(0);

    /// <summary>Lets something due open by itself. If that must wait, tries again soon.</summary>
    void Arrive()
    {
        // Waits while a screen or popup is opening or closing. The ending and the lessons also wait until the player is back on the world map.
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
        OpenWhatIsDue();   // nothing opens during a lesson, but the last battle counts as dealt with
    }

    /// <summary>Opens one thing that is due, such as a gift or an offer. Nothing if a lesson comes first or something covers the map.</summary>
    public void OpenWhatIsDue()
    {
        // Where the player comes from is only considered this once, even if nothing opens because of it.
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

    /// <summary>
    /// After a campaign victory with all stars, except on hell, opens the choice of heroes for the next map, if the player hasn't won that yet or
    /// can win more stars there at the same difficulty.
    /// </summary>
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

    /// <summary>Opens the Halloween feast if the player has just won there and has energy left, otherwise once a day at most.</summary>
    static bool ShowHalloween(bool isFromVictory)
    {
        var feast = FeastKind.Halloween;
        if (!isFromVictory || !feast.IsOpen || !feast.Record.CanReveiveMap())
            return ShowOnceToday(feast.Event, feast.Hub, feast.DayKey);

        SceneManager.Instance.AddScreen(feast.Hub);
        return true;
    }

    /// <summary>Opens the Christmas feast, once a day at most. Not if the player has won there since the game started and has energy left.</summary>
    static bool ShowChristmas()
    {
        var feast = FeastKind.Christmas;
        return !(WorldMapScene.CanShowChristmasMap.Value && feast.Record.CanReveiveMap()) && ShowOnceToday(feast.Event, feast.Hub, feast.DayKey);
    }

    /// <summary>Opens an event's screen, but at most once a day, and only while the event is running. False if it stays closed.</summary>
    /// <param name="dayKey">The setting with the end of the day on which the screen last opened by itself, in seconds since 1970.</param>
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

    /// <summary>Opens the links to the community, normally only once.</summary>
    bool ShowCommunity()
    {
        if (World.Settings.Get(PlayerPrefsConstants.show_community, 0) != 0 || !SocialUtils.LeadsSomewhere(COMMUNITY))
            return false;

        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        map.OnClickCommunity();
        return true;
    }
}
