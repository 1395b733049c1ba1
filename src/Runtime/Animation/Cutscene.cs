namespace Runtime;

/// <summary>Something that happens in a cutscene: a method is called, a clip is played, or an object moves.</summary>
public class Cue
{
    public float at;

    /// <summary>The object that the cue affects. By default the cutscene's own or, for a move, the oldest active one with a camera.</summary>
    public Node? on;
    public string call = "", clip = "";

    /// <summary>The place in the world to which the object moves; null if it stays where it is.</summary>
    public Vector2? moveTo;

    /// <summary>How many seconds a move takes. The cutscene goes on for at least as long, even if nothing moves.</summary>
    public float seconds;
}

/// <summary>Carries out its cues, each at its time.</summary>
public class Cutscene : Component
{
    public List<Cue> cues = [];

    readonly List<(Cue Cue, Node Node, Vector2 From)> _moves = [];
    Queue<Cue>? _waiting;
    double _time, _length;

    /// <summary>Raised when the time of all cues is over, but not after <see cref="Stop"/>.</summary>
    public event Action? Ended;

    public override void Activated() => World.Animations.Cutscenes.Add(this);

    /// <summary>Plays the cutscene from the beginning, even if it is already playing.</summary>
    public void Play()
    {
        Stop();
        _waiting = new Queue<Cue>(cues.OrderBy(cue => cue.at));
        _time = 0;
        _length = cues.Select(cue => cue.at + cue.seconds).Append(0).Max();
    }

    public void Stop()
    {
        _waiting = null;
        _moves.Clear();
    }

    protected internal override IEnumerable<string> Mistakes() => cues
        .Where(cue => cue.clip != "" && (cue.on ?? Node) is var target && target.GetBelow<Puppet>(true) == null && target.GetBelow<StateAnimator>(true) == null)
        .Select(cue => $"'{(cue.on ?? Node).Name}' has no Puppet or StateAnimator to play '{cue.clip}'");

    internal void Advance()
    {
        if (_waiting is not { } waiting)
            return;

        _time += Canvas.DeltaFor(Node);
        Move();
        while (waiting.TryPeek(out var cue) && cue.at <= _time + Clock.Slack)
        {
            Give(waiting.Dequeue());
            World.AfterCallback();
            if (_waiting != waiting || !IsActive)
                return;
        }
        if (_time + Clock.Slack < _length)
            return;

        Stop();
        World.Guard(this, Ended);
        World.AfterCallback();
    }

    void Give(Cue cue)
    {
        if (cue.moveTo != null && (cue.on ?? World.First<Camera>()?.Node) is { } moved)
        {
            _moves.Add((cue, moved, moved.WorldPosition.AsVector2()));
            Move();
        }

        var target = cue.on ?? Node;
        if (cue.clip != "" && target.GetBelow<Puppet>(inactive: true) is { } puppet)
        {
            var playing = puppet.Play(cue.clip);
            playing.Loop = playing.Motion.Loops;
        }
        else if (cue.clip != "")
        {
            target.GetBelow<StateAnimator>(inactive: true)?.Fire(cue.clip);
        }
        if (cue.call != "" && target.Exists() && target.Tell(cue.call) == 0)
            World.ReportOnce(Severity.Error, $"{this} skips a call: nothing on '{target}' has {cue.call}()");
    }

    void Move()
    {
        for (var i = 0; i < _moves.Count; i++)
        {
            var (cue, node, from) = _moves[i];
            var part = _time + Clock.Slack >= cue.at + cue.seconds ? 1 : (float)(_time - cue.at) / cue.seconds;
            node.WorldPosition = new Vector3(Vector2.Lerp(from, cue.moveTo!.Value, part * part * (3 - 2 * part)), node.WorldPosition.Z);
            if (part == 1)
                _moves.RemoveAt(i--);
        }
    }
}
