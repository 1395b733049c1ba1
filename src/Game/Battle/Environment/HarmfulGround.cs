namespace Lampway;

/// <summary>
/// Ground that hurts the units on it, also soldiers and heroes, until they leave it. Flying units are safe.
/// A unit that leaves also loses the same harmful effect if that came from elsewhere.
/// </summary>
public abstract class HarmfulGround : Component
{
    /// <summary>The capacity with which the list of victims is created, so that it seldom has to grow.</summary>
    const int Crowd = 32;

    /// <summary>The sounds of a unit that comes onto the ground. Chance decides whether one is played.</summary>
    public EnemySounds steps = new();

    readonly List<UnitRef> _victims = new(Crowd);

    Action Renew => field ??= RenewAll;

    /// <summary>The seconds from one renewal of the harmful effect to the next.</summary>
    protected abstract float Interval { get; }

    /// <summary>The id of the harmful effect.</summary>
    protected abstract int Harm { get; }

    public override void Activated() => InvokeProxy.Iinvoke.InvokeRepeating(this, Renew, Interval, Interval);

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    public sealed override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit || unit.IsType(UnitType.FLY))
            return;

        _victims.Add(new(unit));
        if (unit.GetEffect(Harm) is { } another)
            another.IncreaseTime();
        else
            Put(unit);
        SoundManager.Play(steps.GetClip(-1));
    }

    public sealed override void Parted(Shape other)
    {
        for (var i = _victims.Count - 1; i >= 0; i--)
        {
            var unit = _victims[i].Unit;
            if (unit != null && unit.Node != other.Node)
                continue;

            _victims.RemoveAt(i);
            unit?.RemoveEffect(Harm);
        }
    }

    protected abstract void Put(BaseUnit unit);

    void RenewAll()
    {
        foreach (var victim in _victims)
        {
            if (victim.Unit is not { isDead: false } unit)
                continue;

            unit.RemoveEffect(Harm);
            Put(unit);
        }
    }
}

/// <summary>A pool of poison, which hurts and slows units that walk through it, also the player's.</summary>
public class ToxicArea : HarmfulGround
{
    public float EFFECT_TIME = 3, TIME_CHECK = 2, damagePerSec;

    protected override float Interval => TIME_CHECK;
    protected override int Harm => EffectIdConstants.POISON;

    protected override void Put(BaseUnit unit) => PoisonEffect.Put(unit, attacker: null, damagePerSec, EFFECT_TIME);

    protected override IEnumerable<string> Mistakes() => damagePerSec <= 0 ? ["damagePerSec must be above 0"] : [];
}

/// <summary>Hot ground. Units that walk on it lose a share of their full health each second, also the player's units.</summary>
public class IgniteArea : HarmfulGround
{
    /// <summary>How much of its full health a unit loses per second, in percent.</summary>
    public float damageIgnitePercent = 1;
    public float LoopTime = 1, EffectTime = 2;

    protected override float Interval => LoopTime;
    protected override int Harm => EffectIdConstants.EFFECT_IGNITE_YELLOW;

    protected override void Put(BaseUnit unit)
    {
        var fire = EffectSpawner.Take<PoisonEffect>(Harm);
        fire.SetPoisonData(EffectTime, unit.Position, unit, size: 1, damageIgnitePercent / 100 * unit.maxHealth,
            reduceMoveSpeedPercent: 0, reduceAttackSpeedPercent: 0, DamageType.DIRECT);
        fire.Init();
    }
}
