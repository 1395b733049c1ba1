using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>
/// Reports when shapes begin or cease to touch. Each pair is checked again when its turn comes, because earlier reports may have moved, switched or destroyed
/// anything.
/// </summary>
sealed class ContactReports(World world)
{
    readonly List<Pair> _pairs = new(256);
    int _taken;

    readonly record struct Pair(Shape Sensor, Shape Other) : IComparable<Pair>
    {
        public int CompareTo(Pair pair) => Sensor != pair.Sensor ? Sensor.Serial.CompareTo(pair.Sensor.Serial) : Other.Serial.CompareTo(pair.Other.Serial);
    }

    public void Add(Shape sensor, Shape other) => _pairs.Add(new Pair(sensor, other));

    /// <summary>Reports what has changed for the pairs added since the last call. It can be called again while it is still reporting.</summary>
    /// <param name="mayPart">If false, contacts that have ended are left for later, except those that were interrupted and have begun again.</param>
    public void Tell(bool mayPart)
    {
        var first = _taken;
        var end = _pairs.Count;
        _taken = end;
        CollectionsMarshal.AsSpan(_pairs)[first..].Sort();
        for (var i = first; i < end; i++)
        {
            if (i == first || _pairs[i] != _pairs[i - 1])
                Judge(_pairs[i].Sensor, _pairs[i].Other, mayPart);
        }
        _pairs.RemoveRange(first, end - first);
        _taken = first;
    }

    /// <summary>Reports the end of all contacts of a sensor that is deactivated or destroyed, except if both shapes are destroyed.</summary>
    public void PartFromAll(Shape sensor)
    {
        // Counts down, because a listener may activate the sensor again, and it may touch something new before this ends.
        for (var left = sensor.TouchesAny ? sensor.Touching.Count : 0; left > 0 && sensor.TouchesAny; left--)
        {
            var other = sensor.Touching[0].Other;
            sensor.Touching.RemoveAt(0);
            if (!sensor.IsDestroyed || !other.IsDestroyed)
                Call(sensor, Callback.Parted, other);
        }
    }

    void Judge(Shape sensor, Shape other, bool mayPart)
    {
        var touches = Touches(sensor, other);
        if (IndexOf(sensor, other) is >= 0 and var index)
        {
            // For a destroyed sensor, all contacts end together later in this tick.
            if (touches ? sensor.Touching[index].IsUnbrokenFor(sensor) : !mayPart || sensor.IsDestroyed)
                return;

            sensor.Touching.RemoveAt(index);
            Call(sensor, Callback.Parted, other);
            touches = Touches(sensor, other) && IndexOf(sensor, other) < 0;
        }
        if (touches)
        {
            sensor.Touching.Add(new Contact(sensor, other));
            Call(sensor, Callback.Touched, other);
        }
    }

    bool Touches(Shape sensor, Shape other)
    {
        if (!world.Contacts.IsInSight(sensor, other))
            return false;

        sensor.Measure();
        other.Measure();
        return Geometry.Meet(sensor.Bounds, other.Bounds) && sensor.Overlaps(other);
    }

    static int IndexOf(Shape sensor, Shape other)
    {
        var contacts = CollectionsMarshal.AsSpan(sensor.Touching);
        var index = contacts.Length - 1;
        while (index >= 0 && contacts[index].Other != other)
            index--;
        return index;
    }

    void Call(Shape sensor, Callback callback, Shape other)
    {
        // If a listener returns the object to its pool and it is taken out again, it counts as another one, and the other listeners aren't called.
        var sleeps = sensor.Node.Sleeps;
        using var listeners = world.Lives.Snapshot(sensor.Node);
        foreach (var listener in listeners)
        {
            if (!listener.IsAwake || !listener.Class.Overrides(callback) || sensor.Node.Sleeps != sleeps)
                continue;

            try
            {
                if (callback == Callback.Touched)
                    listener.Touched(other);
                else
                    listener.Parted(other);
            }
            catch (Exception error)
            {
                world.ReportFailure(listener, error, callback.ToString());
            }
        }
    }
}
