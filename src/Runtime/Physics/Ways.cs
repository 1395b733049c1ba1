namespace Runtime;

/// <summary>Finds the shortest path over a ground, with the A* algorithm. Remembers which corners are connected by a free straight line.</summary>
sealed class Ways
{
    const int None = -1;

    readonly Vector2[] _corners;
    readonly bool?[,] _isClear;
    readonly Visit[] _visits;

    /// <summary>What a search knows about a corner: the length of the shortest path to it so far, and the least distance that is left.</summary>
    record struct Visit(float Walked, float Rest, int Before = None, bool IsDone = false);

    public Ways(Ground ground)
    {
        Ground = ground;
        _corners = [.. ground.TurningPoints()];
        _isClear = new bool?[_corners.Length, _corners.Length];
        _visits = new Visit[_corners.Length];
    }

    public Ground Ground { get; }

    /// <summary>Adds the points of the path, from the goal back to the first corner. If there is no path, adds none and returns false.</summary>
    public bool Find(Vector2 start, Vector2 goal, List<Vector2> into)
    {
        if (!(Ground.Holds(goal) || Ground.IsOnRim(goal)) || Ground.Foothold(goal) is not { } to || Ground.Foothold(start) is not { } from)
            return false;

        var last = None;
        if (!Ground.IsClear(from, to) && (last = Search(from, to)) == None)
            return false;

        into.Add(goal);
        if (to != goal)
            into.Add(to);
        for (var corner = last; corner != None; corner = _visits[corner].Before)
            into.Add(_corners[corner]);
        if (from != start)
            into.Add(from);
        return true;
    }

    /// <summary>Where the shortest path into reach of the goal ends, and its length; null if there is none. The goal itself may be blocked.</summary>
    public (Vector2 Place, float Length)? Approach(Vector2 start, Vector2 goal, float reach)
    {
        if (Ground.Foothold(start) is not { } from)
            return null;

        var place = Geometry.Within(goal, reach, from);
        if (Ground.IsClear(from, place))
            return (place, Vector2.Distance(from, place));

        var last = Search(from, goal, reach);
        if (last == None)
            return null;

        place = Geometry.Within(goal, reach, _corners[last]);
        var length = _visits[last].Walked + Vector2.Distance(_corners[last], place);

        // The path may already have come within reach on its way to a corner.
        for (var corner = last; corner != None; corner = _visits[corner].Before)
        {
            var before = _visits[corner].Before is var earlier && earlier == None ? from : _corners[earlier];
            if (Entry(before, _corners[corner], goal, reach) is { } entry)
            {
                place = entry;
                length = _visits[corner].Walked - Vector2.Distance(entry, _corners[corner]);
            }
        }
        return (place, length);
    }

    /// <summary>The index of the corner from which the shortest path goes straight into reach of the goal; <c>None</c> without a path.</summary>
    int Search(Vector2 from, Vector2 to, float reach = 0)
    {
        for (var i = 0; i < _corners.Length; i++)
        {
            var walked = Ground.IsClear(from, _corners[i]) ? Vector2.Distance(from, _corners[i]) : float.PositiveInfinity;
            _visits[i] = new Visit(walked, Math.Max(Vector2.Distance(_corners[i], to) - reach, 0));
        }

        var corner = MostPromising();
        for (; corner != None && !Ground.IsClear(_corners[corner], Geometry.Within(to, reach, _corners[corner])); corner = MostPromising())
            GoOnFrom(corner);
        return corner;
    }

    int MostPromising()
    {
        var best = None;
        var shortest = float.PositiveInfinity;
        for (var i = 0; i < _visits.Length; i++)
        {
            if (_visits[i].Walked + _visits[i].Rest < shortest && !_visits[i].IsDone)
            {
                best = i;
                shortest = _visits[i].Walked + _visits[i].Rest;
            }
        }
        return best;
    }

    void GoOnFrom(int corner)
    {
        _visits[corner].IsDone = true;
        for (var next = 0; next < _corners.Length; next++)
        {
            if (_isClear[corner, next] == false || _visits[next].IsDone)
                continue;

            var walked = _visits[corner].Walked + Vector2.Distance(_corners[corner], _corners[next]);
            if (walked < _visits[next].Walked && (_isClear[corner, next] ??= Ground.IsClear(_corners[corner], _corners[next])))
            {
                _visits[next].Walked = walked;
                _visits[next].Before = corner;
            }
        }
    }

    /// <summary>The place where a line from outside a circle first enters it; null if it doesn't.</summary>
    static Vector2? Entry(Vector2 from, Vector2 to, Vector2 centre, float radius)
    {
        if (Vector2.Distance(Geometry.NearestOnLine(from, to, centre), centre) > radius)
            return null;

        var way = Vector2.Normalize(to - from);
        var middle = from + way * Vector2.Dot(centre - from, way);
        return middle - way * MathF.Sqrt(Math.Max(radius * radius - Vector2.DistanceSquared(middle, centre), 0));
    }
}
