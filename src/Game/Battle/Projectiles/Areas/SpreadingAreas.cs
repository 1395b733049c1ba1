namespace Lampway;

/// <summary>An area that grows from nothing, and affects living units when it reaches them. Its layer decides which units.</summary>
public abstract class SpreadingArea : AreaBullet
{
    const float SpreadSeconds = 0.5f;

    public HeroSound sound = new();

    /// <summary>Lets the area grow to its full size, and then removes it.</summary>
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

/// <summary>A wave through the ground that hurts all enemies that it reaches, except flying ones.</summary>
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

/// <summary>Hurts and freezes each unit that it reaches. Its layer decides which units. Towers are only frozen.</summary>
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
