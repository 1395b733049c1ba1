namespace Lampway;

/// <summary>
/// Gives effects to all the living in a circle while it is open, and takes them back from whoever leaves and, when it closes, from everyone.
/// It goes by what it gave: another circle's effects of the same kind are left alone.
/// </summary>
/// <param name="gifts">Each puts one effect on that unit.</param>
public sealed class EffectCircle(RangeUnit circle, params Func<BaseUnit, EffectHandle>[] gifts)
{
    readonly List<(BaseUnit Unit, EffectHandle Effect)> _given = [];

    Action<BaseUnit> OnEnter => field ??= Give;
    Action<BaseUnit> OnLeave => field ??= TakeBack;

    /// <summary>Opened again, it gives anew what it gave before.</summary>
    public void Open()
    {
        Close();
        foreach (var unit in circle.listUnitDetect)
            Give(unit);
        circle.UnitInRange = OnEnter;
        circle.UnitOutRange = OnLeave;
    }

    /// <summary>At once: a circle that is switched off tells of those inside only in the next tick, when they may be someone else.</summary>
    public void Close()
    {
        circle.UnitInRange = null;
        circle.UnitOutRange = null;
        foreach (var (_, effect) in _given)
            effect.End();
        _given.Clear();
    }

    void Give(BaseUnit unit)
    {
        if (unit.isDead)
            return;

        foreach (var give in gifts)
            _given.Add((unit, give(unit)));
    }

    void TakeBack(BaseUnit unit)
    {
        for (var i = _given.Count - 1; i >= 0; i--)
        {
            if (_given[i].Unit != unit)
                continue;

            _given[i].Effect.End();
            _given.RemoveAt(i);
        }
    }
}
