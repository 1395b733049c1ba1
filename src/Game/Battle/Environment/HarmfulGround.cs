namespace Lampway;

/// <summary>
/// Ground that harms everybody who walks on it, also soldiers and heroes, until they leave it. Flying units are safe. If a unit has the same harmful effect
/// from elsewhere, it also ends when the unit leaves.
/// </summary>
public abstract class HarmfulGround : Component
{
    /// <summary>The capacity of the list of victims, so that it doesn't have to grow during a battle.</summary>
    const int Crowd = 32;

    /// <summary>Sounds for units that step on the ground. Only some are heard.</summary>
    public EnemySounds steps = new();

    readonly List<UnitRef> _victims = new(Crowd);

    Action Renew => field ??= RenewAll;

    /// <summary>After how many seconds the harmful effect is renewed.</summary>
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

/// <summary>A pool of poison, which hurts and slows.</summary>
public class ToxicArea : HarmfulGround
{
    public float EFFECT_TIME = 3, TIME_CHECK = 2, damagePerSec;

    protected override float Interval => TIME_CHECK;
    protected override int Harm => EffectIdConstants.POISON;

    protected override void Put(BaseUnit unit) => PoisonEffect.Put(unit, attacker: null, damagePerSec, EFFECT_TIME);

    protected override IEnumerable<string> Mistakes() => damagePerSec <= 0 ? ["damagePerSec must be above 0"] : [];
}

/// <summary>Hot ground, which takes the same share of everybody's full health.</summary>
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
