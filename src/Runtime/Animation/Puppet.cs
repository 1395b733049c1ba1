namespace Runtime;

/// <summary>A jointed figure. Plays the clips of its rig and raises their events, whether it is drawn or not.</summary>
public partial class Puppet : Visual
{
    /// <summary>The clip that the figure plays and repeats when it is created. By default "idle", if the rig has it.</summary>
    public string clip = "";
    public float speed = 1;
    public bool castsShadow = true;

    /// <summary>If true, <see cref="Glassy"/> things become see-through where they would hide the figure.</summary>
    public bool staysInSight;

    /// <summary>The colour of a line round the whole figure, so that the player finds it in any crowd. By default, there is no line.</summary>
    public Color rim = Color.Clear;

    /// <summary>The width of the line round the figure, in screen units.</summary>
    public float rimWidth = 1.3f;

    /// <summary>Tints the figure, but neither its head nor whoever rides on it. In a crowd that is darkened like this, heads stand out.</summary>
    public Color shade = Color.White;

    public Signal<Playing> Began = new(), Completed = new();

    /// <summary>Raised when a clip reaches one of its events, with that event's name.</summary>
    public Signal<string> Happened = new();

    PuppetTrack[] _tracks = [];
    Costume? _costume;
    CanvasAbove _canvas;

    /// <summary>The name of a rig, for a figure without pictures. Not needed with a <see cref="skin"/>, which brings its own.</summary>
    public string rig
    {
        get;
        set => Choose(ref field, value);
    } = "";

    /// <summary>A figure like "soldiers/guard", or one of its skins like "heroes/gale/wyrm".</summary>
    public string skin
    {
        get;
        set => Choose(ref field, value);
    } = "";

    public IReadOnlyList<string> Clips => Costume.Rig.Clips;

    /// <summary>The events of a clip. Empty if the rig doesn't have it.</summary>
    public IReadOnlyList<ClipEvent> EventsOf(string clip) => Costume.Rig.Clip(clip)?.Events ?? [];

    /// <summary>The seconds from the beginning of a clip to the first event with this name; 0 if there is none.</summary>
    public float SecondsTo(string happening, string clip)
    {
        var events = EventsOf(clip);
        for (var i = 0; i < events.Count; i++)
        {
            if (events[i].Name == happening)
                return events[i].Time;
        }
        return 0;
    }

    /// <summary>The height from the ground to the figure's top, at rest, in world units and without the object's scale.</summary>
    public float Height => Costume.Height / Screen.UnitsPerWorldUnit;

    Costume Costume => _costume ??= FindCostume();

    public override void Created()
    {
        if (_tracks.Length == 0 && (clip != "" || Costume.Rig.Clip("idle") != null))
            Play(clip != "" ? clip : "idle", loop: true);
    }

    public override void Activated()
    {
        World.Animations.Puppets.Add(this);
        _canvas = default;
        _flashSecondsLeft = 0;
        _swingSecondsLeft = 0;
        ForgetWhatWasShown();
    }

    /// <summary>Plays a clip at once. Drops what was playing or queued on the same track; other tracks go on.</summary>
    public Playing Play(string clip, bool loop = false, int track = 0) => TrackAt(track).Play(ClipNamed(clip), loop);

    /// <summary>Plays a clip when the one before it ends. One that repeats ends after its current round.</summary>
    public Playing Queue(string clip, bool loop = false, int track = 0) => TrackAt(track).Queue(ClipNamed(clip), loop);

    public void Clear(int track)
    {
        TrackAt(track).Clear();
        BeginBlend();
    }

    public void ClearAll()
    {
        for (var track = 0; track < Math.Max(1, _tracks.Length); track++)
            Clear(track);
    }

    public Playing? Now(int track = 0) => track < _tracks.Length ? _tracks[track].Now : null;

    public float LengthOf(string clip) => ClipNamed(clip).Length;

    protected internal override IEnumerable<string> Mistakes()
    {
        var (costume, mistake) = LookUpCostume();
        if (mistake != null)
            yield return mistake;
        else if (rig != "" && costume.Figure is { } figure && figure.RigName != rig)
            yield return $"'{skin}' is built on the rig '{figure.RigName}', not on '{rig}'";
        else if (clip != "" && costume.Rig.Clip(clip) == null)
            yield return $"no clip '{clip}'{Spelling.Hint(clip, costume.Rig.Clips)}";
    }

    internal void Advance()
    {
        var seconds = _canvas.DeltaFor(Node);
        _blendSecondsLeft -= seconds;
        _flashSecondsLeft -= seconds;
        _swingSecondsLeft -= seconds;
        foreach (var track in _tracks)
            track.Step(seconds * speed);
        if (_followers != null)
            MoveFollowers();
    }

    void Choose(ref string name, string value)
    {
        if (name == value)
            return;

        var before = _costume?.Rig;
        name = value;
        _costume = null;
        if (before == null || _tracks.Length == 0 || Costume.Rig == before)
            return;

        foreach (var track in _tracks)
            track.MoveTo(Costume.Rig);
    }

    Costume FindCostume()
    {
        var (costume, mistake) = LookUpCostume();
        if (mistake != null)
            World.ReportOnce(Severity.Error, $"{this}: {mistake}");
        return costume;
    }

    (Costume Costume, string? Mistake) LookUpCostume()
    {
        var files = World.Content.Files;
        try
        {
            if (skin != "")
                return Costume.OfSkin(files, skin) is { } dressed ? (dressed, null) : (Costume.None, $"no figure '{skin}'{SkinHint(files)}");
            if (rig != "")
                return Costume.OfRig(files, rig) is { } bare ? (bare, null) : (Costume.None, $"no rig '{rig}'{Spelling.Hint(rig, Rig.Names(files))}");
            return (Costume.None, null);
        }
        catch (ContentException mistake)
        {
            return (Costume.None, mistake.Message);
        }
    }

    string SkinHint(ContentFiles files) => Spelling.Hint(skin, Figure.Find(files, skin.Split('/')[0])?.Skins.Select(it => it.Name) ?? Figure.Names(files));

    RigClip ClipNamed(string name) => Costume.Rig.Clip(name) ?? World.Animations.MissingClip(skin != "" ? skin : rig, Costume.Rig, name);

    PuppetTrack TrackAt(int number)
    {
        while (_tracks.Length <= number)
            _tracks = [.. _tracks, new PuppetTrack(this, _tracks.Length)];
        return _tracks[number];
    }
}
