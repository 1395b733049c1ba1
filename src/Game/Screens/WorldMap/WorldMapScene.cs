namespace Lampway;

/// <summary>The game's home screen: a landscape with a flag for each map of the campaign, and buttons to other screens.</summary>
public partial class WorldMapScene : SceneController
{
    public ScrollArea scroll = null!;
    public WorldMapLand land = null!;
    public UserInfoUI player = null!;
    public MapArrival arrival = null!;

    /// <summary>The template from which all flags are copied.</summary>
    public ButtonMapUI flag = null!;

    /// <summary>The parent of all flags.</summary>
    public Node flags = null!;

    /// <summary>The flags, in the order of the maps.</summary>
    public List<ButtonMapUI> listBtnMap = [];

    static BaseUser User => BaseUser.Instance;

    public override void Created()
    {
        _width = scroll.Content.Get<Box>()!.size.X;
        World.Screen.Resized += FillWindow;
        FillWindow();
        PlantFlags();
        EventDispatcher.Instance.RegisterListener(EventID.SelectMapWorldmap, SelectMapFromElsewhere);
        EventManager.OnRestoreData += ShowRestored;
        BattlePassService.Instance.Init();
        OfferwallManager.Instance.GetOWCredits();
        if (Auth.IsUserLoggedIn)
            FirebaseRDB.Instance.GetUserData();   // this also registers a new account
    }

    public override void Destroyed()
    {
        World.Screen.Resized -= FillWindow;
        EventManager.OnRestoreData -= ShowRestored;
        EventDispatcher.StopListening(EventID.SelectMapWorldmap, SelectMapFromElsewhere);
    }

    public override void Activated()
    {
        User.AnalyticData.CountTimeOnline();
        SocialManager.Instance.analytics.OnlineTime();
        SocialManager.Instance.analytics.TournamentTier();
        CatchUpWithTime();
        QuestManager.Instance.CalculateQuests();
        this.PostEvent(EventID.OnworldmapActive);
        UpdateBadge();
        UpdateSideMap();
        EventManager.OnNewDay += UpdateDailyBadges;
        EventDispatcher.Instance.RegisterListener(EventID.OnReloadQuestNormal, UpdateQuestBadge);
        NewsStrip.Instance.Begin();
        InvokeProxy.Iinvoke.InvokeRepeating(this, EverySecond, delay: 1, interval: 1);
    }

    public override void Deactivated()
    {
        EventManager.OnNewDay -= UpdateDailyBadges;
        EventDispatcher.StopListening(EventID.OnReloadQuestNormal, UpdateQuestBadge);
        InvokeProxy.Iinvoke.CancelInvoke(this);
        RememberPlace();
    }

    /// <param name="data">The result of the battle that the player comes from. Anything else is ignored.</param>
    public override void OnSet(object? data)
    {
        CanProcessBackKey = true;
        SoundManager.Instance.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
        SoundManager.Instance.SetStateMusicEnvironment(isMute: true);

        arrival.Expect(data);
        SetMapUI();
        ComeBack();

        // Other modes have their own map numbers, which don't belong to these flags.
        if (!GameStatic.IsCampaignMode(StartGameData.selectedMode) || data is not RewardGamePlayData { IsVictory: true } won)
            return;

        User.AnalyticData.SetNumberMapCurrent(Math.Max(User.AnalyticData.GetNumberMapCurrent(), won.MapId));
        Celebrate(won);
    }

    public override void OnShow()
    {
        if (MapGuide.MustBeginAgain)
            RestoreController.Instance.AskBeforeBeginning(MapGuide.PlayPrologue);
    }

    public override void OnBackKeyPressed()
    {
        if (Doors.others.isShow)
            Doors.others.Hide();
        else if (!SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REQUIRE_QUIT_POPUP))
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP, RequirePopupData.Quit());
    }

    public void OnClickBtnMap(ButtonMapUI btn)
    {
        if (btn.id == ConfigStatics.MapTutorialId)
            MapGuide.PlayPrologue();
        else if (!TutorialManager.Instance.IsRunning && MapGuide.CheckTutorial())
            return;   // the player was faster than the lesson, which starts now
        else if (btn.id == listBtnMap.Count - 1)
            PopUpUtils.ShowNotifyRequirePopup(null, LocalizeUtils.GetText(LocalizeKey.NOTIFY_LIMIT_MAP));
        else if (btn.id <= Math.Max(User.InfoData.GetMapIdCurrent(), 0) + 1 && User.InfoData.GetMap(btn.id)?.CalculateNextDifficulty() is { } next)
            SelectMap(btn.id, next.GameMode, next.DifficultyType);
    }

    /// <summary>Opens the choice of heroes for a map. If the map hasn't been made yet, says so instead.</summary>
    public void SelectMap(int id, GameMode mode, DifficultyType difficultyType)
    {
        if (id >= LockScene.Instance.LimitNumberMap)
        {
            PopUpUtils.ShowNotifyRequirePopup(null, "We are developing new contents. Please wait for new updates!");
            return;
        }

        StartGameData.SetData(mode, difficultyType, id);
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_HERO, new RewardGamePlayData { callback = PlayGame });
    }

    public void PlayGame(PopupCallbackType type)
    {
        if (type == PopupCallbackType.Play)
            GamePlayUtils.PlayGame(canShowLoading: true);
        else if (type == PopupCallbackType.Exit)
            arrival.ArriveAnew();
    }

    [Kept] public void CheckAndShowRewardPopup() => arrival.OpenWhatIsDue();

    public void OnClickBtnSetting() =>
        SceneManager.Instance.PopUpOnce(SceneNameConstants.WORLD_MAP_SETTING, new WorldMapSettingData { Callback = HandleReloadWorldmap });

    /// <summary>Called when the settings close. Shows the map anew, opens the main menu, or does nothing, as the type says.</summary>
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

    /// <summary>Called when the profile has been replaced. Updates the world map, even if other screens cover it.</summary>
    void ShowRestored()
    {
        SetMapUI();
        UpdateBadge();
        UpdateSideMap();
        TutorialManager.Instance.LeaveOff();
        if (MapGuide.IsLessonDue)
            arrival.ArriveIn(MapArrival.SecondsToLookRound);
    }

    void EverySecond()
    {
        EventService.Instance.CatchUp();
        RememberPlace();   // so that the view is restored even if the game was killed
    }

    void SelectMapFromElsewhere(Component sender, object? data)
    {
        if (data is WorldmapSelectMapData wanted)
            SceneManager.Instance.Close(callback: () =>
            {
                if (!MapGuide.CheckTutorial())
                    SelectMap(wanted.MapId, wanted.GameMode, wanted.DifficultyType);
            });
    }
}
