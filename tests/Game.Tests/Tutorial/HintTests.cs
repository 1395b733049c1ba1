using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>Tests the hints for players who have gone on without Daena, and the way to the tournament.</summary>
public class HintTests : CalendarTest
{
    const int Lucius = (int)HeroType.Lucius, Daena = (int)HeroType.Daena;
    const string Play = "<screen><button name='play' /></screen>";

    /// <summary>Replaces the tournament's screen by a simple one.</summary>
    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.TOURNAMENT), Play));

    static HeroItem First => User.InfoData.GetHeroItem(Lucius)!;
    static bool HasLearned(int group) => User.TutorialData.CheckCompleteGroupTutorial(group);

    /// <summary>The name of the hint that is shown, or "" for none.</summary>
    string Hint
    {
        get
        {
            List<TutorialOverlay> shown = [];
            foreach (var root in World.Roots)
                root.GetAll(shown);
            Assert.That(shown, Has.Count.LessThanOrEqualTo(1));
            return shown is [var hint] ? hint.Node.Name : "";
        }
    }

    [SetUp]
    public void SkipTheGuide()
    {
        SyncClock();
        for (var lesson = GROUP_0; lesson <= GROUP_2; lesson++)
            User.TutorialData.AddFullGroupTutorialFollowId(lesson);
        User.Daily.Rollup.SetFirstOpened(true);   // so that nothing opens by itself
        User.ShopData.starterPackPurchased = true;
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        First.SetLevel(2);
    }

    void Enter(int? hero = null)
    {
        Scenes.GoHome();
        Settle();
        Scenes.AddScreen(SceneNameConstants.HERO_ROOM, hero);
        Settle();
    }

    protected override void Press(string widget)
    {
        base.Press(widget);
        Look();
    }

    [TestCase(true, LanguageType.de, Description = "he presses the hint")]
    [TestCase(false, LanguageType.vi, Description = "he presses what it is about")]
    public void From_the_first_point_four_hints_lead_to_the_next_hero(bool pressesHint, LanguageType language)
    {
        User.SettingData.Language = language;
        Enter();
        List<string> seen = [];
        foreach (var target in new[] { "skill", "train", $"hero_{Daena}", "buy" })
        {
            seen.Add(Hint);
            Look();
            Press(pressesHint ? $"{Hint}/plate" : target);
        }

        Assert.That(seen, Is.EqualTo(["selectSkill", "upgradeSkill", "selectHero", "unlockHero"]));
        Assert.That(Hint, Is.Empty);
        Assert.That(Player.Find<HeroScene>().heroList.HeroId, Is.EqualTo(Daena));
        Assert.That(First.GetSkill(1).level, Is.EqualTo(pressesHint ? 0 : 1));
    }

    [Test]
    public void Who_goes_his_own_way_or_has_no_need_sees_none()
    {
        Enter(Daena);
        Assert.That(Hint, Is.Empty);
        Assert.That(World.Settings.Get(PlayerPrefsConstants.TUTORIAL_HERO_ROOM, 0), Is.EqualTo(1));

        Enter();
        Assert.That(Hint, Is.Not.Empty);
        Press("statsTab");
        Assert.That(Hint, Is.Empty);

        First.GetSkill(1).level = 1;
        Enter();
        Assert.That(Hint, Is.Empty);
    }

    [Test]
    public void An_empty_team_is_told_once_that_somebody_should_go()
    {
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
        Do(() => Scenes.PopUp(SceneNameConstants.SELECT_HERO));
        Assert.That(Hint, Is.EqualTo("selectHeroTutorial"));
        Press("selectHeroTutorial/plate");
        Assert.That((Hint, Player.Find<SelectHeroScene>().IsInTeam(Lucius)), Is.EqualTo(("", true)));

        Press("slot_0");
        Do(() => Scenes.Close());
        Do(() => Scenes.PopUp(SceneNameConstants.SELECT_HERO));
        Assert.That(Hint, Is.Empty);
    }

    [Test]
    public void The_hint_points_at_the_hero_who_joins()
    {
        User.InfoData.GetHeroItem(Daena)!.SetUnlock(true);
        User.SettingData.LastTeam = [Daena];
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
        Do(() => Scenes.PopUp(SceneNameConstants.SELECT_HERO));
        var choice = Player.Find<SelectHeroScene>();
        var tip = choice.hint.selectHeroTutorial.pointerAnim.offset;
        Press("selectHeroTutorial/plate");

        Assert.That(choice.IsInTeam(Daena));
        Assert.That(choice.ButtonOf(Daena)!.Get<Box>()!.WorldArea.Contains(tip));
    }

    [Test]
    public void Who_is_told_whom_to_take_along_still_reads_what_earns_a_star([Values] LanguageType language)
    {
        User.SettingData.Language = language;
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
        Do(() => Scenes.PopUp(SceneNameConstants.SELECT_HERO));
        var choice = Player.Find<SelectHeroScene>();
        var hand = Scenes.TutorialUi!.FocusUi;
        var portrait = choice.ButtonOf(Daena)!;
        hand.ShowFocus(AreaOf(portrait), "hselect_daena", portrait);

        foreach (var plate in new[] { choice.hint.selectHeroTutorial.plate, hand.plate })
            Assert.That(plate.WorldArea.Within(AreaOf(choice.rules)).IsEmpty, plate.Node.Parent!.Name);
        Assert.That(choice.hint.selectHeroTutorial.plate.WorldArea.Within(AreaOf(choice.enemies.Node)).IsEmpty, "The hint shouldn't hide the enemies who are coming");

        static Rect AreaOf(Node widget) => widget.Get<Box>()!.WorldArea;
    }

    [Test]
    public void The_way_to_the_tournament_and_its_first_battle_are_shown_once()
    {
        WinMaps(ConfigStatics.STAGE_UNLOCK_TOURNAMENT);
        Scenes.GoHome();
        Settle();
        Player.StepUntil(() => TutorialManager.Instance.IsCurrentTutorial(DIALOG_DAENA_10), atMost: 3);
        TutorialManager.Instance.CompleteCurrentTutorial();
        Press("tournament");
        Assert.That((HasLearned(GROUP_3), Scenes.GetCurrentScreen()), Is.EqualTo((true, SceneNameConstants.TOURNAMENT)));

        for (var _ = 0; _ < 2; _++)   // the screen reports this after every change of the player's record
            TutorialStep44.BeginAt(Scenes.GetRoot(SceneNameConstants.TOURNAMENT)!.Child("window/play")!);
        Player.Step(.5f);
        Assert.That(Scenes.TutorialUi!.FocusUi.IsShowing);
        Assert.That(HasLearned(GROUP_4), Is.False);
        Press("play");
        Assert.That(Scenes.TutorialUi!.IsInTutorial(), Is.False);
        Assert.That(HasLearned(GROUP_4));
    }
}
