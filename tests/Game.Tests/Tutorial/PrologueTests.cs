using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>The story at the Last Lamp, wherever it is broken off.</summary>
public class PrologueTests : FirstStepsTest
{
    /// <summary>What a lesson may come upon, begun anew as soon as it is over.</summary>
    static readonly Dictionary<string, Action> Doings = new()
    {
        ["aiming"] = Aim,
        ["sending Lydia to cast"] = () =>
        {
            Aim();
            Controls.TapAt(FarFromHer);
        },
        ["leading her"] = () =>
        {
            Lydia?.OnPressed();
            Controls.TapAt(FarFromHer);
        },
        ["choosing a tower"] = () => TowerOption.Instance.OpenFor(MapController.Instance.Spots[MapTutorial.SecondSpot]),
        ["looking who comes"] = () => StartButtonManager.Instance.btnInUsed.FirstOrDefault(button => button is { IsShown: true, isSelected: false })?.OnPressed(),
    };

    static IEnumerable<string> Names => Doings.Keys;
    static UIManager Controls => UIManager.Instance;
    static PowerItem Jars => User.InfoData.GetItem((int)PowerType.Jupiter)!;

    [TestCaseSource(nameof(Names))]
    public void The_story_goes_on_for_whoever_is_just(string doing)
    {
        Open();
        FollowUntil(() => GameData.Instance.CurrentWave > 0);
        FollowUntil(() =>
        {
            if (!Ui.IsInTutorial() && !MapTutorial.IsNull && !MapTutorial.Instance.IsWon)
                Doings[doing]();
            return SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.WORLD_MAP;
        });
    }

    [TestCase(FOCUS_ARCHER_TOWER), TestCase(FOCUS_ITEM_POWER), TestCase(DIALOG_BOSS_1)]
    public void Killed_before_the_lamp_is_held_it_begins_anew_and_gives_nothing_twice(int step)
    {
        Open();
        FollowUntilStep(SHOW_ANIM_0);
        var jars = Jars.Quantity;
        FollowUntilStep(step);

        Restart();
        Open();
        FollowUntilStep(DIALOG_BOSS_0);
        Assert.That((StartGameData.IsStory, GameData.Instance.CurrentWave, GameData.Instance.Gold), Is.EqualTo((true, 0, GameData.Instance.StartGold)));

        FollowUntil(() => HasLearned(GROUP_0));
        Assert.That(Jars.Quantity, Is.EqualTo(jars));
    }

    [Test]
    public void Killed_in_its_last_scenes_it_needs_no_second_victory()
    {
        Open();
        FollowUntilStep(DIALOG_GALE_0);

        Restart();
        Open();
        FollowUntilStep(DIALOG_DAENA_6);
    }

    [TestCase(DIALOG_BOSS_0), TestCase(FOCUS_BARRACK_TOWER), TestCase(FOCUS_SPAWN_WAVE), TestCase(FOCUS_SKILL_LYDIA), TestCase(FOCUS_TARGET_USE_POWER), TestCase(DIALOG_BOSS_1)]
    public void Skipped_at_any_point_it_leads_to_the_world_map_and_is_never_heard_again(int step)
    {
        Open();
        FollowUntilStep(step);
        var jars = Jars.Quantity;

        Ui.SkipAllButtonClick();
        Player.StepUntil(() => Player.Sees("yes"), atMost: 3);
        Player.Screen.Tap("yes");
        Player.StepUntil(() =>
        {
            Assert.That(MapTutorial.IsNull || !MapTutorial.Instance.IsPlaying, "no scene follows");
            return SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.WORLD_MAP;
        }, atMost: 10);
        Player.Step(3);

        Assert.That((HasLearned(GROUP_0), Jars.Quantity), Is.EqualTo((true, jars)));
        Assert.That(!Guide.IsRunning || Guide.currentTutorialId > SHOW_ANIM_1);
    }

    [Test]
    public void Told_once_more_it_is_told_whole_and_gives_nothing_and_can_be_left()
    {
        Open();
        User.TutorialData.AddFullGroupGamePlayTutorial();
        Jars.Quantity = 0;

        FollowUntil(() => GameData.Instance.CurrentWave > 0);
        Player.Press(Key.Escape);
        Player.Step(1);
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.PAUSE_POPUP));
        SceneManager.Instance.Close();

        FollowUntilStep(FOCUS_TARGET_USE_POWER);
        FollowUntil(() => SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.WORLD_MAP);
        Assert.That(Jars.Quantity, Is.Zero);
    }

    [Test]
    public void Escape_asks_in_the_first_telling_whether_to_quit_and_a_return_to_the_window_doesnt_pause()
    {
        Open();
        FollowUntilStep(FOCUS_BARRACK_TOWER);
        World.Suspend(true);
        World.Suspend(false);
        Player.Step(1);
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.GAME_PLAY));

        Player.Press(Key.Escape);
        Player.Step(1);
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.REQUIRE_QUIT_POPUP));
        Player.Screen.Tap("music");
        Assert.That(BaseUser.Instance.SettingData.music, Is.Zero);

        Player.Screen.Tap("no");
        Player.Step(1);
        FollowUntilStep(FOCUS_BUILD_SECOND_TOWER);
    }

    [Test]
    public void What_her_skill_does_can_be_read_before_it_is_pressed()
    {
        Open();
        FollowUntilStep(FOCUS_SKILL_LYDIA);
        var skill = MapTutorial.SkillOfLydia!;
        World.Input.MoveTo(skill.Node.Get<Box>()!.WorldArea.Centre);
        Player.Step(.5f);

        var card = skill.card.Node.Get<Box>()!.WorldArea;
        Assert.That(skill.card.Node.Active);
        Assert.That(Ui.FocusUi.dark.Children.Where(piece => piece is { Active: true, Name: "shade" } && !piece.Get<Box>()!.WorldArea.Within(card).IsEmpty), Is.Empty);
    }

    [Test]
    public void The_hand_makes_way_for_the_card_that_tells_who_is_coming()
    {
        Open();
        FollowUntilStep(FOCUS_SPAWN_WAVE);
        FollowUntil(() => Controls.wavepreview!.Node.Active);
        Player.Step(.5f);

        Assert.That(GuideLookTests.AreaOfHand().Within(Controls.wavepreview!.box.WorldArea).IsEmpty);
    }

    [Test]
    public void Who_is_new_there_is_announced()
    {
        Open();
        FollowUntil(() => GameData.Instance.CurrentWave > 0);
        FollowUntil(() => World.First<NewEnemyItemUI>() != null);
    }

    [Test]
    public void The_first_strike_is_asked_for_within_the_circle_that_is_shown()
    {
        Open();
        FollowUntilStep(FOCUS_TARGET_USE_SKILL);
        Player.Step(.5f);
        var (circle, place) = (RangeCircles.Instance.range1.Node, CameraController.Instance.myCamera.ToWorld(Ui.FocusUi.ring.Node.Get<Box>()!.WorldArea.Centre));
        Assert.That(Vector2.Distance(place.AsVector2(), circle.WorldPosition.AsVector2()), Is.LessThan(circle.WorldScale.X));
    }

    [Test]
    public void Begun_again_in_the_middle_of_a_lesson_it_begins_with_its_first()
    {
        Open();
        FollowUntilStep(FOCUS_SPAWN_WAVE);

        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        FollowUntilStep(DIALOG_BOSS_0);
        Assert.That(StartGameData.IsStory);
    }

    [Test]
    public void A_defeat_leads_back_to_its_beginning()
    {
        Open();
        FollowUntil(() => GameData.Instance.CurrentWave > 0);

        GameController.Instance.UpdateUI(isVictory: false);
        Player.StepUntil(() => Player.Sees("quit"), atMost: 10);
        Player.Screen.Tap("quit");
        Player.Step(3);

        FollowUntilStep(DIALOG_BOSS_0);
        Assert.That((GameData.Instance.CurrentWave, HasLearned(GROUP_0)), Is.EqualTo((0, false)));
    }

    [Test]
    public void Whoever_wins_before_a_lesson_is_spared_it_and_hears_the_end()
    {
        Open();
        FollowUntil(() => GameData.Instance.CurrentWave > 0);
        while (!MapTutorial.Instance.IsWon)
        {
            GameController.Instance.CallWave(Vector3.Zero);
            EnemySpawner.Instance.PushAllEnemyActive();
            Player.Step(.1f);
        }
        Assert.That(Guide.currentTutorialId, Is.EqualTo(FOCUS_SPAWN_WAVE));

        FollowUntil(() => HasLearned(GROUP_0));
    }

    [Test]
    public void Each_control_appears_with_its_lesson_and_stays()
    {
        Open();
        FollowUntilStep(DIALOG_BOSS_0);
        Assert.That(Shown(), Is.Empty);

        FollowUntilStep(FOCUS_SPAWN_WAVE);
        Assert.That(Shown(), Is.EqualTo(["lives", "gold", "wave"]));

        FollowUntilStep(FOCUS_SKILL_LYDIA);
        Assert.That(Shown(), Is.EqualTo(["lives", "gold", "wave", "hero", "hero", "hero", "skill"]));

        FollowUntilStep(DIALOG_BOSS_1);
        Assert.That(Shown(), Is.EqualTo(["lives", "gold", "wave", "bag", "hero", "hero", "hero", "skill", "skill", "skill"]));

        static IEnumerable<string> Shown() =>
            new[] { Controls.lives, Controls.gold, Controls.wave, Controls.btnPause, Controls.btnSpeedUp, Controls.btnPowerUp }
                .Concat(Controls.listBtnHero.Select(button => button.Node)).Concat(Controls.listBtnHero.Select(button => button.mySkill.Node))
                .Where(control => control!.ActiveInTree).Select(control => control!.Name);
    }

    static HeroButton? Lydia => Controls.listBtnHero.Find(button => button is { Node.ActiveInTree: true, myHero: { id: (int)HeroType.Lydia, isDead: false } });

    /// <summary>The end of the road to which she has the longer way.</summary>
    static Vector3 FarFromHer => new[] { .05f, .95f }.Select(percent => MapController.Instance.GetPositionByPercent(pathID: 0, laneID: 0, percent))
        .MaxBy(end => Vector3.Distance(end, Lydia?.myHero!.Position ?? end));

    /// <summary>Her skill is always ready.</summary>
    static void Aim()
    {
        if (Lydia?.mySkill is not { Node.ActiveInTree: true } skill || skill.CheckIsSelect())
            return;

        skill.UpdateDead(time: 0);
        skill.OnPressed();
    }
}
