namespace Lampway;

/// <summary>
/// An arrow, usually shot at the place where an enemy will be, or where a soldier or hero stands.
/// It can hit only its target, and only in the second half of its flight. After a miss, it may stick in the ground for a while.
/// </summary>
public class Arrow : ThrownBullet
{
    /// <summary>When the arrow shows its impact effect: when it lands on the ground, when it hits its target, or both.</summary>
    public enum EFFECT_TYPE { NONE, ON_STOP, ON_IMPACT, BOTH }

    protected const float FadeSeconds = 0.4f;

    public EFFECT_TYPE myEffectType = EFFECT_TYPE.ON_IMPACT;

    /// <summary>The arrow's look in the ground. Without one, the arrow disappears when it lands.</summary>
    public FadeAnimation? stuck;
    public HeroSound missSound = new();

    Action<BaseUnit?>? _onFlyFinish;
    float _timeDelayPush;
    bool _canCollide;

    Action Fade => field ??= () => stuck?.DoFade();

    /// <param name="onFlyFinish">Called at the end: with null after a miss, and by most kinds of arrows with the target after a hit.</param>
    /// <param name="timeDelayPush">How many seconds most kinds of arrows stay in the ground after a miss.</param>
    public virtual void Init(float damage, float timeFly, BaseUnit? shooter, BaseUnit? target, Action<BaseUnit?>? onFlyFinish, float timeDelayPush)
    {
        Damage = damage;
        DamageType = shooter?.damageRangeType ?? DamageType.PHYSICS;
        Shooter = shooter;
        Target = target;
        if (target.Exists())
            Loose(AimAt(target, timeFly), timeFly, onFlyFinish, timeDelayPush);
        else
            Loose(Node.WorldPosition, timeFly: 0, onFlyFinish, timeDelayPush: 0);
    }

    /// <summary>Shoots the arrow with that type of damage, whatever its shooter's usual one is.</summary>
    public void Init(float damage, DamageType damageType, float timeFly, BaseUnit? shooter, BaseUnit? target, Action<BaseUnit?>? onFlyFinish, float timeDelayPush)
    {
        Init(damage, timeFly, shooter, target, onFlyFinish, timeDelayPush);
        DamageType = damageType;
    }

    /// <summary>Shoots the arrow at a place. It hits nobody.</summary>
    public void Init(float timeFly, Vector3 position, float timeDelayPush = 1)
    {
        Target = null;
        Loose(position, timeFly, onFlyFinish: null, timeDelayPush);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        SetFlip(false);
    }

    /// <summary>Mirrors the arrow. Needed when it flies to the left, to keep its upper side up.</summary>
    public void SetFlip(bool isFlip) => myRender.flipY = isFlip;

    /// <summary>Calls <see cref="Impact"/> for another unit that the arrow touches, without hurting it. Only arrows with a shape do this.</summary>
    public override void Touched(Shape other)
    {
        if (IsFlying && Sensor.UnitOf(other) != Target)
            Impact();
    }

    protected static Vector3 AimAt(BaseUnit target, float timeFly) => target is BaseEnemy ? target.GetEffectPointFuturePosition(timeFly) : target.EffectPoint;

    protected void Loose(Vector3 destination, float timeFly, Action<BaseUnit?>? onFlyFinish, float timeDelayPush)
    {
        _onFlyFinish = onFlyFinish;
        _timeDelayPush = timeDelayPush;
        _canCollide = false;
        stuck?.Node.Active = false;
        SetLayer(LayerConstants.DEFAULT);
        Throw(destination, timeFly);
    }

    protected override void Pass()
    {
        if (!_canCollide && SecondsFlown >= SecondsLeft)
            AllowCollide();
        if (!_canCollide || Target is not { } target || !Touches(target, target.EffectPoint))
            return;

        IsFlying = false;
        if (myEffectType is EFFECT_TYPE.ON_IMPACT or EFFECT_TYPE.BOTH)
            ShowImpact(target.EffectPoint);
        Hit(target);
        PushBulletToPool();
    }

    /// <summary>Allows the arrow to hit. Called in the middle of its flight.</summary>
    protected virtual void AllowCollide()
    {
        _canCollide = true;
        if (Target is { } target)
            SetLayer(LayerAgainst(target));
    }

    /// <summary>Hurts the target, and reports this to the listener that Init was given. An override that doesn't call this reports no hit.</summary>
    protected virtual void Hit(BaseUnit target)
    {
        Source.Attack(target, Damage, DamageType, AttackType.RANGED);
        Impact();
        TellEnd(target);
    }

    /// <summary>Called when the arrow meets a unit: its target, or another one on its way.</summary>
    protected virtual void Impact() { }

    protected override void Land()
    {
        SetLayer(LayerConstants.DEFAULT);
        PlaySound(missSound);
        if (myEffectType is EFFECT_TYPE.ON_STOP or EFFECT_TYPE.BOTH)
            ShowImpact(Node.WorldPosition);

        var seconds = stuck == null ? 0 : SecondsInGround(_timeDelayPush);
        if (seconds > 0)
            Stick(stuck!, seconds);
        TellEnd(null);
        PushBulletToPool(seconds);
    }

    protected virtual float SecondsInGround(float asked) => asked;

    void Stick(FadeAnimation look, float seconds)
    {
        myRender.Node.Active = false;
        look.Node.Active = true;
        look.Node.Angle = myRender.Node.Angle;
        look.Init(Math.Min(FadeSeconds, seconds));
        After(seconds - look.duration, Fade);
    }

    void TellEnd(BaseUnit? hit)
    {
        var listener = _onFlyFinish;
        _onFlyFinish = null;
        listener?.Invoke(hit);
    }
}
