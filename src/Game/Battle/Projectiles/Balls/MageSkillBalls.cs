namespace Lampway;

/// <summary>Flowers that burst out of the ground, and report which enemies stood there.</summary>
public class ArcaneDruidSkill0Bullet : AreaBullet
{
    const float OpenSeconds = 0.05f;

    readonly List<UnitRef> _hitEnemies = [];
    Action<List<UnitRef>>? _onExplodingCallback;

    Action Explode => field ??= Tell;

    /// <param name="onExplodingCallback">Called with the enemies that stood there, unless the shooter is gone. Copy the list to keep it.</param>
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

/// <summary>A star that a mage throws in an arc to where its target will be. It hurts all enemies that it touches at the end of its way.</summary>
public class MysticSkill0Ball : ThrownBullet
{
    /// <summary>How many seconds before its target the star arrives.</summary>
    const float EarlySeconds = 0.05f;

    /// <summary>How many seconds before its landing the star starts to touch units.</summary>
    const float ArmedSeconds = 0.2f;

    /// <summary>The units that the star has touched. A unit that was touched twice is hit twice.</summary>
    readonly List<UnitRef> _touched = [];

    /// <summary>Throws the star from its current place.</summary>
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

/// <summary>A ball that hangs in the air for a moment, and then falls on a place.</summary>
[Kept]
public class GrandoDruidBallBullet : ThrownBullet
{
    const float HangSeconds = 1;

    Vector3 _endPos;
    float _flyTime;
    object? _dataCallback;
    Action<object?>? _onFlyFinish;

    Action AutoFly => field ??= Fly;

    /// <param name="onFlyFinish">Called once when it lands, with the data given here.</param>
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

    /// <summary>Lets the ball fall now, even if it hasn't hung in the air for its full time.</summary>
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

/// <summary>A ball that flies in an S-shaped curve to where its target will be.</summary>
[Kept]
public class LightBall : FlyingBullet
{
    const float LongestSeconds = 1;

    /// <summary>In world units per second, along the straight line. Faster if the flight would take more than a second.</summary>
    public float speed = 5;

    /// <summary>How strongly the curve is pulled to each side. The ball swings out by less than a third of this share of the distance.</summary>
    public float curveMagnitude = 0.3f;

    /// <summary>A second trail, which is only shown if Init is told so.</summary>
    public Node? trailMarkMagic;

    Vector3 _start, _firstBend, _secondBend, _end;
    float _secondsFlown, _timeFly;

    /// <param name="side">1 to bend left first, -1 to bend right first.</param>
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

    /// <summary>Ends the flight and hits the target, wherever the ball is.</summary>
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
