namespace Lampway;

/// <summary>Counts what a battle in the tournament is worth: enemies felled, and seconds by which waves were called early.</summary>
public sealed class TournamentModeController
{
    readonly TournamentConfig.Score _points = TournamentService.Instance.Config.score;
    readonly int[] _kills = new int[BaseData.Instance.configGuide.MaxNumberEnemy];

    /// <summary>From now on it counts, until the battle has ended.</summary>
    public TournamentModeController()
    {
        EventManager.UnitKillAnEnemy += HandleUnitKillAnEnemy;
        EventManager.IsNextWaveCalledEarly += HandleIsNextWaveCalledEarly;
        EventManager.FinishGame += HandleFinishGame;
    }

    /// <summary>The score has changed.</summary>
    public Signal Changed { get; } = new();

    public int Score { get; private set; }

    /// <summary>Waves that have begun.</summary>
    public int Wave { get; private set; }

    /// <summary>Seconds that waves were called early.</summary>
    public int SecondsEarly { get; private set; }

    /// <summary>Also for a battle that is left before its end.</summary>
    public void Clear()
    {
        EventManager.UnitKillAnEnemy -= HandleUnitKillAnEnemy;
        EventManager.IsNextWaveCalledEarly -= HandleIsNextWaveCalledEarly;
        EventManager.FinishGame -= HandleFinishGame;
    }

    public GamePlayData GetResultEndGameData() => new()
    {
        Score = Score,
        wave = Wave,
        time_call_wave_early = SecondsEarly,
        monster_killed = _kills.Index().Where(enemy => enemy.Item > 0).ToDictionary(enemy => enemy.Index, enemy => enemy.Item),
    };

    void HandleUnitKillAnEnemy(BaseEnemy enemy, BaseUnit? killer)
    {
        _kills[enemy.id]++;
        Add(_points.Of(enemy.id));
    }

    /// <summary>Told of every wave that begins, also of one that comes by itself.</summary>
    void HandleIsNextWaveCalledEarly(int secondsLeft)
    {
        Wave++;
        SecondsEarly += secondsLeft;
        Add(secondsLeft * _points.score_per_second_call_wave_early);
    }

    void HandleFinishGame(bool isVictory) => Clear();

    void Add(int points)
    {
        Score += points;
        Changed.Raise();
    }
}
