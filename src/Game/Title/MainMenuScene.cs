/*
 * Takes the player from the loading bar into the game. OnSet starts two paths: one asks the server
 * for time and country and then signs in, the other reads tables and profile after
 * DataStepSeconds, whether or not the server has answered. ReadData sets _canPlay once the data is
 * in, which lets the waiting bar finish and PlayGame enter. On a first start it also schedules the
 * prologue, without a press. Opened with true, the screen skips device records, server and
 * sign-in, and reads at once.
 */
namespace Lampway;

/// <summary>The first screen. It starts the services, reads the data a second after it shows, and then lets the player in.</summary>
public class MainMenuScene : SceneController
{
    const float DataStepSeconds = 1, FirstBattleSeconds = .2f;
    const int UpdateRequired = 2;

    public Node readyGo = null!;
    public Text? versionLb;
    public Button languageButton = null!, settingButton = null!;

    bool _canPlay, _onlyReads;

    /// <summary>The first start of an installation leads straight into the prologue. Whoever ends the game before that has begun is led there by the map.</summary>
    bool _canPlayTut;

    static LoadingBar Bar => LoadingBar.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;
    static UserInfo User => BaseUser.Instance.UserInfoData;
    SettingsStore Settings => World.Settings;

    /// <summary>Opened with <c>true</c>, it only reads the data again.</summary>
    public override void OnSet(object? data)
    {
        versionLb?.text = LockScene.Instance.VersionLabel;
        CanProcessBackKey = true;
        _onlyReads = data is true;
        // Comes before the checks of User below, which go by the record that is loaded here.
        if (!_onlyReads)
            ReadDeviceRecords();
        languageButton.Node.Active = settingButton.Node.Active = !User.IsChin;
        if (User.IsChin)
            return;   // a press tells him why

        _canPlayTut = !_onlyReads && Settings.Get(PlayerPrefsConstants.LASTEST_MAP_STARTED, 0) == 0 && Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0) == 0;
        // Written before anything is loaded, so that a start broken off from here on doesn't count
        // as the first again.
        if (_canPlayTut)
            Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        ShowLoadingBar();
        // Runs on a timer, not on the server's answer, so a silent server can't hold up the data.
        InvokeProxy.Iinvoke.Invoke(this, HandleOnLoadingComplete, DataStepSeconds);
        if (_onlyReads)
        {
            SceneManager.Instance.DestroyScenesFrom(SceneNameConstants.WORLD_MAP_SETTING);
            // Sets _canPlay now, so the timer's callback a second later doesn't read again and
            // only goes on to updates and news.
            ReadData();
        }
        else
        {
            StartLoadingGame();
        }
    }

    public override void OnBackKeyPressed()
    {
        if (!SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REQUIRE_QUIT_POPUP))
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_POPUP, RequirePopupData.Quit());
    }

    /// <summary>
    /// The order matters: a required update and an unsupported region end in quitting, even when
    /// the data is ready. Also called by BeginFirstBattle, without a press.
    /// </summary>
    public void PlayGame()
    {
        Analytics.PressTapToPlay();
        if (MustUpdate())
            OfferUpdate(then: Quit);
        else if (User.IsChin)
            PopUpUtils.ShowNotifyRequirePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE), LocalizeUtils.GetText(LocalizeKey.GAME_NOT_SUPORT), onDeactive: Quit);
        else if (!_canPlay)
            MainMenuController.Instance.TellObstacle();
        else
            Enter();
    }

    public void OnClickLanguage() => SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_LANGUAGE, SelectLanguageData.Languages());

    public void OnClickSetting() => SceneManager.Instance.PopUpOnce(SceneNameConstants.WORLD_MAP_SETTING);

    public void OnClickShowNewFeeds() => ShowNewsFeed();

    public void ShowNewsFeed() => SceneManager.Instance.PopUpOnce(SceneNameConstants.NEWS_FEED_POPUP);

    /// <summary>
    /// Language and country must both match. Case doesn't count, so "CN" passes, and a null country
    /// gives false.
    /// </summary>
    public bool CheckChin(string? countryCode) =>
        SystemLanguage.IsSimplifiedOrTraditionalChinese(World.Host.Device.Language) && countryCode?.ToLower() is "cn" or "chn";

    /// <summary>Language, volume and region are needed before all else.</summary>
    void ReadDeviceRecords()
    {
        var user = BaseUser.Instance;
        LockScene.Instance.SetDefaultLanguageFromDevice();
        user.LoadVersionData();
        user.LoadUserInfoData();
        user.LoadSettingData();
        user.SettingData.ApplyLanguage();
        ForgetVerdictOnOtherVersion();
    }

    /// <summary>An "update required" holds for the version that it was given for; the numbers can't tell which of two is the newer.</summary>
    void ForgetVerdictOnOtherVersion()
    {
        const string LastVersion = "last_run_version";
        var version = LockScene.Instance.version;
        // Without a stored version the current one stands in for it, so nothing is deleted on that
        // start.
        if (Settings.Get(LastVersion, version) != version)
            Settings.Delete(PlayerPrefsConstants.VERIFY_CLIENT_CODE);
        Settings.Set(LastVersion, version);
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
        // Must be false before the wait below starts, or that would end at once.
        _canPlay = languageButton.interactable = settingButton.interactable = false;
        Run(IEWaitStartGame());
        Analytics.Init();
        UpdateCurrentTime(Login);
    }

    IEnumerable<Wait> IEWaitStartGame()
    {
        Log.Info("[MainMenu] IEWaitStartGame");
        yield return Wait.Until(() => _canPlay);
        Log.Info("[Loading] Finish loading");
        // Before a first battle the bar stops at 80, with 5 seconds to go, because the battle's
        // own loading follows; otherwise it runs to 100 in 2 seconds.
        Bar.UpdateTimeRemain(_canPlayTut ? 5 : 2);
        Bar.progress = _canPlayTut ? 80 : 100;
    }

    /// <summary>Offline the callback runs at once; if the server fails to answer, not at all.</summary>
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
            // A null answer fails this test too. Only the sign-in is lost by it, since the data is
            // read on the timer.
            if (answer is not { result: true })
                return;

            SocialManager.Instance.SetCountryCode(answer.country);
            // The answer comes after OnSet has chosen which buttons to show, so a flag set here
            // first tells in PlayGame, and in OnSet at the next opening. It is only ever set here,
            // not taken back.
            if (CheckChin(answer.country) && !User.IsChin)
            {
                User.SetChin(true);
                User.AddStackSaveData();
            }
            callback();
        });
    }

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
            // A sign-in that failed is remembered, and Login then returns early at later starts
            // instead of trying again.
            User.SetUserIgnoreFirstLogin(!isSignedIn);
            User.AddStackSaveData();
        });
    }

    void HandleOnLoadingComplete()
    {
        Log.Info("OnLoadingComplete");
        if (!_canPlay)
        {
            Log.Info("[WhileTimeOut] Set data local");
            ReadData();
        }

        // Without a follow-up action this offer leaves the player on the screen whatever he
        // answers, unlike the one in PlayGame, which quits.
        if (DataService.Instance.CheckCanUpdateClient())
            OfferUpdate();
        else
            CheckAndShowNewsFeed();
    }

    void ReadData()
    {
        // Keeps the tables and the session count from being read and raised twice, as both OnSet
        // and the timer can lead here.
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

        // Only after Init, since this opens the way into the game and ends the wait in
        // IEWaitStartGame.
        _canPlay = languageButton.interactable = settingButton.interactable = true;
        FirebaseRDB.Instance.LookForStrangeBackup();
        if (_canPlayTut)
            InvokeProxy.Iinvoke.Invoke(this, BeginFirstBattle, FirstBattleSeconds);
    }

    /// <summary>Unless he must update first, as a popup tells him.</summary>
    void BeginFirstBattle()
    {
        if (!CheckForceUpdate.Instance.IsForceUpdate)
            PlayGame();
    }

    void HandleFakeLoadingComplete()
    {
        // On a first start the battle has taken over by now, unless it failed to load.
        if (!IsActive)
            return;

        SceneManager.Instance.HideLoading();
        readyGo.Active = !CheckForceUpdate.Instance.IsForceUpdate;
    }

    /// <summary>
    /// News is told apart by its length in English, whatever the player speaks, and kept from him until he has been through the first battle.
    /// </summary>
    void CheckAndShowNewsFeed()
    {
        var (length, seen) = (Languages.InEnglish(LocalizeKey.NEWS_FEED).Length, Settings.Get(PlayerPrefsConstants.NEWS_SEEN, 0));
        if (length == 0 || length == seen)
            return;

        // Stored before the checks below, so this length counts as seen even if no popup opens.
        Settings.Set(PlayerPrefsConstants.NEWS_SEEN, length);
        // The other record is measured in the player's language. With nothing seen, 135 stored
        // there and a text of 135 characters in his language, the news counts as known, though its
        // English length may be 120.
        var isKnownFromBefore = seen == 0 && Settings.Get(PlayerPrefsConstants.COUNT_NEWSFEED_CHECK, 0) == LocalizeUtils.GetText(LocalizeKey.NEWS_FEED).Length;
        if (!isKnownFromBefore && BaseUser.Instance.TutorialData.IsCompletFirstTutorial())
            ShowNewsFeed();
    }

    /// <summary>
    /// The verdict covers its own version and lower ones: given for 30, it stops 30 and 29 but not
    /// 31. With no verdict stored the code is 0, and nobody is stopped.
    /// </summary>
    bool MustUpdate() => Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_CODE, 0) == UpdateRequired
        && Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_VERSION, 0) >= LockScene.Instance.GetVersionToInt();

    /// <summary>
    /// The follow-up runs after either answer, so with Quit even a "no" ends the game.
    /// </summary>
    static void OfferUpdate(Action? then = null) => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_UPDATE_CLIENT), isYes =>
    {
        if (isYes)
            SocialUtils.OpenStoreLink();
        then?.Invoke();
    });

    void Enter()
    {
        Analytics.TapToPlay();
        if (_canPlayTut)
        {
            StartGameData.Reset();
            // The bar of this screen usually still shows on a first start, and then no second one
            // is asked for.
            GamePlayUtils.PlayGame(canShowLoading: !Bar.IsShowLoading());
        }
        else
        {
            SceneManager.Instance.GoHome();
        }
    }

    void Quit() => World.Host.Device.Quit();
}
