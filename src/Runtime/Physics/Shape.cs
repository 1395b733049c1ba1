namespace Runtime;

/// <summary>An area with which an object touches others. It moves, rotates and scales with the object.</summary>
public abstract class Shape : Component
{
    const int OutOfPlay = -1;

    /// <summary>How many contacts a sensor has room for from the start, so that the first crowd late in a battle rarely allocates memory.</summary>
    const int Crowd = 32;

    List<Contact>? _touching;
    Vector2[] _corners = [];
    Vector2 _centre, _worldScale;
    float _radius;

    private protected Shape() { }

    public Vector2 offset { get; set; }

    /// <summary>If true, the shape only touches others whose middle lies inside it. If false for both, it is enough that they overlap.</summary>
    public bool needsMiddle
    {
        get;
        set
        {
            ArmIf(field && !value);
            field = value;
        }
    }

    /// <summary>The rectangle round the shape in the world, when it was last measured.</summary>
    internal Rect Bounds { get; private set; }

    /// <summary>The layer on which the shape takes part in contacts. Only counts while it <see cref="IsInPlay"/>.</summary>
    internal int Layer { get; private set; } = OutOfPlay;

    internal bool IsInPlay => Layer != OutOfPlay && !IsDestroyed;

    /// <summary>How often the shape has ceased to take part in contacts. Earlier contacts count as ended, even if the shapes overlap again.</summary>
    internal int Absences { get; private set; }

    /// <summary>The shapes that this one touches, as far as that was reported to its object.</summary>
    internal List<Contact> Touching => _touching ??= new List<Contact>(Crowd);

    /// <summary>True if <see cref="Touching"/> isn't empty. Unlike that, creates no list for shapes that never notice others.</summary>
    internal bool TouchesAny => _touching is { Count: > 0 };

    /// <summary>The layers whose <see cref="ShapeLayer"/> contains the shape, one bit for each.</summary>
    internal uint ListedOn;

    /// <summary>True if the shape's contacts are to be checked after the current callback.</summary>
    internal bool IsArmed;

    /// <summary>A temporary number, with which a sensor's old contacts are compared with its new ones.</summary>
    internal long Mark;

    public sealed override void Activated()
    {
        World.Contacts.Shapes.Add(this);
        NodeChanged();
    }

    public sealed override void Deactivated() => NodeChanged();

    internal sealed override void NodeChanged()
    {
        var takesPart = IsAwake && IsActive && World.Contacts.IsInPlay(Node.Layer) && Node.GetAbove<Body>()?.simulated != false;
        var layerBefore = Layer;
        var scaleBefore = _worldScale;
        (Layer, _worldScale) = takesPart ? (Node.Layer, Vector2.Abs(Node.WorldScale)) : (OutOfPlay, default);
        if (Layer == layerBefore)
        {
            ArmIf(Vector2.GreaterThanAny(_worldScale, scaleBefore));
            return;
        }

        if (!takesPart)
            Absences++;
        World.Contacts.ChangedLayer(this);
        ArmIf(takesPart);
    }

    /// <summary>Calculates where the shape is in the world now.</summary>
    internal abstract void Measure();

    /// <summary>True if the two shapes touched when they were last measured, in the way that <see cref="needsMiddle"/> asks for.</summary>
    internal bool Overlaps(Shape other)
    {
        if (needsMiddle || other.needsMiddle)
            return (!needsMiddle || Reaches(other._centre, 0)) && (!other.needsMiddle || other.Reaches(_centre, 0));
        if (other._corners.Length == 0)
            return Reaches(other._centre, other._radius);
        return _corners.Length == 0 ? other.Reaches(_centre, _radius) : Geometry.Overlap(_corners, other._corners);
    }

    /// <summary>True if the shape was this close to the point when it was last measured.</summary>
    public bool Reaches(Vector2 point, float reach) => _corners.Length == 0
        ? Vector2.DistanceSquared(_centre, point) <= (_radius + reach) * (_radius + reach)
        : Geometry.Contains(_corners, point) || Geometry.RimIsNear(_corners, point, reach);

    private protected void ArmIf(bool hasGrown)
    {
        if (hasGrown && IsInPlay)
            World.Contacts.Arm(this);
    }

    private protected void MeasureCircle(float radius)
    {
        ref readonly var toWorld = ref Node.ToWorld;
        var scale = MathF.Sqrt(Math.Max(new Vector2(toWorld.M11, toWorld.M12).LengthSquared(), new Vector2(toWorld.M21, toWorld.M22).LengthSquared()));
        _centre = Vector2.Transform(offset, toWorld);
        _radius = radius * scale;
        Bounds = new Rect(_centre - new Vector2(_radius), _centre + new Vector2(_radius));
    }

    private protected void MeasurePolygon(ReadOnlySpan<Vector2> corners)
    {
        _centre = Vector2.Transform(offset, Node.ToWorld);
        Array.Resize(ref _corners, corners.Length);
        for (var i = 0; i < corners.Length; i++)
            _corners[i] = Vector2.Transform(corners[i] + offset, Node.ToWorld);
        Bounds = Geometry.BoundsOf(_corners);
    }
}

/// <summary>A shape that a sensor touches.</summary>
/// <param name="Absences">The sum of both shapes' <see cref="Shape.Absences"/> when they touched. If it grew, the contact was interrupted.</param>
readonly record struct Contact(Shape Other, int Absences)
{
    public Contact(Shape sensor, Shape other) : this(other, sensor.Absences + other.Absences) { }

    public bool IsUnbrokenFor(Shape sensor) => Absences == sensor.Absences + Other.Absences;
}
