namespace Lampway;

/// <summary>A hero whose missiles fly in an arc, and stick in the ground if they miss.</summary>
public abstract class ArcHero : BaseHero
{
    const float LyingSeconds = 2;

    /// <summary>One for each outfit.</summary>
    public List<Arrow> missiles = [];
    public float flightSeconds;

    protected Arrow Loose(BaseUnit enemy, float damage, DamageType type, Action<BaseUnit?>? onArrival)
    {
        var missile = BulletSpawner.Take(ForSkin(missiles), FirePoint);
        missile.Init(damage, type, flightSeconds, this, enemy, onArrival, LyingSeconds);
        return missile;
    }
}

/// <summary>He throws the spear that he strikes with.</summary>
public class Lucius : ArcHero
{
    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageType, onArrival: null).SetFlip(!IsFlip);
}

/// <summary>Her skills hear of each arrow that arrives, and may loose more.</summary>
public class Daena : ArcHero
{
    Action<BaseUnit?> OnArrival => field ??= _ => OnHeroDealDamageAttack.Raise();

    /// <summary>One more arrow; without a damage of its own, an ordinary one.</summary>
    public void SetAttackRange(BaseUnit enemy, float damage) => Shoot(enemy, damage > 0 ? damage : Math.Max(GetRandomRangedDamage(), 0));

    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageRangeType, OnArrival);
}
