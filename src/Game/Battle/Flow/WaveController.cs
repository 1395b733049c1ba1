namespace Lampway;

/// <summary>Sends the level's waves onto the map, and counts who of them is still there. The first wave waits to be called; the others wait only a while.</summary>
public class WaveController : Component
{
    /// <summary>Seconds after the last enemy has come. Whoever is left by then is stuck, and unless it is a boss the player has won.</summary>
    public const float END_GAME_TIME_OUT = 720;

    /// <summary>Without it, the wave that is coming counts as the last.</summary>
    public bool autoWaitForNextWave = true;

    /// <summary>How many enemies of each id are on the map.</summary>
    public readonly Dictionary<int, int> mapCheckEnemy = [];

    /// <summary>One for each part of the battle, so that one hears how far the night has got. The last wave's banner has its own.</summary>
    public List<WaveHorns> horns = [];

    Routine _spawning, _countdown;
    double _countdownBegan;
    bool _hasBegun;

    /// <summary>The last enemy of the last wave has come.</summary>
    public bool lastEnemy { get; set; }

    /// <summary>The next wave stands at the gates.</summary>
    public bool CanCallWave => !GameController.isEndGame && Battle.HasWavesToCome && (!_hasBegun || _countdown.IsRunning);

    /// <summary>The seconds until it comes uncalled; one that has begun counts in full.</summary>
    public int timeRemain => _countdown.IsRunning ? Math.Max(Battle.TimeAutoNextWave - (int)(World.Clock.Now - _countdownBegan), 0) : 0;

    public int EnemiesLeft { get; private set; }

    static GameData Battle => GameData.Instance;

    public void StartNextWave()
    {
        var wave = Battle.CurrentWave;
        var secondsEarly = timeRemain;
        var isCalled = CanCallWave;
        _hasBegun = true;
        Battle.CurrentWave++;
        Log.Info($"Start new wave: {wave}");
        _countdown.Stop();
        MapController.Instance.HideStartButton();
        lastEnemy = false;
        EventManager.OnNewWaveStarted(wave);
        _spawning = Run(Spawn(Battle.enemyWaves[wave]));
        if (Battle.HasWavesToCome)
            SoundManager.Instance.PlaySound(horns[wave * horns.Count / Battle.TotalWave].Next(isCalled));
        else
            EffectSpawner.Take<BaseEffect>(EffectIdConstants.FINAL_WAVE).Init(CameraController.Instance.Node.WorldPosition with { Z = 0 });
        EventManager.OnIsNextWaveCalledEarly(secondsEarly);
    }

    /// <summary>For testers: the next wave stays out, unless it is the last.</summary>
    public void SkipWave()
    {
        if (Battle.CurrentWave >= Battle.TotalWave - 1)
            return;

        Battle.CurrentWave++;
        if (!CanCallWave)
            return;

        // The one after it may come through other gates.
        MapController.Instance.HideStartButton();
        Battle.CreateWaveStatistic(Battle.CurrentWave);
        MapController.Instance.ShowStartWaveButton(timeRemain);
    }

    /// <summary>No enemy comes any more.</summary>
    [Kept]
    public void StopWaitAutoNextWave()
    {
        _spawning.Stop();
        _countdown.Stop();
        autoWaitForNextWave = false;
    }

    public void CountIn(int enemyId)
    {
        mapCheckEnemy[enemyId] = mapCheckEnemy.GetValueOrDefault(enemyId) + 1;
        EnemiesLeft++;
    }

    public void CountOut(int enemyId)
    {
        if (mapCheckEnemy.GetValueOrDefault(enemyId) == 0)
            return;

        mapCheckEnemy[enemyId]--;
        EnemiesLeft--;
    }

    public bool CheckRemainBoss() => ConfigStatics.listBossEnemyId.Any(boss => mapCheckEnemy.GetValueOrDefault(boss) > 0);

    /// <summary>Puts one enemy at the start of its road.</summary>
    public BaseEnemy? Send(EnemySpawnInfo entry) =>
        LetIn(EnemySpawner.Instance.GetEnemy(entry.id, entry), entry.gate, MapController.Instance.GetWayPoint(entry));

    /// <summary>One more, as much stronger than its kind as its leader is.</summary>
    public BaseEnemy? SendAfter(BaseEnemy leader, int kind, int gate, WayPoint lane)
    {
        var enemy = EnemySpawner.Instance.GetEnemy(kind, leader.HealthIncrease, leader.DamageIncrease, leader.ArmorIncrease, leader.ResistanceIncrease, leader.MoveSpeedIncrease);
        return LetIn(enemy, gate, lane);
    }

    static BaseEnemy? LetIn(BaseEnemy? enemy, int gate, WayPoint lane)
    {
        if (enemy == null)
            return null;

        enemy.Init(lane);
        enemy.gate = gate;
        EventManager.OnNewEnemySpawned(enemy);
        return enemy;
    }

    IEnumerable<Wait> Spawn(EnemyWave wave)
    {
        var due = World.Clock.Now;
        foreach (var entry in wave.listEnemies)
        {
            // Counted from the wave's begin: what each wait overshoots would add up, and more with long ticks.
            due += entry.time;
            yield return Wait.Seconds((float)(due - World.Clock.Now));

            // One that fails to come must not keep the rest away, and the battle from its end.
            World.Guard(this, static it => it.Waves.Send(it.Entry), (Waves: this, Entry: entry));
        }

        Log.Info($"Wait new wave: {Battle.CurrentWave}");
        if (Battle.HasWavesToCome && autoWaitForNextWave)
        {
            _countdown = Run(CountDown());
            yield break;
        }

        lastEnemy = true;
        GameController.Instance.CheckWinSoon();
        while (!GameController.isEndGame && !StartGameData.IsFirstTutorial())
        {
            yield return Wait.Seconds(END_GAME_TIME_OUT);
            if (!CheckRemainBoss())
                GameController.Instance.UpdateUI(isVictory: true);
        }
    }

    IEnumerable<Wait> CountDown()
    {
        _countdownBegan = World.Clock.Now;
        Battle.CreateWaveStatistic(Battle.CurrentWave);
        MapController.Instance.ShowStartWaveButton(Battle.TimeAutoNextWave);
        yield return Wait.Seconds(Battle.TimeAutoNextWave);

        // It has run out, so the wave isn't early by any rounding.
        _countdown.Stop();
        StartNextWave();
    }
}

/// <summary>The horns of one part of a battle. None is heard twice running.</summary>
public class WaveHorns
{
    /// <summary>The same calls, but softer for a player who has called the wave himself, and so knows.</summary>
    public SoundClip[] uncalled = null!, called = null!;

    int _last = -1;

    public SoundClip Next(bool isCalled) => (isCalled ? called : uncalled)[_last = World.Current.Looks.Other(_last, uncalled.Length)];
}
