namespace Lampway.Tests;

public class SettingScreenTests : GameTest
{
    const string Settings = SceneNameConstants.WORLD_MAP_SETTING;

    static SceneManager Manager => SceneManager.Instance;
    static Setting Setting => BaseUser.Instance.SettingData;

    [SetUp]
    public void Begin() => StartServices();

    [TestCase("sound", "settings/sound-", 1)]
    [TestCase("music", "settings/music-", 1)]
    [TestCase("shake", "settings/shake-", 1)]
    [TestCase("battery", "settings/battery-", 0)]
    public void A_switch_turns_what_it_names_shows_it_and_turns_it_back(string name, string sign, int first)
    {
        Open();
        AssertShows(first);
        Tap(name);
        AssertShows(1 - first);
        Tap(name);
        AssertShows(first);

        void AssertShows(int state)
        {
            var button = Button(name);
            var stored = name switch { "sound" => Setting.sound, "music" => Setting.music, "shake" => Setting.shake, _ => Setting.batterySave };
            Assert.That((stored, button.IconImg!.picture!.Name, button.LbState!.text),
                Is.EqualTo((state, sign + (state == 1 ? "on" : "off"), World.Translate(state == 1 ? "setting/on" : "setting/off"))));
        }
    }

    [Test]
    public void Only_switching_it_on_shows_the_shaking()
    {
        Open();
        Tap("shake");
        Assert.That(Host.Requests, Has.None.EqualTo("Vibrate"));

        Tap("shake");
        Assert.That(Host.Requests, Has.One.EqualTo("Vibrate"));
    }

    [Test]
    public void A_chosen_quality_is_kept_at_once_drawn_a_moment_later_and_cannot_be_chosen_again()
    {
        Open();
        Assert.That(Choosable(), Is.EqualTo([true, true, false]));

        Player.Screen.Tap("lowQuality");
        Assert.That((Setting.qualityLevel, Host.RenderScale), Is.EqualTo((0, 1)));
        Player.Step(1);

        Assert.That(Host.RenderScale, Is.LessThan(1));
        Assert.That(Choosable(), Is.EqualTo([false, true, true]));
        Assert.That(Manager.IsShowLoading(), Is.False);

        bool[] Choosable() => [.. new[] { "lowQuality", "mediumQuality", "highQuality" }.Select(name => Button(name).btn.interactable)];
    }

    [TestCase("account", SceneNameConstants.BACKUP_RESTORE_POPUP)]
    [TestCase("language", SceneNameConstants.SELECT_LANGUAGE)]
    [TestCase("credits", SceneNameConstants.CREDIT_POPUP)]
    [TestCase("news", SceneNameConstants.NEWS_FEED_POPUP)]
    [TestCase("achievementButton", SceneNameConstants.ACHIEVEMENTS)]
    [TestCase("ratingButton", SceneNameConstants.RATING_SCENE)]
    public void A_door_opens_once_however_often_it_is_pressed_and_leads_back(string name, string scene)
    {
        World.Content.Load<OutsideLinks>("links")!.storePrefix = "https://store.example/";   // otherwise there is no page for ratings
        Open();
        Button(name).btn.Click();
        Button(name).btn.Click();
        Settle();
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(scene));

        Player.Press(Key.Escape);
        Settle();
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Settings));
    }

    [TestCase("community", "group")]
    [TestCase("feedback", "page")]
    [TestCase("achievementButton", "achievements", true)]
    public void A_way_out_is_there_once_it_leads_somewhere(string name, string address, bool hasOtherWay = false)
    {
        Open();
        Assert.That(Player.Sees(name), Is.EqualTo(hasOtherWay));

        UseFiles(("data/links.xml", $"""<OutsideLinks {address}="https://lampway.example" />"""));
        StartServices();
        Open();
        Tap(name);
        Assert.That(Host.Requests, Has.Some.Contains("https://lampway.example"));
    }

    [Test]
    public void The_opener_hears_the_first_wish_and_nothing_of_the_last_opening()
    {
        List<PopupCallbackType> told = [];
        foreach (var wishes in new PopupCallbackType[][] { [PopupCallbackType.ReloadWorldMap, PopupCallbackType.Error], [] })
        {
            Open(new WorldMapSettingData { Callback = told.Add });
            Array.ForEach(wishes, wish => WorldMapSettingScene.CallbackType = wish);
            Player.Press(Key.Escape);
            Settle();
        }
        Open();
        Player.Press(Key.Escape);
        Settle();

        Assert.That(told, Is.EqualTo([PopupCallbackType.ReloadWorldMap, PopupCallbackType.None]));
    }

    [Test]
    public void Gift_codes_show_when_the_server_says_so_and_ask_for_an_account_first()
    {
        Open();
        Assert.That(Player.Sees("giftCodeButton"), Is.False);

        UseFiles(("data/remote.json", """{ "worldmap_setting_gift_code_enable": "true" }"""));
        StartServices();
        Player.Step(3);
        Open();
        Look();
        Tap("giftCodeButton");

        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.REQUIRE_POPUP_LOGIN));
        Assert.That(Manager.IsSceneInAnyStack(SceneNameConstants.GIFTCODE), Is.False);

        Player.Press(Key.Escape);
        Settle();
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(LocalizeUtils.GetText(LocalizeKey.SOCIAL_NOT_AUTHETICATE)));

        Player.Step(5);
        Tap("giftCodeButton");
        Tap("signIn");
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 3);
        Player.Step(1);
        Assert.That(Player.Describe(), Does.Contain(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_SIGNED_IN)));
        Assert.That(Manager.IsSceneInAnyStack(SceneNameConstants.GIFTCODE), Is.False, "Signing in shouldn't open the gift codes by itself");
    }

    [Test]
    public void On_the_main_menu_the_settings_speak_a_new_language_at_once()
    {
        World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        World.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, 1);
        Manager.Screen(SceneNameConstants.MAIN_MENU);
        Player.StepUntil(() => Player.Sees("readyGo"), atMost: 10);

        Tap("settingButton");
        Assert.That(Player.Sees("homeButton"), Is.False, "The main menu's settings should have no button to the main menu");
        Tap("language");
        Tap("de");

        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Settings));
        Assert.That(Button("sound").LbState!.text, Is.EqualTo("An"));
        Assert.That(Player.Find<WorldMapSettingScene>().flag.picture!.Name, Does.EndWith("_de"));
    }

    [TestCase("de")]
    [TestCase("en", Description = "that is spoken already")]
    public void On_the_map_a_choice_of_language_leads_to_the_title_and_from_there_everything_speaks_it(string language)
    {
        var user = BaseUser.Instance;
        World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        user.TutorialData.AddFullGroupGamePlayTutorial();
        user.TutorialData.AddStackSaveData();
        Manager.Screen(SceneNameConstants.WORLD_MAP);
        Open();
        InvokeProxy.Iinvoke.CancelInvoke(Player.Find<MapArrival>());   // otherwise a welcome for new players would open over the settings
        user.MoneyData.Ruby = 77;
        user.MoneyData.AddStackSaveData();
        Tap("language");
        Tap(language);
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.MAIN_MENU));

        Player.StepUntil(() => Player.Sees("play"), atMost: 6);
        Manager.GoHome();
        Settle();
        Assert.That((Manager.GetCurrentScreen(), World.Language, user.MoneyData.Ruby), Is.EqualTo((SceneNameConstants.WORLD_MAP, language, 77)));
        Assert.That(Player.Find<UserInfoUI>().progress.text, Is.EqualTo(LocalizeUtils.GetFormattedText(LocalizeKey.WORLDMAP_PROGRESS, 0, 20)));
        Assert.That(BaseData.Instance.GetLocalData<INamedData>(LocalDataType.ShopMileage, 0)!.MyName, Is.EqualTo(World.Translate(LocalizeKey.SHOP_ITEM_MILEAGE_NAME + 0)));
    }

    [Test]
    public void The_way_to_the_main_menu_leaves_no_settings_behind()
    {
        BaseUser.Instance.TutorialData.AddFullGroupGamePlayTutorial();
        Manager.Screen(SceneNameConstants.WORLD_MAP);
        Open();
        Tap("homeButton");
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.MAIN_MENU));

        Manager.GoHome();
        Settle();
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    void Open(WorldMapSettingData? data = null)
    {
        Manager.PopUp(Settings, data);
        Settle();
    }

    void Tap(string name)
    {
        Player.Screen.Tap(name);
        Player.Step(.1f);
        Settle();
    }

    SettingButton Button(string name) => Player.Find<SettingButton>(name);
}
