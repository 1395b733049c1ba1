namespace Runtime;

/// <summary>A clip on its way. It belongs to its track, which uses it again once it has ended: keep none beyond that.</summary>
public sealed class Playing
{
    double _time;
    int _nextEvent;

    internal Playing(int track) => Track = track;

    /// <summary>At its end; if it loops, after every round.</summary>
    public Signal Completed = new();

    public string Clip => Motion.Name;
    public int Track { get; }
    public float Length => Motion.Length;
    public float Speed { get; set; }
    public bool Loop { get; set; }

    /// <summary>Seconds into the present round. Setting it skips the events before that moment.</summary>
    public float Time
    {
        get => (float)_time;
        set
        {
            _time = Math.Clamp(value, 0, Length);
            _nextEvent = 0;
            while (_nextEvent < Motion.Events.Count && Motion.Events[_nextEvent].Time < _time)
                _nextEvent++;
        }
    }

    internal RigClip Motion { get; private set; } = null!;

    /// <summary>It only keeps time, since its rig has no such clip.</summary>
    internal bool IsStill { get; private set; }

    /// <summary>It has completed for good, and only its last pose remains.</summary>
    internal bool IsOver;

    internal bool IsAtEnd => _time >= Length - Clock.Slack;

    internal void Begin(RigClip clip, bool loop)
    {
        Motion = clip;
        IsStill = false;
        Loop = loop;
        Speed = 1;
        IsOver = false;
        _time = 0;
        _nextEvent = 0;
        Completed.Clear();
    }

    /// <summary>Goes on in another rig's clip of its name, or only keeps time if that has none.</summary>
    internal void MoveTo(Rig rig)
    {
        var own = rig.Clip(Clip);
        var hasBegun = _time > 0 || _nextEvent > 0;
        Motion = own ?? Motion;
        IsStill = own == null;
        _time = Math.Min(_time, Length);
        _nextEvent = 0;
        while (hasBegun && TakeEvent() != null) { }
    }

    /// <summary>Lets time pass, at most to the end of the round, and answers with the seconds that are left over.</summary>
    internal float Advance(float seconds)
    {
        var wanted = _time + Math.Max(0, seconds * Speed);
        _time = Math.Min(wanted, Length);
        return wanted > _time ? (float)((wanted - _time) / Speed) : 0;
    }

    /// <summary>The next event whose time has come, once.</summary>
    internal string? TakeEvent() =>
        _nextEvent < Motion.Events.Count && Motion.Events[_nextEvent].Time <= _time + Clock.Slack ? Motion.Events[_nextEvent++].Name : null;
}
