namespace Lampway;

/// <summary>Marks the enemies in its circle that have the most health points, and blasts them a little later, wherever they are by then.</summary>
public class NixPowerBullet : PowerField
{
    const float GatherSeconds = .2f, SecondsToBlast = 3;

    readonly List<UnitRef> _gathered = [];
    readonly List<(UnitRef Unit, EffectHandle Mark)> _marked = [];
    float _number, _doubleDamagePercent, _reduceDamagePercent, _reduceDamageTime;

    Action MarkAll => field ??= MarkHealthiest;
    Action BlastAll => field ??= Blast;

    /// <param name="liveTime">Seconds until the circle's picture fades.</param>
    /// <param name="number">How many enemies it marks at most. A fraction counts as one more.</param>
    /// <param name="doubleDamagePercent">The chance of double damage, from 0 to 1.</param>
    /// <param name="reduceDamagePercent">How much less damage a survivor deals, as a share.</param>
    public void Init(float range, float liveTime, float damage, float number, float doubleDamagePercent, float reduceDamagePercent, float reduceDamageTime)
    {
        Damage = damage;
        _number = number;
        _doubleDamagePercent = doubleDamagePercent;
        _reduceDamagePercent = reduceDamagePercent;
        _reduceDamageTime = reduceDamageTime;
        Node.Scale = new(range);
        SetLayer(LayerConstants.ENEMY_ONLY);
        OpenAfter(0, GatherSeconds);
        After(GatherSeconds, MarkAll);
        LastFor(liveTime);
    }

    public override void Deactivated()
    {
        foreach (var (_, mark) in _marked)
            mark.End();
        _marked.Clear();
        _gathered.Clear();
    }

    protected override void Reach(BaseUnit unit) => _gathered.Add(new(unit));

    void MarkHealthiest()
    {
        while (_marked.Count < _number && TakeHealthiest() is { } unit)
        {
            // The mark has no duration of its own, because that would be halved on a boss.
            var mark = EffectSpawner.Take<DynamicEffect>(EffectIdConstants.BLACK_SEAL_MARK);
            mark.SetData(BaseEffect.UNCONTROL_LIFETIME, unit.Position, unit, size: 1, isFlip: false);
            mark.Init();
            _marked.Add((new(unit), mark.Handle));
        }
        After(SecondsToBlast, BlastAll);
    }

    /// <summary>Finds the enemy to mark next: the living one with the most health points, of equals the first met. Null if none is left.</summary>
    BaseUnit? TakeHealthiest()
    {
        BaseUnit? best = null;
        var place = -1;
        for (var i = 0; i < _gathered.Count; i++)
        {
            if (_gathered[i].Unit is { isDead: false } unit && (best == null || unit.health > best.health))
            {
                best = unit;
                place = i;
            }
        }
        if (best != null)
            _gathered.RemoveAt(place);
        return best;
    }

    void Blast()
    {
        var hasHit = false;
        foreach (var (victim, mark) in _marked)
        {
            mark.End();
            if (victim.Unit is not { isDead: false } unit)
                continue;

            hasHit = true;
            EffectSpawner.Take<BaseEffect>(EffectIdConstants.BLACK_SEAL_BLAST).Init(unit.EffectPoint);
            if (_reduceDamagePercent > 0)
                AffectStatEffect.Unseen().SetAffectData(_reduceDamagePercent, isPercent: true, shooter: null, unit, EFFECT_TYPE.REDUCE_DAMAGE, StatType.DAMAGE, isIncrease: false, _reduceDamageTime).Init();
            var times = (RandomUtils.GetBool(_doubleDamagePercent) ? 2 : 1) * (unit.IsBoss ? .5f : 1);
            Source.Hurt(unit, Damage * times, DamageType.DIRECT, AttackType.AOE);
        }
        _marked.Clear();
        if (hasHit)
            CameraController.Shake();
    }
}
