namespace Lampway.Tests;

/// <summary>Tests the real main menu, from the start of the game to the player's first tap.</summary>
public class MainMenuTests : SceneTest
{
    int _newDays;

    static BaseUser User => BaseUser.Instance;
    static bool ShowsNews => Manager.IsSceneActive(SceneNameConstants.NEWS_FEED_POPUP);

    /// <summary>The build's configuration, which can be changed before the game starts.</summary>
    LockScene Configuration => World.Content.Template(SceneNameConstants.ROOT_SCENE)!.GetBelow<LockScene>(inactive: true)!;

    [SetUp]
    public void HavePlayedBefore()
    {
        _newDays = 0;
        World.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, 1);
    }

    [Test]
    public void The_menu_shows_at_once_loads_with_music_and_after_four_seconds_a_tap_leads_home()
    {
        Start();
        Player.Step(.1f);
        Assert.That(Player.Sees("imgLoadingBar"), Player.Describe);
        Assert.That(Player.Sees("play"), Is.False, Player.Describe);
        Assert.That(Player.Find<Text>("versionLb").text, Does.Match(@"^v\d+\.\d+\.\d+\(\d+\)$"));
        Look();

        Player.Step(.8f);
        Assert.That(TimeManager.IsSyncedTimeWithServer, "The server's time should be known before the profile is read");
        Assert.That(User.IsDataLoaded, Is.False, "The server's time should be known before the profile is read");

        List<float> fills = [];
        Player.StepUntil(() =>
        {
            fills.Add(LoadingBar.Instance.imgLoadingBar.fill);
            return Player.Sees("play");
        }, atMost: 4);
        Assert.That(fills, Is.Ordered.And.Some.InRange(.3f, .9f));
        Assert.That(World.Clock.Now, Is.InRange(4, 4.3));

        List<Heard> heard = [];
        World.Sound.Listen(heard);
        Assert.That(heard.Where(it => it.Gain > 0).Select(it => it.Take), Does.Contain(World.Content.Load<SoundClip>("music/menu")!.Takes[0]));
        Assert.That(Player.Sees("imgLoadingBar"), Is.False);
        Look();

        Do(() => Player.Screen.Tap("play"));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Home));
    }

    [Test]
    public void The_very_first_start_goes_into_the_prologue_by_itself_and_no_later_start_does()
    {
        World.Settings.DeleteAll();
        Start();
        Player.StepUntil(() => Manager.IsSceneActive(Battle), atMost: 1.4f);
        Assert.That(LoadingBar.Instance.isLoading);
        Assert.That(Player.Sees("logoGo"));
        Assert.That(StartGameData.selectedHeroes, Is.EqualTo([0, 2, 3]));
        Look();

        Player.StepUntil(() => !Manager.IsShowLoading(), atMost: 7);
        Assert.That(MainMenuController.Instance.dataStorage.Exists(), "The tables should outlive the main menu");

        Start();
        Player.Step(4.5f);
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.MAIN_MENU));
    }

    [Test]
    public void Whoever_ends_the_first_start_before_the_prologue_has_begun_finds_the_title_next_time()
    {
        World.Settings.DeleteAll();
        Start();
        Player.Step(.5f);

        StartUntilReady();
        Assert.That((Manager.GetCurrentScreen(), Player.Sees("play")), Is.EqualTo((SceneNameConstants.MAIN_MENU, true)));
    }

    [TestCase(false, true, .1f, false, 4.3f, TestName = "Offline")]
    [TestCase(true, false, .1f, false, 4.3f, TestName = "With a server that never answers")]
    [TestCase(true, true, 2f, true, 19, TestName = "With a server that answers late")]
    public void The_game_can_be_played_whatever_the_server_does(bool isOnline, bool answers, float seconds, bool isSynced, float readyWithin)
    {
        Start(() =>
        {
            LocalBackend.Current.IsOnline = isOnline;
            LocalBackend.Current.Answers = answers;
            LocalBackend.Current.AnswerSeconds = seconds;
        });
        Player.StepUntil(() => Player.Sees("play"), atMost: readyWithin);

        Player.Screen.Tap("play");
        Player.StepUntil(() => Manager.GetCurrentScreen() == Home, atMost: 4);

        Assert.That((Manager.GetCurrentScreen(), TimeManager.IsSyncedTimeWithServer, _newDays), Is.EqualTo((Home, isSynced, 0)));
    }

    [Test]
    public void Opened_only_to_read_the_data_again_it_does_so_at_once_and_offers_a_newer_version()
    {
        StartServices();
        DataService.Instance.GameVerifyResponseCode = DataService.VerifyResponseCode.ShouldUpdate;
        World.Settings.Set(PlayerPrefsConstants.MONEY, """{"g":7}""");

        Do(() => Manager.Screen(SceneNameConstants.MAIN_MENU, true));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(7));

        Player.Step(1.5f);
        Assert.That(Player.Describe(), Does.Contain(LocalizeUtils.GetText(LocalizeKey.REQUIRE_UPDATE_CLIENT)));
    }

    [Test]
    public void One_new_day_begins_however_many_were_missed_and_none_on_the_same_day()
    {
        List<int> days = [];
        foreach (var hours in new[] { 0, 2, 24 * 9, 1 })
        {
            Host.Sleep(TimeSpan.FromHours(hours));
            StartUntilReady();
            days.Add(_newDays);
        }

        Assert.That(days, Is.EqualTo([1, 1, 2, 2]));
    }

    [Test]
    public void What_needs_the_servers_time_asks_again_and_is_done_once_or_the_player_is_told_why_not()
    {
        StartUntilReady(() => LocalBackend.Current.IsOnline = false);
        TimeManager.ExecuteIfSyncedTime(() => Note("claimed"));
        Player.StepUntil(() => Manager.IsSceneActive(SceneNameConstants.NOTIFY_POPUP), atMost: 1);
        Assert.That((Manager.IsAwaiting, Told()), Is.EqualTo((true, Array.Empty<string>())));
        Player.Step(5);

        LocalBackend.Current.IsOnline = true;
        LocalBackend.Current.AnswerSeconds = 7;
        TimeManager.SetTimeScale(0);   // paused, as the game is while a popup covers a battle
        for (var press = 0; press < 2; press++)
        {
            TimeManager.ExecuteIfSyncedTime(() => Note("claimed"));
            Player.Step(4.9f);
            Assert.That(Manager.IsAwaiting);
            Player.Step(.2f);
            Assert.That(Manager.IsAwaiting, Is.False, "Taps should be blocked for only 5 s, even if the answer comes later");
        }
        Player.Step(7);
        Assert.That(Told(), Is.EqualTo(["claimed"]));
    }

    [Test]
    public void Leaving_the_window_and_returning_is_told_and_the_game_goes_on_where_it_was()
    {
        Start();
        EventDispatcher.Instance.RegisterListener(EventID.OnApplicationPause, (_, isPaused) => Note($"{isPaused}"));
        Player.Step(2);
        LockScene.Instance.DelayOpenURL("https://example.org", .5f);

        World.Suspend(true);
        Player.Step(10);
        Host.Sleep(TimeSpan.FromHours(1));
        World.Suspend(false);

        Assert.That(Told(), Is.EqualTo(["True", "False"]));
        Assert.That(TimeManager.NowInSeconds, Is.EqualTo(Host.Utc).Within(1.5));
        Player.StepUntil(() => Player.Sees("play"), atMost: 3);
        Assert.That(Host.Requests, Is.Empty, "A page that was about to open shouldn't open after the player has left the window");
    }

    [TestCase("no", false)]
    [TestCase("yes", true)]
    public void The_back_key_asks_before_it_quits(string answer, bool quits)
    {
        StartUntilReady();

        Do(() => Player.Press(Key.Escape));
        Do(() => Player.Screen.Tap(answer));

        Assert.That((Host.Requests.Contains("Quit"), Manager.GetCurrentScreen()), Is.EqualTo((quits, SceneNameConstants.MAIN_MENU)));
    }

    [Test]
    public void Tables_that_cannot_be_read_leave_a_menu_that_says_so()
    {
        Start(files: Files.With(("design/countries.csv", "code,name\nde,Germany\nde,Denmark")));
        Player.StepUntil(() => Player.Sees("play"), atMost: 20);

        Do(() => Player.Screen.Tap("play"));

        ExpectReport("countries.csv");
        Assert.That(Player.Describe(), Does.Contain("can’t start").And.Contain("design/countries.csv(3): code: 'de' stands here twice"));
    }

    [Test]
    public void Whoever_is_quicker_than_the_tables_is_asked_to_wait()
    {
        Start();
        Player.Step(.5f);
        Player.Find<MainMenuScene>().PlayGame();
        Player.Step(.4f);

        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(World.Translate(LocalizeKey.SERVER_MAINTAINANCE)));
    }

    [Test]
    public void A_required_update_holds_the_player_until_another_version_runs_also_one_with_a_smaller_number()
    {
        StartUntilReady(() => Configuration.version = "2.0.10");
        World.Settings.Set(PlayerPrefsConstants.VERIFY_CLIENT_CODE, 2);
        World.Settings.Set(PlayerPrefsConstants.VERIFY_CLIENT_VERSION, 2010);

        StartUntilReady(() => Configuration.version = "2.0.10");
        Player.Screen.Tap("play");
        Do(() => Player.Screen.Tap("no"));
        Assert.That(Host.Requests, Does.Contain("Quit"));

        StartUntilReady(() => Configuration.version = "2.1.0");
        Do(() => Player.Screen.Tap("play"));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Home));
    }

    [TestCase("zh-CN", "CN", true)]
    [TestCase("zh", "CN", false)]
    [TestCase("zh-TW", "TW", false)]
    [TestCase("zh-CN", null, false)]
    public void The_game_is_closed_only_where_language_and_server_agree(string language, string? country, bool isClosed)
    {
        Host.Language = language;
        StartUntilReady(() => Backend.Get<LocalTimeAndRegion>().Country = country);
        Do(() => Player.Screen.Tap("play"));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(isClosed ? SceneNameConstants.NOTIFY_REQUIRE_POPUP : Home));

        StartUntilReady();
        Assert.That(User.IsDataLoaded, Is.EqualTo(!isClosed));
        Assert.That(Player.Sees("settingButton"), Is.EqualTo(!isClosed));
        Do(() => Player.Screen.Tap("play"));
        Assert.That(Player.Describe().Contains(World.Translate(LocalizeKey.GAME_NOT_SUPORT)), Is.EqualTo(isClosed), "The player should be told the reason at every start");
    }

    [TestCase("pt-BR", "pt")]
    [TestCase("sv-SE", "en")]
    [TestCase("zh-CN", "zh")]
    public void The_first_frame_speaks_the_systems_language_if_the_game_knows_it(string system, string spoken)
    {
        Host.Language = system;

        Start();
        Player.StepUntil(() => Player.Sees("imgLoadingBar"), atMost: .2f);

        Assert.That(World.Language, Is.EqualTo(spoken));
    }

    [Test]
    public void A_chosen_language_changes_every_label_and_is_kept([Range(1, 15)] int number)
    {
        var language = (LanguageType)number;
        StartUntilReady();
        var english = ReadAll();

        Player.Screen.Tap("languageButton");
        Do(() => Player.Screen.Tap(language.ToString()));
        var chosen = ReadAll();

        Assert.That(chosen.Intersect(english).Where(text => text.Count(char.IsLetter) > "Lampway".Length), Is.Empty);
        StartUntilReady();
        Assert.That(World.Language, Is.EqualTo(language.ToString()));

        // Returns the texts of the menu, of the news, and of the question that the back key asks.
        List<string> ReadAll()
        {
            var texts = Shown();
            Do(() => Player.Screen.Tap("newsButton"));
            texts.AddRange(Shown());
            Do(() => Player.Press(Key.Escape));
            Do(() => Player.Press(Key.Escape));
            texts.AddRange(Shown());
            Do(() => Player.Screen.Tap("no"));
            return texts;
        }

        List<string> Shown()
        {
            Look();
            List<Text> labels = [];
            Manager.Node.GetAll(labels);
            return labels.ConvertAll(label => label.text);
        }
    }

    [Test]
    public void News_opens_by_itself_once_and_only_after_the_first_battle([Values] bool hasFought)
    {
        if (hasFought)
            HaveFought();

        StartUntilReady();
        Assert.That(ShowsNews, Is.EqualTo(hasFought));

        StartUntilReady();
        Assert.That(ShowsNews, Is.False);
    }

    [Test]
    public void News_that_was_read_is_old_in_every_language_also_if_an_older_version_showed_it()
    {
        const string Text = "text/en.csv", Title = "Welcome to the Lampway, keeper.";
        HaveFought();
        World.Settings.Set(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)LanguageType.de);
        World.Settings.Set(PlayerPrefsConstants.COUNT_NEWSFEED_CHECK, TextTable.Of(Files, "de")!.Find(LocalizeKey.NEWS_FEED)!.Length);
        StartUntilReady();
        Assert.That(ShowsNews, Is.False);

        World.Settings.Set(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)LanguageType.fr);
        StartUntilReady();
        Assert.That(ShowsNews, Is.False);

        StartUntilReady(files: Files.With((Text, Files.Read(Text)!.Replace(Title, "The soup is ready."))));
        Assert.That(ShowsNews);
    }

    [Test]
    public void The_rehearsal_of_a_start_runs_on_any_thread_and_meets_no_error() => Assert.That(
        Task.Run(() =>
        {
            var host = new BlindHost();
            Startup.Rehearse(host, World.Settings.CopyInMemory(), isFirst: true, world => world.Draw(new DrawList()));
            return host.Reports.Where(it => it.How == Severity.Error);
        }).Result, Is.Empty);

    [Test]
    public void A_test_build_shows_its_frame_time_and_its_log_and_a_support_gift_the_log_alone([Values] bool isTestBuild)
    {
        World.Settings.Set(PlayerPrefsConstants.UNLOCK_LOG_INIT, isTestBuild ? 0 : 1);
        StartUntilReady(() =>
        {
            Configuration.ShowFPS = isTestBuild;
            Configuration.ShowLog = isTestBuild;
        });

        Player.Screen.Tap("log");
        Tick();

        Assert.That(Player.Describe(), Does.Contain("[Loading] Finish loading"));
        Assert.That(Player.Describe().Contains(" fps)"), Is.EqualTo(isTestBuild));
        Look();
    }

    [Test]
    public void A_limit_that_is_not_set_stops_the_start_by_its_name()
    {
        var configuration = Files.Read("screens/Core/parts/buildconfiguration.xml")!.Replace("LimitNumberHero=\"12\"", "");

        Assert.That(() => Start(files: Files.With(("screens/Core/parts/buildconfiguration.xml", configuration))), Throws.InvalidOperationException);
        ExpectReport("LimitNumberHero is not set");
    }

    [Test]
    public void A_second_loading_is_not_cut_short_by_the_end_of_the_first_and_both_are_told()
    {
        StartServices();
        var bar = LoadingBar.Instance;
        bar.ShowLoadingMainMenu(1, timeOut: 1, () => Note("menu"));
        Player.Step(1.5f);

        bar.ShowLoadingGamePlay(3, timeOut: 10, () => Note("battle"));
        Player.Step(4);
        Assert.That(Told(), Is.Empty);
        bar.progress = 100;
        bar.UpdateTimeRemain(1);
        Player.Step(2.2f);
        Assert.That(bar.isLoading);
        Player.Step(.2f);

        Assert.That(Told(), Is.EqualTo(["menu", "battle"]));
        Assert.That(bar.isLoading, Is.False);
        Assert.That(bar.IsShowLoading(), Is.False);
    }

    /// <summary>Ends the game, and starts it again with its stored data.</summary>
    void Start(Action? prepare = null, ContentFiles? files = null)
    {
        Restart(files);
        EventManager.OnNewDay += () => _newDays++;
        prepare?.Invoke();
        Startup.Start(World);
    }

    void StartUntilReady(Action? prepare = null, ContentFiles? files = null)
    {
        Start(prepare, files);
        Player.Step(4.5f);
    }

    /// <summary>Marks the prologue as finished.</summary>
    void HaveFought()
    {
        var prologue = CSVReader.Read(World.Content.Load<TextFile>("design/tutorial")!).Where(step => step.Int("group_id") == 0);
        World.Settings.Set(PlayerPrefsConstants.TUTORIAL_DATA, $"{{'6':{{'0':[{string.Join(',', prologue.Select(step => step.Int("tutorial_id")))}]}}}}");
    }
}
