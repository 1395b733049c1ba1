namespace Lampway;

/// <summary>One enemy of a wave.</summary>
/// <param name="time">Seconds after the previous enemy, or after the start of the wave.</param>
/// <param name="id">The kind of enemy.</param>
/// <param name="gate">The gate where it enters.</param>
/// <param name="Lane">0, 1 or 2. With any other number, each enemy takes a random lane.</param>
public record EnemySpawnInfo(float time, int id, int gate, int Lane = EnemySpawnInfo.AnyLane)
{
    public const int AnyLane = -1;

    // How much stronger the enemy is, for endless battles: 0.25 is 25 %.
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

    /// <summary>The wave's enemies by gate.</summary>
    public readonly Dictionary<int, List<EnemySpawnInfo>> enemySpawns = [];

    public void AddEnemy(EnemySpawnInfo enemy)
    {
        enemySpawns.TryAdd(enemy.gate, []);
        enemySpawns[enemy.gate].Add(enemy);
        listEnemies.Add(enemy);
    }
}

/// <summary>A tower that the ring can offer. The id is its family.</summary>
public readonly record struct TowerInfo(int id, int level, int branch);
