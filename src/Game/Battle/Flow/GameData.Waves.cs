namespace Lampway.GamePlay;

// The level's waves, and what the player is told about the next one.
public partial class GameData
{
    public readonly List<EnemyWave> enemyWaves = [];

    /// <summary>The gates of the next wave or, until the player can call that, of the current one.</summary>
    public readonly List<int> usedGate = [];

    /// <summary>`enemyID`: the kinds of enemy in the wave that `usedGate` is about. `enemyNum`: how many of each. The game uses neither.</summary>
    public readonly List<int> enemyID = [], enemyNum = [];

    /// <summary>The cap on both numbers of the screen's wave counter: with 15, wave 18 of 20 is shown as 15/15. Endless battles ignore it.</summary>
    public int limitWaveDisplay = int.MaxValue;

    public int TotalWave => enemyWaves.Count;
    public int TotalWaveDisplay => Math.Min(limitWaveDisplay, TotalWave);
    public int CurrentWaveDisplay => Math.Min(limitWaveDisplay, CurrentWave);
    public bool HasWavesToCome => CurrentWave < TotalWave;

    /// <summary>Adds an enemy to the wave with that index. The index after the last wave creates a new one.</summary>
    public void AddEnemy(int wave, EnemySpawnInfo enemy)
    {
        if (wave == TotalWave)
            enemyWaves.Add(new());
        enemyWaves[wave].AddEnemy(enemy);
    }

    public EnemyWave? GetEnemyWave(int wave) => wave < TotalWave ? enemyWaves[wave] : null;

    public List<EnemySpawnInfo>? GetListEnemyStartInfoByWave(int wave) => GetEnemyWave(wave)?.listEnemies;

    public List<EnemySpawnInfo>? GetListEnemyStartInfoByWave(int wave, int gate) => GetEnemyWave(wave)?.enemySpawns.GetValueOrDefault(gate);

    /// <summary>Returns the ids of all kinds of enemy in the level's waves. Those that appear outside a wave are missing.</summary>
    public List<int> GetListEnemyMap() => [.. enemyWaves.SelectMany(wave => wave.listEnemies).Select(enemy => enemy.id).Distinct().Order()];

    /// <summary>Fills `usedGate`, `enemyID` and `enemyNum` with the gates and enemies of the wave with that index, as they come.</summary>
    public void CreateWaveStatistic(int wave)
    {
        usedGate.Clear();
        enemyID.Clear();
        enemyNum.Clear();
        foreach (var enemy in GetListEnemyStartInfoByWave(wave) ?? [])
        {
            if (!usedGate.Contains(enemy.gate))
                usedGate.Add(enemy.gate);
            if (!enemyID.Contains(enemy.id))
            {
                enemyID.Add(enemy.id);
                enemyNum.Add(0);
            }
            enemyNum[enemyID.IndexOf(enemy.id)]++;
        }
    }

    /// <summary>Returns the icon for the most dangerous enemy that the next wave sends through that gate.</summary>
    public EnemyIconType GetIconTypeEnemy(int gate)
    {
        var icon = EnemyIconType.Normal;
        foreach (var enemy in GetListEnemyStartInfoByWave(CurrentWave, gate) ?? [])
        {
            if (ConfigStatics.listBossEnemyId.Contains(enemy.id))
                return EnemyIconType.Boss;
            if (ConfigStatics.listFlyEnemyId.Contains(enemy.id))
                icon = EnemyIconType.Fly;
        }
        return icon;
    }
}
