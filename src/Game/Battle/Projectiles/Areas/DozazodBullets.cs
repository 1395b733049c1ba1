namespace Lampway;

/// <summary>Something heavy comes down on an area, and slows those who live through it.</summary>
[Kept]
public class DozazodSkill0Bullet : BaseBullet
{
    /// <summary>How wide it is, for a region of 1.</summary>
    const float BASE_REGION = 2.8f;

    const float LifeSeconds = 2;

    public StateAnimator animator = null!;

    /// <summary>Round it, all are hit.</summary>
    public Node dealDamagePoint = null!;

    Action? _onDeathUnit;
    float _slowPercent, _slowTime;

    Action<BaseUnit> OnHit => field ??= HandleOnDealDamage;

    /// <param name="slowPercent">0.3 is 30 % slower.</param>
    /// <param name="onDeathUnit">Told of each whom it kills.</param>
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

    /// <summary>For its clip to call, when it is down.</summary>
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

/// <summary>Slides to a place and strikes there for a moment. If its target is caught, some of its life is the thrower's.</summary>
[Kept]
public class DozazodSpearSkillBullet : FlyingBullet
{
    const float StrikeSeconds = 0.1f;

    public Shape tip = null!;

    Action? _onFlyFinish;
    Vector3 _destination;
    float _speed;

    /// <param name="onFlyFinish">Told once, if it hits.</param>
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
