namespace Runtime;

/// <summary>Where one can stand and walk: inside one polygon and outside all others.</summary>
sealed class Ground(Vector2[] walkable, Vector2[][] blocked)
{
    /// <summary>World units that a way keeps from a corner, so that rounding can't decide on which side it passes.</summary>
    const float Clearance = .02f;

    /// <summary>World units within which a point counts as lying on a rim.</summary>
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

    /// <summary>Whether the straight line between two points on the ground stays on it.</summary>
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

    /// <summary>The point itself if it lies well on the ground, else the nearest such point beside a rim.</summary>
    public Vector2? Foothold(Vector2 point)
    {
        if (IsFirm(point))
            return point;

        Vector2? best = null;
        foreach (var (corners, _) in _rims)
        {
            for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
            {
                // Kept off the edge's ends, where the next edge would be in the way.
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

    /// <summary>A point just off each corner that juts into the ground: a shortest way turns nowhere else.</summary>
    public IEnumerable<Vector2> TurningPoints() => _rims.SelectMany(rim => TurningPoints([.. rim.Corners.Distinct()])).Where(IsFirm);

    static IEnumerable<Vector2> TurningPoints(Vector2[] corners) => corners.Select((corner, i) =>
    {
        var before = corners[(i + corners.Length - 1) % corners.Length];
        var after = corners[(i + 1) % corners.Length];
        return corner + Vector2.Normalize(Vector2.Normalize(corner - before) + Vector2.Normalize(corner - after)) * Clearance;
    });

    bool IsFirm(Vector2 point) => Holds(point) && !IsOnRim(point);
}
