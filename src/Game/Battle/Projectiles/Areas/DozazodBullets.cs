namespace Lampway;

/// <summary>Something heavy that falls on an area. It hurts all enemies there, and slows the survivors.</summary>
[Kept]
public class DozazodSkill0Bullet : BaseBullet
{
    /// <summary>The falling thing's scale is its region times this. Half of that scale is the radius in which units are hit.</summary>
    const float BASE_REGION = 2.8f;

    const float LifeSeconds = 2;

    public StateAnimator animator = null!;

    /// <summary>The middle of the circle in which units are hit.</summary>
    public Node dealDamagePoint = null!;

    Action? _onDeathUnit;
    float _slowPercent, _slowTime;

    Action<BaseUnit> OnHit => field ??= HandleOnDealDamage;

    /// <param name="slowPercent">0.3 makes units 30 % slower.</param>
    /// <param name="onDeathUnit">Called for each unit that it kills.</param>
    public void Init(float damage, float region, DamageType damageType, float slowPercent, float timeSlow, Vector3 position, BaseUnit? shooter, Action? onDeathUnit)
    {
        Damage = damage;
        DamageType = damageType;
        _slowPercent = slowPercent;
        _slowTime = timeSlow;
        Shooter = shooter;
        _onDeathUnit = onDeathUnit;
        Node.WorldPosition = position;
        Node.Scale = new Vector2(region * BASE_REGION);
        animator.Fire(AnimationConstants.IDLE);
        PushBulletToPool(LifeSeconds);
    }

    /// <summary>Hurts all enemies around. Called by the clip at the moment of landing.</summary>
    public void ReadToDealDamage()
    {
        ShowImpact(dealDamagePoint.WorldPosition, size: Node.Scale.X / 2);
        BulletSpawner.Take<DamageCircle>(BulletIdConstants.DAMAGE_CIRCLE).Init(Damage, region: Node.Scale.X / 2, DamageType, AttackType.AOE, dealDamagePoint.WorldPosition,
            Shooter, target: null, OnHit, timeDelay: 0, canCrit: false, onComplete: null, LayerConstants.ENEMY_ONLY, ignoreFly: false);
    }

    void HandleOnDealDamage(BaseUnit unit)
    {
        if (unit.isDead)
        {
            _onDeathUnit?.Invoke();
            return;
        }

        SlowEffect.Put(unit, _slowPercent * 100, _slowTime);
    }
}

/// <summary>A spear that slides to a place, and hurts its target if it is there. The thrower's life steal then heals the thrower.</summary>
[Kept]
public class DozazodSpearSkillBullet : FlyingBullet
{
    const float StrikeSeconds = 0.1f;

    public Shape tip = null!;

    Action? _onFlyFinish;
    Vector3 _destination;
    float _speed;

    /// <param name="onFlyFinish">Called once, if the spear hits its target.</param>
    public void Init(float damage, DamageType damageType, Vector3 destination, float speed, BaseUnit? caster, BaseUnit? target, Action? onFlyFinish)
    {
        tip.enabled = false;
        if (!target.Exists())
        {
            PushBulletToPool();
            return;
        }

        Damage = damage;
        DamageType = damageType;
        _destination = destination;
        _speed = speed;
        Shooter = caster;
        Target = target;
        _onFlyFinish = onFlyFinish;
        Node.Angle = MathUtils.AngleOf((destination - Node.WorldPosition).AsVector2());
        IsFlying = true;
        SetLayer(LayerAgainst(target));
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit || unit != Target)
            return;

        Source.Attack(unit, Damage, DamageType, AttackType.RANGED);
        if (Shooter is { isDead: false } thrower)
            thrower.Heal(Damage * thrower.lifeSteal);
        var listener = _onFlyFinish;
        _onFlyFinish = null;
        PushBulletToPool();
        listener?.Invoke();
    }

    protected override void Fly(float seconds)
    {
        if (!StepTowards(_destination, _speed * seconds))
            return;

        IsFlying = false;
        tip.enabled = true;
        ShowImpact(_destination);
        PushBulletToPool(StrikeSeconds);
    }
}
