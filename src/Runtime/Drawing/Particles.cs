namespace Runtime;

/// <summary>
/// Sparks, smoke and glitter. Lengths are in the object's units. From a range, "least,most", each particle takes its own value; a list is spread over a
/// particle's life. <see cref="Play"/> and <see cref="Stop"/> also reach particles on objects below.
/// </summary>
public partial class Particles : Visual
{
    /// <summary>Without a picture, particles are plain squares of one screen unit.</summary>
    public Picture? picture;

    /// <summary>How many particles appear at once at the start of each round.</summary>
    public int burst;

    /// <summary>How many particles appear per second during a round.</summary>
    public float rate;

    /// <summary>The length of a round and the wait before the first one, in seconds.</summary>
    public float duration = 1, delay;
    public bool loop;

    /// <summary>If true, the particles play whenever the component is activated.</summary>
    public bool playsAtOnce = true;

    /// <summary>The width and height of the oval in which particles appear.</summary>
    public Vector2 area;

    /// <summary>Ranges: life in seconds, speed in units per second, and size as a multiple of the picture's.</summary>
    public Vector2 life = Vector2.One, speed, size = Vector2.One;

    /// <summary>In degrees: the direction in which particles fly, and the width of the fan round it.</summary>
    public float direction = 90, spread = 360;

    /// <summary>The upward speed gained per second, however the object is rotated. Below 0, particles fall.</summary>
    public float gravity;

    /// <summary>Air resistance. At 3, particles lose most of their speed in a third of a second.</summary>
    public float drag;

    /// <summary>Ranges: the angle at the start in degrees, and the rotation in degrees per second.</summary>
    public Vector2 angle, spin;

    /// <summary>If true, the right end of the picture points in the direction of flight.</summary>
    public bool turnsAlong;

    /// <summary>If true, particles don't move with the object, but fly on from where they appeared.</summary>
    public bool leftBehind;

    /// <summary>Factors over a particle's life: for its size, its opacity and its colour.</summary>
    public List<float> sizes = [], alphas = [1, 0];
    public List<Color> colors = [];

    // Ages are seconds since playing began.
    double _began, _stoppedAge;
    bool _hasPlayed, _isRealTime;
    uint _seed;

    /// <summary>True while there are particles, or more to come, on this object or below it.</summary>
    public bool IsAlive => IsAliveBelow(Node);

    double Now => _isRealTime ? World.Clock.RealNow : World.Clock.Now;

    double Age => Now - _began;

    /// <summary>The age after which no particle appears.</summary>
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
            yield return "life must be seconds above 0, the least first";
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
