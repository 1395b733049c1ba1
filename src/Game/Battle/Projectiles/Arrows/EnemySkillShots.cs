namespace Lampway;

/// <summary>
/// Burning pitch, thrown at the place where its target stands. It explodes only if it hits the target.
/// A target that walks away also saves everybody who stays.
/// </summary>
public class BulletSkillEnemy14 : ThrownBullet
{
    const float FireSeconds = 1.5f;

    public EffectImpactSkillEnemy14 blast = null!;

    float _ratioDamagePerSecond, _duration;

    /// <param name="ratioDamageBurn">The share of its full health that each victim loses per second.</param>
    public void Init(float damage, float ratioDamageBurn, float burnDuration, BaseUnit? shooter, BaseUnit target, float timeFly)
    {
        Damage = damage;
        _ratioDamagePerSecond = ratioDamageBurn;
        _duration = burnDuration;
        Shooter = shooter;
        Target = target;
        Throw(target.Position, timeFly);
    }

    protected override void Pass()
    {
        if (Target is not { } target || !Touches(target, target.Position))
            return;

        var fire = EffectSpawner.Take<EffectImpactSkillEnemy14>(blast.id);
        fire.SetPosition(target.Position);
        fire.InitImpact(Damage, Shooter, FireSeconds, _ratioDamagePerSecond, _duration);
        PushBulletToPool();
    }

    protected override void Land()
    {
        ShowImpact(Node.WorldPosition);
        PushBulletToPool();
    }
}

/// <summary>
/// A Frost Mortar's shell. On its way up it splits into five, which land around the mortar's current target.
/// The last one leaves a patch of ice under the target. If there is no target, they leave no ice.
/// </summary>
public class BulletSkillEnemy15 : ThrownBullet
{
    const int Clusters = 5;
    const float BurstSeconds = 0.5f / 3, FallSeconds = 0.25f, Scatter = 0.5f, ClusterSize = 0.7f;

    /// <summary>Seconds from the shot until the shell's five parts land.</summary>
    public const float SecondsToLand = BurstSeconds + FallSeconds;

    /// <summary>Seconds from the shot until the patch of ice has an effect.</summary>
    public const float SecondsToFreeze = SecondsToLand + Enemy15SkillImpact.SecondsToFreeze;

    public Enemy15SkillImpact patch = null!;

    float _slowPercent, _seconds;
    int _clusters;
    bool _leavesIce;

    Action Burst => field ??= StopMotion;

    public void Init(float damage, float slowPercent, float seconds, BaseUnit? shooter, Vector3 place)
    {
        Load(damage, slowPercent, seconds, shooter, target: null);
        _clusters = Clusters;
        myRender.Node.Scale = Vector2.One;
        Throw(place, 3 * BurstSeconds);
        After(BurstSeconds, Burst);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _clusters = 0;
        _leavesIce = false;
    }

    protected override void Land()
    {
        ShowImpact(Node.WorldPosition);
        if (_clusters > 0)
            Target = (Shooter as BaseRangedEnemy)?.rangeTarget;
        var place = (Target ?? Shooter)?.Position ?? Node.WorldPosition;
        for (; _clusters > 0; _clusters--)
        {
            var cluster = BulletSpawner.Take<BulletSkillEnemy15>(id, Node.WorldPosition);
            cluster.Load(Damage, _slowPercent, _seconds, Shooter, Target);
            cluster._leavesIce = _clusters == 1;
            cluster.myRender.Node.Scale = new(ClusterSize);
            cluster.Throw(place + new Vector3(World.Looks.Between(-Scatter, Scatter), World.Looks.Between(-Scatter, Scatter), 0), FallSeconds);
        }
        if (_leavesIce && Target is { } victim)
        {
            var ice = EffectSpawner.Take<Enemy15SkillImpact>(patch.id);
            ice.SetPosition(victim.Position);
            ice.InitImpactSkill0(Shooter, _slowPercent, Damage, _seconds);
        }
        PushBulletToPool();
    }

    void Load(float damage, float slowPercent, float seconds, BaseUnit? shooter, BaseUnit? target)
    {
        Damage = damage;
        _slowPercent = slowPercent;
        _seconds = seconds;
        Shooter = shooter;
        Target = target;
    }
}

/// <summary>An Ember Drake's breath on its way to the ground. It gets there even if the drake dies.</summary>
public class BulletSkillEnemy23 : ThrownBullet
{
    public const float FlightSeconds = 0.8f;

    public Enemy23SkillImpact fire = null!;

    Enemy23SkillImpact.Breath _breath;

    public void Init(Enemy23SkillImpact.Breath breath, BaseUnit? shooter, Vector3 place)
    {
        _breath = breath;
        Shooter = shooter;
        Throw(place, FlightSeconds);
    }

    protected override void Land()
    {
        var ground = EffectSpawner.Take<Enemy23SkillImpact>(fire.id);
        ground.SetPosition(Node.WorldPosition);
        ground.InitImpact(_breath, Shooter);
        PushBulletToPool();
    }
}
