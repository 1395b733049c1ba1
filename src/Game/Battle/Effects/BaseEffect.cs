namespace Lampway;

/// <summary>Something short-lived that is seen in a battle: it is put down, plays, and goes back to the pool.</summary>
public class BaseEffect : PooledObject
{
    /// <summary>As a <see cref="liveTime"/>: it lasts until it is taken away.</summary>
    public const float UNCONTROL_LIFETIME = -1;

    const float FadeSeconds = 0.5f, DelaySeconds = 1;

    /// <summary>Seconds of game time; with 0 or less, time doesn't end it.</summary>
    public float liveTime;
    public bool isSingleton;

    /// <summary>When its time is over, it first plays the clip "fade".</summary>
    public bool hasFadeAnim;

    /// <summary>Left out, the one on its own object. It must have the clip "idle".</summary>
    public StateAnimator? myAnim;
    public Sprite? myRenderer;
    public Particles? particle;

    /// <summary>What is mirrored with it, beside <see cref="myRenderer"/>.</summary>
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

    /// <summary>Most users set only what they care about, and must not inherit the rest from the one before.</summary>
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
        // When the battle is torn down, asking for its pool would make a new one.
        if (this.Exists())
            EffectSpawner.Instance.PushEffect(this);
    }

    /// <summary>For a clip's event to call.</summary>
    public void PushToPool() => PushEffect();

    public virtual void SetTime(float time) => liveTime = time;
    public virtual void SetPosition(Vector3 position) => Node.WorldPosition = position;
    public virtual void SetSize(float x, float y) => Node.Scale = new Vector2(x, y);
    public void SetSize(float size) => SetSize(size, size);

    /// <summary>Degrees, counter-clockwise.</summary>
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

    /// <summary>It replaces a waiting equal call, and goes with the effect. Keep the action in a field, or each call makes garbage.</summary>
    protected void After(float seconds, Action action) => InvokeProxy.Iinvoke.Invoke(this, action, seconds);

    /// <inheritdoc cref="After"/>
    protected void Every(float seconds, Action action, float first = 0) => InvokeProxy.Iinvoke.InvokeRepeating(this, action, first, seconds);

    protected void PushAfter(float seconds) => After(seconds, _push);

    protected override IEnumerable<string> Mistakes() => ClipsNeeded()
        .Except((myAnim ?? Node.Get<StateAnimator>())?.Clips ?? ClipsNeeded())
        .Select(clip => $"its StateAnimator needs the clip '{clip}'");

    /// <summary>Those that it plays, if it has an animator.</summary>
    protected virtual IEnumerable<string> ClipsNeeded() => hasFadeAnim ? [AnimationConstants.IDLE, AnimationConstants.EFFECT_FADE] : [AnimationConstants.IDLE];
}
