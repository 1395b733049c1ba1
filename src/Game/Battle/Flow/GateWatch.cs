namespace Lampway;

/// <summary>
/// Calls the player to the lamp while there is still time: enemies worth a few flames have run past the last who could stop them. Towers don't count,
/// since some reach every lamp, and a pack that has come so far outruns them.
/// </summary>
public class GateWatch : Component
{
    const int WorthACall = 3;

    /// <summary>So long before they are at the lamp; and nobody may have been as close for so long before it calls again.</summary>
    const float SecondsAhead = 5, SecondsOfCalm = 4;

    const float SecondsBetweenLooks = .25f;

    readonly List<BaseEnemy> _enemies = [];
    readonly List<Soldier> _soldiers = [];
    double _calmAt;

    public override void Started() => Run(Watch());

    IEnumerable<Wait> Watch()
    {
        while (!GameController.isEndGame)
        {
            Look();
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }

    void Look()
    {
        EnemySpawner.Instance.Node.GetAll(_enemies);
        _enemies.RemoveAll(static enemy => !IsArriving(enemy));
        if (_enemies.Count == 0)
            return;

        SoldierSpawner.Instance.Node.GetAll(_soldiers);
        var (flames, foremost) = (0, (BaseEnemy?)null);
        foreach (var enemy in _enemies)
        {
            if (!CanBeStopped(enemy))
                (flames, foremost) = (flames + enemy.cost, foremost == null || enemy.WayLeft < foremost.WayLeft ? enemy : foremost);
        }
        if (foremost == null || flames < WorthACall)
            return;

        if (World.Clock.Now >= _calmAt)
            EventManager.OnGateThreatened(foremost);
        _calmAt = World.Clock.Now + SecondsOfCalm;
    }

    static bool IsArriving(BaseEnemy enemy) =>
        enemy is { isDead: false, isStun: false, isRooting: false, path: not null } && enemy.IsMove() && enemy.WayLeft < SecondsAhead * enemy.moveSpeed;

    /// <summary>Somebody with his hands free stands between him and the lamp.</summary>
    bool CanBeStopped(BaseEnemy enemy)
    {
        foreach (var soldier in _soldiers)
        {
            if (IsInTheWay(soldier, enemy))
                return true;
        }
        var heroes = GameController.Instance.Heroes;
        for (var i = 0; i < heroes.Count; i++)
        {
            if (IsInTheWay(heroes[i], enemy))
                return true;
        }
        return false;
    }

    static bool IsInTheWay(BaseUnit keeper, BaseEnemy enemy) =>
        keeper is { isDead: false, isStun: false, target: null } && MathUtils.IsInCircleRange(keeper.Position, enemy.path!.points[^1], enemy.WayLeft);
}
