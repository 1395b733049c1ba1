namespace Lampway;

/// <summary>
/// Lets a call-wave button also fade over whoever stands behind it, and leave the battle what is meant for it: a tap on a hero or a tower, and one that
/// aims at those who are there.
/// </summary>
public class GivesWayToUnits : GivesWayToRing
{
    const float FadedAlpha = .45f, SecondsBetweenLooks = .2f;

    /// <summary>Screen units from its middle within which it hides somebody; beyond that it only touches him.</summary>
    const float Radius = 15;

    /// <summary>Screen units from its middle. Beyond them it always calls the wave, whoever stands there.</summary>
    const float Yielding = 24;

    /// <summary>World units to each side of a figure's middle.</summary>
    const float HalfAFighter = .25f, HalfATower = .5f;

    public StartWaveButton button = null!;

    readonly List<BaseUnit> _units = [];
    double _nextLook;
    Vector2 _pointer;
    bool _hidesAny, _isOrder;

    protected override float AlphaOver(Rect area)
    {
        var alpha = base.AlphaOver(area);
        if (!GameController.IsReady || button.isSelected)
            return alpha;

        var pointer = World.Input.Primary.Place;
        var isPointedAt = area.Contains(pointer);
        if (World.Clock.RealNow >= _nextLook || (isPointedAt && pointer != _pointer))
            Look(area.Centre, pointer);
        fader.takesTaps &= !(isPointedAt && _isOrder) && !(_hidesAny && UIManager.Instance.IsAiming);
        return _hidesAny ? Math.Min(alpha, FadedAlpha) : alpha;
    }

    void Look(Vector2 middle, Vector2 pointer)
    {
        (_nextLook, _pointer, _hidesAny, _isOrder) = (World.Clock.RealNow + SecondsBetweenLooks, pointer, false, false);
        var camera = CameraController.Instance.myCamera;
        var (there, pointed, reach) = (camera.ToWorld(middle), camera.ToWorld(pointer), Radius * 2 * camera.halfHeight / Screen.Height);
        GameController.Instance.Node.GetAll(_units);
        var isYielding = Vector2.Distance(pointer, middle) < Yielding;
        foreach (var unit in _units)
        {
            _hidesAny |= IsAt(there, unit, reach);
            _isOrder |= isYielding && unit is BaseHero or BaseTower && IsAt(pointed, unit, reach: 0);
        }
    }

    static bool IsAt(Vector3 place, BaseUnit unit, float reach)
    {
        var (feet, head, half) = (unit.Position, unit.EffectHeadPoint, unit is BaseTower ? HalfATower : HalfAFighter);
        var aside = new Vector2(Math.Max(Math.Abs(place.X - feet.X) - half, 0), place.Y - Math.Clamp(place.Y, feet.Y, Math.Max(feet.Y, head.Y)));
        return !unit.isDead && aside.Length() <= reach;
    }
}
