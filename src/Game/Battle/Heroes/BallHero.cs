namespace Lampway;

/// <summary>A hero whose usual shots follow their target.</summary>
public abstract class BallHero : BaseHero
{
    const float Speed = 10;

    /// <summary>The missiles that the hero shoots, such as flames: one for each outfit.</summary>
    public List<BallBullet> missiles = [];

    Action<Vector3> OnArrival => field ??= HandleOnArrival;

    protected BallBullet Loose(BaseUnit enemy, float damage, DamageType type)
    {
        var missile = BulletSpawner.Take(ForSkin(missiles), FirePoint);
        missile.Init(damage, Speed, type, FirePoint, this, enemy, OnArrival);
        return missile;
    }

    protected virtual void HandleOnArrival(Vector3 place) => OnHeroDealDamageAttack.Raise();
}
