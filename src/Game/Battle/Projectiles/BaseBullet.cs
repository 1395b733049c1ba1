namespace Lampway;

/// <summary>A shot or an area: something that is shot, thrown or placed, usually to affect units, and then returns to its pool.</summary>
public class BaseBullet : PooledObject
{
    /// <summary>The effect that is shown where the shot hits or lands, or where the area strikes. Null for none.</summary>
    public BaseEffect? impactEffect;

    UnitRef _target;

    public float Damage { get; protected set; }
    public DamageType DamageType { get; protected set; }
    public AttackType AttackType { get; protected set; }

    /// <summary>Usually the unit that shot or placed this. Null if there is none, or if it has left the battlefield.</summary>
    public BaseUnit? Shooter { get => Source.Unit; set => Source = new(value); }

    /// <summary>The unit that this is meant for. Null if there is none, or if it has left the battlefield.</summary>
    public BaseUnit? Target { get => _target.Unit; set => _target = new(value); }

    /// <summary>The shooter, as the source of hits. Hits still work when the shooter has left the battlefield.</summary>
    protected UnitRef Source { get; private set; }

    Action Push => field ??= PushBulletToPool;

    public override void PoolReset()
    {
        Shooter = null;
        Target = null;
        Damage = 0;
        DamageType = default;
        AttackType = default;
        Node.Angle = 0;
    }

    /// <summary>Returns this to its pool at once. Its delayed calls don't come any more.</summary>
    public virtual void PushBulletToPool()
    {
        // While the battle is torn down, asking for the pool would create a new one.
        if (this.Exists())
            BulletSpawner.Instance.PushBullet(this);
    }

    /// <summary>Returns this to its pool after a delay, which replaces any earlier one. With 0 or less, at once.</summary>
    public void PushBulletToPool(float delay)
    {
        // A listener may already have returned this to its pool. The delayed call would then end its next use.
        if (!IsPooled)
            After(delay, Push);
    }

    public void SetLayer(int layer) => Node.Layer = layer;

    /// <summary>Returns the layer for a shot at this unit: if it is an enemy, the shot touches enemies, otherwise heroes and soldiers.</summary>
    protected static int LayerAgainst(BaseUnit? unit) => unit is BaseEnemy ? LayerConstants.ENEMY_ONLY : LayerConstants.ALLY_ONLY;

    protected static Vector3 OnGround(Vector3 place) => GamePlayUtils.UpdatePosition(place);

    /// <summary>Calls the action after some seconds, unless this returns to its pool earlier. Keep the action in a field to avoid garbage.</summary>
    protected void After(float seconds, Action action) => InvokeProxy.Iinvoke.Invoke(this, action, seconds);

    protected void ShowImpact(Vector3 place, float size = 1)
    {
        if (impactEffect != null)
            EffectSpawner.Show(impactEffect, place, size);
    }

    protected static void PlaySound(HeroSound sounds) => SoundManager.Play(sounds.GetClip(-1));
}

/// <summary>A shot that flies. It is updated each tick.</summary>
public abstract class FlyingBullet : BaseBullet, IUpdatable
{
    /// <summary>How fast the shot's picture shifts to where its target is drawn, if that is aside: this many times the gap per second.</summary>
    const float Correction = 8;

    /// <summary>True from the launch until the flight is over.</summary>
    public bool IsFlying { get; protected set; }

    Aside Look => field ??= Node.Add<Aside>();

    public override void Activated()
    {
        Look.by = Vector3.Zero;
        UpdateManager.Instance.Register(this);
    }

    public override void Deactivated()
    {
        IsFlying = false;
        UpdateManager.Instance.Unregister(this);
    }

    public void UpdateManually()
    {
        if (!IsFlying)
            return;

        if (Target is { } target)
            Look.by = Vector3.Lerp(Look.by, target.DrawnAside, Math.Min(Correction * World.Clock.Delta, 1));
        Fly(World.Clock.Delta);
    }

    protected abstract void Fly(float seconds);

    /// <summary>Moves the shot straight towards a place, at most by that distance. Returns true if it has arrived.</summary>
    protected bool StepTowards(Vector3 place, float step)
    {
        var way = place - Node.WorldPosition;
        var arrives = way.LengthSquared() <= step * step;
        Node.WorldPosition = arrives ? place : Node.WorldPosition + Vector3.Normalize(way) * step;
        return arrives;
    }
}
