using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Moves bodies and walkers, finds out which shapes overlap, and tells those who see the other.</summary>
public sealed class Contacts
{
    const int LayerCount = 32;

    /// <summary>Reports may arm shapes whose reports arm shapes; what is left after so many rounds waits for the next callback.</summary>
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

    /// <summary>What a falling body gains upwards in a second, so below 0.</summary>
    public float Gravity { get; set; } = -9.81f;

    internal Roster<Shape> Shapes { get; } = new();
    internal Roster<Body> Bodies { get; } = new();
    internal Roster<Walker> Walkers { get; } = new();
    internal Roster<WalkArea> WalkAreas { get; } = new();

    public void NameLayer(int layer, string name) => _names[name] = layer;

    public int? LayerNamed(string name) => _names.TryGetValue(name, out var layer) ? layer : null;

    /// <summary>From now on objects with a shape on that layer also hear of shapes on the others; not the other way round.</summary>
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

    /// <summary>Judges the shapes that were activated, enabled, enlarged or put on another layer, without waiting for the callback's end.</summary>
    public void Settle()
    {
        if (_armed.Count > 0)
            SettleArmed();
    }

    /// <summary>Fills the list anew with the active shapes on those layers, a bit for each, that cover a point: front first.</summary>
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

    /// <summary>One that is falling asleep is still in play, and meets nobody any more.</summary>
    internal bool IsInSight(Shape sensor, Shape other) => sensor.IsActive && sensor.IsInPlay && other.IsInPlay && (_layers[sensor.Layer].Sees & 1u << other.Layer) != 0;

    /// <summary>The shape came into play, left it, or went to another layer.</summary>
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

    /// <summary>Its object falls asleep or is gone. Whoever heard there that a contact began now hears that it ends.</summary>
    internal void PartFromAll(Shape sensor) => _reports.PartFromAll(sensor);

    internal void Step()
    {
        Move();

        // The rosters have to be visited every tick, also when nobody asks for them.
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

    /// <summary>Those on the layers that overlap the shape; good until the next search.</summary>
    ReadOnlySpan<Shape> Search(Shape shape, uint layers)
    {
        _found.Clear();
        for (; layers != 0; layers &= layers - 1)
            _layers[BitOperations.TrailingZeroCount(layers)].Search(shape, _found);
        return CollectionsMarshal.AsSpan(_found);
    }

    /// <summary>Notes every pair but those that touched and still do, which are nearly all.</summary>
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
