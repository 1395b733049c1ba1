namespace Lampway;

/// <summary>Puts a boss on the map who belongs to no wave and no road: the dragon Embral. The battle can't be won until she gives up.</summary>
public class SpawnBossInMap : Component
{
    public BaseEnemy enemyPrefab = null!;

    /// <summary>Seconds from the creation of the map until the boss appears, or earlier if the player skips the opening scene.</summary>
    public float timeDelay;

    BaseEnemy? _boss;

    public override void Started() => InvokeProxy.Iinvoke.Invoke(this, SpawnEnemy, timeDelay);

    public override void Deactivated() => _boss = null;

    public bool IsBossSpawned() => _boss.Exists();

    /// <summary>Makes the boss appear, unless the boss is already there or there is no battle.</summary>
    public void SpawnEnemy()
    {
        if (IsBossSpawned() || GameController.IsNull)
            return;

        _boss = enemyPrefab.CreateInstance(Node);
        _boss.SetData(EnemySpawner.Instance.GetEnemyData(_boss.id));
        var waves = GameController.Instance.waveController;
        if (waves.mapCheckEnemy.GetValueOrDefault(_boss.id) == 0)
            waves.CountIn(_boss.id);
        World.First<NewEnemyController>()?.Announce(_boss);
    }
}
