namespace Lampway.GamePlay;

// The level's waves, and what the player is told about the next one.
public partial class GameData
{
    public readonly List<EnemyWave> enemyWaves = [];

    /// <summary>The gates of the next wave, its kinds of enemy, and the number of each kind.</summary>
    public readonly List<int> usedGate = [], enemyID = [], enemyNum = [];

    /// <summary>The highest number of waves that the player is shown.</summary>
    public int limitWaveDisplay = int.MaxValue;

    public int TotalWave => enemyWaves.Count;
    public int TotalWaveDisplay => Math.Min(limitWaveDisplay, TotalWave);
    public int CurrentWaveDisplay => Math.Min(limitWaveDisplay, CurrentWave);
    public bool HasWavesToCome => CurrentWave < TotalWave;

    /// <summary>Adds an enemy to an existing wave, or to a new one after the last.</summary>
    public void AddEnemy(int wave, EnemySpawnInfo enemy)
    {
        if (wave == TotalWave)
            enemyWaves.Add(new());
        enemyWaves[wave].AddEnemy(enemy);
    }

    public EnemyWave? GetEnemyWave(int wave) => wave < TotalWave ? enemyWaves[wave] : null;

    public List<EnemySpawnInfo>? GetListEnemyStartInfoByWave(int wave) => GetEnemyWave(wave)?.listEnemies;

    public List<EnemySpawnInfo>? GetListEnemyStartInfoByWave(int wave, int gate) => GetEnemyWave(wave)?.enemySpawns.GetValueOrDefault(gate);

    /// <summary>Returns the ids of all enemies in the level.</summary>
    public List<int> GetListEnemyMap() => [.. enemyWaves.SelectMany(wave => wave.listEnemies).Select(enemy => enemy.id).Distinct().Order()];

    /// <summary>Describes that wave in <see cref="usedGate"/>, <see cref="enemyID"/> and <see cref="enemyNum"/>, each in order of appearance.</summary>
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
