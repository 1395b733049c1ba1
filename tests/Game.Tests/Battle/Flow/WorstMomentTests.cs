namespace Lampway.Tests;

/// <summary>Tests taps and window events at the most unexpected moments.</summary>
public class WorstMomentTests : BattleTest
{
    const int Goblin = 0;

    static UIManager UI => UIManager.Instance;
    static NewEnemyItemUI Notice => UI.Node.GetBelow<NewEnemyItemUI>(inactive: true)!;

    [Test]
    public void Whatever_opens_as_the_battle_ends_gives_way_to_one_result([Values("pause", "newenemy", "window")] string what, [Range(-1, 2)] int framesAfterEnd)
    {
        Begin();
        GamePlayScene.Instance.OnClickBtnSpeed();
        Notice.Show(Goblin);
        var gems = BaseUser.Instance.MoneyData.Ruby;

        for (var frame = -1; frame <= 2; frame++)
        {
            if (frame == framesAfterEnd)
                Open(what);
            if (frame == 0)
                Controller.UpdateUI(isVictory: true);
            Tick(1);
        }
        Player.Step(5);

        Assert.That((Scenes.GetCurrentScreen(), World.Clock.Scale), Is.EqualTo((SceneNameConstants.REWARD_POPUP, 0)));
        Assert.That(Scenes.IsSceneActive(SceneNameConstants.PAUSE_POPUP), Is.False);
        Assert.That(Scenes.IsSceneActive(SceneNameConstants.NEW_ENEMY_SCENE), Is.False);
        Assert.That((BaseUser.Instance.MoneyData.Ruby - gems, CameraController.Instance.cameraState), Is.EqualTo((Controller.Result!.Gem, CameraController.CAMERA_STATE.LOCK)));
    }

    [Test]
    public void Of_two_that_open_in_one_frame_each_holds_the_battle_until_it_is_closed(
        [Values("pause", "newenemy", "window", "question")] string first, [Values("pause", "newenemy", "window", "question")] string second)
    {
        Begin();
        GamePlayScene.Instance.OnClickBtnSpeed();
        Notice.Show(Goblin);
        var enemy = Spawn(Goblin);
        Open(first);
        Open(second);
        Settle();

        var place = enemy.Position;
        while (Scenes.GetCurrentScreen() != SceneNameConstants.GAME_PLAY)
        {
            Player.Step(.5f);
            Assert.That(enemy.Position, Is.EqualTo(place), Scenes.GetCurrentScreen());
            Player.Press(Key.Escape);
            Settle();
        }
        Player.Step(.5f);
        Assert.That(enemy.Position, Is.Not.EqualTo(place));
        Assert.That(World.Clock.Scale, Is.EqualTo(2));
    }

    [Test]
    public void A_popup_that_opens_while_the_battle_loads_holds_it_only_once_it_is_ready()
    {
        Begin();
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        Open("question");

        StepUntil(() => GameController.IsReady, atMost: 4);
        Tick(2);
        Assert.That((Scenes.GetCurrentScreen(), World.Clock.Scale), Is.EqualTo((SceneNameConstants.REQUIRE_QUIT_POPUP, 0)));
    }

    [Test]
    public void An_end_behind_a_question_closes_that_and_the_pause_below_it()
    {
        Begin();
        Player.Screen.Tap("pause");
        Player.Screen.Tap("quit");

        Controller.UpdateUI(isVictory: false);
        Player.Step(5);

        Assert.That((Scenes.GetCurrentScreen(), Scenes.IsSceneActive(SceneNameConstants.PAUSE_POPUP)), Is.EqualTo((SceneNameConstants.REWARD_POPUP, false)));
    }

    [Test]
    public void The_end_closes_the_ring_and_the_controls_take_no_more_orders()
    {
        Begin(map: 1, HeroType.Lucius);
        Map.Spots[0].OnPressed();
        Player.Step(.5f);
        Assert.That(TapsOnPause(), Is.Not.Empty);

        Controller.UpdateUI(isVictory: true);
        Player.Step(.5f);

        Assert.That((TowerOption.Instance.ring.Node.Active, UI.myUIState), Is.EqualTo((false, UI_STATE.FREE)));
        Assert.That(TapsOnPause(), Is.Empty);
    }

    [Test]
    public void The_enemy_that_takes_the_last_life_raises_the_alarm_and_those_after_it_do_not()
    {
        Begin();
        var alarm = Player.Find<GateFlare>().look;
        Battle.CurrentHealth = 1;
        Spawn(Goblin);

        StepUntil(() => GameController.isEndGame, atMost: 120);
        Assert.That(alarm.alpha, Is.Positive);
        Player.Step(1.5f);

        EventManager.OnEnemyPassGate(Spawn(Goblin));
        Assert.That(alarm.alpha, Is.Zero);
    }

    [Test]
    public void A_window_minimised_while_loading_or_before_the_result_only_delays_them()
    {
        Begin();
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        Minimise(seconds: 20);
        StepUntil(() => GameController.IsReady, atMost: 4);
        Settle();
        Assert.That((Scenes.GetCurrentScreen(), World.Clock.Scale), Is.EqualTo((SceneNameConstants.GAME_PLAY, 1)));

        Controller.UpdateUI(isVictory: true);
        Minimise(seconds: 20);
        Player.Step(3);
        Assert.That((Scenes.GetCurrentScreen(), Scenes.IsSceneActive(SceneNameConstants.PAUSE_POPUP)), Is.EqualTo((SceneNameConstants.REWARD_POPUP, false)));
    }

    [Test]
    public void A_window_minimised_at_double_speed_with_the_ring_open_comes_back_paused_and_goes_on_as_it_was()
    {
        Begin();
        var enemy = Spawn(Goblin);
        Player.Screen.Tap("speed");
        Map.Spots[0].OnPressed();
        Player.Step(1);
        var place = enemy.Position;
        var gold = Battle.Gold;

        Minimise(seconds: 60);
        Player.Step(2);
        Assert.That(Vector3.Distance(enemy.Position, place), Is.LessThan(.2f));
        Player.Screen.Tap("resume");
        Player.Screen.Tap("archer", times: 2);

        Assert.That((World.Clock.Scale, gold - Battle.Gold), Is.EqualTo((2, Map.Spots[0].myTower!.cost)));
    }

    void Open(string what)
    {
        switch (what)
        {
            case "pause": GamePlayScene.Instance.OnClickPause(); break;
            case "newenemy": Notice.OnClickBtn(); break;
            case "window": Minimise(seconds: 0); break;
            case "question": Scenes.PopUpOnce(SceneNameConstants.REQUIRE_QUIT_POPUP, RequirePopupData.Quit()); break;
        }
    }

    List<Image> TapsOnPause()
    {
        List<Image> hit = [];
        World.Taps.At(World.Screen.Size - new Vector2(40), hit);
        return hit;
    }

    void Minimise(float seconds)
    {
        World.Suspend(true);
        World.Step(seconds);
        World.Suspend(false);
    }
}
