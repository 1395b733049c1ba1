namespace Lampway;

/// <summary>A blade of fire that slides through all enemies in its way.</summary>
[Kept]
public class BurningSlashBullet : FlyingBullet
{
    /// <summary>The blade usually slides this many times as far as it was aimed.</summary>
    const float Overshoot = 1.7f;

    /// <summary>If the blade slides steeply up or down the screen, it only covers this share of its usual distance.</summary>
    const float SteepShare = 0.8f;

    /// <summary>The cosine of the angle to the horizontal, 60°, above which the blade slides steeply up or down the screen.</summary>
    const float Steep = 0.5f;

    public float speed = 15;

    /// <summary>An extra glow, shown if SetData was told that the blade is buffed.</summary>
    public Node buffed = null!;

    Action<BaseEnemy>? _onDetechEnemy;
    Vector3 _direction;

    /// <param name="minRegion">The blade slides as if it were aimed at least this far.</param>
    /// <param name="onDetechEnemy">Called for each enemy that the blade meets, even if the enemy is dead.</param>
    public void SetData(float damage, DamageType damageType, float size, float minRegion, bool isBuff, Vector3 target, Vector3 position, BaseUnit? shooter,
        Action<BaseEnemy>? onDetechEnemy)
    {
        var way = target - position;
        _direction = way == Vector3.Zero ? way : Vector3.Normalize(way);
        Damage = damage;
        DamageType = damageType;
        Shooter = shooter;
        _onDetechEnemy = onDetechEnemy;
        buffed.Active = isBuff;
        IsFlying = true;
        Node.WorldPosition = position;
        Node.Scale = new Vector2(size);
        Node.Angle = MathUtils.AngleOf(way.AsVector2());
        PushBulletToPool(GetTimeFly(way.Length(), minRegion));
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not BaseEnemy enemy)
            return;

        if (!enemy.isDead)
            Source.Hurt(enemy, Damage, DamageType, AttackType.DAMAGE_OVER_TIME);
        _onDetechEnemy?.Invoke(enemy);
    }

    protected override void Fly(float seconds) => Node.WorldPosition += _direction * (speed * seconds);

    float GetTimeFly(float distance, float minRegion) =>
        Overshoot * Math.Max(distance, minRegion) / speed * (Math.Abs(_direction.X) < Steep && _direction != Vector3.Zero ? SteepShare : 1);
}
