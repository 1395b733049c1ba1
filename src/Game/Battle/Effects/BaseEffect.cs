namespace Lampway;

/// <summary>Something short-lived that is shown in a battle: it is placed, plays, and returns to its pool.</summary>
public class BaseEffect : PooledObject
{
    /// <summary>A <see cref="liveTime"/> without end: the effect stays until it is removed.</summary>
    public const float UNCONTROL_LIFETIME = -1;

    const float FadeSeconds = 0.5f, DelaySeconds = 1;

    /// <summary>How long the effect lasts, in seconds of game time. With 0 or less, it stays until it is removed.</summary>
    public float liveTime;
    public bool isSingleton;

    /// <summary>If true, the effect plays the clip "fade" at the end of its time.</summary>
    public bool hasFadeAnim;

    /// <summary>The effect's animator, which needs the clip "idle". If left out, the one on the effect's own object is used.</summary>
    public StateAnimator? myAnim;
    public Sprite? myRenderer;
    public Particles? particle;

    /// <summary>A node that is mirrored together with <see cref="myRenderer"/>.</summary>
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

    /// <summary>Resets time, size, angle and direction, because most callers set only some of them.</summary>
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
    /// Calls the action after some seconds, unless the effect is gone by then. Replaces a pending call of the same action.
    /// Keep the action in a field to avoid garbage.
    /// </summary>
    protected void After(float seconds, Action action) => InvokeProxy.Iinvoke.Invoke(this, action, seconds);

    /// <summary>Calls the action again and again, until the effect is gone. Keep the action in a field to avoid garbage.</summary>
    protected void Every(float seconds, Action action, float first = 0) => InvokeProxy.Iinvoke.InvokeRepeating(this, action, first, seconds);

    protected void PushAfter(float seconds) => After(seconds, _push);

    protected override IEnumerable<string> Mistakes() => ClipsNeeded()
        .Except((myAnim ?? Node.Get<StateAnimator>())?.Clips ?? ClipsNeeded())
        .Select(clip => $"its StateAnimator needs the clip '{clip}'");

    /// <summary>The clips that the effect's animator must have, if there is one.</summary>
    protected virtual IEnumerable<string> ClipsNeeded() => hasFadeAnim ? [AnimationConstants.IDLE, AnimationConstants.EFFECT_FADE] : [AnimationConstants.IDLE];
}
