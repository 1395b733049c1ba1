namespace Lampway;

/// <summary>Ground on which the dragon's fire lies. Each soldier and hero who stands there, or steps into it, suffers once.</summary>
public abstract class DragonFireGround : ImpactEffect
{
    public RangeUnit rangeUnit = null!;

    protected UnitRef Shooter { get; private set; }

    /// <summary>As its template has it, for whoever announces it.</summary>
    public static float RadiusOf(int effectId) => World.Current.Content.Load<DragonFireGround>(PrefabPathUtils.Effect(effectId))!.rangeUnit.GetRange();

    public override void Created()
    {
        base.Created();
        rangeUnit.UnitInRange = unit =>
        {
            if (!unit.isDead)
                Hurt(unit);
        };
    }

    public override void PoolReset()
    {
        base.PoolReset();
        rangeUnit.SetActive(false);
    }

    /// <summary>Ashes hurt nobody.</summary>
    public override void Fade()
    {
        base.Fade();
        rangeUnit.SetActive(false);
    }

    protected void Burn(BaseUnit shooter)
    {
        Shooter = new(shooter);
        Init();
        rangeUnit.SetActive(true);
    }

    protected abstract void Hurt(BaseUnit unit);
}

/// <summary>A piece of road that Embral has set on fire: who touches it burns on.</summary>
public class Enemy17DragonSkill1Impact : DragonFireGround
{
    const float FlameSize = .5f;

    float _interval, _burnDamage, _burnTime;

    /// <param name="interval">Seconds from tick to tick.</param>
    /// <param name="burnDamage">Of each tick.</param>
    public void InitImpact(BaseUnit shooter, float interval, float burnDamage, float burnTime)
    {
        (_interval, _burnDamage, _burnTime) = (interval, burnDamage, burnTime);
        Burn(shooter);
    }

    protected override void Hurt(BaseUnit unit)
    {
        var fire = EffectSpawner.Take<BurningEffect>(EffectIdConstants.BURNING);
        fire.SetData(_burnTime, unit.Position, Shooter.Unit, unit, FlameSize, _burnDamage, _interval, DamageType.DIRECT);
        fire.Init();
    }
}

/// <summary>Where Embral's fireball has come down.</summary>
public class Enemy17DragonSkill2Impact : DragonFireGround
{
    float _damage;

    public void InitImpact(BaseUnit shooter, float damage)
    {
        _damage = damage;
        Burn(shooter);
    }

    protected override void Hurt(BaseUnit unit) => Shooter.Attack(unit, _damage, DamageType.MAGIC, AttackType.AOE);
}
