namespace Lampway;

/// <summary>An impact that does something to each living unit that its circle meets while it is armed. Its layer decides whom.</summary>
public abstract class AreaImpact : ImpactEffect
{
    public CircleShape collider = null!;

    protected UnitRef Source { get; set; }
    protected float Damage { get; set; }

    Action Disarm => field ??= () => collider.enabled = false;

    /// <summary>As that template has it, for whoever announces it.</summary>
    public static float RadiusOf(int effectId) => World.Current.Content.Load<AreaImpact>(PrefabPathUtils.Effect(effectId))!.collider.radius;

    public override void PoolReset()
    {
        base.PoolReset();
        Source = default;
        Damage = 0;
        collider.enabled = false;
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
