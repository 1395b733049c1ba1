namespace Lampway;

/// <summary>A Hex Weaver's hex. It lies on the ground without effect for most of its time, then hurts soldiers and heroes who stand on it.</summary>
public class BulletSkill0Enemy21 : AreaBullet
{
    public const float HarmlessShare = 0.9f;

    /// <summary>The visible hex, drawn with a radius of 1.</summary>
    public Node look = null!;

    float _harmfulSeconds;

    Action Burst => field ??= BurstNow;

    public void Init(float damage, float timeFly, BaseUnit? owner, float radius)
    {
        Damage = damage;
        Shooter = owner;
        Radius = radius;
        look.Scale = new(radius + ThreatMark.HalfBody);
        _harmfulSeconds = (1 - HarmlessShare) * timeFly;
        OpenAfter(HarmlessShare * timeFly, _harmfulSeconds);
        After(HarmlessShare * timeFly, Burst);
    }

    protected override void Reach(BaseUnit unit)
    {
        if (!unit.isDead)
            Source.Hurt(unit, Damage, DamageType.MAGIC, AttackType.AOE);
    }

    // Shows the hex's burst, which hurts nobody itself, and starts the time until the hex is gone.
    void BurstNow()
    {
        ShowImpact(Node.WorldPosition, Radius + ThreatMark.HalfBody);
        PushBulletToPool(_harmfulSeconds);
    }
}
