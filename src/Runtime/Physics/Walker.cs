namespace Runtime;

/// <summary>Moves its object to a point, round everything that the world's <see cref="WalkArea"/> blocks. Without one, walks straight there.</summary>
public class Walker : Component
{
    /// <summary>In world units per second.</summary>
    public float speed = 1;

    public Signal Departed = new(), Arrived = new(), NoWay = new();

    /// <summary>Raised at each corner of the path, with that corner. <see cref="NextCorner"/> is already the next one.</summary>
    public Signal<Vector2> Turned = new();

    /// <summary>The rest of the path: the goal first, the next corner last.</summary>
    readonly List<Vector2> _way = new(16);
    bool _hasDeparted;

    /// <summary>The point to which the walker now goes in a straight line. Its own place if it isn't walking.</summary>
    public Vector2 NextCorner => _way.Count > 0 ? _way[^1] : Place;

    /// <summary>The length of the rest of the walker's path, round all corners, in world units.</summary>
    public float WayLeft
    {
        get
        {
            var length = 0f;
            var from = Place;
            for (var i = _way.Count - 1; i >= 0; from = _way[i--])
                length += Vector2.Distance(from, _way[i]);
            return length;
        }
    }

    Vector2 Place
    {
        get => Node.WorldPosition.AsVector2();
        set => Node.WorldPosition = new Vector3(value, Node.WorldPosition.Z);
    }

    public override void Activated() => World.Contacts.Walkers.Add(this);

    public override void Deactivated() => Stop();

    /// <summary>Starts walking to a point, and ends any other walk. If there is no path, stops, raises <see cref="NoWay"/> and returns false.</summary>
    public bool GoTo(Vector2 point)
    {
        Stop();
        if (World.Contacts.WalkAreas.Active() is not [.., var newest])
        {
            _way.Add(point);
        }
        else if (!newest.Ways.Find(Place, point, _way))
        {
            NoWay.Raise();
            return false;
        }
        return true;
    }

    /// <summary>Where the walker comes within reach of a point, even a blocked one, and how far it is. Without a path, in a straight line.</summary>
    public (Vector2 Place, float Length) Approach(Vector2 point, float reach)
    {
        if (World.Contacts.WalkAreas.Active() is [.., var newest] && newest.Ways.Approach(Place, point, reach) is { } way)
            return way;

        var straight = Geometry.Within(point, reach, Place);
        return (straight, Vector2.Distance(Place, straight));
    }

    /// <summary>Ends the walk without raising anything.</summary>
    public void Stop()
    {
        _way.Clear();
        _hasDeparted = false;
    }

    internal void Walk(float seconds)
    {
        if (_way.Count == 0)
            return;

        if (!_hasDeparted)
        {
            _hasDeparted = true;
            Tell(static walker => walker.Departed.Raise());
        }

        // A listener may end this walk. If it starts another one, that begins in the next tick.
        for (var reach = Math.Max(0, speed * seconds); _hasDeparted && IsActive;)
        {
            var distance = Vector2.Distance(Place, NextCorner);
            if (distance > reach)
            {
                Place += (NextCorner - Place) * (reach / distance);
                return;
            }

            reach -= distance;
            Place = NextCorner;
            _way.RemoveAt(_way.Count - 1);
            _hasDeparted = _way.Count > 0;
            Tell(_hasDeparted ? static walker => walker.Turned.Raise(walker.Place) : static walker => walker.Arrived.Raise());
        }
    }

    void Tell(Action<Walker> raise)
    {
        World.Guard(this, raise, this);
        World.AfterCallback();
    }
}
