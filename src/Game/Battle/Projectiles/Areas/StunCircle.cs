/*
 * Init places the circle and schedules its opening after the delay; units it meets then arrive in
 * Reach, which stuns the living ones.
 */
namespace Lampway;

/// <summary>Stuns the enemies that are in the circle when its delay is over.</summary>
public class StunCircle : AreaBullet
{
    const float LingerSeconds = 1;

    float _stunSeconds;

    public void Init(float region, float time, Vector3 position, BaseUnit? shooter, BaseUnit? target, float timeDelay)
    {
        Radius = region;
        _stunSeconds = time;
        Node.WorldPosition = position;
        Shooter = shooter;
        Target = target;
        OpenAfter(timeDelay, seconds: 0);
        // A negative delay counts as zero, so the circle still lingers a full second.
        PushBulletToPool(Math.Max(timeDelay, 0) + LingerSeconds);
    }

    protected override void Reach(BaseUnit unit)
    {
        if (!unit.isDead)
            StunEffect.Put(unit, _stunSeconds);
    }
}
