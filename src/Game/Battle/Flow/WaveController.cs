namespace Lampway;

/// <summary>
/// Sends the level's waves onto the map, and counts the enemies that are left.
/// The first wave waits for the player; the others also start by themselves after a while.
/// </summary>
public class WaveController : Component
{
    /// <summary>Seconds from the last enemy's arrival until the player wins though some are left. Not with a boss or on the prologue's map.</summary>
    public const float END_GAME_TIME_OUT = 720;

    /// <summary>If false, no other wave comes, and the current one counts as the last.</summary>
    public bool autoWaitForNextWave = true;

    /// <summary>How many enemies of each id must still die, leave or give up before the battle is won.</summary>
    public readonly Dictionary<int, int> mapCheckEnemy = [];

    /// <summary>The horns for each part of the battle, so that the player hears how far it has got. The last wave has its own sound.</summary>
    public List<WaveHorns> horns = [];

    Routine _spawning, _countdown;
    double _countdownBegan;
    bool _hasBegun;

    /// <summary>True if the last enemy of the last wave has come.</summary>
    public bool lastEnemy { get; set; }

    /// <summary>True if the player can call the next wave now.</summary>
    public bool CanCallWave => !GameController.isEndGame && Battle.HasWavesToCome && (!_hasBegun || _countdown.IsRunning);

    /// <summary>Seconds until the next wave starts by itself, rounded up. 0 while no countdown runs.</summary>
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

    /// <summary>Leaves out the next wave, for testers. The last one always comes.</summary>
    public void SkipWave()
    {
        if (Battle.CurrentWave >= Battle.TotalWave - 1)
            return;

        Battle.CurrentWave++;
        if (!CanCallWave)
            return;

        // The wave after it may use other gates.
        MapController.Instance.HideStartButton();
        Battle.CreateWaveStatistic(Battle.CurrentWave);
        MapController.Instance.ShowStartWaveButton(timeRemain);
    }

    /// <summary>Stops sending the current wave's enemies, and lets no other wave follow.</summary>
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

    /// <summary>Puts an enemy of a wave at the start of its lane. Null if it can't be created.</summary>
    public BaseEnemy? Send(EnemySpawnInfo entry) =>
        LetIn(EnemySpawner.Instance.GetEnemy(entry.id, entry), entry.gate, MapController.Instance.GetWayPoint(entry));

    /// <summary>Adds an enemy brought by another one, the leader, and strengthens it like the leader. At first, it is at the lane's start.</summary>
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
            // Counted from the start of the wave. Otherwise each wait would add a small delay, and more so with long ticks.
            due += entry.time;
            yield return Wait.Seconds((float)(due - World.Clock.Now));

            // If an enemy can't be created, the others must still come, or the battle would never end.
            World.Guard(this, static it => it.Waves.Send(it.Entry), (Waves: this, Entry: entry));
        }

        if (GameController.isEndGame)
            yield break;   // otherwise the buttons for the next wave would appear beside the result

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

        // Otherwise the wave could count as called early, because of rounding.
        _countdown.Stop();
        if (!GameController.isEndGame)
            StartNextWave();
    }
}

/// <summary>The horns of one part of a battle. The same one never plays twice in a row.</summary>
public class WaveHorns
{
    /// <summary>`uncalled`: the horns for waves that come by themselves. `called`: the same, but softer, for waves that the player calls.</summary>
    public SoundClip[] uncalled = null!, called = null!;

    int _last = -1;

    public SoundClip Next(bool isCalled) => (isCalled ? called : uncalled)[_last = World.Current.Looks.Other(_last, uncalled.Length)];
}
