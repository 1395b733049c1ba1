using static Lampway.DifficultyType;
using static Lampway.GameMode;

namespace Lampway.Tests;

/// <summary>What lies between a flag on the map and the first wave.</summary>
public class SelectHeroTests : GameTest
{
    const string Popup = SceneNameConstants.SELECT_HERO, Notice = SceneNameConstants.NOTIFY_POPUP;
    const int Lucius = (int)HeroType.Lucius, Daena = (int)HeroType.Daena, Lydia = (int)HeroType.Lydia, Gale = (int)HeroType.Gale, Zizez = (int)HeroType.Zizez;

    /// <summary>Its rules in hell allow two heroes.</summary>
    const int TollBridge = 4;

    readonly List<PopupCallbackType> _answers = [];

    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.HERO_ROOM), "<screen />"), ("screens/home.xml", "<screen />"));

    static BaseUser User => BaseUser.Instance;
    static IReadOnlyList<int> Team => StartGameData.selectedHeroes;

    [SetUp]
    public void Begin()
    {
        StartServices();
        User.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, 100);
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
    public void It_opens_ready_and_two_quick_presses_begin_one_battle()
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
        Own(Daena);
        Open(CAMPAIGN, NORMAL, map: 1);
        Press("slot_0");
        Press("startButton");

        Assert.That((Team, StartGameData.HeroSlots), Is.EqualTo(((List<int>)[Daena], (List<int>)[-1, Daena, -1])));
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
    public void Hell_shows_its_house_rules_and_warns_of_a_team_that_breaks_them()
    {
        Own(Daena, Lydia);
        Open(CAMPAIGN, NORMAL, TollBridge, stars: 6);
        Press("enemiesTab");
        Assert.That(Player.Sees("lbWarning"), Is.False);

        Press("hell");
        Assert.That((Player.Sees("hell/selectGo"), Player.Sees("normal/selectGo")), Is.EqualTo((true, false)));
        Assert.That(Player.Sees("rules") && Player.Sees("lbWarning"), Player.Describe);

        Press("slot_2");
        Assert.That(Player.Sees("lbWarning"), Is.False);
        Press("startButton");
        Assert.That(Team, Has.Count.EqualTo(2));
    }

    [Test]
    public void The_team_of_last_time_stands_ready_and_goes_wherever_there_is_none_yet()
    {
        Own(Daena, Lydia, Gale);
        Open(CAMPAIGN, NORMAL, map: 1);
        PressAndReadNotice($"hero_{Gale}");
        Press("slot_0");
        Press($"hero_{Gale}");
        Press("startButton");
        Assert.That(Team, Is.EqualTo([Gale, Daena, Lydia]), "The new one takes the free place");

        Open(DAILY_DUNGEON_TOPAZ, NORMAL, map: 0);
        Press("slot_1");
        Press("startButton");
        Assert.That(Team, Is.EqualTo([Gale, Lydia]));

        Open(CAMPAIGN, NORMAL, map: 1);
        Press("startButton");
        Assert.That(Team, Is.EqualTo([Gale, Daena, Lydia]));

        Restart();
        StartServices();
        Own(Daena, Lydia, Gale);
        Open(CAMPAIGN, NORMAL, map: 1);
        Press("startButton");
        Assert.That(Team, Is.EqualTo([Gale, Daena, Lydia]), "after a restart");
    }

    [Test]
    public void A_feasts_guest_leads_the_team_and_cant_be_sent_away()
    {
        Open(HALLOWEEN, NORMAL, map: 0);
        PressAndReadNotice("slot_0");
        PressAndReadNotice($"hero_{Zizez}");
        PressAndReadNotice("nightmare");
        Press("startButton");

        Assert.That(Team, Is.EqualTo([Zizez, Lucius]));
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
