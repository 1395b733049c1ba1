using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>
/// The pairs whose contact may have begun or ended, and the telling of it. Each pair is looked at again when its
/// turn comes, since any report before it may have moved, switched or destroyed anything.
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

    /// <summary>Tells of those added since the last call, which may still be under way.</summary>
    /// <param name="mayPart">False leaves a parting for later, unless the pair touches anew.</param>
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

    /// <summary>Those who still listen hear of each contact's end. Where both are gone, there is nothing left to undo.</summary>
    public void PartFromAll(Shape sensor)
    {
        // A listener may wake it and settle contacts, so that it touches again before all are told.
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
            // One that is gone parts from all at once, later in this tick.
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
        // An object that one listener sent to its pool and took out again is no longer the one that was touched.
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
