namespace Lampway;

/// <summary>One enemy of a wave.</summary>
/// <param name="time">Seconds after the previous enemy of the wave. For the first one, seconds after the start of the wave.</param>
/// <param name="id">The kind of enemy.</param>
/// <param name="gate">The gate where it enters.</param>
/// <param name="Lane">The number of its lane: 0, 1 or 2. With any other number, the enemy takes a random one.</param>
public record EnemySpawnInfo(float time, int id, int gate, int Lane = EnemySpawnInfo.AnyLane)
{
    public const int AnyLane = -1;

    // How much more health the enemy has in an endless battle: 0.25 is 25 %. The other increases: the same for damage, armour, resistance and speed.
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

/// <summary>Identifies a kind of tower. `id`: its family; `level`: 0 to 3; `branch`: its specialisation on level 3 (0 to 2), otherwise 0.</summary>
public readonly record struct TowerInfo(int id, int level, int branch);
