using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>Tests what opens by itself when the player comes to the world map.</summary>
public class ArrivalTests : CalendarTest
{
    const int LastWon = 4;

    static IEnumerable<BundleOffer> Offers => MapOffers.All.OfType<BundleOffer>();

    protected override ContentFiles Files => base.Files.With(
        [
            .. new[] { ROLLUP_POPUP, SELECT_HERO, EVENT_VIRENT_POPUP, COMMUNITY }.Select(scene => (PathOf(scene), "<screen />")),
            ("data/links.xml", """<OutsideLinks group="https://lampway.example" />"""),
        ]);

    [SetUp]
    public void BeginOnTheRoad()
    {
        SyncClock();
        FinishLessons();
        WinMaps(LastWon);
    }

    void ComeHome(RewardGamePlayData? battle = null)
    {
        Scenes.GoHome(battle);
        Settle();
        Arrive();
    }

    void Arrive()
    {
        ((WorldMapScene)Scenes.GetController(WORLD_MAP)!).CheckAndShowRewardPopup();
        Settle();
    }

    void GoBack()
    {
        Player.Press(Key.Escape);
        Settle();
    }

    /// <summary>Marks the shop's offers and the calendar as seen, so that they don't open first.</summary>
    static void HaveSeenTheRest()
    {
        User.Daily.Rollup.SetFirstOpened(true);
        HaveSeenOffers();
    }

    [Test]
    public void One_thing_opens_at_a_time_each_once([Values] bool isFromBattle)
    {
        FetchRemoteSettings();
        WinMaps();
        List<string> opened = [];
        for (ComeHome(isFromBattle ? new() { MapId = LastWon } : null); Front != WORLD_MAP && opened.Count < 99; Arrive())
        {
            opened.Add(Front);
            GoBack();
        }

        Assert.That(opened, Is.EqualTo([ROLLUP_POPUP, .. Due(OpeningTurn.First), .. Due(OpeningTurn.Last), COMMUNITY]));

        static IEnumerable<string> Due(OpeningTurn turn) => Offers.Where(offer => offer.opensItself == turn).Select(offer => offer.scene.Text);
    }

    [Test]
    public void Who_has_opened_something_is_left_alone()
    {
        Scenes.GoHome();
        Scenes.PopUp(COMMUNITY);
        Settle();
        Player.Step(1);
        GoBack();

        Assert.That(Front, Is.EqualTo(WORLD_MAP));
    }

    [Test]
    public void The_next_thing_opens_when_he_thinks_better_of_a_battle_and_when_a_screen_over_the_map_closes()
    {
        Scenes.GoHome();
        Settle();
        var map = Player.Find<WorldMapScene>();
        map.SelectMap(1, GameMode.CAMPAIGN, DifficultyType.NORMAL);
        Player.Step(1);
        GoBack();
        map.PlayGame(PopupCallbackType.Exit);
        Settle();
        Assert.That(Front, Is.EqualTo(ROLLUP_POPUP));

        GoBack();
        Scenes.AddScreen(COMMUNITY);
        Settle();
        GoBack();
        Player.Step(1);
        Assert.That(Front, Is.EqualTo(COMMUNITY), "The community's page should open by itself");
    }

    [Test]
    public void The_community_shows_itself_once_also_to_whoever_has_been_there()
    {
        HaveSeenTheRest();
        Scenes.GoHome();
        Settle();
        Player.Find<WorldMapScene>().OnClickCommunity();
        Settle();
        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(COMMUNITY));

        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP));
    }

    [TestCase(AnyTutorialConstants.GROUP_1, LastWon, false)]
    [TestCase(AnyTutorialConstants.GROUP_2, LastWon, false)]
    [TestCase(AnyTutorialConstants.GROUP_3, LastWon, true, Description = "the tournament is still to come")]
    [TestCase(AnyTutorialConstants.GROUP_3, LastWon + 1, false)]
    [TestCase(AnyTutorialConstants.GROUP_3, LastWon + 2, true, Description = "he has gone past it")]
    public void Nothing_opens_before_the_lessons_are_through(int missing, int won, bool isMet)
    {
        WinMaps(won);
        User.TutorialData.ClearData();
        foreach (var lesson in new[] { AnyTutorialConstants.GROUP_0, AnyTutorialConstants.GROUP_1, AnyTutorialConstants.GROUP_2, AnyTutorialConstants.GROUP_3 })
        {
            if (lesson != missing)
                User.TutorialData.AddFullGroupTutorialFollowId(lesson);
        }
        Scenes.GoHome();
        Settle();
        Player.Find<WorldMapScene>().CheckAndShowRewardPopup();
        Settle();

        Assert.That(Front, isMet ? Is.EqualTo(ROLLUP_POPUP) : Is.Not.EqualTo(ROLLUP_POPUP));
    }

    [Test]
    public void The_guide_waits_until_the_player_is_back_from_what_he_has_opened()
    {
        WinMaps(0);
        User.TutorialData.ClearData();
        User.TutorialData.AddFullGroupGamePlayTutorial();
        Scenes.GoHome();
        Settle();
        Scenes.PopUp(WORLD_MAP_SETTING);
        Player.Step(2);
        Assert.That((Front, TutorialManager.Instance.IsRunning), Is.EqualTo((WORLD_MAP_SETTING, false)));

        GoBack();
        Player.Step(1);
        Assert.That(TutorialManager.Instance.IsRunning);
    }

    [TestCase(3, true)]
    [TestCase(2, false)]
    public void A_flawless_victory_leads_to_the_next_map_and_escape_back(int stars, bool isLed)
    {
        HaveSeenTheRest();
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, LastWon);
        ComeHome(new RewardGamePlayData { IsVictory = true, Star = stars, MapId = LastWon });
        Assert.That(Front, Is.EqualTo(isLed ? SELECT_HERO : WORLD_MAP));
        Assert.That(StartGameData.selectedMapId, Is.EqualTo(isLed ? LastWon + 1 : LastWon));
        if (!isLed)
            return;

        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP));
    }

    /// <summary>After a victory there, Halloween opens again if energy for it is left. Christmas then doesn't open, not even once a day.</summary>
    [Test]
    public void A_feast_shows_itself_once_a_day_and_answers_to_a_victory_there()
    {
        HaveSeenTheRest();
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        FetchRemoteSettings();   // loaded first, because they bring their own schedule of feasts
        Hold(EventType.ZizezHalloween);
        ComeHome();
        Assert.That(Front, Is.EqualTo(EVENT_VIRENT_POPUP));

        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP));

        User.EnergyUserData.AddEnergy(EnergyType.HALLOWEEN, 2);
        Win(GameMode.HALLOWEEN);
        Arrive();
        Assert.That(Front, Is.EqualTo(EVENT_VIRENT_POPUP));

        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP), "The feast should open only once for each victory");

        Hold(EventType.MerryChristmas);
        User.EnergyUserData.AddEnergy(EnergyType.CHRISTMAS, 2);
        Win(GameMode.CHRISTMAS);
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP));

        User.EnergyUserData.AddEnergy(EnergyType.CHRISTMAS, -User.EnergyUserData.GetEnergy(EnergyType.CHRISTMAS));
        Arrive();
        Assert.That(Front, Is.EqualTo(EVENT_CHRISTMAS_POPUP));

        static void Hold(EventType feast) => EventService.Instance.SetData(new() { eventConfig = { [(int)feast] = new() { isLive = true, startTime = -1 } } });

        static void Win(GameMode mode)
        {
            StartGameData.SetData(mode, DifficultyType.NORMAL, 0);
            GamePlayUtils.SetData(new RewardGamePlayData { IsVictory = true, Star = 1 });
        }
    }

    [Test]
    public void After_a_night_in_the_tournament_it_opens_again_unless_something_else_comes_first([Values] bool comesFirst)
    {
        WinMaps(5);
        FetchRemoteSettings();
        User.UserInfoData.name = "Mira";
        Auth.Instance.SignInGoogle();
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 3);
        HaveSeenTheRest();
        User.Daily.Rollup.SetFirstOpened(!comesFirst);
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        WorldMapScene.CanShowTournament.Value = true;
        ComeHome();
        Player.Step(1);
        Assert.That(Front, Is.EqualTo(comesFirst ? ROLLUP_POPUP : TOURNAMENT));

        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP));
    }
}
