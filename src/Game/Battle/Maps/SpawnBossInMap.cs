namespace Lampway;

/// <summary>Puts a boss on the map who belongs to no wave and no road. The battle can't be won while he counts as present.</summary>
public class SpawnBossInMap : Component
{
    public BaseEnemy enemyPrefab = null!;

    /// <summary>Seconds from the map's appearance until the boss appears. The scene of his arrival is nearly over by then.</summary>
    public float timeDelay;

    BaseEnemy? _boss;

    public override void Started() => InvokeProxy.Iinvoke.Invoke(this, SpawnEnemy, timeDelay);

    public override void Deactivated() => _boss = null;

    public bool IsBossSpawned() => _boss.Exists();

    /// <summary>Makes the boss appear, unless he is already there.</summary>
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
