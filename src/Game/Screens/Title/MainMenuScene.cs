namespace Lampway;

/// <summary>
/// The title screen, behind which the game starts. This class contains the whole start, in its order: the device's own records, the server's time and the
/// sign-in, a second later the tables and the profile, then the full loading bar, and the player's click.
/// </summary>
public class MainMenuScene : SceneController
{
    const float DataStepSeconds = 1;   // by then the server has told its time, so that a new day can begin
    const float FirstBattleSeconds = .2f;

    public Node readyGo = null!;
    public Text? versionLb;
    public Button languageButton = null!, settingButton = null!;

    /// <summary>True once tables and profile are loaded.</summary>
    bool _canPlay;

    /// <summary>True on the very first start, which leads straight into the prologue. If it isn't played to its end, the world map starts it later.</summary>
    bool _canPlayTut;

    static LoadingBar Bar => LoadingBar.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;
    static UserInfo User => BaseUser.Instance.UserInfoData;
    SettingsStore Settings => World.Settings;

    /// <summary>Starts the game. If opened with <c>true</c>, only loads the data again.</summary>
    public override void OnSet(object? data)
    {
        var onlyReads = data is true;
        versionLb?.text = LockScene.Instance.VersionLabel;
        CanProcessBackKey = true;
        if (!onlyReads)
            ReadDeviceRecords();
        languageButton.Node.Active = settingButton.Node.Active = !User.IsChin;
        if (User.IsChin)
            return;   // a click on the title then says why

        _canPlayTut = !onlyReads && Settings.Get(PlayerPrefsConstants.LASTEST_MAP_STARTED, 0) == 0 && Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0) == 0;
        if (_canPlayTut)
            Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        ShowLoadingBar();
        InvokeProxy.Iinvoke.Invoke(this, HandleOnLoadingComplete, DataStepSeconds);
        if (onlyReads)
        {
            SceneManager.Instance.DestroyScenesFrom(SceneNameConstants.WORLD_MAP_SETTING);
            ReadData();
        }
        else
        {
            StartLoadingGame();
        }
    }

    /// <summary>Loads language, volume and region, which are needed before everything else.</summary>
    static void ReadDeviceRecords()
    {
        var user = BaseUser.Instance;
        LockScene.Instance.SetDefaultLanguageFromDevice();
        user.LoadVersionData();
        user.LoadUserInfoData();
        user.LoadSettingData();
        user.SettingData.ApplyLanguage();
        RequiredUpdate.ForgetOnAnotherVersion();
    }

    void ShowLoadingBar()
    {
        readyGo.Active = false;
        if (_canPlayTut)
        {
            Bar.ShowLoadingGamePlay(time: 3, GameClient.Instance.TimeOut, HandleFakeLoadingComplete);
        }
        else
        {
            Bar.ShowLoadingMainMenu(time: 2, GameClient.Instance.TimeOut, HandleFakeLoadingComplete);
            Bar.progress = 60;
        }
    }

    void StartLoadingGame()
    {
        _canPlay = languageButton.interactable = settingButton.interactable = false;
        Run(IEWaitStartGame());
        Analytics.Init();
        UpdateCurrentTime(Login);
    }

    /// <summary>Asks the server for the time and the country. Offline, the callback runs at once. If the server doesn't answer, it never runs.</summary>
    void UpdateCurrentTime(Action callback)
    {
        Log.Info("[MainMenu] Update region");
        if (!GlobalFunction.IsConnect(showNotify: false))
        {
            callback();
            return;
        }

        FirebaseFunc.Instance.GetCurrTimeServer(answer =>
        {
            if (answer is not { result: true })
                return;

            SocialManager.Instance.SetCountryCode(answer.country);
            if (CheckChin(answer.country) && !User.IsChin)
            {
                User.SetChin(true);
                User.AddStackSaveData();
            }
            callback();
        });
    }

    /// <summary>True if the device is in China and its language is Chinese. The game isn't available there.</summary>
    public bool CheckChin(string? countryCode) =>
        SystemLanguage.IsSimplifiedOrTraditionalChinese(World.Host.Device.Language) && countryCode?.ToLower() is "cn" or "chn";

    void Login()
    {
        Log.Info("[MainMenu] Login");
        Bar.UpdateTimeRemain(GameClient.Instance.TimeOut);
        if (User.UserIgnoreFirstLogin)
            return;

        SocialManager.Instance.Init(isSignedIn =>
        {
            if (isSignedIn)
                Analytics.Login(User.token_id);
            User.SetUserIgnoreFirstLogin(!isSignedIn);
            User.AddStackSaveData();
        });
    }

    /// <summary>Called when the title has been open for a second. Loads tables and profile.</summary>
    void HandleOnLoadingComplete()
    {
        Log.Info("OnLoadingComplete");
        if (!_canPlay)
        {
            Log.Info("[WhileTimeOut] Set data local");
            ReadData();
        }

        if (DataService.Instance.CheckCanUpdateClient())
            RequiredUpdate.Offer();
        else
            CheckAndShowNewsFeed();
    }

    void ReadData()
    {
        if (_canPlay)
            return;

        Log.Info("[MainMenu] Read game local data");
        MainMenuController.Instance.Init();
        BaseUser.Instance.SettingData.ApplyLanguage();
        Analytics.CanTapToPlay();
        if (DataService.Instance.CheckFirstLoadData())
        {
            BaseUser.Instance.AnalyticData.AddSessionNumber(1);
            DataService.Instance.AddNumberLoadMainMenu(1);
        }

        _canPlay = languageButton.interactable = settingButton.interactable = true;
        RestoreController.Instance.LookElsewhere();
        if (_canPlayTut)
            InvokeProxy.Iinvoke.Invoke(this, BeginFirstBattle, FirstBattleSeconds);
    }

    /// <summary>Starts the prologue, unless the game must be updated first.</summary>
    void BeginFirstBattle()
    {
        if (!CheckForceUpdate.Instance.IsForceUpdate)
            PlayGame();
    }

    /// <summary>Shows the latest letter to the players if it is new. Players who haven't finished the prologue don't get it.</summary>
    void CheckAndShowNewsFeed()
    {
        if (NewsFeedScene.TakeNews() && BaseUser.Instance.TutorialData.IsCompletFirstTutorial())
            ShowNewsFeed();
    }

    /// <summary>Fills the loading bar once all data is loaded.</summary>
    IEnumerable<Wait> IEWaitStartGame()
    {
        Log.Info("[MainMenu] IEWaitStartGame");
        yield return Wait.Until(() => _canPlay);
        Log.Info("[Loading] Finish loading");
        Bar.UpdateTimeRemain(_canPlayTut ? 5 : 2);
        Bar.progress = _canPlayTut ? 80 : 100;
    }

    /// <summary>Called when the loading bar is full. From now on the player can click to start.</summary>
    void HandleFakeLoadingComplete()
    {
        if (!IsActive)
            return;   // on a first start the battle is open by now, unless it failed to load

        SceneManager.Instance.HideLoading();
        readyGo.Active = !CheckForceUpdate.Instance.IsForceUpdate;
    }

    /// <summary>Called when the player clicks to start. On the first start the game calls this itself.</summary>
    public void PlayGame()
    {
        Analytics.PressTapToPlay();
        if (RequiredUpdate.IsDue)
            RequiredUpdate.Offer(then: Quit);
        else if (User.IsChin)
            PopUpUtils.ShowNotifyRequirePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE), LocalizeUtils.GetText(LocalizeKey.GAME_NOT_SUPORT), onDeactive: Quit);
        else if (!_canPlay)
            MainMenuController.Instance.TellObstacle();
        else
            Enter();
    }

    void Enter()
    {
        Analytics.TapToPlay();
        if (_canPlayTut)
        {
            RestoreController.Instance.AskBeforeBeginning(() =>
            {
                StartGameData.Reset();
                GamePlayUtils.PlayGame(canShowLoading: !Bar.IsShowLoading());
            });
        }
        else
        {
            RestoreController.Instance.CatchUp(then: () => SceneManager.Instance.GoHome());
        }
    }

    void Quit() => World.Host.Device.Quit();

    public override void OnBackKeyPressed()
    {
        if (!SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REQUIRE_QUIT_POPUP))
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP, RequirePopupData.Quit());
    }

    public void OnClickLanguage() => SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_LANGUAGE, SelectLanguageData.Languages());

    public void OnClickSetting() => SceneManager.Instance.PopUpOnce(SceneNameConstants.WORLD_MAP_SETTING);

    public void OnClickShowNewFeeds() => ShowNewsFeed();

    public void ShowNewsFeed() => SceneManager.Instance.PopUpOnce(SceneNameConstants.NEWS_FEED_POPUP);
}
