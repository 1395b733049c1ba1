namespace Lampway;

/// <summary>Slows walking and animations by a share of their current speed, so several slows multiply. Frozen units aren't slowed further.</summary>
public class SlowEffect : LivingEffect
{
    float _ratio, _animationSpeed = 1;

    public override float AnimationSpeed => _animationSpeed;

    /// <param name="id">Another slow effect, if it should look different.</param>
    /// <inheritdoc cref="SetSlowData" path="/param" />
    public static EffectHandle Put(BaseUnit target, float slowAmount, float duration, int id = EffectIdConstants.SLOW)
    {
        var slow = EffectSpawner.Take<SlowEffect>(id);
        slow.SetSlowData(slowAmount, duration, target);
        slow.Init();
        return slow.Handle;
    }

    /// <param name="slowAmount">In percent.</param>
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

        // Units that can't walk at all still attack at normal speed.
        _animationSpeed = _ratio > 0 ? _ratio : 1;
        target.FitAnimationSpeedToEffects();
    }

    protected override void End(BaseUnit target) => target.FitAnimationSpeedToEffects();
}

/// <summary>Only tints its target like ice. The slow that goes with it is another effect.</summary>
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
