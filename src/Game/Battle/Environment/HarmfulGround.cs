namespace Lampway;

/// <summary>
/// Ground that harms whoever walks on it, soldiers and heroes too, until he leaves it. Flyers pass. The same harm from elsewhere becomes
/// the ground's own, and ends with it.
/// </summary>
public abstract class HarmfulGround : Component
{
    /// <summary>Room for so many is made at once, so that a late crowd makes no garbage.</summary>
    const int Crowd = 32;

    /// <summary>Of some who step on it.</summary>
    public EnemySounds steps = new();

    readonly List<UnitRef> _victims = new(Crowd);

    Action Renew => field ??= RenewAll;

    /// <summary>The seconds after which the harm begins anew.</summary>
    protected abstract float Interval { get; }

    /// <summary>Of the effect that it gives.</summary>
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

/// <summary>A pool of poison, which slows as all poisons do.</summary>
public class ToxicArea : HarmfulGround
{
    public float EFFECT_TIME = 3, TIME_CHECK = 2, damagePerSec;

    protected override float Interval => TIME_CHECK;
    protected override int Harm => EffectIdConstants.POISON;

    protected override void Put(BaseUnit unit) => PoisonEffect.Put(unit, attacker: null, damagePerSec, EFFECT_TIME);

    protected override IEnumerable<string> Mistakes() => damagePerSec <= 0 ? ["damagePerSec must be above 0"] : [];
}

/// <summary>Hot ground, which takes the same share of everyone's full health.</summary>
public class IgniteArea : HarmfulGround
{
    /// <summary>The percents that it takes in a second.</summary>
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
