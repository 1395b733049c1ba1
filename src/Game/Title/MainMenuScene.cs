namespace Lampway;

/// <summary>The first screen. It starts the services, reads the data a second after it shows, and then lets the player in.</summary>
public class MainMenuScene : SceneController
{
    const float DataStepSeconds = 1, FirstBattleSeconds = .2f, LookForPlayersSeconds = 1.3f, WhoSeconds = 3;
    const int UpdateRequired = 2;

    public Node readyGo = null!, whileLoading = null!;
    public Text tipLb = null!;
    public Text? versionLb;
    public Button languageButton = null!, settingButton = null!;

    bool _canPlay, _onlyReads, _hasAskedWho;

    /// <summary>Who has played here or elsewhere, and could go on. Null until that is known.</summary>
    IReadOnlyList<Account>? _known;

    static LoadingBar Bar => LoadingBar.Instance;
    static GameAnalytics Analytics => SocialManager.Instance.analytics;
    static UserInfo User => BaseUser.Instance.UserInfoData;
    SettingsStore Settings => World.Settings;

    /// <summary>An installation leads straight into the prologue, until that has begun or somebody has come home.</summary>
    bool CanPlayTut => !_onlyReads && Settings.Get(PlayerPrefsConstants.LASTEST_MAP_STARTED, 0) == 0 && Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0) == 0;

    public override void Activated() => Auth.Instance.UserLogOutEvent += LookForPlayers;

    public override void Deactivated()
    {
        if (!Auth.IsNull)
            Auth.Instance.UserLogOutEvent -= LookForPlayers;
    }

    /// <summary>Opened with <c>true</c>, it only reads the data again.</summary>
    public override void OnSet(object? data)
    {
        versionLb?.text = LockScene.Instance.VersionLabel;
        CanProcessBackKey = true;
        _onlyReads = data is true;
        if (!_onlyReads)
            ReadDeviceRecords();
        languageButton.Node.Active = settingButton.Node.Active = !User.IsChin;
        if (User.IsChin)
            return;   // a press tells him why

        LookForPlayers();
        ShowLoadingBar();
        InvokeProxy.Iinvoke.Invoke(this, HandleOnLoadingComplete, DataStepSeconds);
        if (_onlyReads)
        {
            SceneManager.Instance.DestroyScenesFrom(SceneNameConstants.WORLD_MAP_SETTING);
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

    public void PlayGame()
    {
        Analytics.PressTapToPlay();
        if (MustUpdate())
            OfferUpdate(then: Quit);
        else if (User.IsChin)
            PopUpUtils.ShowNotifyRequirePopup(LocalizeUtils.GetText(LocalizeKey.POPUP_TITLE_REQUIRE), LocalizeUtils.GetText(LocalizeKey.GAME_NOT_SUPORT), onDeactive: Quit);
        else if (!_canPlay)
            MainMenuController.Instance.TellObstacle();
        else if (!_hasAskedWho && _known is not [] && IsNobodyHere())
            AskWho();
        else if (IsUnplayed && FirebaseRDB.Instance.StrangeBackup is { IsKnown: false, Profile: not null })
            BringHome();   // he has said who he is, and the game ended before his progress was there
        else
            Enter();
    }

    public void OnClickLanguage() => SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_LANGUAGE, SelectLanguageData.Languages());

    public void OnClickSetting() => SceneManager.Instance.PopUpOnce(SceneNameConstants.WORLD_MAP_SETTING);

    public void OnClickShowNewFeeds() => ShowNewsFeed();

    public void ShowNewsFeed() => SceneManager.Instance.PopUpOnce(SceneNameConstants.NEWS_FEED_POPUP);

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
        if (Settings.Get(LastVersion, version) != version)
            Settings.Delete(PlayerPrefsConstants.VERIFY_CLIENT_CODE);
        Settings.Set(LastVersion, version);
    }

    void ShowLoadingBar()
    {
        (readyGo.Active, whileLoading.Active, tipLb.key) = (false, true, LoadingBar.AnyTip());
        if (CanPlayTut)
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

    IEnumerable<Wait> IEWaitStartGame()
    {
        Log.Info("[MainMenu] IEWaitStartGame");
        yield return Wait.Until(() => _canPlay);
        Log.Info("[Loading] Finish loading");
        Bar.UpdateTimeRemain(CanPlayTut ? 5 : 2);
        Bar.progress = CanPlayTut ? 80 : 100;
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

    void HandleOnLoadingComplete()
    {
        Log.Info("OnLoadingComplete");
        if (!_canPlay)
        {
            Log.Info("[WhileTimeOut] Set data local");
            ReadData();
        }

        if (DataService.Instance.CheckCanUpdateClient())
            OfferUpdate();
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
        FirebaseRDB.Instance.LookForStrangeBackup();
        if (CanPlayTut)
            Run(BeginFirstBattle());
    }

    /// <summary>Who must update first is told so by a popup, and whose backup has come to this machine is asked whether he wants it back.</summary>
    IEnumerable<Wait> BeginFirstBattle()
    {
        yield return Wait.Seconds(FirstBattleSeconds);
        if (_known == null)
            yield return Patience.Until(() => _known != null, LookForPlayersSeconds);
        _known ??= [];

        if (!CheckForceUpdate.Instance.IsForceUpdate)
            PlayGame();
    }

    void LookForPlayers()
    {
        (_known, _hasAskedWho) = (null, false);
        Backend.Get<ISignIn>().FindAccounts(found => _known = found);
    }

    /// <summary>Nothing has been played here, or whoever did has signed out.</summary>
    static bool IsUnplayed => ProfileSummary.Of(BaseUser.Instance).IsNew && !BaseUser.Instance.TutorialData.IsCompletFirstTutorial();

    static bool IsNobodyHere() => !Auth.IsUserLoggedIn && IsUnplayed;

    /// <summary>Those who have played before come home, and whoever is new begins anew. Who would rather not say it is asked once.</summary>
    void AskWho()
    {
        if (_known == null)
        {
            Patience.Ask<IReadOnlyList<Account>>(Backend.Get<ISignIn>().FindAccounts, none: [], found =>
            {
                _known = found;
                PlayGame();
            }, WhoSeconds);
            return;
        }

        _hasAskedWho = true;
        EndLoadingBar();
        Auth.Instance.SignInGoogle(how =>
        {
            if (how == ReplyStatus.Ok)
                BringHome();
            else if (how != ReplyStatus.Cancelled)
                _hasAskedWho = false;
        });
    }

    void BringHome()
    {
        EndLoadingBar();
        RestoreController.Instance.BringHome(Enter);
    }

    /// <summary>It would cover what the player is asked and told.</summary>
    static void EndLoadingBar()
    {
        if (Bar.IsShowLoading())
            Bar.IComplete();
    }

    void HandleFakeLoadingComplete()
    {
        // On a first start the battle has taken over by now, unless it failed to load.
        if (!IsActive)
            return;

        SceneManager.Instance.HideLoading();
        (readyGo.Active, whileLoading.Active) = (!CheckForceUpdate.Instance.IsForceUpdate, false);
    }

    /// <summary>
    /// News is told apart by its length in English, whatever the player speaks, and kept from him until he has been through the first battle.
    /// </summary>
    void CheckAndShowNewsFeed()
    {
        var (length, seen) = (Languages.InEnglish(LocalizeKey.NEWS_FEED).Length, Settings.Get(PlayerPrefsConstants.NEWS_SEEN, 0));
        if (length == 0 || length == seen)
            return;

        Settings.Set(PlayerPrefsConstants.NEWS_SEEN, length);
        var isKnownFromBefore = seen == 0 && Settings.Get(PlayerPrefsConstants.COUNT_NEWSFEED_CHECK, 0) == LocalizeUtils.GetText(LocalizeKey.NEWS_FEED).Length;
        if (!isKnownFromBefore && BaseUser.Instance.TutorialData.IsCompletFirstTutorial())
            ShowNewsFeed();
    }

    bool MustUpdate() => Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_CODE, 0) == UpdateRequired
        && Settings.Get(PlayerPrefsConstants.VERIFY_CLIENT_VERSION, 0) >= LockScene.Instance.GetVersionToInt();

    static void OfferUpdate(Action? then = null) => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.REQUIRE_UPDATE_CLIENT), isYes =>
    {
        if (isYes)
            SocialUtils.OpenStoreLink();
        then?.Invoke();
    });

    void Enter()
    {
        Analytics.TapToPlay();
        if (CanPlayTut)
        {
            Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
            StartGameData.Reset();
            GamePlayUtils.PlayGame(canShowLoading: !Bar.IsShowLoading());
        }
        else
        {
            SceneManager.Instance.GoHome();
        }
    }

    void Quit() => World.Host.Device.Quit();
}
