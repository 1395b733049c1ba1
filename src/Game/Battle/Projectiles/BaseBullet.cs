namespace Lampway;

/// <summary>Something that is shot, thrown or put down to reach units, and then goes back to the pool.</summary>
public class BaseBullet : PooledObject
{
    /// <summary>Where it hits or lands. It brings its own sound.</summary>
    public BaseEffect? impactEffect;

    UnitRef _target;

    public float Damage { get; protected set; }
    public DamageType DamageType { get; protected set; }
    public AttackType AttackType { get; protected set; }

    /// <summary>None once it has left the field.</summary>
    public BaseUnit? Shooter { get => Source.Unit; set => Source = new(value); }

    /// <inheritdoc cref="Shooter"/>
    public BaseUnit? Target { get => _target.Unit; set => _target = new(value); }

    /// <summary>In whose name it hits.</summary>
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

    /// <summary>Nothing that it had planned happens any more.</summary>
    public virtual void PushBulletToPool()
    {
        // When the battle is torn down, asking for its pool would make a new one.
        if (this.Exists())
            BulletSpawner.Instance.PushBullet(this);
    }

    /// <summary>It replaces an earlier such request. With a delay of 0 or less it goes at once.</summary>
    public void PushBulletToPool(float delay)
    {
        // A listener may have taken it back already, and the call would end its next flight.
        if (!IsPooled)
            After(delay, Push);
    }

    public void SetLayer(int layer) => Node.Layer = layer;

    /// <summary>The layer from which a bullet touches that unit and its like.</summary>
    protected static int LayerAgainst(BaseUnit? unit) => unit is BaseEnemy ? LayerConstants.ENEMY_ONLY : LayerConstants.ALLY_ONLY;

    protected static Vector3 OnGround(Vector3 place) => GamePlayUtils.UpdatePosition(place);

    /// <summary>Keep the action in a field, or each call makes garbage.</summary>
    protected void After(float seconds, Action action) => InvokeProxy.Iinvoke.Invoke(this, action, seconds);

    protected void ShowImpact(Vector3 place, float size = 1)
    {
        if (impactEffect != null)
            EffectSpawner.Show(impactEffect, place, size);
    }

    protected static void PlaySound(HeroSound sounds) => SoundManager.Play(sounds.GetClip(-1));
}

/// <summary>A bullet that moves with the battle's ticks.</summary>
public abstract class FlyingBullet : BaseBullet, IUpdatable
{
    /// <summary>The part of the way to its target's figure that it makes good in a second, where that is drawn beside its target.</summary>
    const float Correction = 8;

    /// <summary>From its launch until it hits or lands.</summary>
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

    /// <summary>Goes that far straight towards a place. True if it is there then.</summary>
    protected bool StepTowards(Vector3 place, float step)
    {
        var way = place - Node.WorldPosition;
        var arrives = way.LengthSquared() <= step * step;
        Node.WorldPosition = arrives ? place : Node.WorldPosition + Vector3.Normalize(way) * step;
        return arrives;
    }
}
