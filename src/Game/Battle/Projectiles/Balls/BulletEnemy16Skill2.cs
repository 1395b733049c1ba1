namespace Lampway;

/// <summary>Ossla's claws. They come down where their victim was marked, and strike him if he is still there.</summary>
public class BulletEnemy16Skill2 : FlyingBullet
{
    /// <summary>Of the circle that he must leave.</summary>
    public const float Radius = .9f;

    /// <summary>World units a second.</summary>
    const float Speed = 14;

    /// <summary>From where they land to where they come from.</summary>
    static readonly Vector3 Above = new(2, 10, 0);

    Vector3 _posTarget;
    float _damagePerSecond, _secondsToBleed;
    Action<BaseUnit>? _onStruck;

    public static float SecondsToFall => Above.Length() / Speed;

    public override void PoolReset()
    {
        base.PoolReset();
        (_damagePerSecond, _secondsToBleed, _onStruck) = (0, 0, null);
    }

    /// <summary>Whoever survives them bleeds, if they are to hurt him so.</summary>
    public void SetWound(float damagePerSecond, float seconds, Action<BaseUnit> onStruck) => (_damagePerSecond, _secondsToBleed, _onStruck) = (damagePerSecond, seconds, onStruck);

    public void Init(float damageBullet, BaseUnit caster, BaseUnit? targetAlly, Vector3 posEnd)
    {
        (Damage, DamageType, AttackType, Shooter, Target) = (damageBullet, DamageType.MAGIC, AttackType.RANGED, caster, targetAlly);
        (_posTarget, Node.WorldPosition, IsFlying, Node.Angle) = (posEnd, posEnd + Above, true, MathUtils.AngleOf(-Above.AsVector2()));
        if (Target == null)
            PushBulletToPool();
    }

    protected override void Fly(float seconds)
    {
        if (!StepTowards(_posTarget, Speed * seconds))
            return;

        IsFlying = false;
        ShowImpact(OnGround(_posTarget));
        if (Target is { isDead: false } victim && MathUtils.IsInCircleRange(_posTarget, victim.Position, Radius))
            Strike(victim);
        PushBulletToPool();
    }

    void Strike(BaseUnit victim)
    {
        Source.Attack(victim, Damage, DamageType, AttackType);
        _onStruck?.Invoke(victim);
        if (_damagePerSecond > 0 && !victim.IsDead)
            BleedEffect.Put(victim, Shooter, _damagePerSecond, _secondsToBleed, weakness: 0);
    }
}
