namespace Lampway;

/// <summary>
/// Ground that harms whoever walks on it, soldiers and heroes too, until he leaves it. Flyers pass. It goes by what it gave: the same
/// harm from elsewhere is kept up while he is there, and stays with him when he goes.
/// </summary>
public abstract class HarmfulGround : Component
{
    /// <summary>Room for so many is made at once, so that a late crowd makes no garbage.</summary>
    const int Crowd = 32;

    /// <summary>Of some who step on it.</summary>
    public EnemySounds steps = new();

    readonly List<Victim> _victims = new(Crowd);

    Action Renew => field ??= RenewAll;

    /// <summary>The seconds after which the harm begins anew.</summary>
    protected abstract float Interval { get; }

    /// <summary>Of the effect that it gives.</summary>
    protected abstract int Harm { get; }

    public override void Activated() => InvokeProxy.Iinvoke.InvokeRepeating(this, Renew, Interval, Interval);

    public override void Deactivated() => InvokeProxy.Iinvoke.CancelInvoke(this);

    public sealed override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } unit && !unit.IsType(UnitType.FLY))
        {
            _victims.Add(new(new(unit), Affect(unit, given: default)));
            SoundManager.Play(steps.GetClip(-1));
        }
    }

    public sealed override void Parted(Shape other)
    {
        for (var i = _victims.Count - 1; i >= 0; i--)
        {
            var (who, given) = _victims[i];
            if (who.Unit is { } unit && unit.Node != other.Node)
                continue;

            _victims.RemoveAt(i);
            given.End();
        }
    }

    protected abstract EffectHandle Put(BaseUnit unit);

    void RenewAll()
    {
        for (var i = 0; i < _victims.Count; i++)
        {
            if (_victims[i] is { Who.Unit: { isDead: false } unit } victim)
                _victims[i] = victim with { Given = Affect(unit, victim.Given) };
        }
    }

    EffectHandle Affect(BaseUnit unit, EffectHandle given)
    {
        if (!given.IsRunning && unit.GetEffect(Harm) is { } another)
        {
            another.IncreaseTime();
            return default;
        }
        given.End();
        return Put(unit);
    }

    readonly record struct Victim(UnitRef Who, EffectHandle Given);
}

/// <summary>A pool of poison, which slows as all poisons do.</summary>
public class ToxicArea : HarmfulGround
{
    public float EFFECT_TIME = 3, TIME_CHECK = 2, damagePerSec;

    protected override float Interval => TIME_CHECK;
    protected override int Harm => EffectIdConstants.POISON;

    protected override EffectHandle Put(BaseUnit unit) => PoisonEffect.Put(unit, attacker: null, damagePerSec, EFFECT_TIME);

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

    protected override EffectHandle Put(BaseUnit unit)
    {
        var fire = EffectSpawner.Take<PoisonEffect>(Harm);
        fire.SetPoisonData(EffectTime, unit.Position, unit, size: 1, damageIgnitePercent / 100 * unit.maxHealth,
            reduceMoveSpeedPercent: 0, reduceAttackSpeedPercent: 0, DamageType.DIRECT);
        fire.Init();
        return fire.Handle;
    }
}
