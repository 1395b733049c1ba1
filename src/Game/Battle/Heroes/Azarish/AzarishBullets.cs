namespace Lampway;

/// <summary>The flame that he throws or breathes.</summary>
public class AzarishBullet : BallBullet;

/// <summary>One of the few great shots that his meter pays for: in the second half of its way it burns whoever it touches.</summary>
public class BulletSkill3Azarish : ThrownBullet
{
    Action<BaseUnit?>? _onFlyFinish;
    float _timeDelayPush;
    bool _hasBurst;
    int _layer;

    /// <param name="onFlyFinish">Told once: of the target if it was hit, else of nobody.</param>
    /// <param name="timeDelayPush">For so long after it has burst it still burns others.</param>
    public void Init(float damage, float timeFly, BaseUnit shooter, BaseUnit target, Action<BaseUnit?>? onFlyFinish, float timeDelayPush)
    {
        Damage = damage;
        Shooter = shooter;
        Target = target;
        _onFlyFinish = onFlyFinish;
        _timeDelayPush = timeDelayPush;
        _hasBurst = false;
        _layer = LayerAgainst(target);
        SetLayer(LayerConstants.DEFAULT);
        Throw(target.GetEffectPointFuturePosition(timeFly), timeFly);
    }

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        if (unit == Target && !_hasBurst)
            Burst(unit);
        SkillNumber.Attack(Source, unit, Damage, DamageType.MAGIC, AttackType.AOE);
    }

    protected override void Pass()
    {
        if (SecondsFlown >= SecondsLeft)
            SetLayer(_layer);
    }

    /// <summary>One that has hit burns on, and one that hasn't is out.</summary>
    protected override void Land()
    {
        if (_hasBurst)
            return;

        SetLayer(LayerConstants.DEFAULT);
        Burst(hit: null);
    }

    void Burst(BaseUnit? hit)
    {
        _hasBurst = true;
        myRender.Node.Active = false;
        ShowImpact(hit?.EffectPoint ?? Node.WorldPosition);
        PushBulletToPool(_timeDelayPush);
        _onFlyFinish?.Invoke(hit);
    }
}
