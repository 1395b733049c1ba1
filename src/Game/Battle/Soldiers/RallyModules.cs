namespace Lampway;

/// <summary>A soldier's own place in the triangle round the flag.</summary>
public class SoldierRallyModule
{
    static readonly ImmutableArray<Vector2> Formation = [new(-.433f, .25f), new(.433f, .25f), new(0, -.3f)];

    /// <summary>World units that two keep between them, and how far one looks for a better place, in rings of so many tries.</summary>
    const float Apart = .5f, Farthest = 2, RingWidth = .05f;
    const int Tries = 32;

    /// <summary>Its corner. With any other number it stands at the flag itself.</summary>
    public int id { get; set; }

    public Vector3 rallyPoint { get; private set; }

    public void Rally(Vector3 point) =>
        rallyPoint = MapController.OnMap((uint)id < Formation.Length ? PlaceOf(id, point.AsVector2()) : point.AsVector2());

    /// <summary>Each works out the places of those before it too, and so they agree without a word.</summary>
    static Vector2 PlaceOf(int id, Vector2 flag)
    {
        Span<Vector2> places = stackalloc Vector2[Formation.Length];
        for (var i = 0; i < places.Length; i++)
            places[i] = flag + Formation[i];
        for (var i = 0; i <= id && !MapController.IsNull; i++)
            places[i] = NearestFooting(places, i);
        return places[id];
    }

    /// <summary>His corner, unless a tower or water is there; of places as near, rather one before the tower than beside it. If there is nothing better, he stays.</summary>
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

/// <summary>A place of its own somewhere near the flag, for one who belongs to no formation.</summary>
[Kept]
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

    public void Rally(Vector3 point)
    {
        rallyPoint = MapController.OnMap(point.AsVector2());
        isRally = true;
    }

    public void Reset() => isRally = false;
}
