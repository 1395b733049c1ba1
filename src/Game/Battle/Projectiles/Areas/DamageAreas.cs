namespace Lampway;

/// <summary>An area that hits living units: those inside when it is placed, and others at the moment when they enter.</summary>
public abstract class DamageArea : AreaBullet
{
    /// <summary>How many seconds an area stays in addition to the timeDelay that it was given. It works during both.</summary>
    public const float LingerSeconds = 0.1f;

    Action<BaseUnit>? _callback;
    Action? _onComplete;
    bool _canCrit, _ignoreFly;

    public override void PushBulletToPool()
    {
        var onComplete = _onComplete;
        _onComplete = null;
        _callback = null;
        onComplete?.Invoke();
        base.PushBulletToPool();
    }

    protected void Put(float damage, DamageType damageType, AttackType attackType, Vector3 position, BaseUnit? shooter, BaseUnit? target,
        Action<BaseUnit>? callback, float timeDelay, bool canCrit, Action? onComplete, int layer, bool ignoreFly)
    {
        Damage = damage;
        DamageType = damageType;
        AttackType = attackType;
        Node.WorldPosition = position;
        Shooter = shooter;
        Target = target;
        _callback = callback;
        _canCrit = canCrit;
        _onComplete = onComplete;
        _ignoreFly = ignoreFly;
        SetLayer(layer);
        PushBulletToPool(Math.Max(timeDelay, 0) + LingerSeconds);
    }

    protected override void Reach(BaseUnit unit)
    {
        if (unit.isDead || (_ignoreFly && unit.IsType(UnitType.FLY)))
            return;

        if (_canCrit)
            Source.Attack(unit, Damage, DamageType, AttackType);
        else
            Source.Hurt(unit, Damage, DamageType, AttackType);
        _callback?.Invoke(unit);
    }
}

public class DamageCircle : DamageArea
{
    /// <param name="callback">Called for each unit after it was hit.</param>
    /// <param name="timeDelay">How many seconds longer than usual the area stays. It hurts units from the start.</param>
    /// <param name="onComplete">Called once, when the area ends.</param>
    public void Init(float damage, float region, DamageType damageType, AttackType attackType, Vector3 position, BaseUnit? shooter, BaseUnit? target,
        Action<BaseUnit>? callback, float timeDelay, bool canCrit, Action? onComplete, int layer, bool ignoreFly)
    {
        Radius = region;
        Put(damage, damageType, attackType, position, shooter, target, callback, timeDelay, canCrit, onComplete, layer, ignoreFly);
    }

    /// <summary>Shows the impact effect at the circle's place.</summary>
    [Kept] public void InitEffect() => ShowImpact(Node.WorldPosition);

    /// <summary>Shows an explosion of that size on a unit.</summary>
    [Kept]
    public void InitExplodeEffect(float effectTime, float region, BaseUnit? target)
    {
        if (impactEffect == null || !target.Exists())
            return;

        var burst = EffectSpawner.Take<MagicExplodeEffect>(impactEffect.id);
        burst.SetSize(region);
        burst.SetTime(effectTime);
        burst.SetData(target.Position, target.IsType(UnitType.FLY) ? target.EffectPoint : target.Position);
        burst.Init();
    }
}

[Kept]
public class DamageBox : DamageArea
{
    /// <inheritdoc cref="DamageCircle.Init"/>
    public void Init(float damage, float width, float height, DamageType damageType, AttackType attackType, Vector3 position, BaseUnit? shooter, BaseUnit? target,
        Action<BaseUnit>? callback, float timeDelay, bool canCrit, Action? onComplete, int layer, bool ignoreFly)
    {
        ((BoxShape)myShape).size = new Vector2(width, height);
        Put(damage, damageType, attackType, position, shooter, target, callback, timeDelay, canCrit, onComplete, layer, ignoreFly);
    }
}

/// <summary>An area that deals each unit a share of the unit's full health as damage.</summary>
[Kept]
public class HpTakenCircleBullet : AreaBullet
{
    Action<BaseUnit>? _onTakeDamage;
    float _hpPercent;

    public void SetData(float damage, BaseUnit? shooter, BaseUnit? target, DamageType damageType, AttackType attackType)
    {
        Damage = damage;
        Shooter = shooter;
        Target = target;
        DamageType = damageType;
        AttackType = attackType;
    }

    /// <param name="hpPercent">0.25 is a quarter.</param>
    /// <param name="onTakeDamage">Called for each unit before it is hit, even if it is dead.</param>
    /// <param name="timeDelay">How many seconds longer than usual the area stays. It hurts units from the start.</param>
    public void Init(Vector3 position, float hpPercent, Action<BaseUnit>? onTakeDamage, float timeDelay)
    {
        Node.WorldPosition = position;
        _hpPercent = hpPercent;
        _onTakeDamage = onTakeDamage;
        PushBulletToPool(Math.Max(timeDelay, 0) + DamageArea.LingerSeconds);
    }

    protected override void Reach(BaseUnit unit)
    {
        _onTakeDamage?.Invoke(unit);
        if (!unit.isDead && _hpPercent > 0)
            Source.Hurt(unit, unit.maxHealth * _hpPercent, DamageType, AttackType);
    }
}

/// <summary>Hurts the enemies in a slice of its circle, after a delay.</summary>
[Kept]
public class DamageFanShape : AreaBullet
{
    const float OpenSeconds = 0.3f;

    Vector2 _direction;
    float _angle;

    public List<BaseEnemy> Victims { get; } = [];

    /// <param name="angle">The width of the slice, in degrees.</param>
    /// <param name="direction">The direction of the slice's middle.</param>
    public void SetData(float damage, float region, DamageType damageType, AttackType attackType, float angle, Vector3 direction, Vector3 position, float timeDelay, BaseUnit? shooter)
    {
        Damage = damage;
        Radius = region;
        DamageType = damageType;
        AttackType = attackType;
        Node.WorldPosition = position;
        Shooter = shooter;
        _angle = angle;
        _direction = direction.AsVector2();
        Victims.Clear();
        OpenAfter(timeDelay, OpenSeconds);
        PushBulletToPool(Math.Max(timeDelay, 0) + OpenSeconds);
    }

    protected override void Reach(BaseUnit unit)
    {
        var way = (unit.Position - Node.WorldPosition).AsVector2();
        var degreesAside = float.RadiansToDegrees(MathF.Atan2(Math.Abs(Vector2.Cross(_direction, way)), Vector2.Dot(_direction, way)));
        if (unit is not BaseEnemy enemy || degreesAside > _angle / 2)
            return;

        Source.Hurt(enemy, Damage, DamageType, AttackType);
        Victims.Add(enemy);
    }
}
