namespace Lampway;

/// <summary>An arrow that kills whoever it hits. A boss only takes the usual damage.</summary>
[Kept]
public class DeadArrow : Arrow
{
    protected override void Hit(BaseUnit target)
    {
        if (target.IsBoss)
        {
            Source.Attack(target, Damage, DamageType.PHYSICS, AttackType.RANGED);
            return;
        }

        TextEffect.ShowAt(target.EffectHeadPoint, TextEffect.TEXT_TYPE.HEADSHOT);
        Source.Attack(target, Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.DAMAGE_OVER_TIME);
    }
}

/// <summary>An arrow that ignores armour.</summary>
[Kept]
public class IgnoreAmorArrow : Arrow
{
    protected override void Hit(BaseUnit target) => Source.Attack(target, Damage, DamageType.DIRECT, AttackType.AOE);
}

/// <summary>An arrow that puts its target to sleep, if the target survives.</summary>
[Kept]
public class SleepArrow : Arrow
{
    public float sleepTime;

    protected override void Hit(BaseUnit target)
    {
        Source.Attack(target, Damage, DamageType.PHYSICS, AttackType.RANGED);
        if (target.isDead)
            return;

        var sleep = EffectSpawner.Take<StunEffect>(EffectIdConstants.SLEEP);
        sleep.SetData(sleepTime, target.Position, target, size: 1, isFlip: false);
        sleep.Init();
    }
}

/// <summary>Lucius's spear. It makes a sound when it hits or touches a unit.</summary>
public class Spear : Arrow
{
    protected override void Impact()
    {
        if (!SoundManager.IsNull)
            SoundManager.Instance.LuciusAttackRangeImpact();
    }
}

/// <summary>An arrow that sticks in the ground without fading for its whole time there, and fades afterwards.</summary>
[Kept]
public class Gad : Arrow
{
    protected override float SecondsInGround(float asked) => asked + FadeSeconds;
}

/// <summary>An arrow with a lasting effect on a target that survives it.</summary>
public abstract class LastingArrow : Arrow
{
    protected float Seconds { get; private set; }
    protected float DamagePerSecond { get; private set; }

    public void Init(float damage, float timeFly, BaseUnit shooter, BaseUnit target, float seconds, float damagePerSecond)
    {
        Seconds = seconds;
        DamagePerSecond = damagePerSecond;
        Init(damage, timeFly, shooter, target, onFlyFinish: null, Archer.StuckSeconds);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        Seconds = 0;
        DamagePerSecond = 0;
    }

    protected sealed override void Impact()
    {
        if (Seconds > 0 && Target is { IsDead: false } target)
            Afflict(target);
    }

    protected abstract void Afflict(BaseUnit target);
}

/// <summary>An arrow that makes its target bleed and deal less damage.</summary>
public class BarbedArrow : LastingArrow
{
    /// <summary>The share by which the target deals less damage.</summary>
    public float ReduceAttackPercent { get; set; }

    protected override void Afflict(BaseUnit target) => BleedEffect.Put(target, Shooter, DamagePerSecond, Seconds, ReduceAttackPercent);
}

public class PoisonArrow : LastingArrow
{
    protected override void Afflict(BaseUnit target) => PoisonEffect.Put(target, Shooter, DamagePerSecond, Seconds);
}

/// <summary>An arrow that becomes six in mid-flight. Where the original one lands, thorns grow that hurt and root enemies.</summary>
public class BlackwoodWardensBulletSkill0 : Arrow
{
    const int MoreArrows = 5;
    const float Scatter = 1;

    float _durationImpact, _hpConvert, _rootingDuration;
    bool _leads;

    Action<BaseUnit?> OnLanded => field ??= _ => GrowThorns();

    public void InitBulletSkill(float durationImpact, float damage, float hpConvertPer, float rootingDuration, float timeFly, BaseUnit? shooter, BaseUnit target)
    {
        _durationImpact = durationImpact;
        Damage = damage;
        _hpConvert = hpConvertPer;
        _rootingDuration = rootingDuration;
        Shooter = shooter;
        _leads = true;
        Loose(AimAt(target, timeFly), timeFly, OnLanded, timeDelayPush: 0);
    }

    public override void PoolReset()
    {
        base.PoolReset();
        _leads = false;
    }

    protected override void AllowCollide()
    {
        base.AllowCollide();

        // The other arrows are only for show, and hurt nobody.
        for (var i = 0; _leads && i < MoreArrows; i++)
        {
            var aside = new Vector3(World.Looks.Between(-Scatter, Scatter), World.Looks.Between(-Scatter, Scatter), 0);
            BulletSpawner.Take<Arrow>(id, Node.WorldPosition).Init(SecondsLeft, Destination + aside);
        }
    }

    void GrowThorns()
    {
        var thorns = EffectSpawner.Take<ImpactSkill0BlackwoodWardens>(EffectIdConstants.BLACKWOOD_WARDEN_IMPACT_SKILL0);
        thorns.SetPosition(Node.WorldPosition);
        thorns.SetDataImpact(_durationImpact, Shooter, Damage, _rootingDuration, _hpConvert);
    }
}
