namespace Lampway.Balance;

/// <summary>
/// Plays as people do who feel safe: spends what it begins with, and opens its purse again only after a scare. Then it buys one thing after the
/// other as fast as a hand can, until the purse is empty.
/// </summary>
public sealed class ThriftyBot(int seed) : SensibleBot(seed)
{
    /// <summary>So close to a lamp an enemy frightens it. A flame that goes out always does.</summary>
    const float SecondsToGate = 4;

    /// <summary>It has to choose a spot, open its ring and press a button twice.</summary>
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
