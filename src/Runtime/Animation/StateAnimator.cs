namespace Runtime;

/// <summary>Plays the clips of a rig, whose bones are its object and those below it. Which clip plays depends on the animator's state.</summary>
public class StateAnimator : Component
{
    static readonly RigClip Still = RigClip.Missing("");

    /// <summary>The name of a rig, like "effects/anvil". Each bone moves the object with its name, "root" the animator's own object.</summary>
    public string clips = "";

    /// <summary>The states, the initial one first. If empty, each clip is a state with a trigger of its name; "idle", if any, is initial.</summary>
    public List<State> states = [];
    public List<Transition> transitions = [];
    public float speed = 1;

    readonly Dictionary<string, float> _values = [];
    readonly List<string> _triggers = [];
    readonly Playing _playing = new(0);
    Rig? _rig;
    PosedObjects? _objects;
    CanvasAbove _canvas;
    State? _state;
    string? _stateName;

    public IReadOnlyList<string> Clips => Rig.Clips;

    Rig Rig => _rig ??= FindRig();

    public override void Activated()
    {
        World.Animations.Animators.Add(this);
        _canvas = default;
        Enter(states.Count > 0 ? states[0].name : Rig.Clip("idle")?.Name);
        Pose();
    }

    public override void Deactivated() => _triggers.Clear();

    /// <summary>Sets a trigger. It stays set until a transition uses it or the animator is deactivated.</summary>
    public void Fire(string trigger)
    {
        if (!_triggers.Contains(trigger))
            _triggers.Add(trigger);
    }

    public void Set(string name, bool value) => _values[name] = value ? 1 : 0;

    public void Set(string name, float value) => _values[name] = value;

    public bool IsIn(string stateOrTag) => _stateName == stateOrTag || _state?.tag == stateOrTag;

    public float LengthOf(string clip) => ClipNamed(clip).Length;

    /// <summary>Leaves the current state, and shows a still moment of a clip. Transitions without a <c>from</c> can still follow.</summary>
    /// <param name="part">The moment: 0 for the clip's beginning, 1 for its end.</param>
    public void Show(string clip, float part)
    {
        Enter(null);
        _playing.Begin(ClipNamed(clip), loop: false);
        _playing.Time = part * _playing.Length;
        _playing.IsOver = true;
        Pose();
    }

    protected internal override IEnumerable<string> Mistakes()
    {
        var (rig, mistake) = LookUpRig();
        if (mistake != null)
            return [mistake];

        var names = states.Count > 0 ? [.. states.Select(state => state.name)] : rig.Clips;
        return
        [
            .. rig.Bones.Where(bone => PosedObjects.Find(Node, bone.Name) == null).Select(bone => $"'{clips}' moves '{bone.Name}', but no object here is named so"),
            .. states.Where(it => it.clip != "" && rig.Clip(it.clip) == null).Select(it => $"no clip '{it.clip}'{Spelling.Hint(it.clip, rig.Clips)}"),
            .. transitions.SelectMany(it => it.from == "" ? [it.to] : new[] { it.from, it.to }).Except(names)
                .Select(it => $"no state '{it}'{Spelling.Hint(it, names)}"),
            .. transitions.Where(it => !it.IsWellWritten).Select(it => $"'{it.when}' is no comparison like speed>1"),
        ];
    }

    internal void Advance()
    {
        if (!TakeTransition(isAtEnd: _playing.IsOver) && _playing.IsOver)
            return;

        var drive = _state is { speed: not "" } ? _values.GetValueOrDefault(_state.speed, 1) : 1;
        var seconds = _canvas.DeltaFor(Node) * speed * drive;
        do
        {
            seconds = _playing.Advance(seconds);
            Pose();
        }
        while (TellEvents() && BeginsAnotherRound());
    }

    bool TellEvents()
    {
        while (IsActive && !_playing.IsOver && _playing.TakeEvent() is { } name)
        {
            Node.Tell(name);
            World.AfterCallback();
        }
        return IsActive;
    }

    bool BeginsAnotherRound()
    {
        if (!_playing.IsAtEnd || TakeTransition(isAtEnd: true))
            return false;

        _playing.IsOver = !_playing.Loop || _playing.Length == 0;
        if (!_playing.IsOver)
            _playing.Time = 0;
        return !_playing.IsOver;
    }

    bool TakeTransition(bool isAtEnd)
    {
        foreach (var way in transitions)
        {
            if ((way.from != "" && way.from != _stateName) || (way.atEnd && !isAtEnd))
                continue;

            // A flag can stay set. It mustn't start the same state again and again.
            if (_triggers.Remove(way.when) || (way.Holds(_values) && (way.from != "" || way.to != _stateName)))
            {
                Enter(way.to);
                return true;
            }
        }
        if (states.Count > 0 || _triggers.Count == 0)
            return false;

        Enter(_triggers[0]);
        _triggers.RemoveAt(0);
        return true;
    }

    void Enter(string? name)
    {
        _stateName = name;
        _state = null;
        foreach (var state in states)
        {
            if (state.name == name)
                _state = state;
        }
        var clip = name == null ? Still : _state == null ? ClipNamed(name) : _state.clip != "" ? ClipNamed(_state.clip) : Rig.Clip(name) ?? Still;
        _playing.Begin(clip, _state?.loop ?? clip.Loops);
    }

    void Pose() => (_objects ??= new PosedObjects(Rig, Node)).Show(_playing.Motion, _playing.Time, _canvas.UnitFor(Node));

    RigClip ClipNamed(string name) => Rig.Clip(name) ?? World.Animations.MissingClip(clips, Rig, name);

    Rig FindRig()
    {
        var (rig, mistake) = LookUpRig();
        if (mistake != null)
            World.ReportOnce(Severity.Error, $"{this}: {mistake}");
        return rig;
    }

    (Rig Rig, string? Mistake) LookUpRig()
    {
        var files = World.Content.Files;
        try
        {
            var rig = clips == "" ? Rig.Empty : Rig.Find(files, clips);
            return rig != null ? (rig, null) : (Rig.Empty, $"no clips '{clips}'{Spelling.Hint(clips, Rig.Names(files))}");
        }
        catch (ContentException mistake)
        {
            return (Rig.Empty, mistake.Message);
        }
    }
}
