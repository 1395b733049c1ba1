namespace Lampway;

// These shots hurt nobody. Their senders decide what happens at the end.

/// <summary>A shot that flies to a unit and reports its arrival.</summary>
[Kept]
public class FlyToTargetBullet : HomingBullet
{
    Action<BaseUnit?>? _onFlyFinish;

    /// <param name="onFlyFinish">Called once on arrival, with null if the target has left the battlefield. Not called if there was no target.</param>
    public void Init(float speed, Vector3 position, BaseUnit? target, Action<BaseUnit?>? onFlyFinish)
    {
        this.speed = speed;
        Node.WorldPosition = position;
        _onFlyFinish = target.Exists() ? onFlyFinish : null;
        Launch(damage: 0, shooter: null, target, onFlyFinish: null, secondsToWait: 0);
    }

    protected override void DealDamage(BaseUnit target) { }

    protected override void End()
    {
        var listener = _onFlyFinish;
        _onFlyFinish = null;
        listener?.Invoke(Target);
        base.End();
    }
}

/// <summary>A shot that flies to a place and bursts there, but hurts nobody.</summary>
[Kept]
public class FlyToPoistionBullet : HomingBullet
{
    /// <summary>The usual trail. Hidden while <see cref="trailMarkMagic"/> is shown.</summary>
    public Node myTrail = null!;

    /// <summary>The trail that replaces the usual one if Init is told so.</summary>
    public Node trailMarkMagic = null!;

    /// <param name="onFlyFinish">Called once with the place where it has arrived.</param>
    /// <param name="timeDelay">How many seconds the shot waits before it sets off.</param>
    public void Init(Vector3 start, Vector3 end, Action<Vector3>? onFlyFinish, bool showTrailMarkMagic, float timeDelay)
    {
        Node.WorldPosition = start;
        myTrail.Active = !showTrailMarkMagic;
        trailMarkMagic.Active = showTrailMarkMagic;
        Launch(end, onFlyFinish, timeDelay);
    }
}

/// <summary>A ball that is thrown at a place. In the last fifth of its flight, it lands on the first unit that it touches.</summary>
[Kept]
public class ParabolBallBullet : ThrownBullet
{
    const float LeastSecondsLanded = 0.03f;

    Action<object?>? _onFlyFinish;
    object? _data;
    float _secondsLanded;
    int _layerAtEnd;

    /// <param name="liveTime">Seconds from its launch until it is gone, but not before it lands. Less if it lands early on a unit.</param>
    /// <param name="onFlyFinish">Called once when it lands, with the data given here.</param>
    /// <param name="layerChange">The layer at the end of the flight. Decides which units it can touch.</param>
    public void Init(float timeFly, float liveTime, Vector3 startPos, Vector3 endPos, object? dataCallback, Action<object?>? onFlyFinish, int layerChange)
    {
        Node.WorldPosition = startPos;
        _data = dataCallback;
        _onFlyFinish = onFlyFinish;
        _layerAtEnd = layerChange;
        _secondsLanded = Math.Max(liveTime - timeFly, LeastSecondsLanded);
        SetLayer(LayerConstants.DEFAULT);
        Throw(OnGround(endPos), timeFly);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _data = null;
        _onFlyFinish = null;
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) != null)
            StopMotion();
    }

    protected override void Pass()
    {
        if (SecondsFlown >= 4 * SecondsLeft)
            SetLayer(_layerAtEnd);
    }

    protected override void Land()
    {
        myRender.Node.Active = false;
        ShowImpact(Node.WorldPosition);
        PushBulletToPool(_secondsLanded);
        var listener = _onFlyFinish;
        _onFlyFinish = null;
        listener?.Invoke(_data);
    }
}
