namespace Runtime;

/// <summary>An area by which its object touches and is touched. It moves, turns and scales with its object.</summary>
public abstract class Shape : Component
{
    const int OutOfPlay = -1;

    /// <summary>A sensor has room for so many from the start, so that the first crowd late in a battle makes no garbage.</summary>
    const int Crowd = 32;

    List<Contact>? _touching;
    Vector2[] _corners = [];
    Vector2 _centre, _worldScale;
    float _radius;

    private protected Shape() { }

    public Vector2 offset { get; set; }

    /// <summary>It overlaps only a shape whose middle lies in it; else it is enough that their edges touch.</summary>
    public bool needsMiddle
    {
        get;
        set
        {
            ArmIf(field && !value);
            field = value;
        }
    }

    /// <summary>What it covered in the world when it was last measured.</summary>
    internal Rect Bounds { get; private set; }

    /// <summary>The layer on which it takes part, while it <see cref="IsInPlay"/>.</summary>
    internal int Layer { get; private set; } = OutOfPlay;

    internal bool IsInPlay => Layer != OutOfPlay && !IsDestroyed;

    /// <summary>How often it went out of play: a contact from before that is broken, even if the two overlap again.</summary>
    internal int Absences { get; private set; }

    /// <summary>Those whom its object was told of and hasn't parted from.</summary>
    internal List<Contact> Touching => _touching ??= new List<Contact>(Crowd);

    /// <summary>Asks without making a list for a shape that is only ever seen.</summary>
    internal bool TouchesAny => _touching is { Count: > 0 };

    /// <summary>The layers whose lists hold it, a bit for each.</summary>
    internal uint ListedOn;

    /// <summary>It waits to be judged after the running callback.</summary>
    internal bool IsArmed;

    /// <summary>Scratch for comparing a sensor's old contacts with its new ones.</summary>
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

    /// <summary>Finds out where it lies in the world now.</summary>
    internal abstract void Measure();

    /// <summary>As both were last measured.</summary>
    internal bool Overlaps(Shape other)
    {
        if (needsMiddle || other.needsMiddle)
            return (!needsMiddle || Reaches(other._centre, 0)) && (!other.needsMiddle || other.Reaches(_centre, 0));
        if (other._corners.Length == 0)
            return Reaches(other._centre, other._radius);
        return _corners.Length == 0 ? other.Reaches(_centre, _radius) : Geometry.Overlap(_corners, other._corners);
    }

    /// <summary>Whether it came that close to the point when it was last measured.</summary>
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

/// <summary>A shape that a sensor touches, and how often the two together had been out of play when that began.</summary>
readonly record struct Contact(Shape Other, int Absences)
{
    public Contact(Shape sensor, Shape other) : this(other, sensor.Absences + other.Absences) { }

    public bool IsUnbrokenFor(Shape sensor) => Absences == sensor.Absences + Other.Absences;
}
