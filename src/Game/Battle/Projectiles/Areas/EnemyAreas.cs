namespace Lampway;

/// <summary>A ring of fire that moves with its Cinder Priest, and stays where he dies. Soldiers and heroes who touch it burn for a while.</summary>
public class CinderRing : AreaImpact
{
    float _interval;

    /// <param name="damage">Damage at every interval.</param>
    /// <param name="seconds">How many seconds the ring lasts, and how long each unit burns.</param>
    public void Init(BaseUnit priest, float damage, float interval, float seconds)
    {
        Source = new(priest);
        Damage = damage;
        _interval = interval;
        liveTime = seconds;
        Init(priest.Position);
        ShowBoxDamage();
    }

    public override void Step()
    {
        if (Source.Unit is { isDead: false } priest)
            SetPosition(priest.Position);
    }

    protected override void Strike(BaseUnit unit) => BurningEffect.Put(unit, Source.Unit, Damage, liveTime, _interval);
}

/// <summary>The burst of a Pitch Thrower's pot. Its pitch burns for a moment, and hurts each soldier or hero when they touch it.</summary>
public class EffectImpactBomb : AreaImpact
{
    public void InitImpact(float damage, float lifeTime, BaseUnit? owner)
    {
        Damage = damage;
        liveTime = lifeTime;
        Source = new(owner);
        Init();
        ShowBoxDamage();
    }

    protected override void Strike(BaseUnit unit) => unit.EventTakeDamage(Damage, DamageType.PHYSICS, AttackType.AOE, Source.Unit, unit);
}

/// <summary>
/// Burning pitch from a Pitch Thrower's skill. Soldiers and heroes who touch it are hurt, and then lose a share of their full health each second.
/// </summary>
public class EffectImpactSkillEnemy14 : AreaImpact
{
    float _burnShare, _burnSeconds;

    public void InitImpact(float damage, BaseUnit? shooter, float lifeTime, float ratioDamageBurn, float burnDuration)
    {
        Damage = damage;
        Source = new(shooter);
        liveTime = lifeTime;
        _burnShare = ratioDamageBurn;
        _burnSeconds = burnDuration;
        Init();
        ShowBoxDamage();
    }

    protected override void Strike(BaseUnit unit)
    {
        Source.Attack(unit, Damage, DamageType.MAGIC, AttackType.AOE);
        if (!unit.isDead)
            BurningEffect.Put(unit, Source.Unit, unit.maxHealth * _burnShare, _burnSeconds);
    }
}

/// <summary>A patch of ice that hurts and slows soldiers and heroes who touch it.</summary>
public class Enemy15SkillImpact : AreaImpact
{
    /// <summary>Seconds from the patch's appearance until it hurts and slows.</summary>
    public const float SecondsToFreeze = 0.1f;

    /// <summary>The patch's scale, compared to its template.</summary>
    const float Size = 0.5f;

    float _slowPercent, _slowSeconds;

    public float Radius => collider.radius * Size;

    Action Freeze => field ??= ShowBoxDamage;

    /// <param name="slowPercent">In whole percent: 30 makes units 30 % slower.</param>
    /// <param name="timeSlow">How many seconds the patch lasts, and how long each unit is slowed.</param>
    public void InitImpactSkill0(BaseUnit? shooter, float slowPercent, float damage, float timeSlow)
    {
        Source = new(shooter);
        _slowPercent = slowPercent;
        Damage = damage;
        _slowSeconds = timeSlow;
        liveTime = timeSlow;
        SetSize(Size);
        Init();
        After(SecondsToFreeze, Freeze);
    }

    protected override void Strike(BaseUnit unit)
    {
        Source.Attack(unit, Damage, DamageType.PHYSICS, AttackType.AOE);
        if (!unit.isDead)
            SlowEffect.Put(unit, _slowPercent, _slowSeconds);
    }
}

/// <summary>The impact of an Ember Drake's breath on the ground. Soldiers and heroes in it burn and, on higher difficulties, are slowed.</summary>
public class Enemy23SkillImpact : AreaImpact
{
    const float OpenSeconds = 0.1f;

    /// <summary>What the breath does to each unit that it hits.</summary>
    /// <param name="Damage">Damage of each hit of the fire.</param>
    /// <param name="Interval">Seconds between two hits of the fire.</param>
    /// <param name="SlowPercent">In whole percent. 0 for no slow.</param>
    public readonly record struct Breath(float Damage, float Interval, float BurnSeconds, float SlowPercent, float SlowSeconds);

    Breath _breath;

    public void InitImpact(Breath breath, BaseUnit? shooter)
    {
        _breath = breath;
        Source = new(shooter);
        Init();
        ArmFor(OpenSeconds);
    }

    protected override void Strike(BaseUnit unit)
    {
        BurningEffect.Put(unit, Source.Unit, _breath.Damage, _breath.BurnSeconds, _breath.Interval);
        if (_breath.SlowPercent > 0)
            SlowEffect.Put(unit, _breath.SlowPercent, _breath.SlowSeconds);
    }
}

/// <summary>A piece of road that Embral has set on fire. Soldiers and heroes who touch it burn for a while.</summary>
public class Enemy17DragonSkill1Impact : AreaImpact
{
    const float FlameSize = .5f;

    float _interval, _burnTime;

    /// <param name="interval">Seconds between two hits of the fire, for as long as a unit burns.</param>
    /// <param name="burnDamage">Damage of each hit.</param>
    public void InitImpact(BaseUnit shooter, float interval, float burnDamage, float burnTime)
    {
        Source = new(shooter);
        _interval = interval;
        Damage = burnDamage;
        _burnTime = burnTime;
        Init();
        ShowBoxDamage();
    }

    protected override void Strike(BaseUnit unit)
    {
        var fire = EffectSpawner.Take<BurningEffect>(EffectIdConstants.BURNING);
        fire.SetData(_burnTime, unit.Position, Source.Unit, unit, FlameSize, Damage, _interval, DamageType.DIRECT);
        fire.Init();
    }
}

/// <summary>The explosion of Embral's fireball, which hurts soldiers and heroes near the place where the ball lands.</summary>
public class Enemy17DragonSkill2Impact : AreaImpact
{
    public void InitImpact(BaseUnit shooter, float damage)
    {
        Source = new(shooter);
        Damage = damage;
        Init();
        ShowBoxDamage();
    }

    protected override void Strike(BaseUnit unit) => Source.Attack(unit, Damage, DamageType.MAGIC, AttackType.AOE);
}
