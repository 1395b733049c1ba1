namespace Lampway;

/// <summary>An impact that does something to each living unit that its circle meets while it is armed. Its layer decides whom.</summary>
public abstract class AreaImpact : ImpactEffect
{
    public CircleShape collider = null!;

    protected UnitRef Source { get; set; }
    protected float Damage { get; set; }

    Action Disarm => field ??= () => collider.enabled = false;

    public override void PoolReset()
    {
        base.PoolReset();
        (Source, Damage, collider.enabled) = (default, 0, false);
    }

    /// <summary>Arms it for the rest of its life.</summary>
    public void ShowBoxDamage() => collider.enabled = true;

    public override void Fade()
    {
        base.Fade();
        Disarm();
    }

    public sealed override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } unit)
            Strike(unit);
    }

    protected abstract void Strike(BaseUnit unit);

    protected void ArmFor(float seconds)
    {
        ShowBoxDamage();
        After(seconds, Disarm);
    }
}

/// <summary>Blazing pitch, which hurts for as long as it is there.</summary>
public class EffectImpactBomb : AreaImpact
{
    public void InitImpact(float damage, float lifeTime, BaseUnit? owner)
    {
        (Damage, liveTime, Source) = (damage, lifeTime, new(owner));
        Init();
        ShowBoxDamage();
    }

    protected override void Strike(BaseUnit unit) => unit.EventTakeDamage(Damage, DamageType.PHYSICS, AttackType.AOE, Source.Unit, unit);
}
