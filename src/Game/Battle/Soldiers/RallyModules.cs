namespace Lampway;

/// <summary>Works out where a soldier waits for enemies: at the point to which it was sent, or near it.</summary>
public class SoldierRallyModule
{
    static readonly ImmutableArray<Vector2> Formation = [new(-.433f, .25f), new(.433f, .25f), new(0, -.3f)];

    /// <summary>How far apart the places of two soldiers of one barracks must be, in world units.</summary>
    const float Apart = .5f;

    /// <summary>How far a soldier's place may be from its corner of the triangle round the flag, in world units.</summary>
    const float Farthest = 2;

    /// <summary>A free place for a soldier is sought on growing circles. By how much the radius grows each time, in world units.</summary>
    const float RingWidth = .05f;

    /// <summary>How many places are tried on each circle round the corner.</summary>
    const int Tries = 32;

    /// <summary>The soldier's corner of the triangle round the flag, from 0 to 2. With any other number, it stands at the flag itself.</summary>
    public int id { get; set; }

    public Vector3 rallyPoint { get; private set; }

    public void Rally(Vector3 point) =>
        rallyPoint = MapController.OnMap((uint)id < Formation.Length ? PlaceOf(id, point.AsVector2()) : point.AsVector2());

    /// <summary>Finds the place of the soldier with that id. First works out again the places with lower ids, which it must avoid.</summary>
    static Vector2 PlaceOf(int id, Vector2 flag)
    {
        Span<Vector2> places = stackalloc Vector2[Formation.Length];
        for (var i = 0; i < places.Length; i++)
            places[i] = flag + Formation[i];
        for (var i = 0; i <= id && !MapController.IsNull; i++)
            places[i] = NearestFooting(places, i);
        return places[id];
    }

    /// <summary>Finds the free place nearest to a soldier's corner where he can fight and no tower would hide him. Otherwise, the corner.</summary>
    static Vector2 NearestFooting(ReadOnlySpan<Vector2> places, int own)
    {
        if (HasFooting(places[own]))
            return places[own];

        for (var radius = RingWidth; radius <= Farthest; radius += RingWidth)
        {
            for (var i = 0; i < Tries; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Tries);
                var place = places[own] + new Vector2(sin, -cos) * radius;
                if (IsClear(place, places, own) && HasFooting(place))
                    return place;
            }
        }
        return places[own];
    }

    static bool HasFooting(Vector2 place) => MapController.Instance.HasFooting(MapController.OnMap(place));

    static bool IsClear(Vector2 place, ReadOnlySpan<Vector2> places, int own)
    {
        for (var i = 0; i < places.Length; i++)
        {
            if (i != own && Vector2.Distance(place, places[i]) < Apart)
                return false;
        }
        return true;
    }
}

/// <summary>A random place near the point to which a unit was sent. Not used.</summary>
[Kept]
public class MinionRallyModule
{
    const float Spread = .5f;

    Vector2 _diff;

    public Vector3 rallyPoint { get; private set; }

    public void Init() => _diff = new(RandomUtils.Range(-Spread, Spread), RandomUtils.Range(-Spread, Spread));

    public void Rally(Vector3 point) => rallyPoint = MapController.OnMap(point.AsVector2() + _diff);
}

/// <summary>The flag of a barracks, round which its soldiers stand.</summary>
public class TowerRallyModule
{
    public Vector3 rallyPoint { get; private set; }

    /// <summary>True from when the flag is first planted until the barracks is sold or replaced.</summary>
    public bool isRally { get; private set; }

    public void Rally(Vector3 point)
    {
        rallyPoint = MapController.OnMap(point.AsVector2());
        isRally = true;
    }

    public void Reset() => isRally = false;
}
