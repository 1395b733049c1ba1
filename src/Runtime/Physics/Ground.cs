namespace Runtime;

/// <summary>Where walkers can stand and walk: inside the outline of the ground, and outside all obstacles.</summary>
sealed class Ground(Vector2[] walkable, Vector2[][] blocked)
{
    /// <summary>How far from corners and edges a path turns, in world units, so that rounding errors can't put it on the wrong side.</summary>
    const float Clearance = .02f;

    /// <summary>How close a point must be to count as lying on an edge, in world units.</summary>
    const float RimWidth = .001f;

    readonly (Vector2[] Corners, Rect Bounds)[] _rims = [.. blocked.Append(walkable).Select(corners => (corners, Geometry.BoundsOf(corners)))];

    public bool Holds(Vector2 point)
    {
        foreach (var (corners, bounds) in _rims)
        {
            if ((bounds.Contains(point) && Geometry.Contains(corners, point)) != (corners == walkable))
                return false;
        }
        return true;
    }

    public bool IsOnRim(Vector2 point)
    {
        var around = new Rect(point - new Vector2(RimWidth), point + new Vector2(RimWidth));
        foreach (var (corners, bounds) in _rims)
        {
            if (Geometry.Meet(around, bounds) && Geometry.RimIsNear(corners, point, RimWidth))
                return true;
        }
        return false;
    }

    /// <summary>True if the straight line between two points on the ground never leaves it.</summary>
    public bool IsClear(Vector2 from, Vector2 to)
    {
        var around = new Rect(Vector2.Min(from, to), Vector2.Max(from, to));
        foreach (ref readonly var rim in _rims.AsSpan())
        {
            if (Geometry.Meet(around, rim.Bounds) && Geometry.RimCrosses(rim.Corners, from, to))
                return false;
        }
        return true;
    }

    /// <summary>The point itself if it is on the ground and on no edge, otherwise about the nearest point that is. Null if there is none.</summary>
    public Vector2? Foothold(Vector2 point)
    {
        if (IsFirm(point))
            return point;

        Vector2? best = null;
        foreach (var (corners, _) in _rims)
        {
            for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
            {
                // Stays away from the ends of the edge, where the next edge would be in the way.
                var along = Vector2.Normalize(corners[i] - corners[before]) * Clearance;
                var nearest = Geometry.NearestOnLine(corners[before] + along, corners[i] - along, point);
                Consider(nearest + new Vector2(-along.Y, along.X));
                Consider(nearest + new Vector2(along.Y, -along.X));
            }
        }
        return best;

        void Consider(Vector2 place)
        {
            if ((best == null || Vector2.DistanceSquared(point, place) < Vector2.DistanceSquared(point, best.Value)) && IsFirm(place))
                best = place;
        }
    }

    /// <summary>The points at which a shortest path can turn: one beside each corner that sticks out into the ground.</summary>
    public IEnumerable<Vector2> TurningPoints() => _rims.SelectMany(rim => TurningPoints([.. rim.Corners.Distinct()])).Where(IsFirm);

    static IEnumerable<Vector2> TurningPoints(Vector2[] corners) => corners.Select((corner, i) =>
    {
        var before = corners[(i + corners.Length - 1) % corners.Length];
        var after = corners[(i + 1) % corners.Length];
        return corner + Vector2.Normalize(Vector2.Normalize(corner - before) + Vector2.Normalize(corner - after)) * Clearance;
    });

    bool IsFirm(Vector2 point) => Holds(point) && !IsOnRim(point);
}
