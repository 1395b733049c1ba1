namespace Lampway;

/// <summary>Ossla's claws. They fall on the place where their victim was marked, but hit the victim wherever it is by then.</summary>
public class BulletEnemy16Skill2 : FlyingBullet
{
    /// <summary>In world units per second.</summary>
    const float Speed = 14;

    /// <summary>The offset from where the claws land to where they start.</summary>
    static readonly Vector3 Above = new(2, 10, 0);

    Vector3 _posTarget;

    public void Init(float damageBullet, BaseUnit caster, BaseUnit? targetAlly, Vector3 posEnd)
    {
        Damage = damageBullet;
        DamageType = DamageType.MAGIC;
        AttackType = AttackType.RANGED;
        Shooter = caster;
        Target = targetAlly;
        _posTarget = posEnd;
        Node.WorldPosition = posEnd + Above;
        IsFlying = true;
        Node.Angle = MathUtils.AngleOf(-Above.AsVector2());
        if (Target == null)
            PushBulletToPool();
    }

    protected override void Fly(float seconds)
    {
        if (Target is not { } victim)
        {
            PushBulletToPool();
            return;
        }
        if (!StepTowards(_posTarget, Speed * seconds))
            return;

        IsFlying = false;
        ShowImpact(OnGround(_posTarget));
        Source.Attack(victim, Damage, DamageType, AttackType);
        PushBulletToPool();
    }
}
