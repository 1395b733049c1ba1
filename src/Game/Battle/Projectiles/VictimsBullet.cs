namespace Lampway;

/// <summary>Affects all enemies on a list after a delay, wherever they are. Leaves out those that have died or left by then.</summary>
public abstract class VictimsBullet : BaseBullet
{
    readonly List<UnitRef> _victims = [];

    Action Begin => field ??= BeginNow;

    protected void Await(List<BaseEnemy>? victims, float delay)
    {
        _victims.Clear();
        foreach (var victim in victims ?? [])
            _victims.Add(new(victim));
        After(delay, Begin);
    }

    /// <summary>Called when the delay that <see cref="Await"/> was given is over.</summary>
    protected abstract void BeginNow();

    protected abstract void Affect(BaseUnit victim);

    protected void AffectAll()
    {
        foreach (var victim in _victims)
        {
            if (victim.Unit is { isDead: false } unit)
                Affect(unit);
        }
    }
}

/// <summary>Makes enemies flee back along their lanes for a while.</summary>
[Kept]
public class Frighten : VictimsBullet
{
    float _seconds;
    bool _areFleeing;

    public void SetData(List<BaseEnemy>? victims, float timeDelay, float time)
    {
        _seconds = time;
        _areFleeing = false;
        Await(victims, timeDelay);
    }

    /// <summary>Returns this to its pool. The enemies that it made flee turn round again.</summary>
    public override void PushBulletToPool()
    {
        if (_areFleeing)
            Turn(areFleeing: false);
        base.PushBulletToPool();
    }

    protected override void BeginNow()
    {
        Turn(areFleeing: true);
        PushBulletToPool(_seconds);
    }

    protected override void Affect(BaseUnit victim)
    {
        ((BaseEnemy)victim).SetReverseMove(_areFleeing);
        if (_areFleeing)
            ShowImpact(victim.Position);
    }

    void Turn(bool areFleeing)
    {
        _areFleeing = areFleeing;
        AffectAll();
    }
}

/// <summary>Lowers the armour and resistance of the enemies on its list for a while, and those of its Target, if it has one.</summary>
[Kept]
public class ReduceAmorResistance : VictimsBullet
{
    readonly List<EffectHandle> _shreds = [];
    float _armorRedure, _resistanceRedure, _seconds;

    public void SetData(float armorRedure, float resistanceRedure, List<BaseEnemy>? victims, float time, float timeDelay)
    {
        _armorRedure = armorRedure;
        _resistanceRedure = resistanceRedure;
        _seconds = time;
        Await(victims, timeDelay);
    }

    /// <summary>Returns this to its pool, and gives the victims back the armour and resistance that it took.</summary>
    public override void PushBulletToPool()
    {
        foreach (var shred in _shreds)
            shred.End();
        _shreds.Clear();
        base.PushBulletToPool();
    }

    protected override void BeginNow()
    {
        AffectAll();
        if (Target is { isDead: false } target)
            Affect(target);
        PushBulletToPool(_seconds);
    }

    protected override void Affect(BaseUnit victim)
    {
        // The effect gets no time limit of its own, because a boss would shorten it.
        var shred = EffectSpawner.Take<ArmorReduceEffect>(EffectIdConstants.ARMOR_SHRED);
        shred.Init(victim, _armorRedure, _resistanceRedure, maxStack: 0, BaseEffect.UNCONTROL_LIFETIME);
        _shreds.Add(shred.Handle);
    }
}
