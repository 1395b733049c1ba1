namespace Lampway;

/// <summary>A caster's ball, which never misses.</summary>
public class MagicBall : HomingBullet
{
    /// <param name="onFlyFinish">Told once where its flight ended.</param>
    /// <param name="timeDelay">The seconds that it waits before it sets off.</param>
    public virtual void Init(float damage, BaseUnit? caster, BaseUnit? target, Action<Vector3>? onFlyFinish, float timeDelay) =>
        Launch(damage, caster, target, onFlyFinish, timeDelay);

    /// <summary>At a place, only to be seen: it hits nobody.</summary>
    public void Init(Vector3 place, Action<Vector3>? onFlyFinish) => Launch(place, onFlyFinish, secondsToWait: 0);
}

public class PlainMagicBall : MagicBall;

public class MysticBall : MagicBall;

public class DruidBall : MagicBall;

public class DarkBishopBall : MagicBall;

public class BulletEnemy16 : MagicBall;

public class Enemy27Bullet : MagicBall;

[Kept] public class MagicBossOrc : MagicBall;

/// <summary>A hero's ball. It hits as magic, whatever its hero's kind of damage.</summary>
public class BallBullet : HomingBullet
{
    public void Init(float damage, float speed, DamageType damageType, Vector3 position, BaseUnit? caster, BaseUnit? target, Action<Vector3>? onFlyFinish)
    {
        this.speed = speed;
        DamageType = damageType;
        Node.WorldPosition = position;
        Launch(damage, caster, target, onFlyFinish, secondsToWait: 0);
    }
}
