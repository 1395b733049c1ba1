namespace Lampway;

/// <summary>The home screen: the painted country with its flags, from which battles begin, and the doors to everything else.</summary>
public partial class WorldMapScene : SceneController
{
    const float SecondsBeforeArrival = .5f, SecondsBetweenCalls = 30;

    static readonly PerWorld<Wishes> Next = new(() => new());

    public ScrollArea scroll = null!;
    public WorldMapLand land = null!;
    public UserInfoUI player = null!;

    /// <summary>Each halt of the country gets one, below <see cref="flags"/>.</summary>
    public ButtonMapUI flag = null!;
    public Node flags = null!;

    /// <summary>The flags, in the order of the maps.</summary>
    public List<ButtonMapUI> listBtnMap = [];

    /// <summary>The battle that the player comes from, until the map has answered to it.</summary>
    RewardGamePlayData? _data;

    /// <summary>He has come from a battle, or into the game, and nothing has opened since. Who closes a menu isn't met by anything.</summary>
    bool _isArriving;

    /// <summary>What the road itself has to tell, before anything else opens.</summary>
    Action? _news;

    /// <summary>The player is on his way home. Nothing on the map celebrates that yet.</summary>
    public static bool CanShowAnimastionUI { get => Next.Value.Intro; set => Next.Value.Intro = value; }

    /// <summary>The player comes from a battle at that feast, and is led back to it if he can play again.</summary>
    public static FeastKind? FeastToSee { get => Next.Value.Feast; set => Next.Value.Feast = value; }

    /// <summary>The player comes from the result of the tournament, and is led back to it.</summary>
    public static bool CanShowTournament { get => Next.Value.Tournament; set => Next.Value.Tournament = value; }

    /// <summary>The hero whom the player has just tried out, and is led back to.</summary>
    public static int? TriedHero { get => Next.Value.TriedHero; set => Next.Value.TriedHero = value; }

    static BaseUser User => BaseUser.Instance;

    /// <summary>Maps of the mine, the feasts and the tournament have numbers of their own.</summary>
    static bool IsFromTheRoad => GameStatic.IsCampaignMode(StartGameData.selectedMode);

    public override void Created()
    {
        PlantFlags();
        EventDispatcher.Instance.RegisterListener(EventID.SelectMapWorldmap, SelectMapFromElsewhere);
        EventManager.OnRestoreData += ShowRestored;
        BattlePassService.Instance.Init();
        if (Auth.IsUserLoggedIn)
            FirebaseRDB.Instance.GetUserData(_ => Auth.Instance.AskForName());   // a new account is made known here
    }

    public override void Destroyed()
    {
        EventManager.OnRestoreData -= ShowRestored;
        EventDispatcher.StopListening(EventID.SelectMapWorldmap, SelectMapFromElsewhere);
    }

    public override void Activated()
    {
        User.AnalyticData.CountTimeOnline();
        SocialManager.Instance.analytics.OnlineTime();
        SocialManager.Instance.analytics.TournamentTier();
        if (!CheckForceUpdate.Instance.IsForceUpdate)
            Run(CheckForceUpdate.Instance.IECheckUpdate());
        CatchUpWithTime();
        EventDispatcher.Instance.PostEvent(this, EventID.OnworldmapActive);
        UpdateBadge();
        UpdateSideMap();
        EventManager.OnNewDay += UpdateBadge;
        EventDispatcher.Instance.RegisterListener(EventID.OnReloadQuestNormal, UpdateQuestBadge);
        InvokeProxy.Iinvoke.InvokeRepeating(this, EverySecond, delay: 1, interval: 1);
        InvokeProxy.Iinvoke.InvokeRepeating(this, Connect, delay: 0, interval: SecondsBetweenCalls);
        InvokeProxy.Iinvoke.Invoke(this, Arrive, SecondsBeforeArrival);
    }

    public override void Deactivated()
    {
        EventManager.OnNewDay -= UpdateBadge;
        EventDispatcher.StopListening(EventID.OnReloadQuestNormal, UpdateQuestBadge);
        InvokeProxy.Iinvoke.CancelInvoke(this);
        RememberPlace();
        _isArriving = false;   // he was quicker, and knows where he wants to go
    }

    /// <param name="data">The result of the battle that the player comes from, if any.</param>
    public override void OnSet(object? data)
    {
        CanProcessBackKey = true;
        SoundManager.Instance.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
        SoundManager.Instance.SetStateMusicEnvironment(isMute: true);

        _isArriving = true;
        _data = data as RewardGamePlayData;
        if (_data != null || CanShowTournament)
            Doors.CallAgain();
        SetMapUI();
        ComeBackTo(MapToSee());
        CanShowAnimastionUI = false;
        if (User.InfoData is { HasSeenEnding: true, HasSeenWaysOn: false })
            _news = () => SceneManager.Instance.PopUpOnce(SceneNameConstants.MORE_NIGHTS);
        if (!IsFromTheRoad || _data is not { IsVictory: true } won)
            return;

        User.AnalyticData.SetNumberMapCurrent(Math.Max(User.AnalyticData.GetNumberMapCurrent(), won.MapId));
        InvokeProxy.Iinvoke.Invoke(this, Arrive, Celebrate(won));
    }

    public override void OnShow()
    {
        if (MustBeginAgain)
            PlayPrologue();
    }

    public override void OnBackKeyPressed()
    {
        if (Doors.others.isShow)
            Doors.others.Hide();
        else if (curtain.Active)
            EndSideMapTour();
        else if (!SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REQUIRE_QUIT_POPUP))
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP, RequirePopupData.Quit());
    }

    public void OnClickBtnMap(ButtonMapUI btn)
    {
        if (btn.id == ConfigStatics.MapTutorialId)
            AskForPrologue();
        else if (!TutorialManager.Instance.IsRunning && CheckTutorial())
            return;   // he was quicker than the guide, which begins now
        else if (btn.id > Math.Max(User.InfoData.GetMapIdCurrent(), 0) + 1)
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTIFY_REQUIRE_MAP, btn.id - 1));
        else if (User.InfoData.GetMap(btn.id)?.CalculateNextDifficulty() is { } next)
            SelectMap(btn.id, next.GameMode, next.DifficultyType);
    }

    /// <summary>Lets the player choose his heroes for that stage, if the road goes so far.</summary>
    public void SelectMap(int id, GameMode mode, DifficultyType difficultyType)
    {
        if (id >= LockScene.Instance.LimitNumberMap)
        {
            PopUpUtils.ShowNotifyRequirePopup(null, LocalizeUtils.GetText(LocalizeKey.NOTIFY_LIMIT_MAP));
            return;
        }

        InvokeProxy.Iinvoke.CancelInvoke(this, Arrive);
        _isArriving = false;
        StartGameData.SetData(mode, difficultyType, id);
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_HERO, new RewardGamePlayData { callback = PlayGame });
    }

    public void PlayGame(PopupCallbackType type)
    {
        if (type == PopupCallbackType.Play)
            GamePlayUtils.PlayGame(canShowLoading: true);
        else if (type == PopupCallbackType.Exit)
            Arrive();
    }

    public void OnClickBtnSetting() =>
        SceneManager.Instance.PopUpOnce(SceneNameConstants.WORLD_MAP_SETTING, new WorldMapSettingData { Callback = HandleReloadWorldmap });

    /// <summary>What the settings ask for when they close.</summary>
    public void HandleReloadWorldmap(PopupCallbackType type)
    {
        if (type == PopupCallbackType.GoToMainMenu)
        {
            SceneManager.Instance.Screen(SceneNameConstants.MAIN_MENU);
        }
        else if (type == PopupCallbackType.ReloadWorldMap)
        {
            User.RefreshData();
            OnSet(null);
            OnShow();
        }
    }

    /// <summary>It may lie below the screen from which another profile came, and isn't opened anew when that closes.</summary>
    void ShowRestored()
    {
        SetMapUI();
        UpdateBadge();
        UpdateSideMap();
        TutorialManager.Instance.LeaveOff();
        if (DueStep() != null)
            InvokeProxy.Iinvoke.Invoke(this, Arrive, SecondsBeforeArrival);
    }

    void SelectMapFromElsewhere(Component sender, object? data)
    {
        if (data is WorldmapSelectMapData wanted)
            SceneManager.Instance.Close(callback: () =>
            {
                if (!CheckTutorial())
                    SelectMap(wanted.MapId, wanted.GameMode, wanted.DifficultyType);
            });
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
        if (scenes.IsBusy || ((_news != null || DueStep() != null) && scenes.GetCurrentScreen() != SceneNameConstants.WORLD_MAP))
        {
            InvokeProxy.Iinvoke.Invoke(this, Arrive, SecondsBeforeArrival);
            return;
        }

        if (_news is { } tell)
        {
            (_news, _data, _isArriving) = (null, null, false);
            tell();
        }
        else if (CheckTutorial())
        {
            (_data, _isArriving) = (null, false);   // from here the guide leads on, not the victory
        }
        else if (_isArriving)
        {
            _isArriving = false;
            if (!ShowSideMaps())
                CheckAndShowRewardPopup();
        }
    }

    /// <summary>Where the player has just fought; else, and after his first battle, the next map to be won, if there is one.</summary>
    int MapToSee()
    {
        if (StartGameData.IsStory && User.InfoData.CheckUnlockMap(1))
            return ConfigStatics.MapTutorialId;

        var last = IsFromTheRoad ? StartGameData.selectedMapId : ConfigStatics.MapTutorialId;
        return last != ConfigStatics.MapTutorialId ? last : Math.Min(User.InfoData.GetMapCurrent().Id + 1, LockScene.Instance.LimitNumberMap - 1);
    }

    /// <summary>Who leaves the game open finds the new day here, at midnight or once the server has told its time.</summary>
    void EverySecond()
    {
        CatchUpWithTime();
        Doors.ShowFullMine();
        Doors.offers.Follow();
        RememberPlace();   // a game that is killed comes back there too
    }

    /// <summary>Gives the energy that has come back, and what a new day brings.</summary>
    internal static void CatchUpWithTime()
    {
        RootScene.Instance.IReloadCampaignEnergy();
        EventService.Instance.CatchUp();
        QuestManager.Instance.CalculateQuests();
        User.AnalyticData.CheckAndSetDailyDay();
        Array.ForEach(User.EventData.Feasts, feast => feast.CalculateData());
        User.OfflineEventData.BundleWeekEventData.CalculateData();
        User.Daily.RefreshData();
    }

    /// <summary>The player may have been offline at the start. Without the server's time no day begins and no offer comes.</summary>
    void Connect()
    {
        IAPManager.Instance.Init();
        if (!TimeManager.IsSyncedTimeWithServer)
            FirebaseFunc.Instance.GetCurrTimeServer(answer =>
            {
                if (answer != null && Node.ActiveInTree)
                    UpdateBadge();
            });
    }

    sealed class Wishes
    {
        public bool Intro, Tournament;
        public FeastKind? Feast;
        public int? TriedHero;
    }
}
