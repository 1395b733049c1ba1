using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>When the player is asked to rate the game, and when he is left alone.</summary>
public class RatingTests : CalendarTest
{
    const string Store = "https://store.example/";

    protected override ContentFiles Files => base.Files.With(("data/links.xml", $"""<OutsideLinks storePrefix="{Store}" />"""));

    static IEnumerable<TestCaseData> Moments()
    {
        return
        [
            Moment("a milestone", true, () => Win(map: 5)),
            Moment("another map", false, () => Win(map: 6)),
            Moment("a milestone on nightmare", false, () => Win(map: 5, DifficultyType.NIGHTMARE)),
            Moment("a milestone lost", false, () => Win(map: 5, isVictory: false)),
            Moment("the last video of a day", true, () => Post(EventID.RewardVideo, RewardVideoType.WorldMapReward2)),
            Moment("the second", false, () => Post(EventID.RewardVideo, RewardVideoType.WorldMapReward1)),
            Moment("a hero at his best", true, () => Post(EventID.HeroLevelUp, new HeroItem { Level = 20 })),
            Moment("nearly", false, () => Post(EventID.HeroLevelUp, new HeroItem { Level = 19 })),
            Moment("a rune at its best", true, () => Post(EventID.RuneEnhance, new RuneItem(RuneType.Damage, star: 0, level: 20))),
            Moment("a rune that grows", false, () => Post(EventID.RuneEnhance, new RuneItem(RuneType.Damage, star: 0, level: 19))),
            Moment("a rune of six stars", true, () => Post(EventID.SummonRune, Runes(2, 5))),
            Moment("of five", false, () => Post(EventID.SummonRune, Runes(2, 4))),
            Moment("a long night", true, () => Post(EventID.TournamentResult, new GamePlayData { wave = 6 })),
            Moment("a short one", false, () => Post(EventID.TournamentResult, new GamePlayData { wave = 5 })),
            Moment("somebody joins", true, () => Post(EventID.HeroUnlock, new HeroItem { Id = (int)HeroType.Gale })),
            Moment("one of the first three", false, () => Post(EventID.HeroUnlock, new HeroItem { Id = (int)HeroType.Daena })),
        ];

        static TestCaseData Moment(string name, bool isGood, Action happens) => new TestCaseData(happens, isGood).SetArgDisplayNames(name);

        static List<RuneItem> Runes(params int[] stars) => [.. stars.Select(star => new RuneItem(RuneType.Damage, star))];
    }

    static void Post(EventID type, object what) => EventDispatcher.Instance.PostEvent(EventDispatcher.Instance, type, what);

    static void Win(int map, DifficultyType difficulty = DifficultyType.NORMAL, bool isVictory = true)
    {
        StartGameData.SetData(GameMode.CAMPAIGN, difficulty, map);
        Post(EventID.FinishCampaign, new RewardGamePlayData { IsVictory = isVictory, MapId = map });
    }

    static void HeroRises() => Post(EventID.HeroLevelUp, new HeroItem { Level = LockScene.Instance.LimitMaxLevelHero });

    [SetUp]
    public void BeginAfterTheGuide() => ComeToQuietMap();

    /// <summary>Is he asked when he comes to the map?</summary>
    bool IsAsked(object? battle = null)
    {
        var map = (WorldMapScene)Scenes.GetController(WORLD_MAP)!;
        map.OnSet(battle);
        Do(map.CheckAndShowRewardPopup);
        return Front == RATING_SCENE;
    }

    [TestCaseSource(nameof(Moments))]
    public void He_is_asked_on_the_map_after_something_has_gone_well(Action happens, bool isGood)
    {
        happens();
        Assert.That(IsAsked(), Is.EqualTo(isGood));
    }

    [Test]
    public void A_defeat_is_no_time_to_ask_but_the_next_visit_is()
    {
        HeroRises();
        Assert.That(IsAsked(new RewardGamePlayData { IsVictory = false }), Is.False);
        Assert.That(IsAsked());
    }

    [Test]
    public void After_a_long_night_he_is_asked_once_he_has_seen_how_he_stands()
    {
        WinMaps(10);
        Player.Step(2);
        Do(() => Scenes.CloseAllPopUp());   // an offer may have opened
        Post(EventID.TournamentResult, new GamePlayData { wave = 6 });
        StartGameData.ChooseMode(GameMode.TOURNAMENT);
        Assert.That(IsAsked(PopupCallbackType.Quit), Is.False);

        Player.StepUntil(() => Front == TOURNAMENT, atMost: 3);
        Do(() => Player.Press(Key.Escape));
        Assert.That(Front, Is.EqualTo(RATING_SCENE));
    }

    [TestCase("no")]
    [TestCase("later")]
    [TestCase("close")]
    public void Whoever_doesnt_rate_has_peace_for_three_days_and_then_until_something_new(string answer)
    {
        Win(map: 5);
        Assert.That(IsAsked());
        Press(answer);

        Sleep(3 * Day - 60);
        HeroRises();
        Assert.That(IsAsked(), Is.False);

        Sleep(60);
        Win(map: 5);
        Assert.That(IsAsked(), Is.False, "what happened meanwhile, and the same map again");

        Win(map: 10);
        Assert.That(IsAsked());
    }

    [Test]
    public void Whoever_rates_is_led_to_the_store_and_never_asked_again()
    {
        HeroRises();
        Assert.That(IsAsked());
        Press("yes");
        Assert.That((Front, Host.Requests.Count(it => it.StartsWith($"OpenAddress {Store}"))), Is.EqualTo((WORLD_MAP, 1)));

        Sleep(30 * Day);
        HeroRises();
        Assert.That(IsAsked(), Is.False);
    }

    [Test]
    public void A_milestone_waits_until_the_map_has_asked()
    {
        Win(map: 5);
        StartAgain();
        ComeToQuietMap();
        Assert.That(IsAsked(), Is.False);

        Win(map: 5);
        Assert.That(IsAsked());
    }

    [Test]
    public void Who_only_looks_at_the_question_from_the_settings_can_do_so_again()
    {
        Do(() => Scenes.PopUp(RATING_SCENE));
        Press("close");

        Do(() => Scenes.PopUp(WORLD_MAP_SETTING));
        Assert.That(Player.Sees("ratingButton"));
    }

    [Test]
    public void Without_a_store_nobody_is_asked()
    {
        World.Content.Load<OutsideLinks>("links")!.storePrefix = "";
        HeroRises();
        Assert.That(IsAsked(), Is.False);
    }

    [TestCase("true", "panelSwitch")]
    [TestCase("false", "panelMain")]
    public void The_server_chooses_the_face_of_the_question(string setting, string face)
    {
        Backend.Get<LocalRemoteSettings>().Values["switch_rating"] = setting;
        Player.Step(2);
        Do(() => Scenes.PopUp(RATING_SCENE));
        Assert.That(new[] { "panelMain", "panelSwitch" }.Where(Player.Sees), Is.EqualTo([face]));
    }
}
