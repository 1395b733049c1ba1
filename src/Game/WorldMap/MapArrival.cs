using static Lampway.SceneNameConstants;

namespace Lampway;

/// <summary>What meets the player who comes to the world map: once he has looked round, at most one thing opens by itself.</summary>
public class MapArrival : Component
{
    public const float SecondsToLookRound = .5f;

    public WorldMapScene map = null!;

    /// <summary>He has come from a battle, or into the game, and nothing has opened since. Who closes a menu isn't met by anything.</summary>
    bool _isArriving;

    /// <summary>The battle that he comes from, until the map has answered to it.</summary>
    RewardGamePlayData? _battle;

    /// <summary>The kind of battle that he comes from, won, lost or left, if he chose it off the road.</summary>
    GameMode? _sideTrip;

    /// <summary>What the road itself has to tell, before anything else opens.</summary>
    Action? _news;

    /// <summary>The player has just come, and somebody will speak to him in a moment.</summary>
    public bool IsLessonNear => _isArriving && MapGuide.IsLessonDue;

    static BaseUser User => BaseUser.Instance;
    static ShopData Shop => User.ShopData;

    /// <summary>He has just fought on the last map, and it is won, though perhaps not by this battle.</summary>
    static bool IsFromEndOfRoad => GameStatic.IsCampaignMode(StartGameData.selectedMode)
        && StartGameData.selectedMapId == LockScene.Instance.LimitNumberMap - 1 && User.InfoData.CheckUnlockMap(StartGameData.selectedMapId);

    public override void Activated() => ArriveIn(SecondsToLookRound);

    public override void Deactivated() => GiveWay();

    /// <inheritdoc cref="SceneManager.GoHome"/>
    public void Expect(object? data)
    {
        var mode = StartGameData.selectedMode;
        _isArriving = true;
        _battle = data as RewardGamePlayData;
        _sideTrip = data != null && (mode is GameMode.HERO_TRIAL or GameMode.TOURNAMENT || FeastKind.Of(mode) != null) ? mode : null;
        if (_battle != null || _sideTrip == GameMode.TOURNAMENT)
            map.Doors.CallAgain();
        if (User.InfoData is { HasSeenEnding: true, HasSeenWaysOn: false })
            _news = ShowWaysOn;
        else if (!User.InfoData.HasSeenEnding && IsFromEndOfRoad)
            _news = () => SceneManager.Instance.PopUpOnce(ENDING, onDeactive: _ => ShowWaysOn());
    }

    public void ArriveIn(float seconds) => InvokeProxy.Iinvoke.Invoke(this, Arrive, seconds);

    /// <summary>He was quicker, and knows where he wants to go.</summary>
    public void GiveWay()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this);
        _isArriving = false;
    }

    /// <summary>He has skipped what he was met with.</summary>
    public void ArriveAnew()
    {
        _isArriving = true;
        Arrive();
    }

    /// <summary>The player has looked round: now something may open by itself.</summary>
    public void Arrive()
    {
        // What he is just opening comes first; news and the guide wait until he is back.
        var scenes = SceneManager.Instance;
        if (scenes.IsBusy || ((_news != null || MapGuide.IsLessonDue) && scenes.GetCurrentScreen() != WORLD_MAP))
        {
            ArriveIn(SecondsToLookRound);
            return;
        }

        if (_news is { } tell)
        {
            (_news, _battle, _isArriving) = (null, null, false);
            tell();
        }
        else if (MapGuide.CheckTutorial())
        {
            (_battle, _isArriving) = (null, false);   // from here the guide leads on, not the victory
        }
        else if (_isArriving)
        {
            _isArriving = false;
            if (!map.ShowSideMaps(_battle))
                OpenWhatIsDue();
        }
    }

    /// <summary>The first of these that is due. It leaves a player alone who has already opened something.</summary>
    public void OpenWhatIsDue()
    {
        if (SceneManager.Instance.GetCurrentScreen() != WORLD_MAP)
            return;

        // Where he comes from counts this once, whether or not it gets its turn.
        var (battle, sideTrip, hasNewDoor) = (_battle, _sideTrip, map.Doors.TakeNews());
        (_battle, _sideTrip) = (null, null);
        if (!User.TutorialData.IsCompletFirstTutorial() || TutorialManager.Instance.IsRunning)
            return;

        _ = IAPManager.Instance.ShowEarlier()
            || RestoreController.Instance.AskAgain()
            || LeadBackTo(sideTrip)
            || GivePremiumGift()
            || ShowDailyGift()
            || ShowTournament(TournamentService.Instance.TellOfEnd())
            || ShowOffer(OpeningTurn.First)
            || (!hasNewDoor && ChooseNextMap(battle))   // there is something to look at first
            || FeastKind.All.Any(kind => kind.OpensItself && ShowFeast(kind.Event, kind.Hub, kind.DayKey))
            || (Backend.Get<IStore>().IsOpen && ShowFeast(EventType.BlackFriday, SceneNameConstants.BlackFridayScene, PlayerPrefsConstants.event_black_friday_first_open))
            || ShowOffer(OpeningTurn.Last)
            || ShowCommunity();
    }

    static void ShowWaysOn() => SceneManager.Instance.PopUpOnce(MORE_NIGHTS);

    /// <summary>To where he chose that battle. A hero whom he has tried out began in the hero room, and there he can have him for good.</summary>
    static bool LeadBackTo(GameMode? sideTrip)
    {
        if (sideTrip is not { } mode)
            return false;
        if (mode == GameMode.TOURNAMENT)
            return ShowTournament(isDue: true);
        if (mode != GameMode.HERO_TRIAL)
            return LeadBackTo(FeastKind.Of(mode)!);

        SceneManager.Instance.AddScreen(HERO_ROOM, StartGameData.selectedHeroes[0]);
        return true;
    }

    /// <summary>Who can play there again is led back, as often as he likes. If the feast has ended meanwhile, he is told so.</summary>
    static bool LeadBackTo(FeastKind feast)
    {
        if (feast.IsOpen && !feast.Record.CanReveiveMap())
            return false;

        if (feast.IsOpen)
            SceneManager.Instance.AddScreen(feast.Hub);
        else
            SeasonScene.TellOfEnd(feast.Title);
        return true;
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
        if (!map.Doors.gift.IsOpen || !calendar.CheckCanReceiveRollup() || calendar.FirstOpened || !TimeManager.IsSyncedTimeWithServer)
            return false;

        SceneManager.Instance.PopUpOnce(ROLLUP_POPUP);
        calendar.SetFirstOpened(true);
        return true;
    }

    bool ShowOffer(OpeningTurn turn) => MapOffers.All.OfType<BundleOffer>().Any(offer => offer.OpenItself(turn, onClose: map.Doors.offers.Show));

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

    static bool ShowTournament(bool isDue)
    {
        if (isDue)
            WorldMapScene.EnterTournament();
        return isDue;
    }

    /// <summary>Once for good.</summary>
    bool ShowCommunity()
    {
        if (!map.Doors.community.IsOpen || World.Settings.Get(PlayerPrefsConstants.show_community, 0) != 0 || !SocialUtils.LeadsSomewhere(COMMUNITY))
            return false;

        map.OnClickCommunity();
        return true;
    }

    /// <summary>Nobody is led to a feast before it can lie among the offers beside the map.</summary>
    static bool IsLive(EventType type) => FeastOffer.IsWithinReach && EventService.Instance.CheckEventOnlineOpen(type, canOpenNotInternet: false);
}
