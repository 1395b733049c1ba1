namespace Lampway;

/// <summary>Something that is seen in a battle, or changes a unit, for a while. It comes from a pool, and returns there at its end.</summary>
public class BaseEffect : PooledObject
{
    /// <summary>A <see cref="liveTime"/> without end: the effect stays until it is removed.</summary>
    public const float UNCONTROL_LIFETIME = -1;

    const float FadeSeconds = 0.5f, DelaySeconds = 1;

    /// <summary>How many seconds the effect is seen, or changes a unit (a boss mostly half as long). With 0 or less, until it is removed.</summary>
    public float liveTime;
    public bool isSingleton;

    /// <summary>If true, the effect's picture plays the clip "fade" when its time is over, and only then disappears.</summary>
    public bool hasFadeAnim;

    /// <summary>The animator that plays the effect's clips. If left out, the one on the effect's own object is used, if there is one.</summary>
    public StateAnimator? myAnim;
    public Sprite? myRenderer;
    public Particles? particle;

    /// <summary>A node that is mirrored when the effect is flipped, like <see cref="myRenderer"/>.</summary>
    public Node? facing;

    Action _fade = null!, _push = null!;
    float _templateLiveTime;

    [Kept] public bool IsPushEffect => IsPooled;
    [Kept] public bool IsFlip { get; private set; }
    [Kept] public bool IsVisible { get; private set; }
    public override bool IsShared => isSingleton;

    public override void Created()
    {
        _fade = Fade;
        _push = PushEffect;
        _templateLiveTime = liveTime;
        myAnim ??= Node.Get<StateAnimator>();
    }

    /// <summary>Resets an effect taken from its pool: time, size, angle and direction, because most callers set only some of them.</summary>
    public override void PoolReset()
    {
        liveTime = _templateLiveTime;
        Node.Scale = Vector2.One;
        Node.Angle = 0;
        SetFlip(false);
    }

    public void SetData(float time, Vector3 position, bool isFlip, float size)
    {
        SetTime(time);
        SetPosition(position);
        SetSize(size);
        SetDirection(isFlip);
    }

    public virtual void Init(Vector3 position)
    {
        SetPosition(position);
        Init();
    }

    public virtual void Init()
    {
        if (liveTime > 0)
            After(liveTime, hasFadeAnim ? _fade : _push);
        myAnim?.Fire(AnimationConstants.IDLE);
        particle?.Play();
    }

    public virtual void Fade()
    {
        myAnim?.Fire(AnimationConstants.EFFECT_FADE);
        PushAfter(FadeSeconds);
    }

    public virtual void DelayPushEffect() => PushAfter(DelaySeconds);

    public virtual void PushEffect()
    {
        // While the battle is torn down, asking for the pool would create a new one.
        if (this.Exists())
            EffectSpawner.Instance.PushEffect(this);
    }

    /// <summary>Returns the effect to its pool. Called by events in clips.</summary>
    public void PushToPool() => PushEffect();

    public virtual void SetTime(float time) => liveTime = time;
    public virtual void SetPosition(Vector3 position) => Node.WorldPosition = position;
    public virtual void SetSize(float x, float y) => Node.Scale = new Vector2(x, y);
    public void SetSize(float size) => SetSize(size, size);

    /// <summary>Turns the effect to an angle in degrees, counter-clockwise.</summary>
    public void SetRotation(float angle) => Node.WorldAngle = angle;

    public virtual void SetDirection(bool isFlip)
    {
        myRenderer?.flipX = isFlip;
        facing?.Scale = facing.Scale with { X = float.CopySign(facing.Scale.X, isFlip ? -1 : 1) };
    }

    public void SetFlip(bool flipX) => SetDirection(IsFlip = flipX);

    [Kept]
    public void SetVisible(bool visible)
    {
        IsVisible = visible;
        myRenderer?.enabled = visible;
    }

    /// <summary>
    /// Calls the action after some seconds, unless the effect ends first. With more than 0 seconds, replaces a pending call of the same action.
    /// Keep the action in a field to avoid garbage.
    /// </summary>
    protected void After(float seconds, Action action) => InvokeProxy.Iinvoke.Invoke(this, action, seconds);

    /// <summary>Calls the action again and again until the effect ends. Keep the action in a field to avoid garbage.</summary>
    /// <param name="seconds">From one call to the next.</param>
    /// <param name="first">Seconds before the first call.</param>
    protected void Every(float seconds, Action action, float first = 0) => InvokeProxy.Iinvoke.InvokeRepeating(this, action, first, seconds);

    protected void PushAfter(float seconds) => After(seconds, _push);

    protected override IEnumerable<string> Mistakes() => ClipsNeeded()
        .Except((myAnim ?? Node.Get<StateAnimator>())?.Clips ?? ClipsNeeded())
        .Select(clip => $"its StateAnimator needs the clip '{clip}'");

    /// <summary>The clips that the effect's animator must have, if there is one.</summary>
    protected virtual IEnumerable<string> ClipsNeeded() => hasFadeAnim ? [AnimationConstants.IDLE, AnimationConstants.EFFECT_FADE] : [AnimationConstants.IDLE];
}
