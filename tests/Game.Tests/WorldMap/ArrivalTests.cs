using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>What opens by itself when the player comes to the map.</summary>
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
        User.TutorialData.AddFullGroupGamePlayTutorial();
        User.InfoData.GetHeroItem((int)HeroType.Daena)!.Unlock = 1;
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

    /// <summary>Nothing of the shop or the calendar comes first.</summary>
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
    public void Who_was_quicker_and_thinks_better_of_his_battle_is_left_alone()
    {
        Scenes.GoHome();
        Settle();
        var map = Player.Find<WorldMapScene>();
        map.SelectMap(1, GameMode.CAMPAIGN, DifficultyType.NORMAL);
        Settle();
        GoBack();
        map.PlayGame(PopupCallbackType.Exit);
        Player.Step(2);

        Assert.That(Front, Is.EqualTo(WORLD_MAP));
    }

    [Test]
    public void The_guide_waits_until_the_player_is_back_from_what_he_has_opened()
    {
        WinMaps(0);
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
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, LastWon);
        ComeHome(new RewardGamePlayData { IsVictory = true, Star = stars, MapId = LastWon });
        Assert.That((Front == SELECT_HERO, StartGameData.selectedMapId), Is.EqualTo((isLed, isLed ? LastWon + 1 : LastWon)));
        if (!isLed)
            return;

        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP));
    }

    [Test]
    public void Who_has_tried_a_hero_out_is_led_back_to_him_once()
    {
        StartGameData.SetData(GameMode.HERO_TRIAL, DifficultyType.NORMAL, 0);
        StartGameData.ChooseHeroes([(int)HeroType.Gale]);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Quit);
        Settle();
        Arrive();
        Assert.That((Front, Player.Find<HeroScene>().heroList.HeroId), Is.EqualTo((HERO_ROOM, (int)HeroType.Gale)));

        GoBack();
        Arrive();
        Assert.That(Front, Is.Not.EqualTo(HERO_ROOM));
    }

    [Test]
    public void A_feast_shows_itself_once_a_day_and_whoever_won_there_is_led_back()
    {
        HaveSeenTheRest();
        FetchRemoteSettings();   // they would bring a schedule of their own
        EventService.Instance.SetData(new EventOnlineConfig
        {
            eventConfig = { [(int)EventType.ZizezHalloween] = new() { isLive = true, startTime = -1 } },
        });
        WinMaps(4);
        ComeHome();
        Assert.That(Front, Is.EqualTo(WORLD_MAP), "a newcomer has enough to discover");

        WinMaps(5);
        Arrive();
        Assert.That(Front, Is.EqualTo(EVENT_VIRENT_POPUP));

        GoBack();
        Arrive();
        Assert.That(Front, Is.EqualTo(WORLD_MAP));

        User.EnergyUserData.AddEnergy(EnergyType.HALLOWEEN, 1);
        StartGameData.ChooseMode(GameMode.HALLOWEEN);
        Player.Find<WorldMapScene>().OnSet(new RewardGamePlayData { IsVictory = true });
        Arrive();
        Assert.That(Front, Is.EqualTo(EVENT_VIRENT_POPUP));
    }
}
