namespace Lampway;

/// <summary>A soldier's own place in the triangle round the flag.</summary>
public class SoldierRallyModule
{
    static readonly ImmutableArray<Vector2> Formation = [new(-.433f, .25f), new(.433f, .25f), new(0, -.3f)];

    /// <summary>How far apart soldiers stand, how far away one looks for a better place, and the distance between two search circles, in world units.</summary>
    const float Apart = .5f, Farthest = 2, RingWidth = .05f;
    const int Tries = 32;

    /// <summary>The soldier's corner of the triangle, from 0 to 2. With any other number, the soldier stands at the flag itself.</summary>
    public int id { get; set; }

    public Vector3 rallyPoint { get; private set; }

    public void Rally(Vector3 point) =>
        rallyPoint = MapController.OnMap((uint)id < Formation.Length ? PlaceOf(id, point.AsVector2()) : point.AsVector2());

    /// <summary>Works out the places of all soldiers up to this one. So each soldier finds the same result without asking the others.</summary>
    static Vector2 PlaceOf(int id, Vector2 flag)
    {
        Span<Vector2> places = stackalloc Vector2[Formation.Length];
        for (var i = 0; i < places.Length; i++)
            places[i] = flag + Formation[i];
        for (var i = 0; i <= id && !MapController.IsNull; i++)
            places[i] = NearestFooting(places, i);
        return places[id];
    }

    /// <summary>Finds the nearest place to the soldier's corner that is free of towers and water, if possible before a tower; otherwise the corner.</summary>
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

/// <summary>A random place near the flag, for a unit that belongs to no formation.</summary>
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

    /// <summary>True if the flag has been planted since the barracks was built.</summary>
    public bool isRally { get; private set; }

    public void Rally(Vector3 point)
    {
        rallyPoint = MapController.OnMap(point.AsVector2());
        isRally = true;
    }

    public void Reset() => isRally = false;
}
