namespace Lampway;

/// <summary>Flowers that burst out of the ground, and tell who stood among them.</summary>
public class ArcaneDruidSkill0Bullet : AreaBullet
{
    const float OpenSeconds = 0.05f;

    readonly List<UnitRef> _hitEnemies = [];
    Action<List<UnitRef>>? _onExplodingCallback;

    Action Explode => field ??= Tell;

    /// <param name="onExplodingCallback">Told once, unless the shooter has left by then. The list is the bullet's own.</param>
    public void Init(Vector3 destination, BaseUnit shooter, Action<List<UnitRef>>? onExplodingCallback)
    {
        Node.WorldPosition = destination;
        Shooter = shooter;
        _onExplodingCallback = onExplodingCallback;
        _hitEnemies.Clear();
        OpenAfter(0, OpenSeconds);
        ShowImpact(destination);
        After(OpenSeconds, Explode);
    }

    protected override void Reach(BaseUnit unit) => _hitEnemies.Add(new(unit));

    void Tell()
    {
        if (Shooter != null)
            _onExplodingCallback?.Invoke(_hitEnemies);
        PushBulletToPool();
    }
}

/// <summary>A star that is called down on where its target will be, and bursts over all whom it touches at the end of its way.</summary>
public class MysticSkill0Ball : ThrownBullet
{
    /// <summary>It is down so long before its target is there.</summary>
    const float EarlySeconds = 0.05f;

    /// <summary>It touches nobody before so many seconds are left.</summary>
    const float ArmedSeconds = 0.2f;

    /// <summary>Whom it touches twice, it strikes twice.</summary>
    readonly List<UnitRef> _touched = [];

    /// <summary>It leaves from where it was put: the reader's staff.</summary>
    public void Init(float damage, float timeFly, BaseUnit owner, BaseUnit target)
    {
        Damage = damage;
        Shooter = owner;
        Target = target;
        _touched.Clear();
        Throw(target.GetFuturePosition(timeFly), timeFly - EarlySeconds);
        Pass();
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { } unit)
            _touched.Add(new(unit));
    }

    protected override void Pass() => SetLayer(SecondsLeft > ArmedSeconds ? LayerConstants.DEFAULT : LayerConstants.ENEMY_ONLY);

    protected override void Land()
    {
        ShowImpact(Node.WorldPosition);
        foreach (var touched in _touched)
        {
            if (touched.Unit is { IsDead: false } enemy)
                Source.Attack(enemy, Damage, DamageType.MAGIC, AttackType.AOE);
        }
        PushBulletToPool();
    }
}

/// <summary>Hangs in the air for a moment, and then comes down on a place.</summary>
[Kept]
public class GrandoDruidBallBullet : ThrownBullet
{
    const float HangSeconds = 1;

    Vector3 _endPos;
    float _flyTime;
    object? _dataCallback;
    Action<object?>? _onFlyFinish;

    Action AutoFly => field ??= Fly;

    /// <param name="onFlyFinish">Told once that it has landed, with the data.</param>
    public void Init(float flyTime, Vector3 startPos, Vector3 endPos, object? dataCallback, Action<object?>? onFlyFinish)
    {
        _flyTime = flyTime;
        Node.WorldPosition = startPos;
        _endPos = OnGround(endPos);
        _dataCallback = dataCallback;
        _onFlyFinish = onFlyFinish;
        shadow?.Active = false;
        After(HangSeconds, AutoFly);
    }

    /// <summary>It needn't hang any longer.</summary>
    public void Fly()
    {
        if (!IsFlying)
            Throw(_endPos, _flyTime);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _dataCallback = null;
        _onFlyFinish = null;
    }

    protected override void Land()
    {
        _onFlyFinish?.Invoke(_dataCallback);
        PushBulletToPool();
    }
}

/// <summary>Snakes to where its target will be: it bends to one side first, and then to the other.</summary>
[Kept]
public class LightBall : FlyingBullet
{
    const float LongestSeconds = 1;

    /// <summary>World units a second, along the straight line.</summary>
    public float speed = 5;

    /// <summary>How far it swings out, as a share of its way.</summary>
    public float curveMagnitude = 0.3f;

    /// <summary>A second trail, for a shot that marks.</summary>
    public Node? trailMarkMagic;

    Vector3 _start, _firstBend, _secondBend, _end;
    float _secondsFlown, _timeFly;

    /// <param name="side">1 to bend left first, -1 to bend right.</param>
    public void Init(float damage, int side, BaseUnit shooter, BaseUnit target, bool showTrailMarkMagic)
    {
        Damage = damage;
        Shooter = shooter;
        Target = target;
        _start = Node.WorldPosition;
        _secondsFlown = 0;
        IsFlying = true;
        _timeFly = Math.Min(Vector3.Distance(target.Position, _start) / speed, LongestSeconds);
        _end = target.GetEffectPointFuturePosition(_timeFly);

        var way = target.EffectPoint - _start;
        var aside = new Vector3(-way.Y, way.X, 0) * curveMagnitude * side;
        _firstBend = _start + way * .25f + aside;
        _secondBend = _start + way * .75f - aside;
        trailMarkMagic?.Active = showTrailMarkMagic;
    }

    /// <summary>It hits and bursts at once.</summary>
    public void OnFinishMoving()
    {
        IsFlying = false;
        ShowImpact(OnGround(Node.WorldPosition));
        if (Target is { } target)
            Source.Attack(target, Damage, DamageType.MAGIC, AttackType.RANGED);
        PushBulletToPool();
    }

    protected override void Fly(float seconds)
    {
        _secondsFlown += seconds;
        var isThere = _secondsFlown >= _timeFly;
        Node.WorldPosition = isThere ? _end : Bezier.GetPoint(_start, _firstBend, _secondBend, _end, _secondsFlown / _timeFly);
        if (isThere)
            OnFinishMoving();
    }
}
