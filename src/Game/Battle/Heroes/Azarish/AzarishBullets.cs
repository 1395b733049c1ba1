namespace Lampway;

/// <summary>The ball of fire of Azarish's ordinary attack, which starts at his hand or at his mouth.</summary>
public class AzarishBullet : BallBullet;

/// <summary>
/// One of the few strong shots that Azarish gets when the gauge of <see cref="AzarishSkill3"/> is full. In the second half of its flight, it hurts
/// all enemies that it touches.
/// </summary>
public class BulletSkill3Azarish : ThrownBullet
{
    Action<BaseUnit?>? _onFlyFinish;
    float _timeDelayPush;
    bool _hasBurst;
    int _layer;

    /// <param name="onFlyFinish">Called once: with the target if it was hit, otherwise with null.</param>
    /// <param name="timeDelayPush">How many seconds the shot still hurts other enemies after it has hit its target.</param>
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

    /// <summary>Lets a shot that has missed burst at the end of its flight. One that has hit has already burst.</summary>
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
