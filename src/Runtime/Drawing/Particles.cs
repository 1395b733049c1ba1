namespace Runtime;

/// <summary>
/// Sparks, smoke and glitter. Lengths count in its object's units; of a range, "least,most", each particle draws a
/// value of its own; a list is spread evenly over a particle's life. Its calls also reach the particles below it.
/// </summary>
public partial class Particles : Visual
{
    /// <summary>Without one they are plain squares of a screen unit.</summary>
    public Picture? picture;

    /// <summary>So many come at once, at the beginning of each round.</summary>
    public int burst;

    /// <summary>So many come each second, all through the round.</summary>
    public float rate;

    /// <summary>The seconds of a round, and those before the first.</summary>
    public float duration = 1, delay;
    public bool loop;

    /// <summary>It plays whenever it is activated.</summary>
    public bool playsAtOnce = true;

    /// <summary>The width and height of the oval in which they appear.</summary>
    public Vector2 area;

    /// <summary>Ranges: seconds, units a second, and times the picture's size.</summary>
    public Vector2 life = Vector2.One, speed, size = Vector2.One;

    /// <summary>Degrees: the middle of the fan in which they fly, and its whole width.</summary>
    public float direction = 90, spread = 360;

    /// <summary>What they gain upwards in a second, however the object is turned: below 0 they fall.</summary>
    public float gravity;

    /// <summary>How the air brakes them: at 3 they have lost most of their speed after a third of a second.</summary>
    public float drag;

    /// <summary>Ranges: the degrees at which they begin, and degrees a second.</summary>
    public Vector2 angle, spin;

    /// <summary>The picture's right end points where the particle flies.</summary>
    public bool turnsAlong;

    /// <summary>They fly on from where the object stood when they came, instead of moving with it.</summary>
    public bool leftBehind;

    /// <summary>Over a particle's life; they multiply its size and its colour.</summary>
    public List<float> sizes = [], alphas = [1, 0];
    public List<Color> colors = [];

    // Ages are seconds since it began to play.
    double _began, _stoppedAge;
    bool _hasPlayed, _isRealTime;
    uint _seed;

    /// <summary>Whether there are particles, or more to come, here or below.</summary>
    public bool IsAlive => IsAliveBelow(Node);

    double Now => _isRealTime ? World.Clock.RealNow : World.Clock.Now;

    double Age => Now - _began;

    /// <summary>The age after which none comes.</summary>
    double LastBirth => Math.Min(_stoppedAge, loop ? double.PositiveInfinity : delay + (rate > 0 ? duration : 0));

    bool IsAliveItself => _hasPlayed && (Age < LastBirth || (LastBirth >= delay && Age < LastBirth + life.Y));

    public override void Activated()
    {
        if (playsAtOnce)
            Begin();
    }

    public override void Deactivated() => _hasPlayed = false;

    /// <summary>Begins anew, but leaves a running loop alone.</summary>
    public void Play() => ForAll(Node, static it =>
    {
        if (!(it._hasPlayed && double.IsInfinity(it.LastBirth)))
            it.Begin();
    });

    /// <summary>No more come; those that are there live out their lives.</summary>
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
