using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Moves bodies and walkers, finds out which shapes touch, and tells those that notice the other.</summary>
public sealed class Contacts
{
    const int LayerCount = 32;

    /// <summary>How many rounds of reports can follow a callback, as reports may activate more shapes. The rest follows the next callback.</summary>
    const int MostRounds = 32;

    readonly World _world;
    readonly ContactReports _reports;
    readonly Dictionary<string, int> _names = [];
    readonly ShapeLayer[] _layers = [.. Enumerable.Range(0, LayerCount).Select(number => new ShapeLayer(number))];
    readonly List<Shape> _armed = new(64), _changedLayer = new(64), _found = new(64);
    uint _inPlay;
    long _mark;

    internal Contacts(World world)
    {
        _world = world;
        _reports = new ContactReports(world);
    }

    /// <summary>The upward acceleration of bodies with <c>gravityScale</c> 1, in world units per second squared. Below 0, so they fall.</summary>
    public float Gravity { get; set; } = -9.81f;

    internal Roster<Shape> Shapes { get; } = new();
    internal Roster<Body> Bodies { get; } = new();
    internal Roster<Walker> Walkers { get; } = new();
    internal Roster<WalkArea> WalkAreas { get; } = new();

    public void NameLayer(int layer, string name) => _names[name] = layer;

    public int? LayerNamed(string name) => _names.TryGetValue(name, out var layer) ? layer : null;

    /// <summary>From now on, shapes on this layer notice shapes on the others. The other way round needs another call.</summary>
    public void Sees(int layer, params int[] others)
    {
        foreach (var other in others)
        {
            _layers[layer].Sees |= 1u << other;
            _layers[other].SeenBy |= 1u << layer;
            _inPlay |= 1u << layer | 1u << other;
        }
        foreach (var shape in Shapes.Active())
            shape.NodeChanged();
    }

    /// <summary>Reports now, not after the current callback, what touches shapes that were activated, enlarged or put on another layer.</summary>
    public void Settle()
    {
        if (_armed.Count > 0)
            SettleArmed();
    }

    /// <summary>Replaces the list's content with all active shapes that cover a point, those in front first.</summary>
    /// <param name="layers">The layers to search, one bit for each.</param>
    public void At(Vector2 point, uint layers, List<Shape> into)
    {
        into.Clear();
        foreach (var shape in Shapes.Active())
        {
            if ((layers & 1u << shape.Node.Layer) == 0)
                continue;

            shape.Measure();
            if (shape.Bounds.Contains(point) && shape.Reaches(point, 0))
                into.Add(shape);
        }
        into.Sort(static (a, b) => Frontness(b).CompareTo(Frontness(a)));
    }

    internal bool IsInPlay(int layer) => (_inPlay & 1u << layer) != 0;

    /// <summary>True if the sensor notices the other shape's layer, and both take part in contacts. False once the sensor is deactivated.</summary>
    internal bool IsInSight(Shape sensor, Shape other) => sensor.IsActive && sensor.IsInPlay && other.IsInPlay && (_layers[sensor.Layer].Sees & 1u << other.Layer) != 0;

    /// <summary>Call it when a shape has begun or ceased to take part in contacts, or has moved to another layer.</summary>
    internal void ChangedLayer(Shape shape)
    {
        if (shape.IsInPlay)
            _layers[shape.Layer].Add(shape);
        if (shape.TouchesAny)
            _changedLayer.Add(shape);
    }

    internal void Arm(Shape shape)
    {
        if (!shape.IsArmed)
            _armed.Add(shape);
        shape.IsArmed = true;
    }

    /// <summary>Ends all contacts of a sensor that is deactivated or destroyed. Its object is told, except if both shapes are destroyed.</summary>
    internal void PartFromAll(Shape sensor) => _reports.PartFromAll(sensor);

    internal void Step()
    {
        Move();

        // Visited even if nobody needs these lists in this tick. Otherwise, what was added to them would pile up.
        Shapes.Active();
        WalkAreas.Active();

        Measure(_inPlay);
        foreach (var layer in _layers)
        {
            foreach (var (_, sensor) in layer.Sees != 0 ? layer.Shapes : [])
                NoteChanges(sensor, Search(sensor, layer.Sees));
        }
        foreach (var shape in _changedLayer)
            NoteChanges(shape, []);
        _changedLayer.Clear();
        _reports.Tell(mayPart: true);
        Settle();
        _found.Clear();
    }

    void Move()
    {
        var seconds = _world.Clock.Delta;
        foreach (var body in Bodies.Active())
        {
            if (body.simulated)
                body.Fly(seconds, Gravity);
        }
        foreach (var walker in Walkers.Active())
        {
            if (walker.IsActive)
                walker.Walk(seconds);
        }
    }

    void SettleArmed()
    {
        for (var round = 0; round < MostRounds && _armed.Count > 0; round++)
        {
            var measured = 0u;
            foreach (var shape in _armed)
            {
                shape.IsArmed = false;
                if (!shape.IsInPlay)
                    continue;

                var layer = _layers[shape.Layer];
                Measure((layer.Sees | layer.SeenBy) & ~measured);
                measured |= layer.Sees | layer.SeenBy;
                shape.Measure();
                foreach (var other in Search(shape, layer.Sees))
                    _reports.Add(shape, other);
                foreach (var sensor in Search(shape, layer.SeenBy))
                    _reports.Add(sensor, shape);
            }
            _armed.Clear();
            _reports.Tell(mayPart: false);
        }
    }

    void Measure(uint layers)
    {
        for (; layers != 0; layers &= layers - 1)
            _layers[BitOperations.TrailingZeroCount(layers)].Measure();
    }

    /// <summary>The shapes of other objects on these layers that touch this one. Valid until the next search.</summary>
    ReadOnlySpan<Shape> Search(Shape shape, uint layers)
    {
        _found.Clear();
        for (; layers != 0; layers &= layers - 1)
            _layers[BitOperations.TrailingZeroCount(layers)].Search(shape, _found);
        return CollectionsMarshal.AsSpan(_found);
    }

    /// <summary>Notes all pairs that may have changed. Most pairs touched before and still do, and are skipped.</summary>
    void NoteChanges(Shape sensor, ReadOnlySpan<Shape> overlapping)
    {
        var contacts = CollectionsMarshal.AsSpan(sensor.Touching);
        var touched = ++_mark;
        var stillTouches = ++_mark;
        foreach (var contact in contacts)
        {
            if (contact.IsUnbrokenFor(sensor))
                contact.Other.Mark = touched;
        }
        foreach (var other in overlapping)
        {
            if (other.Mark == touched)
                other.Mark = stillTouches;
            else
                _reports.Add(sensor, other);
        }
        foreach (var contact in contacts)
        {
            if (contact.Other.Mark != stillTouches)
                _reports.Add(sensor, contact.Other);
        }
    }

    static (ulong Rank, long Youth) Frontness(Shape shape)
    {
        var group = shape.Node.GetAbove<DrawGroup>();
        var visual = shape.Node.GetBelow<Visual>();
        var (layer, order) = group != null ? (group.sortingLayer, group.order) : (visual?.sortingLayer, visual?.order ?? 0);
        return (shape.World.DrawOrder.Rank(layer, order, shape.Node.WorldPosition.Z), shape.Serial);
    }
}
