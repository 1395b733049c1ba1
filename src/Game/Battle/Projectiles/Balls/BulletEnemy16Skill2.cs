namespace Lampway;

/// <summary>Ossla's claws. They come down where their victim was marked, and strike him wherever he is by then.</summary>
public class BulletEnemy16Skill2 : FlyingBullet
{
    /// <summary>From so far on, he needs claws of his own to be seen.</summary>
    const float Beside = 0.5f;

    /// <summary>World units a second.</summary>
    public float speed = 14;

    Vector3 _posTarget;
    float _damagePerSecond, _secondsToBleed;

    public override void PoolReset()
    {
        base.PoolReset();
        (_damagePerSecond, _secondsToBleed) = (0, 0);
    }

    /// <summary>Whoever survives them bleeds, if they are to hurt him so.</summary>
    public void SetWound(float damagePerSecond, float seconds) => (_damagePerSecond, _secondsToBleed) = (damagePerSecond, seconds);

    public void Init(float damageBullet, BaseUnit caster, BaseUnit? targetAlly, Vector3 posEnd)
    {
        (Damage, DamageType, AttackType, Shooter, Target) = (damageBullet, DamageType.MAGIC, AttackType.RANGED, caster, targetAlly);
        (_posTarget, IsFlying, Node.Angle) = (posEnd, true, MathUtils.AngleOf((posEnd - Node.WorldPosition).AsVector2()));
        if (Target == null)
            PushBulletToPool();
    }

    protected override void Fly(float seconds)
    {
        if (Target is not { } victim)
            PushBulletToPool();
        else if (StepTowards(_posTarget, speed * seconds))
            Strike(victim);
    }

    void Strike(BaseUnit victim)
    {
        IsFlying = false;
        ShowImpact(OnGround(_posTarget));
        if (!MathUtils.IsInCircleRange(_posTarget, victim.Position, Beside))
            ShowImpact(victim.Position);

        victim.RemoveEffect(EffectIdConstants.ENEMY_16_MARK);
        Source.Attack(victim, Damage, DamageType, AttackType);
        if (_damagePerSecond > 0 && !victim.IsDead)
            BleedEffect.Put(victim, Shooter, _damagePerSecond, _secondsToBleed, weakness: 0);
        PushBulletToPool();
    }
}
