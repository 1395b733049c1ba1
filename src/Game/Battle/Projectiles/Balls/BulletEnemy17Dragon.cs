namespace Lampway;

/// <summary>Embral's fireball. It flies straight to a place, even if nobody is there any more.</summary>
public class BulletEnemy17Dragon : FlyingBullet
{
    /// <summary>In world units per second.</summary>
    public const float Speed = 9;

    /// <summary>How many seconds the fireball's tail stays visible after the explosion.</summary>
    const float TailSeconds = .35f;

    /// <summary>The fireball without its tail.</summary>
    public Node ball = null!;

    Vector3 _targetPos;

    public void Init(float damage, BaseUnit shooter, Vector3 target)
    {
        Damage = damage;
        Shooter = shooter;
        _targetPos = target;
        IsFlying = true;
        ball.Active = true;
        SetLayer(LayerConstants.DEFAULT);
    }

    protected override void Fly(float seconds)
    {
        if (!StepTowards(_targetPos, Speed * seconds))
            return;

        IsFlying = false;
        ball.Active = false;
        var blast = EffectSpawner.Take<Enemy17DragonSkill2Impact>(EffectIdConstants.ENEMY_17_DRAGON_SKILL_2_IMPACT);
        blast.SetPosition(_targetPos);
        if (Shooter is { } dragon)
            blast.InitImpact(dragon, Damage);
        PushBulletToPool(TailSeconds);
    }
}
