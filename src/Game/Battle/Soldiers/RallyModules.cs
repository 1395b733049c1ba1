namespace Lampway;

/// <summary>A soldier's own place in the triangle round the flag.</summary>
public class SoldierRallyModule
{
    static readonly Vector2[] Formation = [new(-.433f, .25f), new(.433f, .25f), new(0, -.3f)];

    /// <summary>Its corner. With any other number it stands at the flag itself.</summary>
    public int id { get; set; }

    public Vector3 flag { get; private set; }
    public Vector3 rallyPoint { get; private set; }

    public void Rally(Vector3 point) =>
        (flag, rallyPoint) = (point, MapController.OnMap(point.AsVector2() + ((uint)id < Formation.Length ? Formation[id] : Vector2.Zero)));
}

/// <summary>A place of its own somewhere near the flag, for one who belongs to no formation.</summary>
public class MinionRallyModule
{
    const float Spread = .5f;

    Vector2 _diff;

    public Vector3 rallyPoint { get; private set; }

    public void Init() => _diff = new(RandomUtils.Range(-Spread, Spread), RandomUtils.Range(-Spread, Spread));

    public void Rally(Vector3 point) => rallyPoint = MapController.OnMap(point.AsVector2() + _diff);
}

/// <summary>The flag of a barracks.</summary>
public class TowerRallyModule
{
    public Vector3 rallyPoint { get; private set; }

    /// <summary>It was planted since the barracks last left its pool.</summary>
    public bool isRally { get; private set; }

    public void Rally(Vector3 point) => (rallyPoint, isRally) = (MapController.OnMap(point.AsVector2()), true);

    public void Reset() => isRally = false;
}
