namespace Lampway;

/// <summary>An impact that affects each living unit at the moment when its armed circle touches that unit. Its layer decides which units.</summary>
public abstract class AreaImpact : ImpactEffect
{
    public CircleShape collider = null!;

    protected UnitRef Source { get; set; }
    protected float Damage { get; set; }

    Action Disarm => field ??= () => collider.enabled = false;

    /// <summary>Returns the radius in an impact's template, for marks that announce the impact.</summary>
    public static float RadiusOf(int effectId) => World.Current.Content.Load<AreaImpact>(PrefabPathUtils.Effect(effectId))!.collider.radius;

    public override void PoolReset()
    {
        base.PoolReset();
        Source = default;
        Damage = 0;
        collider.enabled = false;
    }

    /// <summary>Arms the impact: from now on, it affects the units that it touches.</summary>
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
