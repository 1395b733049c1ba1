namespace Lampway;

/// <summary>A hero whose shots fly in an arc, and stick in the ground if they miss.</summary>
public abstract class ArcHero : BaseHero
{
    const float LyingSeconds = 2;

    /// <summary>The missiles that the hero shoots, such as arrows: one for each outfit.</summary>
    public List<Arrow> missiles = [];
    public float flightSeconds;

    protected Arrow Loose(BaseUnit enemy, float damage, DamageType type, Action<BaseUnit?>? onArrival)
    {
        var missile = BulletSpawner.Take(ForSkin(missiles), FirePoint);
        missile.Init(damage, type, flightSeconds, this, enemy, onArrival, LyingSeconds);
        return missile;
    }
}
