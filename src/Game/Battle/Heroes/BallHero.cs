namespace Lampway;

/// <summary>A hero whose shots follow their target.</summary>
public abstract class BallHero : BaseHero
{
    const float Speed = 10;

    /// <summary>The shot for each of the hero's outfits.</summary>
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
