using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>Tests the guide from the prologue through the hero room to map 1, whatever the player does in between.</summary>
public class MenuGuideTests : FirstStepsTest
{
    const int Daena = (int)HeroType.Daena, Lucius = (int)HeroType.Lucius;

    /// <summary>Unusual states of the profile when the hand points at the hero room.</summary>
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
        ["no crystals"] = () => User.MoneyData.Topaz = 0,
        ["no runes"] = () => Runes.ClearAllRune(),
        ["a full bag"] = () => Runes.LimitNumber = Runes.GetNumberRunes(),
    };

    static IEnumerable<string> Names => Surprises.Keys;
    static IEnumerable<int> Steps => Enumerable.Range(DIALOG_DAENA_6, FOCUS_BUTTON_START - DIALOG_DAENA_6 + 1);

    static RuneData Runes => User.Accessories.RuneData;

    /// <summary>The player has skipped the prologue, and already owns a rune.</summary>
    [SetUp]
    public void ComeFromThePrologue()
    {
        StartServices();
        Runes.AddRune(new RuneItem(RuneType.Damage, star: 0));
        User.Accessories.AddStackSaveData();
        Guide.ExecuteSkipTutorial();
        GoHome();
    }

    [TestCaseSource(nameof(Steps))]
    public void A_lesson_that_the_game_ends_in_begins_anew_and_nothing_is_given_or_paid_twice(int step)
    {
        FollowUntilStep(step);
        StartAgain();

        Assert.That(Guide.IsCurrentTutorial(step < FOCUS_STAGE_0 ? DIALOG_DAENA_6 : FOCUS_STAGE_0), $"The lesson should begin again, but goes on with step {Guide.currentTutorialId}");
        FollowUntil(() => HasLearned(GROUP_2));
        Assert.That(Runes.Runes.Select(rune => (rune.Star, Runes.GetWearer(rune))), Is.EquivalentTo([(1, Daena), (0, -1)]));
        Assert.That((User.MoneyData.Ruby, User.MoneyData.Topaz),
            Is.EqualTo((LockScene.Instance.InitialGem - PriceOfDaena, LockScene.Instance.InitialCrystal - RuneData.GetComposePrice(new(RuneType.Damage, star: 0))!.Quantity)));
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
        FollowUntilStep(FOCUS_BUTTON_UNLOCK);
        Player.Screen.Tap("buy");
        Player.Step(1);

        var question = Player.Find<RequireBuyItemScene>();
        var hint = Player.Find<FocusUi>();
        Assert.That(new[] { question.RequireLb.Node, question.layout }.Select(told => told.Get<Box>()!.WorldArea.Within(hint.plate.WorldArea).IsEmpty), Is.All.True);
        Assert.That(hint.hint.key, Does.EndWith("tower_confirm"));
    }

    [Test]
    public void Her_lock_is_away_while_the_hand_points_at_her_and_back_beside_her_price()
    {
        FollowUntilStep(FOCUS_HERO_TAB);
        Player.Step(.1f);
        var hers = Player.Find<HeroScene>().heroList.ItemOf(Daena)!.imgLock.Node;
        Assert.That(hers.Active, Is.False);

        FollowUntilStep(FOCUS_BUTTON_UNLOCK);
        Assert.That(hers.Active);
    }

    [Test]
    public void Who_turns_to_a_hero_who_hasnt_joined_is_led_back_to_one_who_wears_runes()
    {
        FollowUntilStep(FOCUS_ITEM_RUNE);
        Player.Find<HeroScene>().Select((int)HeroType.Lydia);

        FollowUntil(() => HasLearned(GROUP_1), atMost: 40);
        Assert.That(Runes.GetHeroRunes(Lucius), Has.Count.EqualTo(1));
    }

    [Test]
    public void Who_only_watches_sees_three_runes_fused_and_has_time_to_look_at_what_they_became()
    {
        FollowUntilStep(FOCUS_BUTTON_COMPOSE);
        Player.Step(2.5f);
        Assert.That(Guide.IsCurrentTutorial(FOCUS_BUTTON_COMPOSE));

        Player.StepUntil(() => Runes.GetHeroRunes(Daena)[0].Star == 1, atMost: 5);
        Click(Player.Find<HeroScene>().close);
        Player.Step(2.5f);
        Assert.That((Scenes.GetCurrentScreen(), Ui.DialogUi.IsShowing), Is.EqualTo((SceneNameConstants.HERO_ROOM, false)));
        Player.StepUntil(() => Ui.DialogUi.IsShowing, atMost: 1);
    }

    [Test]
    public void What_fusing_changes_is_lit_beside_the_button_that_fuses_and_dark_once_the_hand_points_elsewhere()
    {
        FollowUntilStep(FOCUS_BUTTON_HAND_COMPOSE);
        Assert.That(IsStatDark(), Is.False);

        FollowUntilStep(FOCUS_BUTTON_CLOSE);
        Assert.That(IsStatDark());

        bool IsStatDark()
        {
            Player.StepUntil(() => Ui.FocusUi.IsShowing, atMost: 1);
            var stat = Player.Find<RuneComposeContent>().stat.Node.Get<Box>()!.WorldArea.Centre;
            return Ui.FocusUi.dark.Children.Any(part => part.Active && part.Name == Ui.FocusUi.shade.Name && part.Get<Box>()!.WorldArea.Contains(stat));
        }
    }

    [Test]
    public void Who_speaks_on_the_map_leaves_the_harbours_flag_free_and_nothing_else_is_told_meanwhile()
    {
        FollowUntilStep(DIALOG_DAENA_6);
        RewardUtils.AddData(new List<BaseItem> { new(0, 5, ItemType.Ruby) }, isSaveData: true, source: "test");
        Player.Step(3);

        Assert.That(Ui.DialogUi.IsShowing);
        Assert.That(Player.Sees("money/caption"), Is.False);
        Assert.That(Player.Find<WorldMapScene>().listBtnMap[1].Node.Get<Box>()!.WorldArea.Within(Ui.DialogUi.box.WorldArea).IsEmpty);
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
    public void A_profile_that_comes_in_between_and_has_won_map_1_sees_no_more_of_it()
    {
        FollowUntilStep(FOCUS_BUTTON_HERO);
        User.InfoData.GetMap(1)!.Star = 1;
        EventManager.RestoreData();
        Player.Step(2);

        Assert.That(Guide.IsRunning, Is.False);
        Assert.That(Ui.IsInTutorial(), Is.False);
    }

    [Test]
    public void While_the_player_looks_at_what_he_has_done_no_press_leads_him_away()
    {
        FollowUntilStep(FOCUS_BUTTON_RUNE);
        Settle();
        Assert.That(Ui.FocusUi.IsShowing, Is.False);

        Click(Player.Find<HeroScene>().close);
        Settle();
        Assert.That((Scenes.GetCurrentScreen(), Ui.FocusUi.IsShowing), Is.EqualTo((SceneNameConstants.HERO_ROOM, false)));

        Player.Step(2);
        Assert.That(Ui.FocusUi.IsShowing, Is.False, "The hand should wait until Daena's welcome is over");
        Player.StepUntil(() => Ui.FocusUi.IsShowing, atMost: 1);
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
