namespace Lampway;

/// <summary>A trap on the road. The enemy that sets it off is stunned, and takes more damage meanwhile. Flying ones don't set it off.</summary>
public class Trap : AreaBullet
{
    /// <summary>How many seconds the trap stays visible after it has snapped shut.</summary>
    const float ShutSeconds = 1;

    public StateAnimator animator = null!;
    public HeroSound audioSkill = new();

    float _effectDuration, _brokenResistance;
    Action? _onActive;
    bool _isSet;

    /// <param name="brokenResistance">The share by which the victim takes more damage.</param>
    /// <param name="onActive">Called when the trap snaps shut.</param>
    public void Init(Vector3 position, float effectDuration, float brokenResistance, Action? onActive)
    {
        Node.WorldPosition = position;
        _effectDuration = effectDuration;
        _brokenResistance = brokenResistance;
        _onActive = onActive;
        _isSet = true;
        animator.Fire("appear");
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _onActive = null;
        _isSet = false;
    }

    protected override void Reach(BaseUnit unit)
    {
        if (CanActive(unit))
            Active(unit);
    }

    /// <summary>True if the trap can catch that unit. An enemy that another trap or a tower's tremor has stunned doesn't set it off.</summary>
    bool CanActive(BaseUnit unit) => _isSet && unit is BaseEnemy { isDead: false } && !unit.IsType(UnitType.FLY)
        && unit.GetEffect(EffectIdConstants.SILVAN_HUNTER_TRAP_STUN_EFFECT) == null && unit.GetEffect(EffectIdConstants.SILVAN_HUNTER_TRAP_BROKEN_RESISTANCE_EFFECT) == null;

    void Active(BaseUnit unit)
    {
        _isSet = false;
        animator.Fire("active");
        PlaySound(audioSkill);
        PushBulletToPool(ShutSeconds);

        EffectSpawner.Take<StunEffect>(EffectIdConstants.SILVAN_HUNTER_TRAP_STUN_EFFECT).InitOn(unit, _effectDuration);
        var openness = EffectSpawner.Take<IncreaseTakeDamageEffect>(EffectIdConstants.INCREASE_TAKE_DAMAGE);
        openness.SetAttackDamageChange(_brokenResistance, _effectDuration, unit);
        openness.Init();
        _onActive?.Invoke();
    }
}
