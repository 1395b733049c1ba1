namespace Lampway;

/// <summary>A magic ball, which follows its target.</summary>
public class MagicBall : HomingBullet
{
    /// <param name="onFlyFinish">Called once with the place where the flight ended, except by a bolt that jumps on.</param>
    /// <param name="timeDelay">How many seconds the ball waits before it sets off.</param>
    public virtual void Init(float damage, BaseUnit? caster, BaseUnit? target, Action<Vector3>? onFlyFinish, float timeDelay) =>
        Launch(damage, caster, target, onFlyFinish, timeDelay);

    /// <summary>Sends the ball to a place, only for show. It hits nobody.</summary>
    public void Init(Vector3 place, Action<Vector3>? onFlyFinish) => Launch(place, onFlyFinish, secondsToWait: 0);
}

public class PlainMagicBall : MagicBall;

public class MysticBall : MagicBall;

public class DruidBall : MagicBall;

public class DarkBishopBall : MagicBall;

public class BulletEnemy16 : MagicBall;

public class Enemy27Bullet : MagicBall;

[Kept] public class MagicBossOrc : MagicBall;

/// <summary>A hero's shot that follows its target. It always deals magic damage, even if the hero deals another type.</summary>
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
