namespace Lampway;

/// <summary>Slows walking and animations by a share of their speed. Slows with different ids multiply. Frozen units aren't slowed further.</summary>
public class SlowEffect : LivingEffect
{
    float _ratio, _animationSpeed = 1;

    public override float AnimationSpeed => _animationSpeed;

    /// <param name="id">Another slow effect, which looks different and multiplies with the usual one.</param>
    /// <inheritdoc cref="SetSlowData" path="/param" />
    public static EffectHandle Put(BaseUnit target, float slowAmount, float duration, int id = EffectIdConstants.SLOW)
    {
        var slow = EffectSpawner.Take<SlowEffect>(id);
        slow.SetSlowData(slowAmount, duration, target);
        slow.Init();
        return slow.Handle;
    }

    /// <param name="slowAmount">How much of its speed the unit loses, in percent.</param>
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

        // A slow of 100 % stops a unit from walking, but doesn't slow its attacks.
        _animationSpeed = _ratio > 0 ? _ratio : 1;
        target.FitAnimationSpeedToEffects();
    }

    protected override void End(BaseUnit target) => target.FitAnimationSpeedToEffects();
}

/// <summary>Tints its target like ice, without slowing it. Not used.</summary>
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
