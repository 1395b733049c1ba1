namespace Lampway;

/// <summary>Puts a boss on the map who comes with no wave and by no road. No battle is won while it counts as there.</summary>
public class SpawnBossInMap : Component
{
    public BaseEnemy enemyPrefab = null!;

    /// <summary>Seconds after the map: when the scene of its arrival is nearly over.</summary>
    public float timeDelay;

    BaseEnemy? _boss;

    public override void Started() => InvokeProxy.Iinvoke.Invoke(this, SpawnEnemy, timeDelay);

    public override void Deactivated() => _boss = null;

    public bool IsBossSpawned() => _boss.Exists();

    /// <summary>Once, however often it is asked.</summary>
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
