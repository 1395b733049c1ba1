namespace Lampway.Tests;

/// <summary>Tests a battle of the tournament, from paying for it to its result.</summary>
public class TournamentBattleTests : BattleTest
{
    const int Goblin = 0, Harold = 9;

    static readonly Battleground Harbour = new(GameMode.TOURNAMENT, 0);

    static FirebaseRDB Server => FirebaseRDB.Instance;
    static int Stamina => Server.currUserTournament.tournamentEnergy;
    static TournamentConfig.Score Points => TournamentService.Instance.Config.score;
    static int Gems => (int)BaseUser.Instance.MoneyData.Ruby;

    TournamentResultScene Shown => Player.Find<TournamentResultScene>();

    [SetUp]
    public void Enter()
    {
        StartServices();
        Auth.Instance.SignInGoogle();
        Player.StepUntil(() => Auth.IsUserLoggedIn, atMost: 1);
        Player.Step(1);   // until the server has sent its rules
        Visit();
        Backend.Get<LocalDatabase>().Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "2");
        Player.Step(1);
    }

    [Test]
    public void Kills_and_seconds_won_make_the_score_that_the_player_sees_and_the_server_gets()
    {
        Begin(Harbour, HeroType.Lucius, HeroType.Daena);
        foreach (var id in (int[])[Goblin, Goblin, Harold])
            Kill(Spawn(id));
        CallWave();
        StepUntil(() => Waves.CanCallWave);
        Player.Step(2.5f);
        var seconds = Waves.timeRemain;
        CallWave();
        Player.Step(1);
        Assert.That(Player.Find<ScoreCounter>().amount.text, Is.EqualTo($"{2 * Points.Of(Goblin) + Points.Of(Harold)}"), "The points for the early call should be added only with the next kill");
        Kill(Spawn(Goblin));
        Player.Step(1);

        var run = Controller.tournamentModeController!.GetResultEndGameData();
        Assert.That((run.Score, seconds), Is.EqualTo((3 * Points.Of(Goblin) + Points.Of(Harold) + seconds * Points.score_per_second_call_wave_early, run.time_call_wave_early)));
        Assert.That(Player.Find<ScoreCounter>().amount.text, Is.EqualTo($"{run.Score}"));
        Assert.That(GamePlayUtils.ModelOf(run).elo, Is.EqualTo(run.Score));
        Assert.That(seconds, Is.Positive);
        Assert.That(run.wave, Is.EqualTo(2));
        Assert.That(run.EnemyKill, Is.EqualTo(4));
        Assert.That(run.play_time, Is.EqualTo((int)Controller.Time));
        Assert.That(GamePlayUtils.ModelOf(run).usedhero, Is.EqualTo("0-0,2-0"));
    }

    [Test]
    public void Who_leaves_keeps_his_points_and_gems_even_if_the_game_ends_before_he_sees_them([Values] bool isGameClosed)
    {
        Begin(Harbour, HeroType.Lucius);
        Kill(Spawn(Harold));
        Battle.gem = 7;
        var gems = Gems;
        Player.Screen.Tap("pause");
        Player.Screen.Tap("quit");
        Player.Screen.Tap("yes");
        StepUntil(() => Controller.Result != null);
        Player.Step(.5f);
        if (isGameClosed)
        {
            Restart();
            StartServices();
            Assert.That(Gems - gems, Is.EqualTo(7));
            Assert.That(World.Settings.Get(PlayerPrefsConstants.TOURNAMENT_LOCAL_DATA, ""), Does.Contain($"{Points.Of(Harold)}"));
            return;
        }

        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.TOURNAMENT_RESULT));
        Player.Step(3);
        Assert.That(Gems - gems, Is.EqualTo(7));
        Assert.That(Shown.score.text, Is.EqualTo($"{Points.Of(Harold)}"));
        Assert.That(Shown.newBest.Active);
        Assert.That(Shown.accepted.Active);
        Look();
        Player.Screen.Tap("continue");
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.WORLD_MAP));
        Assert.That(WorldMapScene.CanShowTournament.Value, "The map should lead the player back to the tournament");
    }

    /// <summary>This is so after a backup was restored, because backups don't contain the best result.</summary>
    [Test]
    public void His_best_is_what_the_board_of_all_time_knows_if_this_device_doesnt()
    {
        var row = $"{Leaderboard.AllResults}/{Auth.Instance.GetUserId()}";
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string?> { [$"{row}/uid"] = Auth.Instance.GetUserId(), [$"{row}/elo"] = "60000" });
        Begin(Harbour);
        Player.Step(1);
        Kill(Spawn(Harold));

        var run = Controller.tournamentModeController!.GetResultEndGameData();
        Assert.That((run.BestScore, run.IsNewBest), Is.EqualTo((60000, false)));
    }

    [Test]
    public void A_run_without_a_point_is_neither_paid_nor_sent()
    {
        Begin(Harbour);
        Battle.gem = 7;
        var gems = Gems;
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.TOURNAMENT_RESULT));
        Player.Step(3);

        Assert.That((Gems - gems, Shown.newBest.Active, Shown.posted.key), Is.EqualTo((0, false, "")));
    }

    [Test]
    public void Each_start_costs_energy_once_and_without_any_the_battle_goes_on()
    {
        PlayFromHome();
        Assert.That((Stamina, InventoryButton.Instance.NumberItem), Is.EqualTo((1, TournamentService.Instance.Config.player.max_item_usage)));

        var first = Controller;
        CallWave();
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.TOURNAMENT_RESULT));
        Settle();
        Player.Screen.Tap("replay");
        StepUntil(() => GameController.IsReady && Controller != first, atMost: 15);
        Assert.That(Stamina, Is.Zero);

        var second = Controller;
        CallWave();
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        Player.Step(3);
        Assert.That((Controller, Stamina), Is.EqualTo((second, 0)));

        var log = LocalBackend.Current.Files.Read(LocalAnalytics.LogFile)!;
        Assert.That(log.Split("tournament_play").Length - 1, Is.EqualTo(2));
        Assert.That(log, Does.Contain("""replay_tournament","parameters":[["wave",1],["state",2]]"""));
    }

    /// <summary>Starting the battle again must not cost the player anything that was reached in it.</summary>
    [Test]
    public void A_restart_keeps_score_and_what_the_heroes_have_learned()
    {
        PlayFromHome();
        var first = Controller;
        Kill(Spawn(Harold));
        Controller.Heroes[0].GainExp(5000);
        var level = Controller.Heroes[0].level;
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        StepUntil(() => GameController.IsReady && Controller != first, atMost: 15);
        Player.Step(1);

        Assert.That((BaseUser.Instance.InfoData.GetLevelHero(0), TournamentService.Instance.Data.bestScore), Is.EqualTo((level, (float)Points.Of(Harold))));
    }

    [TestCase("leftBtn", true)]
    [TestCase("rightBtn", false, Description = "a video")]
    public void Who_buys_energy_to_begin_a_night_anew_goes_on_and_for_gems_chooses_his_heroes(string way, bool choosesHeroes)
    {
        Backend.Get<LocalDatabase>().Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "1");
        Player.Step(1);
        PlayFromHome();
        BaseUser.Instance.MoneyData.Ruby = TournamentService.Instance.Config.energy.price;
        var first = Controller;
        CallWave();
        Kill(Spawn(Harold));
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        Player.StepUntil(() => Front == SceneNameConstants.REQUIRE_CHOICE_POPUP, atMost: 3);
        Settle();
        Player.Screen.Tap(way);
        if (choosesHeroes)
        {
            Player.StepUntil(() => Front == SceneNameConstants.SELECT_HERO, atMost: 3);
            Settle();
            Assert.That(GamePlayUtils.IsOn, "The old battle should still be there while the player chooses heroes");
            Player.Screen.Tap("startButton");
        }
        StepUntil(() => GameController.IsReady && Controller != first, atMost: 20);
        Player.Step(1);

        Assert.That((Stamina, TournamentService.Instance.Data.bestScore), Is.EqualTo((0, (float)Points.Of(Harold))));
        Assert.That(LocalBackend.Current.Files.Read(LocalAnalytics.LogFile)!.Contains("tournamentenergy"), Is.EqualTo(!choosesHeroes), "Energy should be reported only if a video brought it; if gems paid for the battle, only these are");
    }

    [Test]
    public void Who_thinks_better_of_beginning_anew_is_back_in_the_pause()
    {
        Backend.Get<LocalDatabase>().Set($"{FirebaseRDB.Players}/{Auth.Instance.GetUserId()}/tournamentenergy", "1");
        Player.Step(1);
        PlayFromHome();
        CallWave();
        foreach (var widget in new[] { "pause", "restart", "yes" })
            Do(() => Player.Screen.Tap(widget));
        Player.StepUntil(() => Front == SceneNameConstants.REQUIRE_CHOICE_POPUP, atMost: 3);

        Do(() => Player.Press(Key.Escape));
        Assert.That(Front, Is.EqualTo(SceneNameConstants.PAUSE_POPUP));
    }

    [Test]
    public void Offline_a_night_cannot_begin_anew_and_goes_on()
    {
        PlayFromHome();
        var first = Controller;
        CallWave();
        LocalBackend.Current.IsOnline = false;
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);

        Player.Step(15);
        Assert.That(first.Exists());
    }

    [Test]
    public void Whoever_is_refused_another_night_can_still_leave_the_result()
    {
        Begin(Harbour);
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.TOURNAMENT_RESULT));
        Settle();
        LocalBackend.Current.IsOnline = false;
        Press("replay");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.NOTIFY_POPUP));

        Press("continue");
        Assert.That(Scenes.StackScreenBottom(), Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [Test]
    public void While_the_server_is_asked_for_the_energy_of_a_new_day_the_night_rests()
    {
        PlayFromHome();
        CallWave();
        Host.Sleep(TimeSpan.FromDays(1));
        Player.Step(1);
        LocalBackend.Current.Answers = false;
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        var time = Controller.Time;

        Player.Step(8);
        Assert.That(Controller.Time - time, Is.LessThan(1));
    }

    [Test]
    public void A_battle_that_has_begun_costs_its_energy_however_soon_he_begins_anew_or_leaves()
    {
        PlayFromHome();
        var first = Controller;
        foreach (var widget in new[] { "pause", "restart", "yes" })
            Do(() => Player.Screen.Tap(widget));
        StepUntil(() => GameController.IsReady && Controller != first, atMost: 15);
        foreach (var widget in new[] { "pause", "quit", "yes" })
            Do(() => Player.Screen.Tap(widget));
        StepUntil(() => Scenes.StackScreenBottom() == SceneNameConstants.WORLD_MAP);
        Visit();

        Assert.That((Stamina, Server.currUserTournament.battles.Count), Is.EqualTo((0, 0)));
    }

    /// <summary>The game was killed in the battle, so that has no end. Then a backup from before it was restored.</summary>
    [Test]
    public void What_a_battle_was_worth_when_the_game_was_killed_still_counts_and_is_paid_once()
    {
        BaseUser.Instance.InfoData.GetMap(1)!.Star = 3;
        var (backup, gems) = (BaseUser.Instance.GetDataCloud(), Gems);
        PlayFromHome();
        CallWave();
        Kill(Spawn(Harold));
        Battle.gem = 7;
        Player.Step(1.1f);
        Assert.That(TournamentResults.Next(Auth.Instance.GetUserId(), Server.currDataSession.sessionId)!.elo, Is.GreaterThanOrEqualTo(Points.Of(Harold)));
        Assert.That(BaseUser.Instance.SetDataFromCloud(backup));

        Do(() => Scenes.GoHome());
        Player.Step(2);
        Assert.That(Gems - gems, Is.EqualTo(7));
        Visit();
        Player.Step(2);
        Assert.That(Gems - gems, Is.EqualTo(7));
    }

    [Test]
    public void Damaged_results_are_reported_once()
    {
        World.Settings.Set(PlayerPrefsConstants.TOURNAMENT_RESULTS, "[{");
        Visit();

        ExpectReport("results that wait");
    }

    [Test]
    public void Who_closes_the_window_in_a_battle_gets_what_he_would_have_got_for_leaving_it()
    {
        Begin(Harbour, HeroType.Lucius);
        CallWave();
        Kill(Spawn(Harold));
        Battle.gem = 7;
        var (gems, points) = (Gems, Points.Of(Harold));

        SavedGameWatch.LetsGo();
        Restart();
        StartServices();

        Assert.That(Gems - gems, Is.EqualTo(7));
        Assert.That(World.Settings.Get(PlayerPrefsConstants.TOURNAMENT_RESULTS, ""), Does.Contain($"\"elo\":{points}"));
    }

    /// <summary>The screen that the player came from may still be waiting for a reply, which must not end the battle.</summary>
    [Test]
    public void No_battle_counts_as_over_before_its_end()
    {
        PlayFromHome();
        Kill(Spawn(Harold));
        CallWave();
        Visit();

        Assert.That((Server.currUserTournament.battles.Count, Stamina), Is.EqualTo((1, 1)));
    }

    [Test]
    public void After_the_seasons_end_no_battle_begins_and_nothing_is_taken()
    {
        PlayFromHome();
        var energy = Stamina;
        Kill(Spawn(Harold));
        Backend.Get<LocalTimeAndRegion>().OffsetSeconds += 4 * TimeManager.TIME_SECONDS_OF_DAY;
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.TOURNAMENT_RESULT));
        Player.Step(3);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        StepUntil(() => Player.Sees(SceneNameConstants.NOTIFY_POPUP), atMost: 20);
        Player.Step(1);

        Assert.That((Stamina, GameController.IsReady), Is.EqualTo((energy, false)));
    }

    [Test]
    public void Energy_that_is_given_goes_to_the_server()
    {
        RewardUtils.AddData(new BaseItem(0, 3, ItemType.TournamentEnergy), isSaveData: true, "test");
        Visit();

        Assert.That(Stamina, Is.EqualTo(5));
    }

    [Test]
    public void If_the_server_refuses_or_is_too_slow_the_player_is_told_at_home_and_has_lost_nothing([Values] bool isSlow)
    {
        PlayFromHome(until: () => LoadingBar.Instance.isLoading);
        LocalBackend.Current.AnswerSeconds = 12;
        LocalBackend.Current.IsOnline = isSlow;
        StepUntil(() => Player.Sees(SceneNameConstants.NOTIFY_POPUP), atMost: 20);
        Assert.That((Player.Find<Text>(SceneNameConstants.NOTIFY_POPUP).text, Scenes.StackScreenBottom()),
            Is.EqualTo((LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_NOT_BEGUN), SceneNameConstants.WORLD_MAP)));

        Player.Step(30);
        LocalBackend.Current.AnswerSeconds = .1f;
        LocalBackend.Current.IsOnline = true;
        Visit();
        Assert.That(Stamina, Is.EqualTo(2));
    }

    [Test]
    public void Who_outlasts_the_levels_last_wave_has_won_and_his_score_is_sent()
    {
        PlayFromHome();
        CallWave();
        Battle.CurrentWave = Battle.TotalWave - 1;
        StepUntil(() => Waves.CanCallWave);
        CallWave();
        StepUntil(() => Waves.lastEnemy, atMost: 120);
        Assert.That(Battle.HasWavesToCome, Is.False);

        Enemies<BaseEnemy>().FindAll(enemy => !enemy.isDead).ForEach(enemy => Kill(enemy));
        StepUntil(() => Controller.Result != null);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.TOURNAMENT_RESULT));
        Player.Step(3);

        Assert.That((Controller.Result!.IsVictory, Shown.accepted.Active), Is.EqualTo((true, true)));
    }

    [Test]
    public void A_growing_score_makes_no_garbage()
    {
        Begin(Harbour);
        void Grow()
        {
            for (var i = 0; i < 60; i++)
            {
                EventManager.OnIsNextWaveCalledEarly(1);
                Tick();
            }
        }

        Assert.That(LeastGarbageOf(Grow, rounds: 6), Is.Zero);
    }

    void Visit()
    {
        using (Server.WatchTournament(_ => Server.TournamentInit(_ => { })))
            Player.Step(2);
    }

    void PlayFromHome(Func<bool>? until = null)
    {
        Scenes.GoHome();
        Settle();
        StartGameData.SetData(GameMode.TOURNAMENT, DifficultyType.NIGHTMARE, mapId: 0);
        StartGameData.ChooseHeroes([(int)HeroType.Lucius]);
        GamePlayUtils.PlayGame(canShowLoading: true);
        StepUntil(until ?? (() => GameController.IsReady), atMost: 15);
    }
}
