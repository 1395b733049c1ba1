namespace Lampway.Balance;

/// <summary>
/// Saves its gold: spends what it has at the start, and then nothing until an enemy scares it. Then it buys one thing after the other, as fast as a
/// player could, until the gold is gone.
/// </summary>
public sealed class ThriftyBot(int seed) : SensibleBot(seed)
{
    /// <summary>How many seconds from the lamp an enemy scares it. A lost flame always does.</summary>
    const float SecondsToGate = 4;

    /// <summary>The time that a player needs to choose a spot, open its ring and press a button twice.</summary>
    const float SecondsToBuy = 2;

    readonly List<BaseEnemy> _enemies = [];
    int _flames;
    bool _isSpending;
    float _boughtAt;

    protected override void Spend()
    {
        if (Battle.CurrentWave == 0)
        {
            base.Spend();
            return;
        }

        EnemySpawner.Instance.Node.GetAll(_enemies);
        _isSpending |= Battle.CurrentHealth < _flames || _enemies.Exists(static enemy => enemy is { isDead: false, path: not null } && WayLeft(enemy) < SecondsToGate * enemy.moveSpeed);
        _flames = Battle.CurrentHealth;
        if (_isSpending && Controller.Time - _boughtAt >= SecondsToBuy)
        {
            _isSpending = BuyNext();
            _boughtAt = Controller.Time;
        }
    }
}
