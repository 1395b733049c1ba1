namespace Lampway;

/// <summary>A meteor that falls straight from the sky and hurts the enemies where it lands. Its hits and kills count for no unit.</summary>
public class Meteor : FlyingBullet
{
    const float ArmedSeconds = 0.5f, TremorSeconds = 0.25f;

    static readonly Vector3 Tremor = new(0, 0.16f, 0);

    public CircleShape aoe = null!;

    /// <summary>In world units per second.</summary>
    public float speed;

    /// <summary>The visible meteor. Hidden when it has landed.</summary>
    public Node body = null!;

    /// <summary>A shadow on the ground that grows while the meteor falls.</summary>
    public Node shadow = null!;
    public SoundClip? fallSound;

    Vector3 _destination;
    float _height, _resistanceShare;
    int _layer;

    /// <param name="offset">From where the meteor lands to where it starts to fall.</param>
    /// <param name="damageBonusResistancePercent">Extra damage, as a share of each victim's resistance.</param>
    /// <param name="layer">The layer of the meteor when it has landed. Decides which units it hurts.</param>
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
