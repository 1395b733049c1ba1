namespace Lampway;

/// <summary>Lights up the build spot whose ring of buttons is open or, if none is, the one under the mouse.</summary>
public class SpotGlow : Component
{
    const float FadeSeconds = .12f;

    /// <summary>How near to a spot's middle the mouse must be, in world units.</summary>
    public float reach;
    public Sprite glow = null!;

    Vector2 _mouse;
    TowerPointController? _pointed, _lit;

    public override void Step()
    {
        var touch = World.Input.Primary;
        if (touch.Place != _mouse || touch.WentDown)
        {
            _mouse = touch.Place;
            _pointed = MapController.IsNull || touch.IsDown || World.Taps.Owns(touch) ? null : SpotAt(_mouse);
        }

        var spot = TowerOption.Instance.IsOpen ? TowerOption.Instance.tpc : _pointed;
        if (spot == _lit)
            return;

        _lit = spot;
        if (spot != null)
            Node.WorldPosition = spot.Position;
        glow.FadeTo(spot != null ? 1 : 0, FadeSeconds).RealTime();
    }

    TowerPointController? SpotAt(Vector2 screen)
    {
        var map = MapController.Instance;
        var place = CameraController.Instance.myCamera.ToWorld(screen);
        for (var i = 0; i < map.Spots.Count; i++)
        {
            if (map.IsInSight(map.Spots[i].Position, place, reach))
                return map.Spots[i];
        }
        return null;
    }
}
