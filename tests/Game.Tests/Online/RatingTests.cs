using static Lampway.SceneNameConstants;

namespace Lampway.Tests;

/// <summary>Tests when the player is asked to rate the game, and when not.</summary>
public class RatingTests : CalendarTest
{
    const string Store = "https://store.example/";

    protected override ContentFiles Files => base.Files.With(("data/links.xml", $"""<OutsideLinks storePrefix="{Store}" />"""));

    static readonly HeroItem Master = new() { Level = 20 }, Pupil = new() { Level = 19 };
    static readonly RuneItem Perfect = new(RuneType.Damage, star: 0, level: 20), Growing = new(RuneType.Damage, star: 0, level: 19);

    static IEnumerable<TestCaseData> Moments() =>
    [
        Moment("the last video of a day", true, REWARD_VIDEO, null, EventID.RewardVideo, RewardVideoType.WorldMapReward2),
        Moment("the second", false, REWARD_VIDEO, null, EventID.RewardVideo, RewardVideoType.WorldMapReward1),
        Moment("a hero at his best", true, HeroLevelUpScene, new HeroLevelUpData([Master]), EventID.HeroLevelUp, Master),
        Moment("nearly", false, HeroLevelUpScene, new HeroLevelUpData([Pupil]), EventID.HeroLevelUp, Pupil),
        Moment("a rune at its best", true, HeroLevelUpScene, new RuneLevelUpData([Perfect]), EventID.RuneEnhance, Perfect),
        Moment("a rune that grows", false, HeroLevelUpScene, new RuneLevelUpData([Growing]), EventID.RuneEnhance, Growing),
        Moment("a long night", true, TOURNAMENT, null, EventID.TournamentResult, new GamePlayData { wave = 6 }),
        Moment("a short one", false, TOURNAMENT, null, EventID.TournamentResult, new GamePlayData { wave = 5 }),
        Moment("somebody joins", true, HERO_ROOM, null, EventID.HeroUnlock, new HeroItem { Id = (int)HeroType.Gale }),
        Moment("one of the first three", false, HERO_ROOM, null, EventID.HeroUnlock, new HeroItem { Id = (int)HeroType.Daena }),
    ];

    static TestCaseData Moment(string name, bool isGood, string scene, object? shown, EventID type, object what) =>
        new TestCaseData(scene, shown, type, what, isGood).SetArgDisplayNames(name);

    static void Post(EventID type, object what) => EventDispatcher.Instance.PostEvent(EventDispatcher.Instance, type, what);

    [SetUp]
    public void BeginAfterTheGuide() => ComeToQuietMap();

    /// <summary>True if the player is asked on the screen that shows that a hero has reached the highest level.</summary>
    bool IsAskedAfterLevelUp()
    {
        Post(EventID.HeroLevelUp, Master);
        return IsAskedAtLevelUp();
    }

    bool IsAskedAtLevelUp()
    {
        Do(() => Scenes.PopUp(HeroLevelUpScene, new HeroLevelUpData([Master])));
        Player.Step(2);
        var isAsked = Front == RATING_SCENE;
        if (!isAsked)
            Do(() => Scenes.Close());
        return isAsked;
    }

    /// <summary>True if the result of this battle would ask the player.</summary>
    static bool IsGoodVictory(int map, DifficultyType difficulty = DifficultyType.NORMAL)
    {
        StartGameData.SetData(GameMode.CAMPAIGN, difficulty, map);
        return RatingService.Instance.CheckShowPopup(RatingType.VICTORY);
    }

    [TestCaseSource(nameof(Moments))]
    public void He_is_asked_where_he_sees_that_something_has_gone_well(string scene, object? shown, EventID type, object what, bool isGood)
    {
        for (var video = 0; video < 3; video++)
            User.Daily.Ads.SetNumberRewardVideo(1);
        Do(() => Scenes.BringToFront(scene, shown));
        Post(type, what);
        Player.Step(3);

        Assert.That(Front, isGood ? Is.EqualTo(RATING_SCENE) : Is.Not.EqualTo(RATING_SCENE));
    }

    [TestCase(5, true)]
    [TestCase(4, false)]
    public void Whoever_has_drawn_a_rune_of_six_stars_is_asked_once_he_has_taken_it(int star, bool isGood)
    {
        List<RuneItem> runes = [new(RuneType.Damage, star)];
        Post(EventID.SummonRune, runes);
        Do(() => Scenes.PopUp(RUNE_CHEST, new RuneDraw(runes, Source: "")));
        Assert.That(Front, Is.EqualTo(RUNE_CHEST));

        Do(() => Scenes.Close());
        Assert.That(Front, isGood ? Is.EqualTo(RATING_SCENE) : Is.Not.EqualTo(RATING_SCENE));
    }

    [Test]
    public void A_milestone_is_a_fifth_map_won_on_normal_and_each_is_asked_after_once()
    {
        WinMaps(12);
        Assert.That(new[] { 5, 6, 10, 15 }.Where(map => IsGoodVictory(map)), Is.EqualTo([5, 10]));
        Assert.That(IsGoodVictory(5, DifficultyType.NIGHTMARE), Is.False);

        Assert.That(IsGoodVictory(10));
        Do(() => RatingService.Instance.Ask(RatingType.VICTORY));
        Assert.That(Front, Is.EqualTo(RATING_SCENE));
        Do(() => Scenes.Close());
        Sleep(3 * Day);
        Assert.That(IsGoodVictory(10), Is.False);
        Assert.That(IsGoodVictory(5));
    }

    [Test]
    public void The_map_that_opens_the_tournament_has_its_lesson_first()
    {
        WinMaps(5);
        User.TutorialData.ClearData();
        Assert.That(IsGoodVictory(5), Is.False);

        User.TutorialData.AddFullGroupTutorialFollowId(AnyTutorialConstants.GROUP_3);
        Assert.That(IsGoodVictory(5));
    }

    [TestCase("no", true)]
    [TestCase("close", true)]
    [TestCase("later", false)]
    public void Whoever_doesnt_rate_has_peace_for_three_days_and_after_a_later_until_something_new(string answer, bool isAskedAgain)
    {
        Assert.That(IsAskedAfterLevelUp());
        Press(answer);
        Do(() => Scenes.Close());

        Sleep(3 * Day - 60);
        Assert.That(IsAskedAtLevelUp(), Is.False);

        Sleep(60);
        Assert.That(IsAskedAtLevelUp(), Is.EqualTo(isAskedAgain));
    }

    [Test]
    public void Whoever_rates_is_led_to_the_store_and_never_asked_again()
    {
        Assert.That(IsAskedAfterLevelUp());
        Press("yes");
        Assert.That((Front, Host.Requests.Count(it => it.StartsWith($"OpenAddress {Store}"))), Is.EqualTo((HeroLevelUpScene, 1)));
        Do(() => Scenes.Close());

        Sleep(30 * Day);
        Assert.That(IsAskedAfterLevelUp(), Is.False);
    }

    [Test]
    public void Who_answers_from_the_settings_finds_no_question_there_for_three_days()
    {
        Do(() => Scenes.PopUp(RATING_SCENE));
        Press("later");
        Assert.That(IsOffered(), Is.False);

        Sleep(3 * Day);
        Assert.That(IsOffered());

        bool IsOffered()
        {
            Do(() => Scenes.PopUp(WORLD_MAP_SETTING));
            var isOffered = Player.Sees("ratingButton");
            Do(() => Scenes.Close());
            return isOffered;
        }
    }

    [Test]
    public void Without_a_store_nobody_is_asked()
    {
        World.Content.Load<OutsideLinks>("links")!.storePrefix = "";
        Assert.That(IsAskedAfterLevelUp(), Is.False);
    }

    [TestCase("true", "panelSwitch")]
    [TestCase("false", "panelMain")]
    public void The_server_chooses_the_face_of_the_question(string setting, string face)
    {
        Backend.Get<LocalRemoteSettings>().Values["switch_rating"] = setting;
        GameRemoteConfig.Instance.Started();
        Player.Step(2);
        Do(() => Scenes.PopUp(RATING_SCENE));
        Assert.That(new[] { "panelMain", "panelSwitch" }.Where(Player.Sees), Is.EqualTo([face]));
    }
}
