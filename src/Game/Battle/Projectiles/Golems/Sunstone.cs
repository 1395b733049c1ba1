namespace Lampway;

/// <summary>The Sky Guardian's sunstone. It is thrown at where its target will be, and explodes there.</summary>
public class CelestialGuardianSkill1Bullet : ThrownBullet
{
    Action? _onKill;
    float _ratioConvert;

    /// <summary>Throws the stone from its current place.</summary>
    /// <param name="onExplodingCallback">Called if the explosion kills somebody, but only once, and not if the shooter is gone.</param>
    public void Init(float damage, float percentConvert, float timeFly, BaseUnit? shooter, BaseUnit target, Action? onExplodingCallback)
    {
        Damage = damage;
        _ratioConvert = percentConvert;
        Shooter = shooter;
        Target = target;
        _onKill = onExplodingCallback;
        Throw(target.GetFuturePosition(timeFly), timeFly);
    }

    protected override void Land()
    {
        var burst = EffectSpawner.Take<CelestialGuardianSkill1Impact>(EffectIdConstants.GOLEM_BRANCH_1_Skill1_IMPACT);
        burst.SetPosition(Node.WorldPosition);
        burst.InitImpact(Damage, _ratioConvert, Shooter, _onKill);
        PushBulletToPool();
    }
}

/// <summary>The explosion of a sunstone. A share of each victim's resistance is added to the damage.</summary>
public class CelestialGuardianSkill1Impact : AreaImpact
{
    const float ArmedSeconds = 1;

    Action? _onKill;
    float _ratioConvert;

    public void InitImpact(float damage, float percentConvert, BaseUnit? shooter, Action? onExplodingCallback)
    {
        Damage = damage;
        _ratioConvert = percentConvert;
        Source = new(shooter);
        _onKill = onExplodingCallback;
        Init();
        ArmFor(ArmedSeconds);
    }

    protected override void Strike(BaseUnit unit)
    {
        Source.Attack(unit, Damage + _ratioConvert * unit.resistance, DamageType.MAGIC, AttackType.AOE);

        // If the tower has been sold meanwhile, its skill may already belong to another tower.
        if (!unit.isDead || Source.Unit == null)
            return;

        var listener = _onKill;
        _onKill = null;
        listener?.Invoke();
    }
}
