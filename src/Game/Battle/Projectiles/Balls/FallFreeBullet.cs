namespace Lampway;

/// <summary>A picture that slides to a place. It hurts nobody, but tells its thrower which units it meets and when it arrives.</summary>
[Kept]
public class FallFreeBullet : FlyingBullet
{
    const float LingerSeconds = 0.5f;

    public Sprite myRenderer = null!;

    Action<FallFreeBullet>? _onFlyComplete;
    Action<BaseUnit>? _onCollision;
    Picture? _ownPicture;
    Vector3 _end;
    float _speed, _secondsToStay;
    bool _isHiddenAtEnd;

    public override void Created() => _ownPicture = myRenderer.picture;

    /// <param name="sprite">The picture to show. If null, the one in the template.</param>
    /// <param name="speed">In world units per second.</param>
    /// <param name="onFlyComplete">Called once, when it arrives.</param>
    /// <param name="onCollision">Called for each unit that it meets until it is gone.</param>
    /// <param name="timeDelayPush">How many seconds longer than usual it stays after its arrival.</param>
    public void Init(Vector3 position, Vector3 endPosition, Picture? sprite, float speed, Action<FallFreeBullet>? onFlyComplete, Action<BaseUnit>? onCollision,
        float timeDelayPush, bool isHideSpriteWhenFinish)
    {
        Node.WorldPosition = position;
        _end = endPosition;
        _speed = speed;
        _onFlyComplete = onFlyComplete;
        _onCollision = onCollision;
        _secondsToStay = LingerSeconds + Math.Max(timeDelayPush, 0);
        _isHiddenAtEnd = isHideSpriteWhenFinish;
        IsFlying = true;
        myRenderer.picture = sprite ?? _ownPicture;
        myRenderer.color = Color.White;
        myRenderer.flipX = endPosition.X >= position.X;
        myRenderer.enabled = true;
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _onFlyComplete = null;
        _onCollision = null;
    }

    public override void Touched(Shape other)
    {
        if (_onCollision != null && Sensor.UnitOf(other) is { } unit)
            _onCollision(unit);
    }

    protected override void Fly(float seconds)
    {
        if (!StepTowards(_end, _speed * seconds))
            return;

        IsFlying = false;
        myRenderer.enabled = !_isHiddenAtEnd;
        PushBulletToPool(_secondsToStay);
        var listener = _onFlyComplete;
        _onFlyComplete = null;
        listener?.Invoke(this);
    }
}

/// <summary>A sliding picture with a trail, which stays visible when the picture has faded.</summary>
[Kept]
public class FallFreeTrailBullet : FallFreeBullet
{
    public void FadeSpriteRenderer(float fadeValue, float duration) => myRenderer.FadeTo(fadeValue, duration);
}
