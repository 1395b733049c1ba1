namespace Lampway;

/// <summary>Embral's fireball. It flies straight to a place, whoever is there by then.</summary>
public class BulletEnemy17Dragon : FlyingBullet
{
    /// <summary>World units a second.</summary>
    public const float Speed = 9;

    /// <summary>Its tail burns out that long after it has burst.</summary>
    const float TailSeconds = .35f;

    /// <summary>All but its tail.</summary>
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
