namespace Lampway.Balance;

/// <summary>Plays as people do who feel safe: spends what it begins with, and after that only what it has saved by the time of a scare.</summary>
public sealed class ThriftyBot(int seed) : SensibleBot(seed)
{
    /// <summary>So close to a lamp an enemy frightens it. A flame that goes out always does.</summary>
    const float SecondsToGate = 4;

    readonly List<BaseEnemy> _enemies = [];
    int _flames;

    protected override void Spend()
    {
        EnemySpawner.Instance.Node.GetAll(_enemies);
        var isScared = Battle.CurrentHealth < _flames || _enemies.Exists(static enemy => enemy is { isDead: false, path: not null } && WayLeft(enemy) < SecondsToGate * enemy.moveSpeed);
        _flames = Battle.CurrentHealth;
        if (isScared || Battle.CurrentWave == 0)
            base.Spend();
    }
}
