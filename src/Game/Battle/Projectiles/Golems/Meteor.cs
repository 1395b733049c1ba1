namespace Lampway;

/// <summary>Falls straight from the sky, and hurts all whom it meets where it lands. It is nobody's deed.</summary>
public class Meteor : FlyingBullet
{
    const float ArmedSeconds = 0.5f, TremorSeconds = 0.25f;

    static readonly Vector3 Tremor = new(0, 0.16f, 0);

    public CircleShape aoe = null!;

    /// <summary>World units a second.</summary>
    public float speed;

    /// <summary>What is seen of it until it lands.</summary>
    public Node body = null!;

    /// <summary>It grows on the ground as the meteor comes down.</summary>
    public Node shadow = null!;
    public SoundClip? fallSound;

    Vector3 _destination;
    float _height, _resistanceShare;
    int _layer;

    /// <param name="offset">From where it lands to where it begins to fall.</param>
    /// <param name="damageBonusResistancePercent">The share of its victim's resistance that it deals on top.</param>
    /// <param name="layer">Whom it meets once it has landed.</param>
    public void Init(Vector3 destination, Vector3 offset, float damage, float damageBonusResistancePercent, float radius, int layer)
    {
        _destination = destination;
        _height = offset.Length();
        Damage = damage;
        _resistanceShare = damageBonusResistancePercent;
        aoe.radius = radius;
        _layer = layer;
        SetLayer(LayerConstants.DEFAULT);
        Node.WorldPosition = destination + offset;
        body.WorldAngle = MathUtils.AngleOf(-offset.AsVector2());
        IsFlying = true;
        body.Active = true;
        shadow.Active = true;
        CastShadow();
        SoundManager.Play(fallSound);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } unit)
            default(UnitRef).Hurt(unit, Damage + _resistanceShare * unit.resistance, DamageType.MAGIC, AttackType.DAMAGE_OVER_TIME);
    }

    protected override void Fly(float seconds)
    {
        if (StepTowards(_destination, speed * seconds))
            Land();
        else
            CastShadow();
    }

    void Land()
    {
        IsFlying = false;
        body.Active = false;
        shadow.Active = false;
        SetLayer(_layer);
        ShowImpact(_destination);
        CameraController.Shake(TremorSeconds, Tremor);
        PushBulletToPool(ArmedSeconds);
    }

    void CastShadow()
    {
        shadow.WorldPosition = _destination;
        shadow.Scale = new(1 - Vector3.Distance(Node.WorldPosition, _destination) / _height);
    }
}
