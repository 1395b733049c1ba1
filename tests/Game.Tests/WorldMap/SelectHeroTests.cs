using static Lampway.DifficultyType;
using static Lampway.GameMode;

namespace Lampway.Tests;

/// <summary>Tests the popup between a flag on the map and the battle, in which the player chooses heroes.</summary>
public class SelectHeroTests : GameTest
{
    const string Popup = SceneNameConstants.SELECT_HERO, Notice = SceneNameConstants.NOTIFY_POPUP;
    const int Lucius = (int)HeroType.Lucius, Daena = (int)HeroType.Daena, Lydia = (int)HeroType.Lydia, Gale = (int)HeroType.Gale, Zizez = (int)HeroType.Zizez;

    /// <summary>A map whose rules in hell allow only two heroes.</summary>
    const int TollBridge = 4;

    readonly List<PopupCallbackType> _answers = [];

    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.HERO_ROOM), "<screen />"), ("screens/home.xml", "<screen />"));

    static BaseUser User => BaseUser.Instance;
    static IReadOnlyList<int> Team => StartGameData.selectedHeroes;

    /// <summary>The ids of the heroes, in the order in which they are listed.</summary>
    IEnumerable<int> Listed => Player.Find<SelectHeroScene>().scrollView.scrollList.Content.Children.Select(hero => hero.Get<ButtonHeroUI>()!.id);

    [SetUp]
    public void Begin()
    {
        StartServices();
        User.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, 100);
        Choose(Lucius);
    }

    /// <summary>Sets the player's team for the campaign. Heroes whom the player lacks are unlocked.</summary>
    static void Choose(params int[] heroes)
    {
        Own(heroes);
        User.SettingData.SetTeam(CAMPAIGN, heroes);
    }

    void Open(GameMode mode, DifficultyType difficulty, int map, int stars = 0)
    {
        User.InfoData.GetMap(map)?.Star = stars;
        StartGameData.SetData(mode, difficulty, map);
        SceneManager.Instance.PopUp(Popup, new RewardGamePlayData { callback = _answers.Add });
        Settle();
    }

    void PressAndReadNotice(string name)
    {
        Press(name);
        Assert.That(Front, Is.EqualTo(Notice), $"{name} explains nothing");
        SceneManager.Instance.Close();
        Settle();
    }

    static void Own(params int[] heroes) => Array.ForEach(heroes, hero => User.InfoData.GetHeroItem(hero)!.SetUnlock(true));

    [Test]
    public void The_team_of_last_time_stands_ready_and_two_quick_presses_begin_one_battle()
    {
        Open(CAMPAIGN, NORMAL, map: 1);
        var start = Player.Find<SelectHeroScene>().startButton;
        Player.Screen.Tap("startButton");
        start.Click();
        Settle();

        Assert.That(_answers, Is.EqualTo([PopupCallbackType.Play]));
        Assert.That(Team, Is.EqualTo([Lucius]));
    }

    [Test]
    public void Whoever_leaves_the_first_place_empty_keeps_the_others_in_theirs()
    {
        Choose(Lucius, Daena);
        Open(CAMPAIGN, NORMAL, map: 1);
        Press("slot_0");
        Press("startButton");

        Assert.That(Team, Is.EqualTo([Daena]));
        Assert.That(StartGameData.HeroSlots, Is.EqualTo([-1, Daena, -1]));
        Assert.That(User.SettingData.GetSlotHeroId(CAMPAIGN, SlotType.SLOT1), Is.EqualTo(Daena));
    }

    [Test]
    public void Whoever_closes_it_begins_nothing()
    {
        Open(CAMPAIGN, NORMAL, map: 1);
        Press("hero_0");
        Player.Press(Key.Escape);
        Settle();

        Assert.That(_answers, Is.EqualTo([PopupCallbackType.Exit]));
        Assert.That(User.SettingData.GetTeam(CAMPAIGN), Is.EqualTo([Lucius]));
    }

    [TestCase(HELL, 2, NORMAL, CAMPAIGN)]
    [TestCase(HELL, 4, NIGHTMARE, CAMPAIGN)]
    [TestCase(NIGHTMARE, 7, NIGHTMARE, CAMPAIGN)]
    [TestCase(HELL, 6, HELL, CHALLENGE)]
    public void It_is_as_hard_as_was_asked_if_that_is_open(DifficultyType asked, int stars, DifficultyType given, GameMode mode)
    {
        Open(CAMPAIGN, asked, map: 1, stars);
        Press("startButton");

        Assert.That((StartGameData.selectedDifficulty, StartGameData.selectedMode), Is.EqualTo((given, mode)));
    }

    [Test]
    public void A_locked_difficulty_says_what_opens_it()
    {
        Open(CAMPAIGN, NORMAL, map: 1, stars: 2);
        PressAndReadNotice("nightmare");
        PressAndReadNotice("hell");
        Press("startButton");

        Assert.That(StartGameData.selectedDifficulty, Is.EqualTo(NORMAL));
    }

    [Test]
    public void Hell_points_to_its_house_rules_and_warns_of_a_team_that_breaks_them()
    {
        Choose(Lucius, Daena, Lydia);
        Open(CAMPAIGN, NORMAL, TollBridge, stars: 6);
        Press("enemiesTab");
        Assert.That(Player.Sees("houseRules"), Is.False);
        Assert.That(Player.Sees("lbWarning"), Is.False);

        Press("hell");
        Assert.That(Player.Sees("hell/selectGo"));
        Assert.That(Player.Sees("normal/selectGo"), Is.False);
        Assert.That(Player.Sees("houseRules"));
        Assert.That(Player.Sees("lbWarning"));
        Press("placeTab");
        Assert.That(Player.Sees("houseRules"), Is.False);
        Assert.That(Player.Sees("rules"));

        Press("slot_2");
        Assert.That(Player.Sees("lbWarning"), Is.False);
        Assert.That(Player.Sees("slot_2/call"), Is.False);
        Press("startButton");
        Assert.That(Team, Has.Count.EqualTo(2));
    }

    [Test]
    public void Each_kind_of_battle_keeps_its_own_team_and_begins_with_none()
    {
        Choose(Lucius, Daena, Lydia);
        Own(Gale);
        Open(CAMPAIGN, NORMAL, map: 1);
        PressAndReadNotice($"hero_{Gale}");
        Press("slot_0");
        Press($"hero_{Gale}");
        Press("startButton");
        Assert.That(Team, Is.EqualTo([Gale, Daena, Lydia]), "The new hero should take the free place");

        Open(DAILY_DUNGEON_TOPAZ, NORMAL, map: 0);
        Assert.That(Listed.Take(4), Is.EqualTo([Daena, Lydia, Gale, Lucius]), "The heroes of the last battle should be listed first");
        Press("startButton");
        Assert.That(Team, Is.Empty);

        Restart();
        StartServices();
        Own(Daena, Lydia, Gale);
        Open(CAMPAIGN, NORMAL, map: 1);
        Assert.That(Listed.Take(4), Is.EqualTo([Lucius, Daena, Lydia, Gale]));
        Press("startButton");
        Assert.That(Team, Is.EqualTo([Gale, Daena, Lydia]), "after a restart");
    }

    [Test]
    public void Whoever_sends_all_away_goes_alone_from_then_on_and_a_new_hero_waits_to_be_asked()
    {
        Open(CAMPAIGN, NORMAL, map: 1);
        Press("slot_0");
        Press("startButton");
        Assert.That(Team, Is.Empty);

        RewardUtils.AddData(new BaseItem(Daena, 1, ItemType.Hero), isSaveData: true, source: "test");
        Open(CAMPAIGN, NORMAL, map: 1);
        Assert.That(Enumerable.Range(0, 3).Select(slot => Player.Sees($"slot_{slot}/call")), Is.EqualTo([true, true, false]), "Two free places should call, because two heroes could go");
        Press("startButton");
        Assert.That(Team, Is.Empty);
    }

    [TestCase(TOURNAMENT, 0, "")]
    [TestCase(DAILY_DUNGEON_TOPAZ, 2, "")]
    [TestCase(CHRISTMAS, 0, "normal")]
    public void Only_where_the_player_chooses_how_hard_it_gets_can_the_difficulties_be_pressed(GameMode mode, int map, string chosen)
    {
        Open(mode, (DifficultyType)map, map);
        string[] names = ["normal", "nightmare", "hell"];

        Assert.That(Player.Find<SelectHeroScene>().listMode.Select(level => level.btn.interactable), Is.All.EqualTo(chosen != ""));
        Assert.That(names.Where(name => Player.Sees($"{name}/selectGo")), Is.EqualTo(names.Where(name => name == chosen)));
        Assert.That(names.Where(name => Player.Sees($"{name}/stars/third/star")), Is.EqualTo(names.Where(name => name == chosen)), "Stars should be shown only for the chosen difficulty, and none for a feast");
    }

    [Test]
    public void The_campaign_opens_at_the_tab_last_shown()
    {
        Open(CAMPAIGN, NORMAL, map: 1);
        Press("enemiesTab");
        Press("startButton");
        Open(CAMPAIGN, NORMAL, map: 1);
        Assert.That(Player.Sees("enemyList"));
        Press("startButton");

        Open(TOURNAMENT, NORMAL, map: 0);
        Assert.That(Player.Sees("place"));
        Assert.That(Player.Sees("enemiesTab"), Is.False);
        Assert.That(Player.Find<SelectHeroScene>().price.amount.text, Is.EqualTo("-1"));
    }

    [Test]
    public void A_feasts_guest_leads_the_team_and_cant_be_sent_away()
    {
        Open(HALLOWEEN, NORMAL, map: 0);
        Press($"hero_{Lucius}");
        PressAndReadNotice("slot_0");
        PressAndReadNotice($"hero_{Zizez}");
        PressAndReadNotice("nightmare");
        Press("startButton");

        Assert.That(Team, Is.EqualTo([Zizez, Lucius]));
    }

    [Test]
    public void A_feast_says_of_each_difficulty_which_map_is_as_hard()
    {
        Open(NEWYEAR, NORMAL, map: 0);
        FeastKind.NewYear.Record.DifficultyTypeNext = HELL;
        var said = Array.ConvertAll(["normal", "nightmare", "hell"], name =>
        {
            Press(name);
            return Player.Find<SelectHeroScene>().lbDetailsMap.text.Split('\n')[^1];
        });

        Assert.That(said, Is.EqualTo(FeastKind.NewYear.Data.likeMaps.Select(map => LocalizeUtils.GetFormattedText(LocalizeKey.AS_HARD_AS_MAP, map))));
    }

    [Test]
    public void The_tournament_without_a_connection_says_so_at_home()
    {
        Open(TOURNAMENT, NIGHTMARE, map: 0);
        LocalBackend.Current.IsOnline = false;
        Press("startButton");

        Assert.That((Front, SceneManager.Instance.IsSceneActive(SceneNameConstants.WORLD_MAP)), Is.EqualTo((Notice, true)));
        Assert.That(_answers, Is.EqualTo([PopupCallbackType.Exit]));
    }

    [Test]
    public void A_hero_whom_the_player_lacks_leads_to_where_he_gets_him()
    {
        SceneManager.Instance.Screen("home");
        Open(CAMPAIGN, NORMAL, map: 1);
        Press($"hero_{Gale}");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.REQUIRE_POPUP));
        Player.Find<RequirePopupScene>().OnClickBtn(isOk: true);
        Settle();

        Assert.That(_answers, Is.EqualTo([PopupCallbackType.Exit]));
        Assert.That(Front, Is.EqualTo(SceneNameConstants.HERO_ROOM));
    }

    [TestCase("")]
    [TestCase("https://group.example")]
    public void The_players_group_is_a_press_away_if_there_is_one(string address)
    {
        UseFiles(("data/links.xml", $"<OutsideLinks group='{address}' />"));
        StartServices();
        Open(CAMPAIGN, NORMAL, map: 1);
        Assert.That(Player.Sees("btnComment"), Is.EqualTo(address != ""));
        if (address == "")
            return;

        Press("btnComment");
        Assert.That((Host.Requests[^1], Front), Is.EqualTo(($"OpenAddress {address}", Popup)));
    }

    [Test]
    public void What_is_told_of_any_place_fits()
    {
        Open(CAMPAIGN, NORMAL, map: 0);
        foreach (var language in AllLanguages)
        {
            User.SettingData.Language = language;
            foreach (var ground in Battleground.All())
            {
                User.InfoData.GetMap(ground.MapId)?.Star = 6;
                ground.Choose(ground.Difficulties[^1]);
                Player.Find<SelectHeroScene>().OnSet(null);
                Look();
                if (ground.Mode != CAMPAIGN)
                    continue;

                Player.Find<ShopTabbarWidget>().SetSelected(1);
                Look();
            }
        }
    }
}
