namespace Lampway;

/// <summary>Counts what a battle in the tournament is worth: enemies felled, and seconds by which waves were called early.</summary>
public sealed class TournamentModeController
{
    readonly int[] _kills = new int[BaseData.Instance.configGuide.MaxNumberEnemy];

    /// <summary>What he has reached before. This device may have forgotten it, and the board of all time may not have the latest yet.</summary>
    int _best = (int)TournamentService.Instance.Data.bestScore;

    /// <summary>From now on it counts, until the battle has ended.</summary>
    public TournamentModeController()
    {
        EventManager.UnitKillAnEnemy += HandleUnitKillAnEnemy;
        EventManager.IsNextWaveCalledEarly += HandleIsNextWaveCalledEarly;
        EventManager.FinishGame += HandleFinishGame;
        EventManager.NewWaveStarted += HandleNewWaveStarted;
        FirebaseRDB.Instance.allGrandRDB.GetDataByUID(own => _best = Math.Max(_best, own.Value?.elo ?? 0));
    }

    public int Score { get; private set; }

    /// <summary>What the player reads: with each kill it catches up.</summary>
    public int ShownScore { get; private set; }

    /// <summary>Waves that have begun.</summary>
    public int Wave { get; private set; }

    /// <summary>Seconds that waves were called early.</summary>
    public int SecondsEarly { get; private set; }

    /// <summary>The player has never had as many points.</summary>
    public bool IsNewBest => Score > _best;

    static TournamentConfig.Score Points => TournamentService.Instance.Config.score;

    /// <summary>Also for a battle that is left before its end.</summary>
    public void Clear()
    {
        EventManager.UnitKillAnEnemy -= HandleUnitKillAnEnemy;
        EventManager.IsNextWaveCalledEarly -= HandleIsNextWaveCalledEarly;
        EventManager.FinishGame -= HandleFinishGame;
        EventManager.NewWaveStarted -= HandleNewWaveStarted;
    }

    /// <summary>If the game ends in the midst of the battle, that much still counts.</summary>
    public void KeepForNow()
    {
        if (!TournamentService.Instance.IsTest)
            TournamentResults.Keep(GamePlayUtils.ModelOf(GetResultEndGameData()));
    }

    public GamePlayData GetResultEndGameData() => new()
    {
        Score = Score,
        BestScore = Math.Max(_best, Score),
        IsNewBest = IsNewBest,
        Gem = GameData.Instance.gem,
        wave = Wave,
        time_call_wave_early = SecondsEarly,
        play_time = (int)GameController.Instance.Time,
        monster_killed = _kills.Index().Where(enemy => enemy.Item > 0).ToDictionary(enemy => enemy.Index, enemy => enemy.Item),
        used_heroes = [.. GameController.Instance.Heroes.Select(hero => hero.id)],
        used_skin_heroes = GameController.Instance.Heroes.ToDictionary(hero => hero.id, hero => hero.SkinId),
    };

    void HandleUnitKillAnEnemy(BaseEnemy enemy, BaseUnit? killer)
    {
        _kills[enemy.id]++;
        ShownScore = Score += Points.Of(enemy.id);
    }

    /// <summary>Told of every wave that begins, also of one that comes by itself.</summary>
    void HandleIsNextWaveCalledEarly(int secondsLeft)
    {
        Wave++;
        SecondsEarly += secondsLeft;
        Score += secondsLeft * Points.score_per_second_call_wave_early;
    }

    void HandleFinishGame(bool isVictory) => Clear();
    void HandleNewWaveStarted(int wave) => KeepForNow();
}
