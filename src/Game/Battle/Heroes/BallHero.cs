namespace Lampway;

/// <summary>A hero whose missiles find their victim, wherever that goes.</summary>
public abstract class BallHero : BaseHero
{
    const float Speed = 10;

    /// <summary>One for each outfit.</summary>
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
