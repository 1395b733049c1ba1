namespace Lampway;

/// <summary>The weaver's hex lies on the ground, harmless for most of its time, and then bursts under all who stand on it.</summary>
public class BulletSkill0Enemy21 : AreaBullet
{
    public const float HarmlessShare = 0.9f;

    const float SlowPercent = 30;

    /// <summary>Drawn with a radius of 1.</summary>
    public Node look = null!;

    float _harmfulSeconds, _slowSeconds;

    Action Burst => field ??= BurstNow;

    /// <param name="slowSeconds">With 0 it slows nobody.</param>
    public void Init(float damage, float timeFly, BaseUnit? owner, float radius, float slowSeconds)
    {
        (Damage, Shooter, Radius, look.Scale, _slowSeconds) = (damage, owner, radius, new(radius), slowSeconds);
        _harmfulSeconds = (1 - HarmlessShare) * timeFly;
        OpenAfter(HarmlessShare * timeFly, _harmfulSeconds);
        After(HarmlessShare * timeFly, Burst);
    }

    protected override void Reach(BaseUnit unit)
    {
        if (unit.isDead)
            return;

        Source.Hurt(unit, Damage, DamageType.MAGIC, AttackType.AOE);
        if (_slowSeconds > 0)
            SlowEffect.Put(unit, SlowPercent, _slowSeconds);
    }

    // Its time runs out only from here, or at triple speed it might be gone in the tick in which it opens.
    void BurstNow()
    {
        ShowImpact(Node.WorldPosition, Radius);
        PushBulletToPool(_harmfulSeconds);
    }
}
