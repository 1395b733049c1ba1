namespace Lampway;

/// <summary>Takes a share of the speed that it finds, from walk and clips alike: several multiply. It has no hold on the frozen.</summary>
public class SlowEffect : LivingEffect
{
    float _ratio, _animationSpeed = 1;

    public override float AnimationSpeed => _animationSpeed;

    /// <param name="id">One with a look of its own.</param>
    /// <inheritdoc cref="SetSlowData" path="/param" />
    public static EffectHandle Put(BaseUnit target, float slowAmount, float duration, int id = EffectIdConstants.SLOW)
    {
        var slow = EffectSpawner.Take<SlowEffect>(id);
        slow.SetSlowData(slowAmount, duration, target);
        slow.Init();
        return slow.Handle;
    }

    /// <param name="slowAmount">Percent.</param>
    public void SetSlowData(float slowAmount, float duration, BaseUnit target)
    {
        _ratio = Math.Abs(1 - slowAmount / 100);
        liveTime = duration;
        this.target = target;
    }

    protected override void Begin(BaseUnit target)
    {
        if (target.GetAnimationSpeed() <= 0)
            _ratio = 1;
        Lend(target.Stats.MoveSpeed, target.moveSpeed * _ratio - target.moveSpeed);

        // Who can't walk at all still strikes as ever.
        _animationSpeed = _ratio > 0 ? _ratio : 1;
        target.FitAnimationSpeedToEffects();
    }

    protected override void End(BaseUnit target) => target.FitAnimationSpeedToEffects();
}

/// <summary>Only the colour of ice, which goes with a slow.</summary>
public class IceSlowEffect : LivingEffect
{
    Look _lookBefore;

    [Kept]
    public void Init(BaseUnit target, float freezeTime)
    {
        this.target = target;
        liveTime = freezeTime;
        Init();
    }

    protected override void Begin(BaseUnit target)
    {
        _lookBefore = target.Look;
        target.Look = Look.Ice;
    }

    protected override void End(BaseUnit target) => target.Look = target.HasEffect<FrozenEffect>() && target is not BaseTower ? _lookBefore : Look.Normal;
}
