namespace Lampway;

/// <summary>A pot of pitch, thrown at the place where its target stands. It explodes only if it hits the target.</summary>
public class BulletEnemy14 : ThrownBullet
{
    const float BlastSeconds = 1;

    public EffectImpactBomb blast = null!;

    public void Init(float damage, BaseUnit? shooter, BaseUnit target, float timeFly)
    {
        Damage = damage;
        Shooter = shooter;
        Target = target;
        Throw(target.Position, timeFly);
    }

    protected override void Pass()
    {
        if (Target is not { } target || !Touches(target, target.Position))
            return;

        var bomb = EffectSpawner.Take<EffectImpactBomb>(blast.id);
        bomb.SetPosition(target.Position);
        bomb.InitImpact(Damage, BlastSeconds, Shooter);
        PushBulletToPool();
    }

    protected override void Land()
    {
        ShowImpact(Node.WorldPosition);
        PushBulletToPool();
    }
}
