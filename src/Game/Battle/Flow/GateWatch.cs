using System.Runtime.InteropServices;

namespace Lampway;

/// <summary>
/// Warns the player when a gate lamp, where a road ends, is in danger: enemies who would take about two flames (lives) will soon be there, or one
/// is nearly there, and too few free soldiers and heroes are in their way. Towers don't count, because fast groups can outrun them.
/// </summary>
public class GateWatch : Component
{
    /// <summary>How many flames (lives) must be in danger for a warning. Hurt enemies count for less: they may still die on the way.</summary>
    const float WorthACall = 1.5f;

    /// <summary>
    /// How many seconds before enemies reach a gate lamp, where their road ends, the player is warned at the earliest, at normal speed. If the danger
    /// lasts for this many real seconds, the warning is repeated.
    /// </summary>
    const float SecondsAhead = 7;

    /// <summary>A gate lamp's next danger is announced at once if there was none for this many real seconds, or if no enemy was near.</summary>
    const float SecondsOfCalm = 4;

    /// <summary>An enemy this many seconds from the end of its road will hardly die on the way. Even a single one is worth a warning.</summary>
    const float LastSeconds = 3;

    /// <summary>How near to a free soldier or hero an enemy must pass to count as stopped, in world units.</summary>
    const float Reach = 1.5f;

    const float SecondsBetweenLooks = .25f;

    readonly List<BaseEnemy> _enemies = [];
    readonly List<Soldier> _soldiers = [];

    /// <summary>Soldiers and heroes on the map who are free to stop an enemy, one each.</summary>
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
            if (IsArriving(enemy) && (enemy.IsType(UnitType.FLY) || !IsStopped(enemy)))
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

    /// <summary>True if the enemy could soon be at the end of its road. One that is held or slowed counts with its full speed, as if free.</summary>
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

    /// <summary>True if a free soldier or hero is near the enemy's way. He isn't free for the next enemy then.</summary>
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

    /// <summary>The enemies that are about to reach a gate lamp, where a road ends, and when the player was last warned of them.</summary>
    sealed class Threat(GateLamp lamp)
    {
        public readonly GateLamp lamp = lamp;

        /// <summary>True if the threat goes on: some enemy could soon reach the gate lamp.</summary>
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

        /// <summary>
        /// Warns the player if the gate lamp is in danger, unless they were warned lately, and then forgets the enemies.
        /// When no enemy is near any more, the next danger is announced at once.
        /// </summary>
        /// <param name="now">The game's time, in seconds.</param>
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
