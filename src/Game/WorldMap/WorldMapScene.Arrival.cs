using static Lampway.SceneNameConstants;

namespace Lampway;

// What opens by itself when the player comes to the map: at most one thing each time.
public partial class WorldMapScene
{
    const int FirstDayOfOffers = 3;

    static ShopData Shop => User.ShopData;

    /// <summary>On his first days nobody is shown what costs money, unless he asks for it.</summary>
    static bool IsAtHome => User.AnalyticData.NumberDayPlay >= FirstDayOfOffers;

    /// <summary>The first of these that is due. It leaves a player alone who has already opened something.</summary>
    public void CheckAndShowRewardPopup()
    {
        if (SceneManager.Instance.GetCurrentScreen() != WORLD_MAP)
            return;

        // Where he comes from counts this once, whether or not it gets its turn.
        var (battle, feast, isFromTournament, triedHero, hasNewDoor) = (_data, FeastToSee, CanShowTournament, TriedHero, Doors.TakeNews());
        (_data, FeastToSee, CanShowTournament, TriedHero) = (null, null, false, null);
        if (!User.TutorialData.IsCompletFirstTutorial() || TutorialManager.Instance.IsRunning)
            return;

        // Nobody who comes from a fight wants to be sold something.
        var mayOffer = IsAtHome && battle == null && feast == null && !isFromTournament && triedHero == null;

        _ = IAPManager.Instance.ShowEarlier()
            || RestoreController.Instance.AskAgain()
            || ShowTriedHero(triedHero)
            || LeadBackTo(feast)
            || ShowTournament(isFromTournament, left: AskAfterNight)
            || GivePremiumGift()
            || ShowDailyGift()
            || ShowTournament(TournamentService.Instance.TellOfEnd())
            || (mayOffer && ShowOffer(OpeningTurn.First))
            || (!hasNewDoor && ChooseNextMap(battle))   // there is something to look at first
            || FeastKind.All.Any(kind => kind.OpensItself && ShowFeast(kind.Event, kind.Hub, kind.DayKey))
            || (IsAtHome && Backend.Get<IStore>().IsOpen && ShowFeast(EventType.BlackFriday, SceneNameConstants.BlackFridayScene, PlayerPrefsConstants.event_black_friday_first_open))
            || (mayOffer && ShowOffer(OpeningTurn.Last))
            || AskForRating(battle)
            || ShowCommunity();
    }

    /// <summary>He began in the hero room, and there he can have him for good.</summary>
    static bool ShowTriedHero(int? hero)
    {
        if (hero != null)
            SceneManager.Instance.AddScreen(HERO_ROOM, hero);
        return hero != null;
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

    bool ShowDailyGift()
    {
        var calendar = User.Daily.Rollup;
        if (!Doors.gift.IsOpen || !calendar.CheckCanReceiveRollup() || calendar.FirstOpened || !TimeManager.IsSyncedTimeWithServer)
            return false;

        SceneManager.Instance.PopUpOnce(ROLLUP_POPUP);
        calendar.SetFirstOpened(true);
        return true;
    }

    /// <summary>The one that he hasn't seen for the longest time.</summary>
    bool ShowOffer(OpeningTurn turn) => MapOffers.All.OfType<BundleOffer>().OrderBy(offer => offer.SeenOn).Any(offer => offer.OpenItself(turn, onClose: Doors.offers.Show));

    /// <summary>After a flawless victory the road leads straight on. Who closes the choice of heroes is back on the map.</summary>
    bool ChooseNextMap(RewardGamePlayData? battle)
    {
        if (battle is not { IsVictory: true, Star: > 0 } || battle.Star % ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR != 0
            || StartGameData.selectedMode != GameMode.CAMPAIGN)
            return false;

        var difficulty = StartGameData.selectedDifficulty;
        if (User.InfoData.GetMapNext(battle.MapId, difficulty) is not { } next || next.Id >= LockScene.Instance.LimitNumberMap)
            return false;

        SelectMap(next.Id, GameMode.CAMPAIGN, difficulty);
        return true;
    }

    /// <summary>Who has fought there and can play again is led back, as often as he likes. If the feast has ended meanwhile, he is told so.</summary>
    static bool LeadBackTo(FeastKind? feast)
    {
        if (feast == null || (feast.IsOpen && !feast.Record.CanReveiveMap()))
            return false;

        if (feast.IsOpen)
            SceneManager.Instance.AddScreen(feast.Hub);
        else
            SeasonScene.TellOfEnd(feast.Title);
        return true;
    }

    /// <summary>Once a day.</summary>
    /// <param name="dayKey">Keeps the end of the day on which it was last shown, as a float: so the end of today is compared as one.</param>
    bool ShowFeast(EventType type, string scene, string dayKey)
    {
        var today = (float)TimeManager.EndTimeOfDaySeconds;
        if (World.Settings.Get(dayKey, 0f) >= today || !IsLive(type) || !User.AnalyticData.CanFirstOpen(dayKey))
            return false;

        SceneManager.Instance.AddScreen(scene);
        World.Settings.Set(dayKey, today);
        return true;
    }

    static bool ShowTournament(bool isDue, Action? left = null)
    {
        if (isDue)
            EnterTournament(left);
        return isDue;
    }

    /// <summary>He was led back there from his night, and only now comes to rest.</summary>
    static void AskAfterNight()
    {
        if (SceneManager.Instance.GetCurrentScreen() == WORLD_MAP)
            AskForRating(battle: null);
    }

    /// <summary>Only here, where nothing else wants him, and never right after a defeat.</summary>
    static bool AskForRating(RewardGamePlayData? battle)
    {
        if (battle is { IsVictory: false } || !RatingService.Instance.CheckShowPopup())
            return false;

        SceneManager.Instance.PopUpOnce(RATING_SCENE);
        RatingService.Instance.Rest();
        return true;
    }

    /// <summary>Once for good.</summary>
    bool ShowCommunity()
    {
        if (!Doors.community.IsOpen || World.Settings.Get(PlayerPrefsConstants.show_community, 0) != 0 || !SocialUtils.LeadsSomewhere(COMMUNITY))
            return false;

        OnClickCommunity();
        return true;
    }

    /// <summary>Nobody is led to a feast before it can lie among the offers beside the map.</summary>
    static bool IsLive(EventType type) => FeastOffer.IsWithinReach && EventService.Instance.CheckEventOnlineOpen(type, canOpenNotInternet: false);
}
