namespace Lampway.Tests;

public class SelectLanguageTests : GameTest
{
    const string LanguageList = SceneNameConstants.SELECT_LANGUAGE, CountryList = SceneNameConstants.SELECT_COUNTRY;

    static SceneManager Manager => SceneManager.Instance;
    static Setting Setting => BaseUser.Instance.SettingData;

    List<LanguageItemItemUI> Entries
    {
        get
        {
            List<LanguageItemItemUI> entries = [];
            Player.Find<SelectLanguageScene>().Node.GetAll(entries);
            return entries;
        }
    }

    IEnumerable<string> Marked => Entries.Where(it => it.selectGlow[0].Active).Select(it => it.Node.Name);

    [SetUp]
    public void Begin() => StartServices();

    [Test]
    public void All_languages_are_seen_at_once_with_their_own_flags_and_names()
    {
        Setting.Language = LanguageType.ja;

        Open(LanguageList, SelectLanguageData.Languages());

        Look();
        Assert.That(Entries.Select(it => (it.flagImage.picture!.Name, it.titleText!.language, it.titleText.text)), Is.EqualTo(
            Languages.Codes.Select((code, i) => ($"LanguagesIcons/{i}_{code}", code, TextTable.Of(Files, code)!.Find("language/name")))));
        Assert.That(Player.Sees("thumb"), Is.False, "There is nothing to scroll");
        Assert.That(Marked, Is.EqualTo(["ja"]));
    }

    [Test]
    public void The_first_choice_is_told_then_spoken_and_saved()
    {
        List<string> told = [];
        Open(LanguageList, SelectLanguageData.Languages(code => told.Add($"{code} while {World.Language}")));

        Player.Find<Button>("de").Click();
        Player.Find<Button>("vi").Click();
        Assert.That(Marked, Is.EqualTo(["de"]));
        Settle();

        Assert.That(told, Is.EqualTo(["de while en"]));
        Assert.That(World.Language, Is.EqualTo("de"));
        Assert.That(World.Settings.Get(PlayerPrefsConstants.SETTING, ""), Does.Contain($"\"l\":{(int)LanguageType.de}"));
    }

    [Test]
    public void On_the_main_menu_a_choice_reads_the_tables_again_and_leaves_the_menu_ready()
    {
        World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);
        World.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, 1);
        Manager.Screen(SceneNameConstants.MAIN_MENU);
        Player.StepUntil(() => Player.Sees("readyGo"), atMost: 10);
        var before = BaseData.Instance.GetLocalData<LanguageData>(LocalDataType.Language, 0);

        Player.Screen.Tap("languageButton");
        Player.Screen.Tap("vi");
        Settle();

        Assert.That(World.Language, Is.EqualTo("vi"));
        Assert.That(BaseData.Instance.GetLocalData<LanguageData>(LocalDataType.Language, 0), Is.Not.SameAs(before));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.MAIN_MENU));
        Assert.That(Player.Sees("readyGo"));
    }

    [Test]
    public void An_opener_that_fails_keeps_nobody_from_his_language()
    {
        Open(LanguageList, SelectLanguageData.Languages(_ => throw new InvalidOperationException("no line")));

        Player.Screen.Tap("fr");
        Settle();

        ExpectReport(nameof(SelectLanguageScene));
        Assert.That((World.Language, Manager.GetCurrentScreen()), Is.EqualTo(("fr", SceneNameConstants.MAIN_MENU)));
    }

    [Test]
    public void A_language_that_this_build_lacks_cannot_be_chosen_and_takes_no_other_one_s_flag()
    {
        LockScene.Instance.languageOpen = [LanguageType.en, LanguageType.de];
        Open(LanguageList, new SelectLanguageData { list = ["de", "ru", "en"], SplitCount = 3 });

        Player.Screen.Tap("ru");
        Settle();

        Assert.That((World.Language, Manager.GetCurrentScreen()), Is.EqualTo(("en", LanguageList)));
        Assert.That(Entries[0].flagImage.picture!.Name, Does.EndWith("_de"));
        Assert.That(Entries[1].titleText!.color, Is.Not.EqualTo(Entries[0].titleText!.color));
    }

    [Test]
    public void Without_a_list_it_closes_and_says_so_whatever_it_showed_before()
    {
        Open(LanguageList, SelectLanguageData.Languages());
        Player.Screen.Tap("close");

        Open(LanguageList, null);

        Assert.That(Manager.IsSceneInAnyStack(LanguageList), Is.False);
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(World.Translate(LocalizeKey.SOCIAL_ERROR)));
    }

    [TestCase("vn", "vn")]
    [TestCase("confirm", "pl")]
    [TestCase("close", null)]
    public void Every_country_has_its_flag_and_the_opener_hears_the_chosen_one(string tapped, string? chosen)
    {
        List<string> told = [];
        BaseUser.Instance.UserInfoData.country = "pl";
        Open(CountryList, SelectLanguageData.Countries(told.Add));
        Assert.That(Entries.Select(it => it.flagImage.picture!.Name), Is.EqualTo(BaseData.Instance.countries.Keys.Select(code => $"CountryImage/{code}")));
        Assert.That(Marked, Is.EqualTo(["pl"]));

        Player.Screen.Tap(tapped);
        Settle();

        Assert.That(told.SingleOrDefault(), Is.EqualTo(chosen));
        Assert.That((World.Language, Manager.GetCurrentScreen()), Is.EqualTo(("en", "")));
    }

    [Test]
    public void A_row_with_more_codes_than_places_stays_empty_and_a_code_in_capitals_finds_its_flag()
    {
        Open(CountryList, new SelectLanguageData { type = SelectLanguageType.SetCountry, SplitCount = 8, list = [.. Enumerable.Repeat("de", 8), "BR"] });

        Assert.That(Entries.Select(it => it.flagImage.picture!.Name), Is.EqualTo(["CountryImage/br"]));
    }

    void Open(string scene, SelectLanguageData? data)
    {
        Manager.PopUp(scene, data);
        Settle();
    }
}
