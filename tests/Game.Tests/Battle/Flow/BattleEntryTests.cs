using System.Reflection;

namespace Lampway.Tests;

/// <summary>Tests the ways into a battle and out of it.</summary>
public class BattleEntryTests : BattleTest
{
    [Test]
    public void A_new_player_begins_with_the_prologue_wins_the_first_map_and_finds_his_stars_and_the_second_open()
    {
        Startup.Start(World);
        StepUntil(() => GameController.IsReady, atMost: 15);
        Assert.That((Controller.Heroes.Count, Map.Spots.Count(spot => spot.myTower != null)), Is.EqualTo((3, 2)));
        BaseUser.Instance.Daily.Rollup.SetFirstOpened(true);

        SkipTheGuide();
        Player.Screen.Tap("map_2");
        Player.Step(3);
        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.WORLD_MAP), "A locked map shouldn't open");

        var energy = Energy;
        Player.Screen.Tap("map_1");
        Settle();
        Player.Screen.Tap("hero_0");
        Player.Screen.Tap("startButton");
        StepUntil(() => GameController.IsReady, atMost: 4);
        Assert.That(Energy, Is.EqualTo(energy - Price));
        Assert.That(Controller.Heroes, Has.Count.EqualTo(1));
        Assert.That(SoundManager.Instance.bgm.clip, Is.EqualTo(Map.musicSound));

        Settle();
        Player.Screen.Tap("ok");   // closes the message about new towers
        WinWithArchers();
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP), atMost: 5);
        Player.Screen.Tap("continue");
        StepUntil(() => Player.Sees("map_2/lamp"), atMost: 4);
        var sound = SoundManager.Instance;
        Assert.That(Player.Sees("map_1/first/star"));
        Assert.That(Player.Sees("map_2/first/star"), Is.False);
        Assert.That(Player.Sees("map_3/lamp"), Is.False);
        Assert.That((sound.bgm.clip, sound.bgm.muted, sound.environment.clip), Is.EqualTo((sound.m_menu[1], false, (SoundClip?)null)));

        PlayFromFlag("map_2");
        StepUntil(() => GameController.IsReady, atMost: 4);
        Assert.That(StartGameData.selectedMapId, Is.EqualTo(2));
    }

    /// <summary>Leaves the prologue by its skip button. All lessons of the menus count as finished.</summary>
    void SkipTheGuide()
    {
        for (var lesson = AnyTutorialConstants.GROUP_1; lesson < 10; lesson++)
            BaseUser.Instance.TutorialData.AddFullGroupTutorialFollowId(lesson);
        StepUntil(() => Player.Sees("skipAllBtn"), atMost: 15);
        Player.Screen.Tap("skipAllBtn");
        Player.Screen.Tap("yes");
        Settle();
    }

    [Test]
    public void Two_presses_pay_once_and_without_energy_nothing_begins()
    {
        BeginAtHome(battles: 2);
        GamePlayUtils.PlayGame(canShowLoading: true);
        GamePlayUtils.PlayGame(canShowLoading: true);
        StepUntil(() => GameController.IsReady);
        Assert.That(Energy, Is.EqualTo(Price));

        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        StepUntil(() => GameController.IsReady);
        Assert.That((Energy, Scenes.GetCurrentScreen()), Is.EqualTo((0, SceneNameConstants.GAME_PLAY)));

        var battle = Controller;
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        Settle();
        Assert.That((battle.Exists(), Scenes.GetCurrentScreen()), Is.EqualTo((true, SceneNameConstants.NOTIFY_POPUP)));
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Does.Not.Contain("?"), "The message has no buttons to answer with, so it should ask nothing");
    }

    [Test]
    public void Energy_that_has_come_back_during_a_battle_pays_for_its_restart()
    {
        BeginAtHome(battles: 1);
        GamePlayUtils.PlayGame(canShowLoading: true);
        StepUntil(() => GameController.IsReady);
        Player.Step(1);
        Host.Sleep(TimeSpan.FromHours(5));
        var battle = Controller;

        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        Settle();
        Assert.That(battle.Exists(), Is.False);
    }

    [Test]
    public void A_game_that_ends_while_a_battle_loads_has_paid_nothing_for_it([Values] bool isReplay, [Values] bool isReady)
    {
        BeginAtHome(battles: 2);
        GamePlayUtils.PlayGame(canShowLoading: true);
        if (isReplay)
        {
            StepUntil(() => GameController.IsReady);
            GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        }
        StepUntil(() => LoadingBar.Instance.rootGo.alpha < 1);
        if (isReady)
            Player.Step(1);

        Restart();
        StartServices();

        Assert.That(Energy, Is.EqualTo(Price * (2 - (isReplay ? 1 : 0) - (isReady ? 1 : 0))));
    }

    [Test]
    public void After_a_battle_its_heroes_are_listed_first_and_the_tab_last_shown_opens_until_another_player_comes()
    {
        const int Daena = (int)HeroType.Daena;
        BeginAtHome(battles: 1);
        BaseUser.Instance.InfoData.GetHeroItem(Daena)!.SetUnlock(true);
        Choose();
        Player.Screen.Tap("enemiesTab");
        Player.Screen.Tap($"hero_{Daena}");
        Player.Screen.Tap("startButton");
        StepUntil(() => GameController.IsReady);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Quit);
        Player.Step(3);
        Assert.That(Choose(), Is.EqualTo((First: Daena, ShowsEnemies: true)));

        BaseUser.BeginAnewForNext();
        Settle();
        Assert.That(Choose(), Is.EqualTo((First: (int)HeroType.Lucius, ShowsEnemies: false)));

        (int First, bool ShowsEnemies) Choose()
        {
            StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
            Scenes.PopUp(SceneNameConstants.SELECT_HERO, new RewardGamePlayData { callback = SelectHeroScene.BeginIfAsked });
            Settle();
            return (Player.Find<ButtonHeroUI>().id, Player.Sees("enemyList"));
        }
    }

    [Test]
    public void Start_end_and_replay_are_reported()
    {
        BeginAtHome(battles: 2);
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NIGHTMARE, mapId: 2);
        BaseUser.Instance.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, 4 * Price);
        StartGameData.ChooseHeroes([SettingSelectHeroData.Nobody, (int)HeroType.Lucius]);
        GamePlayUtils.PlayGame(canShowLoading: true);
        StepUntil(() => GameController.IsReady);
        Controller.UpdateUI(isVictory: true);
        Player.Step(1);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay, Controller.Result);

        var start = "map_2_1.*stage_start,parameters:stage,2001,hero_2,0,level_hero_2,1}.*start_nightmare_2";
        var log = string.Concat(LocalBackend.Current.Files.Read(LocalAnalytics.LogFile)!.Where(letter => !"[]\"\n".Contains(letter)));
        Assert.That(log, Does.Match($"{start}.*max_normal_stage,value:2.*stage_end,parameters:stage,2001,win,1,.*map_2_NIGHTMARE_6.*{start}.*replay_campaign.*state,0"));
    }

    [TestCase(1, "map_1.csv")]
    [TestCase(20, "Maps/map_20")]
    public void A_battle_that_cannot_be_set_up_leads_home_with_the_energy(int map, string named)
    {
        UseFiles(("levels/campaign/map_1.csv", "wave\n0"), ("objects/Maps/map_20.xml", "<nosuchpart />"));
        BeginAtHome(battles: 1);
        StartGameData.ChooseMap(map);

        GamePlayUtils.PlayGame(canShowLoading: true);
        Player.Step(2);

        ExpectReport(named);
        Assert.That((Energy, Scenes.StackScreenBottom(), Scenes.IsShowLoading()), Is.EqualTo((Price, SceneNameConstants.WORLD_MAP, false)));
        Assert.That(Player.Describe(), Does.Contain(LocalizeUtils.GetText(LocalizeKey.SOCIAL_ERROR)));
    }

    [Test]
    public void So_does_one_whose_set_up_fails_half_way()
    {
        BeginAtHome(battles: 1);
        GamePlayUtils.PlayGame(canShowLoading: true);
        StepUntil(() => !GameController.IsNull);
        EventManager.FinishLoadHeroData += () => throw new InvalidOperationException("a hero without a head");
        Player.Step(5);

        ExpectReport("a hero without a head");
        Assert.That((Energy, Scenes.StackScreenBottom(), Scenes.IsShowLoading()), Is.EqualTo((Price, SceneNameConstants.WORLD_MAP, false)));
    }

    [Test]
    public void Replays_and_quits_leave_no_object_and_no_listener_behind()
    {
        BeginAtHome(battles: 10);
        Player.Step(2);
        World.First<WorldMapScene>()!.UpdateBadge();   // the schedule of feasts has arrived since the map was opened, and changes its badges
        var before = Objects();
        StartGameData.ChooseHeroes([(int)HeroType.Lucius, (int)HeroType.Daena]);
        HashSet<(int Objects, string Listeners, int Gold, int Wave, float Speed)> beginnings = [];

        for (var round = 0; round < 2; round++)
        {
            GamePlayUtils.PlayGame(canShowLoading: true);
            Fight();
            GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
            Fight();
            GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Quit);
            Player.Step(3);
            Assert.That(Objects(), Is.EqualTo(before));
        }
        Assert.That(beginnings, Has.Count.EqualTo(1));

        void Fight()
        {
            StepUntil(() => GameController.IsReady);
            beginnings.Add((Objects(), Listeners(), Battle.Gold, Battle.CurrentWave, World.Clock.Scale));
            Build(spot: 0, TowerType.Archer);
            Build(spot: 1, TowerType.Barrack);
            CallWave();
            GamePlayScene.Instance.OnClickBtnSpeed();
            Player.Step(8);
        }
    }

    [Test]
    public void Who_leaves_before_the_result_is_shown_keeps_his_victory_and_is_not_followed_by_it()
    {
        Begin();
        Controller.UpdateUI(isVictory: true);
        Player.Step(.5f);

        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Quit);
        Player.Step(4);

        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
        Assert.That(BaseUser.Instance.InfoData.CheckUnlockMap(1));
        Assert.That(GameController.isEndGame, Is.False);
    }

    [TestCase(DifficultyType.NORMAL, "campaign")]
    [TestCase(DifficultyType.NIGHTMARE, "campaign")]
    [TestCase(DifficultyType.HELL, "hell")]
    public void On_hell_others_come_to_the_first_map(DifficultyType difficulty, string folder)
    {
        Startup.StartBattle(World, new Battleground(GameMode.CAMPAIGN, 1), difficulty);
        StepUntil(() => GameController.IsReady);

        var level = CSVReader.Read(World.Content.Load<TextFile>($"levels/{folder}/map_1")!);
        Assert.That(GameData.Instance.enemyWaves.SelectMany(wave => wave.listEnemies).Select(enemy => enemy.id), Is.EqualTo(level.Select(row => row.Int("enemy_id"))));
    }

    [Test]
    public void The_back_key_and_a_return_to_the_window_pause_once_and_lock_the_camera_meanwhile([Values] bool byKey)
    {
        Begin();
        if (byKey)
            Player.Press(Key.Escape);
        for (var i = 0; i < 2 && !byKey; i++)
        {
            World.Suspend(true);
            World.Suspend(false);
        }
        Settle();
        Assert.That((Scenes.GetCurrentScreen(), CameraController.Instance.cameraState), Is.EqualTo((SceneNameConstants.PAUSE_POPUP, CameraController.CAMERA_STATE.LOCK)));

        Player.Press(Key.Escape);
        Player.Step(1);
        Assert.That((Scenes.GetCurrentScreen(), CameraController.Instance.cameraState), Is.EqualTo((SceneNameConstants.GAME_PLAY, CameraController.CAMERA_STATE.FREE)));
    }

    [TestCase(false, true, new[] { 2, 1, 2, 1 })]
    [TestCase(true, true, new[] { 2, 3, 1, 2 })]
    [TestCase(false, false, new[] { 2, 3, 1, 2 })]
    public void Only_members_have_a_third_speed_where_one_can_become_a_member(bool isMember, bool hasStore, int[] speeds)
    {
        Backend.Get<LocalStore>().IsOpen = hasStore;
        Begin();
        BaseUser.Instance.ShopData.MemebershipData.currentDay = isMember ? 1 : 0;

        foreach (var speed in speeds)
        {
            GamePlayScene.Instance.OnClickBtnSpeed();
            Assert.That(World.Clock.Scale, Is.EqualTo(speed));
        }
    }

    /// <summary>Starts a map from its flag, with the heroes who are already chosen.</summary>
    void PlayFromFlag(string flag)
    {
        Player.Screen.Tap(flag);
        Settle();
        Player.Screen.Tap("startButton");
    }

    /// <summary>Opens the world map with energy for so many battles. The first map counts as won, so that no news about it appears.</summary>
    void BeginAtHome(int battles)
    {
        StartServices();
        Scenes.GoHome();
        Settle();
        BaseUser.Instance.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, battles * Price - Energy);
        BaseUser.Instance.InfoData.GetMap(1)!.Star = 1;
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
    }

    int Objects() => World.Roots.Sum(Count);

    static int Count(Node node) => 1 + node.Children.Sum(Count);

    /// <summary>Describes the listeners of all game events, to find those that a battle has left behind.</summary>
    static string Listeners() => string.Join(' ', typeof(EventManager).GetProperties(BindingFlags.Static | BindingFlags.NonPublic)
        .Select(bus => bus.GetValue(null)!)
        .SelectMany(bus => bus.GetType().GetFields().Select(it => it.GetValue(bus)))
        .OfType<Delegate>()
        .SelectMany(listeners => listeners.GetInvocationList())
        .Select(listener => $"{listener.Method.DeclaringType!.Name}.{listener.Method.Name}"));

    /// <summary>Wins the map only by tapping: builds or upgrades on the next spot round the bend whenever there is enough gold.</summary>
    void WinWithArchers()
    {
        StepUntil(() => Player.Sees("callwave") && !Scenes.IsShowLoading());
        Assert.That(Player.Sees("openinghint/build"));
        Player.Screen.Tap("callwave", times: 2);
        var spots = Map.Spots.Skip(2).Take(5).ToList();
        foreach (var choice in (string[])["archer", "upgrade"])
        {
            foreach (var spot in spots)
            {
                StepUntil(() => GameController.isEndGame || Battle.Gold >= (spot.myTower?.nextLevelTower[0] ?? Controller.basicTower[0]).cost, atMost: 600);
                if (GameController.isEndGame)
                    return;

                // Taps above the tower's foot, because a hero may stand in front of that.
                Player.Map.Tap(spot.Position.X, spot.Position.Y + (spot.myTower == null ? 0 : 1));
                Player.Screen.Tap($"wheel/{choice}", times: 2);
            }
        }
        Assert.That(Player.Sees("openinghint"), Is.False);
        StepUntil(() => GameController.isEndGame, atMost: 600);
    }
}
