namespace Lampway;

/// <summary>A golem's rock. It strikes where its target stands, and hurts all enemies there while its dust rolls. That it flew there was only seen.</summary>
public class RockGolem : ThrownBullet
{
    const float ArmedSeconds = 0.5f, LyingSeconds = 1.5f;

    public CircleShape aoe = null!;

    /// <summary>From the golem's hand until it strikes: as long as its clip takes for that.</summary>
    public float timeFly = 0.42f;

    Action Disarm => field ??= () => SetLayer(LayerConstants.DEFAULT);

    /// <summary>From where it was put, to where its target will be. It does nothing there.</summary>
    public void Toss(BaseUnit shooter, BaseUnit target)
    {
        Shooter = shooter;
        SetLayer(LayerConstants.DEFAULT);
        Throw(target.GetFuturePosition(timeFly), timeFly);
    }

    /// <summary>Where it was put.</summary>
    /// <param name="region">The radius of its burst.</param>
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
