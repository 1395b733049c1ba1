namespace Lampway;

/// <summary>Keeps its target from walking and from beginning attacks. A target with several stuns is free when the last one ends.</summary>
public class StunEffect : LivingEffect
{
    public void SetStunData(float liveTime, Vector3 position, bool isFlip, BaseUnit target, float size) => SetData(liveTime, position, target, size, isFlip);

    /// <summary>Stuns a unit with the usual effect.</summary>
    public static void Put(BaseUnit target, float seconds) => EffectSpawner.Take<StunEffect>(EffectIdConstants.STUN).InitOn(target, seconds);

    public override bool IsEffectHardControl() => true;

    protected override void Begin(BaseUnit target) => target.Stun(liveTime);

    protected override void End(BaseUnit target)
    {
        if (target.Exists() && !target.HasEffect<StunEffect>())
            target.RemoveStun();
    }
}

/// <summary>Freezes its target in a block of ice, which melts in the last tenth of its time.</summary>
public class FrozenEffect : StunEffect
{
    const float MeltingShare = 0.1f;

    /// <summary>The block of ice: <c>unitIce</c> round a figure, <c>towerIce</c> round a tower.</summary>
    public Node unitIce = null!, towerIce = null!;
    public Group ice = null!;

    public override float AnimationSpeed => 0;

    public void Init(BaseUnit target, float freezeTime)
    {
        this.target = target;
        liveTime = freezeTime;
        Init();
    }

    protected override void Begin(BaseUnit target)
    {
        base.Begin(target);
        target.FitAnimationSpeedToEffects();
        unitIce.Active = target is not BaseTower;
        towerIce.Active = target is BaseTower;
        if (target is not BaseTower)
            target.Look = Look.Ice;

        World.Tweens.Stop(ice);
        ice.alpha = 1;
        if (SecondsOnTarget(liveTime) is var seconds and > 0)
            ice.FadeTo(0, seconds * MeltingShare).Delay(seconds * (1 - MeltingShare));
    }

    /// <summary>Doesn't end the effect when its target is killed: the effect's next update does that.</summary>
    protected override void HandleOnGetKilled(CombatEvent hit) { }

    protected override void Follow(BaseUnit target)
    {
        base.Follow(target);
        if (target.isDead)
            OnGetRemove();
    }

    protected override void End(BaseUnit target)
    {
        if (target is not BaseTower && !target.HasEffect<FrozenEffect>())
            target.Look = target.HasEffect<IceSlowEffect>() ? Look.Ice : Look.Normal;
        target.FitAnimationSpeedToEffects();
        if (target is BaseEnemy { isDead: false, isTaunt: true, target: not null } enemy)
            enemy.AIState = BaseEnemy.AI_STATE.ATTACK;
        base.End(target);
    }
}

/// <summary>Holds its target for a while. Ends early if the enemy at the other end has to let go.</summary>
[Kept]
public class RopeEffect : StunEffect
{
    const float CheckSeconds = 0.2f;

    public Link link = null!;

    BaseEnemy? _shooter;
    Action<RopeEffect>? _onHide;
    float _elapsed;

    Action Check => field ??= CheckHolder;

    public override void PoolReset()
    {
        base.PoolReset();
        _shooter = null;
        _onHide = null;
    }

    public void SetData(float liveTime, Vector3 position, bool isFlip, BaseUnit target, BaseUnit? shooter, float size, Action<RopeEffect>? onHide)
    {
        SetStunData(liveTime, position, isFlip, target, size);
        _shooter = shooter as BaseEnemy;
        _onHide = onHide;
    }

    protected override void Begin(BaseUnit target)
    {
        base.Begin(target);
        _elapsed = 0;
        link.Node.Active = _shooter != null;
        Follow(target);
        if (_shooter == null)
            return;

        Every(CheckSeconds, Check, first: CheckSeconds);
        CheckHolder();
    }

    protected override void Follow(BaseUnit target)
    {
        base.Follow(target);
        if (_shooter != null)
            link.Span(target.EffectPoint, _shooter.EffectPoint);
    }

    protected override void End(BaseUnit target)
    {
        _onHide?.Invoke(this);
        base.End(target);
    }

    /// <summary>Ends the effect if the enemy can't hold on any more. Not in the last moment, when it ends anyway.</summary>
    void CheckHolder()
    {
        if ((!_shooter!.IsActive || _shooter.CheckStopSkill()) && _elapsed < liveTime - CheckSeconds)
            OnGetRemove();
        _elapsed += CheckSeconds;
    }
}

/// <summary>Stuns its target, and shows a chain between it and a place.</summary>
[Kept]
public class SoulBindEffect : StunEffect
{
    public Link link = null!;

    public void Init(Vector3 startPoint, BaseUnit target)
    {
        this.target = target;
        Init();
        if (IsRunning)
            link.Span(target.EffectPoint, startPoint);
    }

    protected override void Follow(BaseUnit target) { }
}
