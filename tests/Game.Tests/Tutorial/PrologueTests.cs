using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>Tests the prologue at the Last Lamp, also if it is interrupted anywhere.</summary>
public class PrologueTests : FirstStepsTest
{
    /// <summary>What the player may be doing when a lesson begins. Each is started again as soon as it is over.</summary>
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

    [TestCase(FOCUS_ARCHER_TOWER), TestCase(FOCUS_ITEM_POWER), TestCase(DIALOG_GALE_0), TestCase(SHOW_ANIM_1)]
    public void Killed_before_its_end_it_begins_anew_and_gives_nothing_twice(int step)
    {
        Open();
        FollowUntilStep(SHOW_ANIM_0);
        var jars = Jars.Quantity;
        FollowUntilStep(step);

        Restart();
        Open();
        FollowUntilStep(DIALOG_BOSS_0);
        Assert.That(StartGameData.IsStory);
        Assert.That(GameData.Instance.CurrentWave, Is.Zero);
        Assert.That(GameData.Instance.Gold, Is.EqualTo(GameData.Instance.StartGold));

        FollowUntil(() => HasLearned(GROUP_0));
        Assert.That(Jars.Quantity, Is.EqualTo(jars));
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
            Assert.That(MapTutorial.IsNull || !MapTutorial.Instance.IsPlaying, "No scene should follow once the prologue is skipped");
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
        var inside = new Rect(card.Min + Vector2.One, card.Max - Vector2.One);
        Assert.That(Ui.FocusUi.dark.Children.Where(piece => piece is { Active: true, Name: "shade" } && !piece.Get<Box>()!.WorldArea.Within(inside).IsEmpty), Is.Empty);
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
    public void Two_grown_guardians_stand_there_from_the_start_for_nothing_and_cannot_be_turned_into_gold()
    {
        Open();
        FollowUntilStep(DIALOG_BOSS_0);
        var guardians = MapController.Instance.Spots.Select(spot => spot.myTower).OfType<GuardianTower>().ToList();
        Assert.That(guardians.Select(tower => (tower.Info, tower.GetSkillLevel(0), tower.GetSkillLevel(1), tower.canAttack, tower.unsellable)),
            Is.EqualTo(new[] { (new TowerInfo(3, 3, 0), 3, 3, true, true), (new TowerInfo(3, 3, 1), 3, 3, true, true) }));
        Assert.That(GameData.Instance.Gold, Is.EqualTo(GameData.Instance.StartGold));
    }

    /// <summary>This must happen whether or not Lydia's scene is skipped. It waits for a player who never stops choosing a tower, but not for ever.</summary>
    [Test]
    public void Ten_seconds_into_the_second_wave_Lydia_comes_and_into_the_third_the_jar_is_opened_and_both_strike_a_crowd([Values] bool skips, [Values] bool isChoosing)
    {
        const float Reading = .6f;
        var due = isChoosing ? 10 + MapTutorial.PatienceSeconds : 10;
        Open();
        FollowUntilStep(FOCUS_SPAWN_WAVE);
        List<double> waves = [];
        EventManager.NewWaveStarted += _ => waves.Add(World.Clock.Now);

        FightUntil(() => MapTutorial.Instance.IsPlaying);
        Assert.That(World.Clock.Now - waves[1], Is.InRange(due, due + Reading));
        if (skips)
            Player.Screen.Tap("skip");
        FollowUntilStep(FOCUS_TARGET_USE_SKILL);
        Assert.That(EnemiesAtHand(), Is.GreaterThanOrEqualTo(6));

        FightUntil(() => Guide.IsCurrentTutorial(DIALOG_DAENA_4));
        Assert.That(World.Clock.Now - waves[2], Is.InRange(due, due + Reading));
        FollowUntilStep(FOCUS_TARGET_USE_POWER);
        Assert.That(EnemiesAtHand(), Is.GreaterThanOrEqualTo(10));

        void FightUntil(Func<bool> done) => FollowUntil(() =>
        {
            if (isChoosing && GameData.Instance.CurrentWave > 0 && !Ui.IsInTutorial())
                Doings["choosing a tower"]();
            return done();
        });

        int EnemiesAtHand()
        {
            Player.Step(.1f);
            var mark = CameraController.Instance.myCamera.ToWorld(Ui.FocusUi.ring.Node.Get<Box>()!.WorldArea.Centre).AsVector2();
            List<BaseEnemy> enemies = [];
            EnemySpawner.Instance.Node.GetAll(enemies);
            return enemies.Count(enemy => !enemy.isDead && Vector2.Distance(enemy.Position.AsVector2(), mark) < 1.3f);
        }
    }

    [Test]
    public void A_tower_that_is_being_chosen_is_built_before_the_next_lesson_and_hasty_clicks_dont_dismiss_its_speech()
    {
        Open();
        FollowUntil(() => GameData.Instance.CurrentWave == 3 && !Guide.IsRunning);
        GameData.Instance.Gold += 100;
        var spot = MapController.Instance.Spots.First(spot => spot.myTower == null);
        Player.Step(9.5f);
        TowerOption.Instance.OpenFor(spot);
        Player.Step(2);
        Assert.That(Guide.IsRunning, Is.False);

        Player.Screen.Tap("archer", times: 2);
        Assert.That(spot.myTower, Is.InstanceOf<ArcherTower>());

        Player.StepUntil(() => Ui.DialogUi.IsShowing, atMost: 2);
        FollowOnce();
        FollowOnce();
        Assert.That((Guide.currentTutorialId, Ui.DialogUi.IsShowing), Is.EqualTo((DIALOG_DAENA_4, true)));
    }

    [Test]
    public void The_way_out_is_there_from_the_first_scene_to_the_last_and_covers_nothing_and_goes_with_the_prologue()
    {
        Open();
        FollowUntilStep(SHOW_ANIM_0);
        FollowUntil(() =>
        {
            if (HasLearned(GROUP_0))
                return true;

            Assert.That(Ui.skipAllBtn.ActiveInTree, $"The button that skips the prologue is missing in step {Guide.currentTutorialId}");
            foreach (var other in Beside().Where(other => other is { ActiveInTree: true }))
                Assert.That(AreaOf(other!).Within(AreaOf(Ui.skipAllBtn)).IsEmpty, $"The button that skips the prologue lies over {other!.Name} in step {Guide.currentTutorialId}");
            return false;
        });

        FollowUntilStep(DIALOG_DAENA_6);
        Assert.That(Ui.skipAllBtn.Active, Is.False);

        IEnumerable<Node?> Beside() =>
        [
            Ui.FocusUi.ring.Node, Ui.FocusUi.plate.Node, Ui.DialogUi.box.Node, World.First<BattleCounters>()?.Node, World.First<StoryHint>()?.Node,
            Player.Sees("skip") ? Player.Find<Box>("skip").Node : null,
        ];
        static Rect AreaOf(Node widget) => widget.Get<Box>()!.WorldArea;
    }

    [Test]
    public void The_first_strike_is_asked_for_within_the_circle_that_is_shown()
    {
        Open();
        FollowUntilStep(FOCUS_TARGET_USE_SKILL);
        Player.Step(.5f);
        var circle = RangeCircles.Instance.range1.Node;
        var place = CameraController.Instance.myCamera.ToWorld(Ui.FocusUi.ring.Node.Get<Box>()!.WorldArea.Centre);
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
        Assert.That(Ui.skipAllBtn.Active, Is.False);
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
        EventManager.OnFinishGameTutorial(isVictory: false);
        Assert.That(MapTutorial.Instance.IsWon, Is.False);

        EventManager.OnFinishGameTutorial(isVictory: true);
        Player.StepUntil(() => Guide.IsRunning, atMost: 15);
        Assert.That(Guide.currentTutorialId, Is.EqualTo(DIALOG_BOSS_1));

        FollowUntil(() => HasLearned(GROUP_0));
    }

    [Test]
    public void The_counters_are_there_from_the_start_and_each_button_appears_with_its_lesson_and_stays()
    {
        Open();
        FollowUntilStep(DIALOG_BOSS_0);
        Assert.That(Player.Sees("lives"));
        Assert.That(Player.Sees("gold"));
        Assert.That(Player.Sees("wave"));
        Assert.That(Shown(), Is.Empty);

        FollowUntilStep(FOCUS_SKILL_LYDIA);
        Assert.That(Shown(), Is.EqualTo(["hero", "hero", "hero", "skill"]));

        FollowUntilStep(DIALOG_BOSS_1);
        Assert.That(Shown(), Is.EqualTo(["bag", "hero", "hero", "hero", "skill", "skill", "skill"]));

        static IEnumerable<string> Shown() =>
            new[] { Controls.btnPause, Controls.btnSpeedUp, Controls.btnPowerUp }
                .Concat(Controls.listBtnHero.Select(button => button.Node)).Concat(Controls.listBtnHero.Select(button => button.mySkill.Node))
                .Where(control => control!.ActiveInTree).Select(control => control!.Name);
    }

    static HeroButton? Lydia => Controls.listBtnHero.Find(button => button is { Node.ActiveInTree: true, myHero: { id: (int)HeroType.Lydia, isDead: false } });

    /// <summary>The end of the road that is farther from Lydia.</summary>
    static Vector3 FarFromHer => new[] { .05f, .95f }.Select(percent => MapController.Instance.GetPositionByPercent(pathID: 0, laneID: 0, percent))
        .MaxBy(end => Vector3.Distance(end, Lydia?.myHero!.Position ?? end));

    /// <summary>Begins to aim Lydia's skill, which is made ready for that.</summary>
    static void Aim()
    {
        if (Lydia?.mySkill is not { Node.ActiveInTree: true } skill || skill.CheckIsSelect())
            return;

        skill.UpdateDead(time: 0);
        skill.OnPressed();
    }
}
