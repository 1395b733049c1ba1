namespace Lampway;

/// <summary>
/// A shot that follows its target until it reaches it, or that flies to a place.
/// If the target leaves the battlefield, the shot flies to the target's last place.
/// </summary>
public abstract class HomingBullet : FlyingBullet
{
    /// <summary>In world units per second.</summary>
    public float speed = 10;

    /// <summary>If true, the shot points in the direction in which it flies.</summary>
    public bool isRotation = true;

    Action<Vector3>? _onFlyFinish;
    Vector3 _aim;
    float _secondsToWait;

    /// <summary>After a wait, sends the shot at a target. Without a target, its flight ends at once.</summary>
    protected void Launch(float damage, BaseUnit? shooter, BaseUnit? target, Action<Vector3>? onFlyFinish, float secondsToWait)
    {
        Damage = damage;
        Shooter = shooter;
        Target = target;
        Launch(Target?.EffectPoint ?? Node.WorldPosition, onFlyFinish, secondsToWait);
        if (Target == null)
            End();
    }

    /// <summary>After a wait, sends the shot to a place.</summary>
    protected void Launch(Vector3 place, Action<Vector3>? onFlyFinish, float secondsToWait)
    {
        _aim = place;
        _onFlyFinish = onFlyFinish;
        _secondsToWait = secondsToWait;
        IsFlying = true;
        Face(_aim - Node.WorldPosition);
    }

    protected sealed override void Fly(float seconds)
    {
        if ((_secondsToWait -= seconds) > 0)
            return;

        _aim = Target?.EffectPoint ?? _aim;
        Face(_aim - Node.WorldPosition);
        if (StepTowards(_aim, speed * seconds))
            HandleReachDestination();
    }

    protected virtual void DealDamage(BaseUnit target) => Source.Attack(target, Damage, DamageType.MAGIC, AttackType.RANGED);

    /// <summary>Ends the flight and reports where. Called on arrival, after any hit, or at once if there was no target.</summary>
    protected virtual void End()
    {
        var listener = _onFlyFinish;
        _onFlyFinish = null;
        IsFlying = false;
        listener?.Invoke(Node.WorldPosition);
        PushBulletToPool();
    }

    void Face(Vector3 way)
    {
        if (isRotation)
            Node.Angle = MathUtils.AngleOf(way.AsVector2());
    }

    void HandleReachDestination()
    {
        IsFlying = false;
        ShowImpact(OnGround(_aim));
        if (Target is { } target)
            DealDamage(target);
        End();
    }
}
