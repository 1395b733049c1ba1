namespace Runtime;

/// <summary>
/// Sparks, smoke and glitter. Lengths are in the object's units. From a range, "least,most", each particle takes its own value; a list is spread over
/// a particle's life. <see cref="Play"/> and <see cref="Stop"/> also reach particles on objects below.
/// </summary>
public partial class Particles : Visual
{
    /// <summary>The picture of each particle. Null for plain squares of one screen unit.</summary>
    public Picture? picture;

    /// <summary>How many particles appear at once at the start and, with <see cref="loop"/>, again after each <see cref="duration"/>.</summary>
    public int burst;

    /// <summary>How many particles appear per second, during <see cref="duration"/> or, with <see cref="loop"/>, until they are stopped.</summary>
    public float rate;

    /// <summary>For how many seconds new particles appear or, with <see cref="loop"/>, after how many the <see cref="burst"/> repeats.</summary>
    public float duration = 1;

    /// <summary>How many seconds pass before the first particles appear.</summary>
    public float delay;
    public bool loop;

    /// <summary>If true, the particles play whenever the component is activated.</summary>
    public bool playsAtOnce = true;

    /// <summary>The width and height of the oval in which particles appear, in the object's units.</summary>
    public Vector2 area;

    /// <summary>How many seconds a particle lives: the least and the most.</summary>
    public Vector2 life = Vector2.One;

    /// <summary>The speed of a particle at the start, in the object's units per second: the least and the most.</summary>
    public Vector2 speed;

    /// <summary>The size of a particle, as a multiple of its picture's: the least and the most.</summary>
    public Vector2 size = Vector2.One;

    /// <summary>Where particles fly, in degrees, relative to the object: 0 is right, 90 up.</summary>
    public float direction = 90;

    /// <summary>The width of the fan in which particles fly, in degrees. Its middle is <see cref="direction"/>.</summary>
    public float spread = 360;

    /// <summary>The upward acceleration, in the object's units per second squared, however the object is rotated. Below 0, particles fall.</summary>
    public float gravity;

    /// <summary>Air resistance. At 3, particles lose most of their speed in a third of a second.</summary>
    public float drag;

    /// <summary>The angle of a particle at the start, in degrees: the least and the most.</summary>
    public Vector2 angle;

    /// <summary>How fast a particle rotates, in degrees per second: the least and the most.</summary>
    public Vector2 spin;

    /// <summary>If true, a picture with <see cref="angle"/> 0 points its right end in the direction of flight. If false, it is upright.</summary>
    public bool turnsAlong;

    /// <summary>If true, particles don't move with the object, but fly on from where they appeared.</summary>
    public bool leftBehind;

    /// <summary>Factors for a particle's size, spread over its life. If empty, always 1.</summary>
    public List<float> sizes = [];

    /// <summary>Factors for a particle's opacity, spread over its life. If empty, always 1.</summary>
    public List<float> alphas = [1, 0];

    /// <summary>The tints of a particle, spread over its life. If empty, always white.</summary>
    public List<Color> colors = [];

    // The time at which playing began, as told by `Now`.
    double _began;

    // How many seconds after playing began it was stopped. Infinite if it wasn't.
    double _stoppedAge;
    bool _hasPlayed, _isRealTime;
    uint _seed;

    /// <summary>True while there may be particles, or more to come, on this object or below it.</summary>
    public bool IsAlive => IsAliveBelow(Node);

    double Now => _isRealTime ? World.Clock.RealNow : World.Clock.Now;

    double Age => Now - _began;

    /// <summary>How many seconds after playing began the last particle can appear. Infinite for a loop that wasn't stopped.</summary>
    double LastBirth => Math.Min(_stoppedAge, loop ? double.PositiveInfinity : delay + (rate > 0 ? duration : 0));

    bool IsAliveItself => _hasPlayed && (Age < LastBirth || (LastBirth >= delay && Age < LastBirth + life.Y));

    public override void Activated()
    {
        if (playsAtOnce)
            Begin();
    }

    public override void Deactivated() => _hasPlayed = false;

    /// <summary>Plays from the start. A loop that is already running just continues.</summary>
    public void Play() => ForAll(Node, static it =>
    {
        if (!(it._hasPlayed && double.IsInfinity(it.LastBirth)))
            it.Begin();
    });

    /// <summary>Makes no more particles. Existing ones live out their lives.</summary>
    public void Stop() => ForAll(Node, static it => it._stoppedAge = Math.Min(it._stoppedAge, it.Age));

    protected internal override IEnumerable<string> Mistakes()
    {
        foreach (var mistake in base.Mistakes())
            yield return mistake;
        if (burst <= 0 && rate <= 0)
            yield return "particles need a burst or a rate";
        if (duration <= 0)
            yield return "duration must be above 0";
        if (life.X <= 0 || life.Y < life.X)
            yield return "life must be above 0 seconds, with the shortest time first";
    }

    void Begin()
    {
        _isRealTime = Canvas.RunsOnRealTime(Node);
        _hasPlayed = true;
        _began = Now;
        _stoppedAge = double.PositiveInfinity;
        _seed = (uint)World.Looks.Next();
        _way?.Clear();
    }

    static void ForAll(Node node, Action<Particles> act)
    {
        foreach (var component in node.ComponentSpan)
        {
            if (component is Particles { IsActive: true } particles)
                act(particles);
        }
        foreach (var child in node.ChildSpan)
            ForAll(child, act);
    }

    static bool IsAliveBelow(Node node)
    {
        foreach (var component in node.ComponentSpan)
        {
            if (component is Particles { IsActive: true, IsAliveItself: true })
                return true;
        }
        foreach (var child in node.ChildSpan)
        {
            if (IsAliveBelow(child))
                return true;
        }
        return false;
    }
}
