namespace Lampway;

/// <summary>Spreads over the ground from nothing, and reaches each living unit as it gets to it.</summary>
public abstract class SpreadingArea : AreaBullet
{
    const float SpreadSeconds = 0.5f;

    public HeroSound sound = new();

    /// <summary>It is drawn for the radius that its shape has in its template.</summary>
    protected void Spread()
    {
        Node.Scale = Vector2.Zero;
        Node.ScaleTo(1, SpreadSeconds).Ease(Ease.OutQuad);
        PlaySound(sound);
        PushBulletToPool(SpreadSeconds);
    }

    protected sealed override void Reach(BaseUnit unit)
    {
        if (!unit.isDead)
            Affect(unit);
    }

    protected abstract void Affect(BaseUnit unit);
}

/// <summary>Runs through the ground, and hurts all who walk on it.</summary>
[Kept]
public class ShockWave : SpreadingArea
{
    public void Init(float damage, BaseUnit? shooter)
    {
        Damage = damage;
        Shooter = shooter;
        Spread();
    }

    protected override void Affect(BaseUnit unit)
    {
        if (!unit.IsType(UnitType.FLY))
            Source.Attack(unit, Damage, DamageType.PHYSICS, AttackType.DAMAGE_OVER_TIME);
    }
}

/// <summary>Freezes all whom it reaches. It hurts them too, but for towers.</summary>
[Kept]
public class IceAge : SpreadingArea
{
    public Node look = null!;

    float _timeFreeze;

    public void Init(float damage, float timeFreeze, float radius)
    {
        Damage = damage;
        _timeFreeze = timeFreeze;
        Radius = radius;
        look.Scale = new Vector2(radius);
        Spread();
    }

    protected override void Affect(BaseUnit unit)
    {
        if (unit is not BaseTower)
            Source.Hurt(unit, Damage, DamageType.MAGIC, AttackType.RANGED);
        if (unit.isDead)
            return;

        Freeze(unit);
        if (unit is MageTower tower)
            Freeze(tower.myMage);
    }

    void Freeze(BaseUnit unit) => EffectSpawner.Take<FrozenEffect>(EffectIdConstants.FROZEN).Init(unit, _timeFreeze);
}
