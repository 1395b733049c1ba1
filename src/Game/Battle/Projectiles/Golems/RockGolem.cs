namespace Lampway;

/// <summary>A golem's rock. The one that flies is only for show. An invisible one hurts all enemies round the target.</summary>
public class RockGolem : ThrownBullet
{
    const float ArmedSeconds = 0.5f, LyingSeconds = 1.5f;

    public CircleShape aoe = null!;

    /// <summary>How many seconds the rock flies. At its usual speed, the golem's clip takes the same time from the throw to the hit.</summary>
    public float timeFly = 0.42f;

    Action Disarm => field ??= () => SetLayer(LayerConstants.DEFAULT);

    /// <summary>Throws the rock from its current place to where its target will be, only for show.</summary>
    public void Toss(BaseUnit shooter, BaseUnit target)
    {
        Shooter = shooter;
        SetLayer(LayerConstants.DEFAULT);
        Throw(target.GetFuturePosition(timeFly), timeFly);
    }

    /// <summary>Lets the rock hurt all enemies around its current place.</summary>
    /// <param name="region">The radius of the hit.</param>
    public void Init(float damage, BaseUnit shooter, BaseUnit target, float region)
    {
        Damage = damage;
        Shooter = shooter;
        Target = target;
        aoe.radius = region;
        myRender.Node.Active = false;
        shadow?.Active = false;
        ShowImpact(OnGround(Node.WorldPosition), size: region);
        SetLayer(LayerConstants.ENEMY_ONLY);
        After(ArmedSeconds, Disarm);
        PushBulletToPool(LyingSeconds);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } unit)
            Source.Attack(unit, Damage, DamageType.MAGIC, AttackType.AOE);
    }

    protected override void Land() => PushBulletToPool();
}
