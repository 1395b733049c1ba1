namespace Lampway;

/// <summary>One enemy of a wave.</summary>
/// <param name="time">Seconds after the one before it, or after the wave began.</param>
/// <param name="id">The kind of enemy.</param>
/// <param name="gate">The road that it takes.</param>
/// <param name="Lane">0, 1 or 2; any other is drawn anew at each spawn.</param>
public record EnemySpawnInfo(float time, int id, int gate, int Lane = EnemySpawnInfo.AnyLane)
{
    public const int AnyLane = -1;

    // In endless battles enemies come back stronger: 0.25 is a quarter more.
    public float HealthIncrease { get; init; }
    public float DamageIncrease { get; init; }
    public float ArmorIncrease { get; init; }
    public float ResistanceIncrease { get; init; }
    public float MoveSpeedIncrease { get; init; }
}

/// <summary>The enemies of one wave, in the order in which they come.</summary>
public class EnemyWave
{
    public readonly List<EnemySpawnInfo> listEnemies = [];

    /// <summary>The same, by gate.</summary>
    public readonly Dictionary<int, List<EnemySpawnInfo>> enemySpawns = [];

    public void AddEnemy(EnemySpawnInfo enemy)
    {
        enemySpawns.TryAdd(enemy.gate, []);
        enemySpawns[enemy.gate].Add(enemy);
        listEnemies.Add(enemy);
    }
}

/// <summary>One thing that the ring can build; the id is its family.</summary>
public readonly record struct TowerInfo(int id, int level, int branch);
