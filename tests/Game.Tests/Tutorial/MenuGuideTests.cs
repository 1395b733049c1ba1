using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>From the prologue through the hero room to map 1, and after it to the first runes, whatever comes between.</summary>
public class MenuGuideTests : FirstStepsTest
{
    const int Daena = (int)HeroType.Daena, Lucius = (int)HeroType.Lucius;

    /// <summary>What a player may lack or have when the hand points at the hero room.</summary>
    static readonly Dictionary<string, Action> Surprises = new()
    {
        ["no gems"] = () => User.MoneyData.Ruby = 0,
        ["Daena already"] = () => User.InfoData.GetHeroItem(Daena)!.SetUnlock(true),
        ["a full team"] = () =>
        {
            HeroType[] team = [HeroType.Lucius, HeroType.Lydia, HeroType.Gale];
            Array.ForEach(team, hero => User.InfoData.GetHeroItem((int)hero)!.SetUnlock(true));
            User.SettingData.SetTeam(GameMode.CAMPAIGN, [.. team.Select(hero => (int)hero)]);
        },
        ["no energy"] = () => User.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, -User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)),
    };

    /// <summary>The same when it points at the runes.</summary>
    static readonly Dictionary<string, Action> RuneSurprises = new()
    {
        ["no runes"] = () => Runes.ClearAllRune(),
        ["a full bag"] = () => Runes.LimitNumber = Runes.GetNumberRunes(),
    };

    static IEnumerable<string> Names => Surprises.Keys;
    static IEnumerable<string> RuneNames => RuneSurprises.Keys;
    /// <summary>Some are over at once: the room closes by itself, and Daena is in the team.</summary>
    static IEnumerable<int> Steps => Enumerable.Range(DIALOG_DAENA_6, FOCUS_BUTTON_START - DIALOG_DAENA_6 + 1)
        .Except([FOCUS_BUTTON_COMPOSE, FOCUS_BUTTON_HAND_COMPOSE, DIALOG_DAENA_9, FOCUS_BUTTON_CLOSE, FOCUS_HERO_DAENA]);

    static RuneData Runes => User.Accessories.RuneData;

    [SetUp]
    public void ComeFromThePrologue()
    {
        StartServices();
        User.TutorialData.AddFullGroupGamePlayTutorial();
        User.TutorialData.AddStackSaveData();
        GoHome();
    }

    [TestCaseSource(nameof(Steps))]
    public void A_game_that_ends_in_any_step_goes_on_there_and_nothing_is_given_or_paid_twice(int step)
    {
        ComeTo(step);
        StartAgain();

        Assert.That(Guide.currentTutorialId, Is.EqualTo(step switch
        {
            >= FOCUS_BUTTON_HERO and <= FOCUS_BUTTON_UNLOCK => FOCUS_BUTTON_HERO,
            >= FOCUS_BUTTON_RUNE and <= FOCUS_SLOT_RUNE => FOCUS_BUTTON_RUNE,
            >= FOCUS_STAGE_0 => FOCUS_STAGE_0,
            _ => step,
        }));
        ComeTo(FOCUS_BUTTON_RUNE);
        FollowUntil(() => HasLearned(GROUP_5));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(LockScene.Instance.InitialGem - PriceOfDaena));
        Assert.That(Runes.Runes.Select(rune => (rune.Star, Runes.GetWearer(rune))), Is.EquivalentTo([(0, Lucius), (0, -1), (0, -1)]));
    }

    [TestCaseSource(nameof(Steps))]
    public void Who_skips_in_any_step_has_all_that_it_gives_and_the_way_to_map_1_is_free(int step)
    {
        ComeTo(step);
        Guide.ExecuteSkipTutorial();
        StartAgain();

        Assert.That((Guide.IsRunning, Ui.IsInTutorial()), Is.EqualTo((false, false)));
        Assert.That(User.MoneyData.Ruby + (User.InfoData.CheckUnlockHero(Daena) ? PriceOfDaena : 0), Is.EqualTo(LockScene.Instance.InitialGem));
        Assert.That(Runes.Runes, Has.Count.EqualTo(3));

        Player.Find<WorldMapScene>().SelectMap(1, GameMode.CAMPAIGN, DifficultyType.NORMAL);
        Settle();
        Player.Find<SelectHeroScene>().PlayGame();
        Player.StepUntil(() => GameController.IsReady, atMost: 15);
        Assert.That(StartGameData.selectedHeroes, Does.Contain((int)HeroType.Lucius));
    }

    [TestCaseSource(nameof(Names))]
    public void The_hand_leads_to_map_1_whoever_comes_with(string surprise)
    {
        FollowUntilStep(FOCUS_BUTTON_HERO);
        Surprises[surprise]();

        FollowUntil(() => HasLearned(GROUP_2), atMost: 40);
    }

    [Test]
    public void What_Daena_costs_stays_in_sight_while_the_hand_points_at_the_yes()
    {
        ComeTo(FOCUS_BUTTON_UNLOCK);
        Player.Screen.Tap("buy");
        Player.Step(1);

        var (question, hint) = (Player.Find<RequireBuyItemScene>(), Player.Find<FocusUi>());
        Assert.That(new[] { question.RequireLb.Node, question.layout }.Select(told => told.Get<Box>()!.WorldArea.Within(hint.plate.WorldArea).IsEmpty), Is.All.True);
    }

    [TestCaseSource(nameof(RuneNames))]
    public void The_lesson_on_runes_ends_for_whoever_comes_with(string surprise)
    {
        ComeTo(FOCUS_BUTTON_RUNE);
        RuneSurprises[surprise]();

        FollowUntil(() => HasLearned(GROUP_5), atMost: 40);
    }

    [Test]
    public void Who_turns_to_a_hero_who_hasnt_joined_is_led_back_to_one_who_wears_runes()
    {
        ComeTo(FOCUS_ITEM_RUNE);
        Player.Find<HeroScene>().Select((int)HeroType.Lydia);

        FollowUntil(() => HasLearned(GROUP_5), atMost: 40);
        Assert.That(Runes.GetHeroRunes(Lucius), Has.Count.EqualTo(1));
    }

    [Test]
    public void Fusing_is_taught_where_doubles_lie_in_the_bag_and_nobody_has_a_place_for_them()
    {
        User.SettingData.SetTeam(GameMode.CAMPAIGN, [Lucius]);
        HaveRunes(ConfigStatics.RUNE_MAX_NUMBER_EQUIP - 1 + 3);
        Scenes.AddScreen(SceneNameConstants.HERO_ROOM);
        Settle();
        Guide.LeaveOff();
        Player.Screen.Tap("runesTab");
        Player.Step(1);
        Assert.That(Guide.IsRunning, Is.False, "he has a free place");

        Runes.PutOn(Runes.GetRunes()[0], Lucius, ConfigStatics.RUNE_MAX_NUMBER_EQUIP - 1);
        HaveRunes(1);
        Player.Screen.Tap("statsTab");
        Player.Screen.Tap("runesTab");
        FollowUntil(() => HasLearned(GROUP_6), atMost: 40);
        Assert.That(Runes.GetRunes().Select(rune => rune.Star), Is.EqualTo([1]));
    }

    [Test]
    public void The_first_upgrade_is_a_gift_and_the_next_he_chooses_himself()
    {
        ComeTo(FOCUS_BUTTON_RUNE);
        Guide.LeaveOff();
        Player.Find<WorldMapScene>().OnClickBtnUpgradeScene();
        FollowUntil(() => HasLearned(GROUP_7), atMost: 40);
        Player.Step(1);

        Assert.That((Guide.IsRunning, Scenes.GetCurrentScreen()), Is.EqualTo((false, SceneNameConstants.UPGRADE)));
        Assert.That(User.InfoData.GetUpgrades(StarType.NORMAL).Select(tree => tree.Level), Is.EqualTo([1, 0, 0, 0, 0]));
    }

    [Test]
    public void Who_speaks_on_the_map_leaves_the_harbours_flag_free_and_nothing_else_is_told_meanwhile()
    {
        FollowUntilStep(DIALOG_DAENA_6);
        Assert.That(IsFlagFree(), "before its battle");

        Guide.LeaveOff();
        User.TutorialData.AddFullGroupTutorialFollowId(GROUP_1);
        User.TutorialData.AddFullGroupTutorialFollowId(GROUP_2);
        User.InfoData.GetMap(1)!.Star = 3;
        RewardUtils.AddData(new List<BaseItem> { new(0, 5, ItemType.Ruby) }, isSaveData: true, source: "test");
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
        var map = Player.Find<WorldMapScene>();
        World.Settings.Set(ConfigStatics.MAP_POS_Y, map.land.PlaceOf(1).Y + 160);   // the flag lies low
        map.OnSet(new RewardGamePlayData { IsVictory = true, Star = 3, MapId = 1 });

        Player.StepUntil(() => Ui.DialogUi.IsShowing || Player.Sees("money/caption"), atMost: 10);
        Assert.That((Ui.DialogUi.IsShowing, IsFlagFree()), Is.EqualTo((true, true)), "after it");

        bool IsFlagFree()
        {
            Player.Step(1);
            return Player.Find<WorldMapScene>().listBtnMap[1].Node.Get<Box>()!.WorldArea.Within(Ui.DialogUi.box.WorldArea).IsEmpty;
        }
    }

    [Test]
    public void Who_presses_the_first_flag_before_the_guide_speaks_hears_it_first()
    {
        Guide.LeaveOff();
        var map = Player.Find<WorldMapScene>();
        map.OnClickBtnMap(map.listBtnMap[1]);
        Settle();

        Assert.That((Guide.currentTutorialId, Scenes.GetCurrentScreen()), Is.EqualTo((DIALOG_DAENA_6, SceneNameConstants.WORLD_MAP)));
        Assert.That(Guide.IsRunning);
    }

    [Test]
    public void A_profile_that_comes_in_between_and_has_won_map_2_sees_no_more_of_it()
    {
        FollowUntilStep(FOCUS_BUTTON_HERO);
        User.InfoData.GetMap(1)!.Star = User.InfoData.GetMap(2)!.Star = 1;
        EventManager.RestoreData();
        Player.Step(2);

        Assert.That((Guide.IsRunning, Ui.IsInTutorial()), Is.EqualTo((false, false)));
    }

    [Test]
    public void While_the_player_looks_at_what_he_has_done_no_press_leads_him_away()
    {
        FollowUntilStep(DIALOG_LUCIUS_1);
        Settle();
        Assert.That(Ui.DialogUi.IsShowing, Is.False);

        Click(Player.Find<HeroScene>().close);
        Settle();
        Assert.That((Scenes.GetCurrentScreen(), Ui.DialogUi.IsShowing), Is.EqualTo((SceneNameConstants.HERO_ROOM, false)));

        Player.StepUntil(() => Ui.DialogUi.IsShowing, atMost: 2);
    }

    [TestCase(DIALOG_DAENA_8, Description = "those are the first")]
    [TestCase(FOCUS_BUTTON_RUNE)]
    public void Told_again_to_who_has_her_runes_it_brings_no_more(int step)
    {
        ComeTo(step);
        User.TutorialData.ClearData();
        User.TutorialData.AddFullGroupGamePlayTutorial();
        Guide.ExecuteStepTutorial(DIALOG_DAENA_8);
        FollowUntil(() => User.TutorialData.CheckStepComplete(DIALOG_DAENA_8));

        Assert.That(Runes.Runes, Has.Count.EqualTo(3));
    }

    /// <summary>The lesson on runes begins once map 1 is won.</summary>
    void ComeTo(int step)
    {
        if (BaseData.Instance.GetStepTutorialData(step)!.groupId == GROUP_5 && !User.InfoData.CheckUnlockMap(1))
        {
            FollowUntil(() => HasLearned(GROUP_2));
            User.InfoData.GetMap(1)!.Star = 1;
            User.InfoData.AddStackSaveData();
            StartAgain();
        }
        FollowUntilStep(step);
    }

    /// <summary>So many more alike, of which Lucius wears as many as he has places for but one.</summary>
    static void HaveRunes(int count)
    {
        for (; count > 0; count--)
        {
            var rune = new RuneItem(RuneType.Damage, star: 0);
            Runes.AddRune(rune);
            if (Runes.GetHeroRunes(Lucius).Count < ConfigStatics.RUNE_MAX_NUMBER_EQUIP - 1)
                Runes.EquipRune(rune, Lucius, Runes.GetHeroRunes(Lucius).Count);
        }
    }

    void StartAgain()
    {
        Restart();
        StartServices();
        GoHome();
    }

    void GoHome()
    {
        Scenes.GoHome();
        Settle();
        Player.Step(1.5f);
    }
}
