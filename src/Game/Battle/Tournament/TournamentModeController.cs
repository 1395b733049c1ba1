namespace Lampway;

/// <summary>Counts the score of a tournament battle: points for kills, and for each second by which a wave was called early.</summary>
public sealed class TournamentModeController
{
    const float SecondsBetweenSaves = 1;

    readonly int[] _kills = new int[BaseData.Instance.configGuide.MaxNumberEnemy];

    /// <summary>The player's best score before this battle: the higher of those on the device and in the all-time ranking.</summary>
    int _best = (int)TournamentService.Instance.Data.bestScore;

    (int Score, int Wave, int Gems)? _saved;

    /// <summary>Starts to count the player's score. Stops when the battle ends.</summary>
    public TournamentModeController()
    {
        EventManager.UnitKillAnEnemy += HandleUnitKillAnEnemy;
        EventManager.IsNextWaveCalledEarly += HandleIsNextWaveCalledEarly;
        EventManager.FinishGame += HandleFinishGame;
        FirebaseRDB.Instance.allGrandRDB.GetDataByUID(own => _best = Math.Max(_best, own.Value?.elo ?? 0));
    }

    public int Score { get; private set; }

    /// <summary>The score that the player sees during the battle. It only catches up with <see cref="Score"/> at each kill.</summary>
    public int ShownScore { get; private set; }

    /// <summary>How many waves have begun.</summary>
    public int Wave { get; private set; }

    /// <summary>By how many seconds waves were called early, in total.</summary>
    public int SecondsEarly { get; private set; }

    /// <summary>True if the score is higher than the player's best so far.</summary>
    public bool IsNewBest => Score > _best;

    static TournamentConfig.Score Points => TournamentService.Instance.Config.score;

    /// <summary>Stops counting. Must also be called for a battle that the player leaves before its end.</summary>
    public void Clear()
    {
        EventManager.UnitKillAnEnemy -= HandleUnitKillAnEnemy;
        EventManager.IsNextWaveCalledEarly -= HandleIsNextWaveCalledEarly;
        EventManager.FinishGame -= HandleFinishGame;
    }

    /// <summary>Saves the result so far, now and after each second in which it has changed, so that it counts even if the game is killed.</summary>
    public void BeginToSave()
    {
        Save();
        InvokeProxy.Iinvoke.InvokeRepeating(GameController.Instance, Save, SecondsBetweenSaves, SecondsBetweenSaves);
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

    /// <summary>Called for each wave that begins, with the seconds by which it was called early, or 0.</summary>
    void HandleIsNextWaveCalledEarly(int secondsLeft)
    {
        Wave++;
        SecondsEarly += secondsLeft;
        Score += secondsLeft * Points.score_per_second_call_wave_early;
    }

    void HandleFinishGame(bool isVictory)
    {
        Clear();
        InvokeProxy.Iinvoke.CancelInvoke(GameController.Instance, Save);
    }

    void Save()
    {
        var result = (Score, Wave, GameData.Instance.gem);
        if (result == _saved)
            return;

        _saved = result;
        TournamentResults.Keep(GamePlayUtils.ModelOf(GetResultEndGameData()));
    }
}
