namespace Lampway;

/// <summary>
/// The title screen, which gets the game ready: reads the language, asks the server for its time, loads tables and profile after a second, and fills
/// the loading bar. Then the player can click to begin. The very first start goes on to the prologue without a click.
/// </summary>
public class MainMenuScene : SceneController
{
    const float DataStepSeconds = 1;   // the wait before tables and profile are loaded: usually enough for the server to tell its time
    const float FirstBattleSeconds = .2f;

    public Node readyGo = null!;
    public Text? versionLb;
    public Button languageButton = null!, settingButton = null!;

    /// <summary>True once tables and profile are loaded.</summary>
    bool _canPlay;

    /// <summary>True on the very first start of the game, which leads straight into the prologue.</summary>
    bool _canPlayTut;

    static LoadingBar Bar => LoadingBar.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;
    static UserInfo User => BaseUser.Instance.UserInfoData;
    SettingsStore Settings => World.Settings;

    /// <summary>Gets the game ready. With <c>true</c>, which the game never passes, leaves out some steps.</summary>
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

    /// <summary>Loads the few records that are needed first, such as those with the language, the volume and the player's region.</summary>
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

    /// <summary>
    /// Asks the server for the time and the country. The callback runs at once when offline, and never if the server doesn't answer.
    /// </summary>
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

    /// <summary>True if this country is China and the device's language is Chinese. The title screen then refuses to start the game.</summary>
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

    /// <summary>Called a second after the title has opened. Loads tables and profile if necessary, then may offer an update or show news.</summary>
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

    /// <summary>Starts the prologue, unless something, such as a required update, keeps the player from the game.</summary>
    void BeginFirstBattle()
    {
        if (!CheckForceUpdate.Instance.IsForceUpdate)
            PlayGame();
    }

    /// <summary>Opens the latest news if they are new. Before the end of the prologue, they only count as shown.</summary>
    void CheckAndShowNewsFeed()
    {
        if (NewsFeedScene.TakeNews() && BaseUser.Instance.TutorialData.IsCompletFirstTutorial())
            ShowNewsFeed();
    }

    /// <summary>Fills the loading bar once all data is loaded. On the very first start, leaves a fifth of it for the prologue's battle.</summary>
    IEnumerable<Wait> IEWaitStartGame()
    {
        Log.Info("[MainMenu] IEWaitStartGame");
        yield return Wait.Until(() => _canPlay);
        Log.Info("[Loading] Finish loading");
        Bar.UpdateTimeRemain(_canPlayTut ? 5 : 2);
        Bar.progress = _canPlayTut ? 80 : 100;
    }

    /// <summary>Called when the loading bar has disappeared. Lets the player click to start, unless the game must be updated first.</summary>
    void HandleFakeLoadingComplete()
    {
        if (!IsActive)
            return;   // on a first start the battle is usually open by now

        SceneManager.Instance.HideLoading();
        readyGo.Active = !CheckForceUpdate.Instance.IsForceUpdate;
    }

    /// <summary>Goes on to the world map or, on the very first start, to the prologue. If something prevents that, tells the player.</summary>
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
