namespace Lampway.Tests;

/// <summary>Tests a battle from the first wave to the result.</summary>
public class BattleCourseTests : BattleTest
{
    const int Goblin = 0, Boss = 8, Pause = 10;

    readonly List<bool> _ends = [];

    static IEnumerable<int> Bosses => IdsIn("objects/Bosses");

    static bool IsResultShown => SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REWARD_POPUP);

    [Test]
    public void The_first_wave_waits_and_pays_nothing_an_early_one_pays_for_each_second_and_a_late_one_comes_by_itself()
    {
        BeginWith(waves: 3);
        var gold = Battle.Gold;
        Player.Step(2 * Pause);
        Assert.That(Battle.CurrentWave, Is.Zero);

        CallWave();
        StepUntil(() => Waves.CanCallWave);
        Assert.That((Battle.Gold, Waves.timeRemain), Is.EqualTo((gold, Pause)));
        Player.Step(4.5f);
        CallWave();
        Assert.That((Battle.Gold, Battle.CurrentWave), Is.EqualTo((gold + 6 * Controller.goldBonusPerSec, 2)));

        gold = Battle.Gold;
        StepUntil(() => Waves.CanCallWave);
        Player.Step(Pause - .1f);
        Assert.That(Battle.CurrentWave, Is.EqualTo(2), "The wait that the early call cut short shouldn't start another wave");
        Player.Step(.2f);
        Assert.That((Battle.Gold, Battle.CurrentWave), Is.EqualTo((gold, 3)));
    }

    [Test]
    public void Each_comes_in_his_time_and_what_long_ticks_overshoot_does_not_add_up()
    {
        const float LongTick = .07f;
        Begin();
        var wave = Battle.enemyWaves[0].listEnemies;
        List<double> late = [];
        CallWave();
        var due = World.Clock.Now;
        EventManager.NewEnemySpawned += _ => late.Add(World.Clock.Now - (due += wave[late.Count].time));
        for (var seconds = 0f; seconds < wave.Sum(enemy => enemy.time) + 1; seconds += LongTick)
            World.Tick(LongTick);

        Assert.That(late, Has.Count.EqualTo(wave.Count).And.All.InRange(-.01, LongTick + .01));
    }

    [Test]
    public void What_an_early_call_pays_is_shown_at_one_gate_only()
    {
        Begin(map: 3);
        CallWave();
        StepUntil(() => Waves.CanCallWave);
        Tick(2);

        var buttons = StartButtonManager.Instance.btnInUsed;
        Assert.That(buttons.Count(it => it.IsShown), Is.EqualTo(2));
        Assert.That(buttons.Count(it => it.look.bonus.Node.ActiveInTree), Is.EqualTo(1));
    }

    [Test]
    public void A_wave_called_in_the_last_frames_of_its_wait_comes_once([Range(-2, 2)] int framesLate)
    {
        BeginWith(waves: 3);
        var gold = Battle.Gold;
        CallWave();
        StepUntil(() => Waves.CanCallWave);
        Tick(Pause * 60 + framesLate);

        Controller.CallWave(Vector3.Zero);
        Controller.CallWave(Vector3.Zero);
        Player.Step(2);

        Assert.That((Battle.CurrentWave, Waves.EnemiesLeft), Is.EqualTo((2, 2)));
        Assert.That(Battle.Gold - gold, Is.AnyOf(0, Controller.goldBonusPerSec));
    }

    [TestCase(16, 3, "")]
    [TestCase(15, 2, "Keep at least 16 flames")]
    [TestCase(8, 2, "Keep at least 16 flames")]
    [TestCase(7, 1, "Keep at least 8 flames")]
    public void The_last_kill_wins_after_a_moment_with_stars_by_the_lives_that_are_left(int lives, int stars, string next)
    {
        BeginWith(waves: 2);
        Battle.rate3Star = 16;
        Battle.rate2Star = 8;
        Battle.CurrentHealth = lives;
        var gold = Battle.Gold;
        var gems = BaseUser.Instance.MoneyData.Ruby;
        CallWave();
        KillTheNext();
        Player.Step(3);
        Assert.That(GameController.isEndGame, Is.False);
        Assert.That(Battle.Gold, Is.GreaterThan(gold));

        KillTheNext();
        Player.Step(1.9f);
        Assert.That(GameController.isEndGame, Is.False);
        StepUntil(() => IsResultShown, atMost: 2.5f);

        Assert.That(_ends, Is.EqualTo([true]));
        Assert.That(Controller.Result!.Star, Is.EqualTo(stars));
        Assert.That(BaseUser.Instance.InfoData.Maps[1].Star, Is.EqualTo(stars));
        Assert.That(string.Concat(Controller.Result.BrokenRules), Is.EqualTo(next));
        Assert.That(BaseUser.Instance.MoneyData.Ruby - gems - Battle.gem, Is.InRange(Battle.MinBonusGem, Battle.MaxBonusGem));
    }

    [TestCase(1, false)]
    [TestCase(2, true)]
    public void The_last_enemy_at_the_gate_ends_it_at_once_and_for_good(int lives, bool isVictory)
    {
        BeginWith(waves: 1);
        Battle.CurrentHealth = lives;
        CallWave();

        StepUntil(() => Battle.CurrentHealth < lives, atMost: 120);
        Assert.That(GameController.isEndGame);
        Controller.UpdateUI(!isVictory);
        GamePlayScene.Instance.OnClickPause();
        StepUntil(() => IsResultShown, atMost: 3);

        Assert.That(_ends, Is.EqualTo([isVictory]));
        Assert.That((BaseUser.Instance.InfoData.CheckUnlockMap(1), SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.PAUSE_POPUP)), Is.EqualTo((isVictory, false)));
    }

    [TestCase(0)]
    [TestCase(1.5f, Description = "the next wave can already be called")]
    public void The_rest_of_a_wave_comes_though_the_lamp_is_out_and_no_further_wave(float secondsToDefeat)
    {
        BeginWith(waves: 2);
        Battle.TimeAutoNextWave = 1;
        Battle.AddEnemy(0, new(time: 1, Goblin, gate: 0));
        CallWave();
        StepUntil(() => Waves.EnemiesLeft > 0);

        Player.Step(secondsToDefeat);
        Controller.UpdateUI(isVictory: false);
        Player.Step(1.2f);

        Assert.That((Waves.EnemiesLeft, Battle.CurrentWave, Player.Sees("callwave")), Is.EqualTo((2, 1, false)));
    }

    [Test]
    public void Each_kind_takes_its_flames_at_the_gate()
    {
        BeginWith(waves: 1);
        foreach (var kind in EnemySpawner.Instance.EnemiesData.Where(kind => kind.Life < Battle.TotalHealth))
        {
            Battle.CurrentHealth = Battle.TotalHealth;
            WalkThroughTheGate(kind.Id);
            Assert.That(Battle.TotalHealth - Battle.CurrentHealth, Is.EqualTo(kind.Life), $"kind {kind.Id}");
        }
    }

    [TestCaseSource(nameof(Bosses))]
    public void A_boss_at_the_gate_takes_every_flame(int boss)
    {
        BeginWith(waves: 1);
        WalkThroughTheGate(boss);
        Player.Step(.1f);
        Assert.That(Battle.CurrentHealth, Is.Zero);
        Assert.That(_ends, Is.EqualTo([false]));
    }

    [TestCase(Goblin, true)]
    [TestCase(Boss, false)]
    public void An_enemy_that_is_stuck_holds_up_the_victory_only_if_it_is_a_boss(int stuck, bool isWon)
    {
        BeginWith(waves: 1);
        Waves.CountIn(stuck);
        CallWave();
        KillTheNext();

        World.Step(WaveController.END_GAME_TIME_OUT - 5);
        Assert.That(GameController.isEndGame, Is.False);
        World.Step(10);

        Assert.That(_ends, isWon ? Is.EqualTo([true]) : Is.Empty);
    }

    [Test]
    public void A_small_gem_drop_never_takes_gems_away()
    {
        BeginWith(waves: 1);
        List<int> gems = [];
        for (var i = 0; i < 20; i++)
        {
            var enemy = Spawn(Goblin);
            enemy.chanceDropGem = 100;
            enemy.gemDrop = 0;
            KillTheNext();
            gems.Add(Battle.gem);
        }

        Assert.That(gems, Is.Ordered.And.Some.Positive);
    }

    [Test]
    public void A_member_gets_half_as_many_gems_again()
    {
        BeginWith(waves: 1);
        BaseUser.Instance.ShopData.MemebershipData.Begin();
        var enemy = Spawn(Goblin);
        enemy.chanceDropGem = 100;   // always drops gems: 98 to 101 without the membership
        enemy.gemDrop = 100;

        KillTheNext();

        Assert.That(Battle.gem, Is.InRange(147, 151));
    }

    [Test]
    public void The_result_of_any_map_fits([Values] LanguageType language)
    {
        Begin(1, HeroType.Lucius);
        CheckConditionService.Instance.GetHeroesAnalytics().First().damage = 123_456;
        BaseUser.Instance.SettingData.Language = language;
        foreach (var ground in Battleground.All())
        {
            StartGameData.selectedMode = ground.Mode;
            Do(() => Scenes.PopUp(SceneNameConstants.REWARD_POPUP, new RewardGamePlayData { IsVictory = true, IsMapUnlocked = true, MapId = ground.MapId, Gem = 240 }));
            Look(Readable);
            Do(Scenes.CloseAllPopUp);
        }
    }

    /// <summary>Starts a battle with so many waves of one goblin each.</summary>
    void BeginWith(int waves)
    {
        Begin();
        Battle.enemyWaves.Clear();
        for (var wave = 0; wave < waves; wave++)
            Battle.AddEnemy(wave, new(time: .5f, Goblin, gate: 0));
        Battle.TimeAutoNextWave = Pause;
        _ends.Clear();
        EventManager.FinishGame += _ends.Add;
    }

    void KillTheNext()
    {
        StepUntil(() => Waves.EnemiesLeft > 0);
        EnemySpawner.Instance.PushAllEnemyActive();
    }
}
