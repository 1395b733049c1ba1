using System.Runtime.InteropServices;

namespace Lampway;

/// <summary>
/// Calls the player to a lamp while something can still be done: enemies worth two flames will be there in so many seconds, or a single one at once, and
/// there are more of them than keepers who could stop them. Towers don't count, since some reach every lamp, and a quick pack outruns them.
/// </summary>
public class GateWatch : Component
{
    /// <summary>In flames. Who is badly hurt counts for less, since he may yet fall on the way.</summary>
    const float WorthACall = 1.5f;

    /// <summary>
    /// So long before they are at the lamp; and nobody may have been as close for so long before it calls anew. While they keep coming, it repeats its call.
    /// At x1. Calm is in the player's seconds; and the faster the battle runs, the earlier he is called, but not so early that most calls are in vain.
    /// </summary>
    const float SecondsAhead = 7, SecondsOfCalm = 4;

    /// <summary>Whoever has come so near will hardly fall on the way, and is worth a call by himself.</summary>
    const float LastSeconds = 3;

    /// <summary>So near to a keeper an enemy must pass for him to take it on.</summary>
    const float Reach = 1.5f;

    const float SecondsBetweenLooks = .25f;

    readonly List<BaseEnemy> _enemies = [];
    readonly List<Soldier> _soldiers = [];

    /// <summary>Those with their hands free. Each can hold one, and the rest run past him.</summary>
    readonly List<BaseUnit> _keepers = [];
    readonly List<Threat> _threats = [];

    static int Speed => GamePlayScene.Instance.currentSpeed;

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
        _enemies.RemoveAll(static enemy => !IsNear(enemy));
        GatherKeepers();
        foreach (var enemy in _enemies)
        {
            var threat = ThreatTo(MapController.Instance.LampAt(enemy.path!.points[^1]));
            threat.isAlive = true;
            if (IsArriving(enemy) && !IsStopped(enemy))
                threat.Add(enemy);
        }
        foreach (var threat in _threats)
            threat.Tell(World.Clock.Now);
    }

    Threat ThreatTo(GateLamp lamp)
    {
        foreach (var threat in _threats)
        {
            if (threat.lamp == lamp)
                return threat;
        }
        _threats.Add(new(lamp));
        return _threats[^1];
    }

    /// <summary>Also one who is held or slowed: he will be free again.</summary>
    static bool IsNear(BaseEnemy enemy) =>
        enemy is { isDead: false, path: not null } && IsAtLampIn(SecondsAhead, enemy, Math.Max(enemy.moveSpeed, enemy.maxMoveSpeed));

    static bool IsArriving(BaseEnemy enemy) =>
        enemy is { isStun: false, isRooting: false } && enemy.IsMove() && IsAtLampIn(SecondsAhead, enemy, enemy.moveSpeed);

    static bool IsAtLampIn(float seconds, BaseEnemy enemy, float pace) => enemy.WayLeft < seconds * MathF.Sqrt(Speed) * pace;

    void GatherKeepers()
    {
        _keepers.Clear();
        SoldierSpawner.Instance.Node.GetAll(_soldiers);
        foreach (var soldier in _soldiers)
            _keepers.Add(soldier);
        var heroes = GameController.Instance.Heroes;
        for (var i = 0; i < heroes.Count; i++)
            _keepers.Add(heroes[i]);
        _keepers.RemoveAll(static keeper => keeper is not { isDead: false, isStun: false, target: null });
    }

    /// <summary>Somebody with his hands free stands by his way to the lamp, and takes him on.</summary>
    bool IsStopped(BaseEnemy enemy)
    {
        for (var i = 0; i < _keepers.Count; i++)
        {
            if (!Passes(enemy, _keepers[i].Position.AsVector2()))
                continue;

            _keepers.RemoveAt(i);
            return true;
        }
        return false;
    }

    static bool Passes(BaseEnemy enemy, Vector2 keeper)
    {
        var from = enemy.Position.AsVector2();
        foreach (var point in CollectionsMarshal.AsSpan(enemy.path!.points)[enemy.nextPoint..])
        {
            var to = point.AsVector2();
            if (Vector2.Distance(Geometry.NearestOnLine(from, to, keeper), keeper) < Reach)
                return true;
            from = to;
        }
        return false;
    }

    /// <summary>Who is about to reach one lamp, and when the player was called to it.</summary>
    sealed class Threat(GateLamp lamp)
    {
        public readonly GateLamp lamp = lamp;

        /// <summary>Somebody who could reach it soon.</summary>
        public bool isAlive;

        bool _isWarning;
        double _calmAt, _calledAt;
        float _flames;
        BaseEnemy? _foremost;

        public void Add(BaseEnemy enemy)
        {
            _flames += IsAtLampIn(LastSeconds, enemy, enemy.moveSpeed) ? WorthACall : enemy.cost * enemy.HealthPercent;
            if (_foremost == null || enemy.WayLeft < _foremost.WayLeft)
                _foremost = enemy;
        }

        /// <summary>Calls the player if it is time to, and forgets them until the next look. The warning ends with the last of them, and the next are called anew.</summary>
        public void Tell(double now)
        {
            if (_isWarning && !isAlive)
            {
                _isWarning = false;
                _calmAt = 0;
                lamp.World.First<GateAlarm>()?.EndWarning(lamp);
            }
            if (_foremost != null && _flames >= WorthACall)
            {
                if (now >= _calmAt || now >= _calledAt + SecondsAhead * Speed)
                {
                    _calledAt = now;
                    _isWarning = true;
                    EventManager.OnGateThreatened(_foremost);
                }
                _calmAt = now + SecondsOfCalm * Speed;
            }
            isAlive = false;
            _flames = 0;
            _foremost = null;
        }
    }
}
