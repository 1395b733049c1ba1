namespace Lampway;

/// <summary>
/// While open, gives effects to all living units that its circle notices, for example all soldiers and heroes.
/// Takes these effects back from whoever leaves, and from everyone when it closes.
/// </summary>
/// <param name="gifts">Functions that each put one effect on a unit.</param>
public sealed class EffectCircle(RangeUnit circle, params Func<BaseUnit, EffectHandle>[] gifts)
{
    readonly List<(BaseUnit Unit, EffectHandle Effect)> _given = [];

    Action<BaseUnit> OnEnter => field ??= Give;
    Action<BaseUnit> OnLeave => field ??= TakeBack;

    /// <summary>Gives the effects to everyone in the circle, and from now on to everyone who enters it. If it was open already, it is closed first.</summary>
    public void Open()
    {
        Close();
        foreach (var unit in circle.listUnitDetect)
            Give(unit);
        circle.UnitInRange = OnEnter;
        circle.UnitOutRange = OnLeave;
    }

    /// <summary>Takes all given effects back at once.</summary>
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
