namespace Runtime;

/// <summary>Takes its object to a point, round whatever the world's <see cref="WalkArea"/> blocks; in a world without one, straight.</summary>
public class Walker : Component
{
    /// <summary>World units a second.</summary>
    public float speed = 1;

    public Signal Departed = new(), Arrived = new(), NoWay = new();

    /// <summary>It has reached that corner; <see cref="NextCorner"/> is already the one after it.</summary>
    public Signal<Vector2> Turned = new();

    /// <summary>The goal first, the next corner last.</summary>
    readonly List<Vector2> _way = new(16);
    bool _hasDeparted;

    /// <summary>The point that it walks straight towards now; while it stands, its own place.</summary>
    public Vector2 NextCorner => _way.Count > 0 ? _way[^1] : Place;

    /// <summary>How far it still has to go, round all corners.</summary>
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

    /// <summary>Ends the walk that it is on and begins another. Without a way it stands, raises <see cref="NoWay"/> and answers false.</summary>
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

    /// <summary>The place within reach of a point that it would come to soonest, and how long its way there is. Where none leads, both are as the crow flies.</summary>
    public (Vector2 Place, float Length) Approach(Vector2 point, float reach)
    {
        if (World.Contacts.WalkAreas.Active() is [.., var newest] && newest.Ways.Approach(Place, point, reach) is { } way)
            return way;

        var straight = Geometry.Within(point, reach, Place);
        return (straight, Vector2.Distance(Place, straight));
    }

    /// <summary>Raises nothing.</summary>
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

        // A listener may end this walk; one that it begins departs in the next tick.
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
