namespace Runtime;

/// <summary>A clip that plays or waits on a track. Don't keep it after its end, because the track may then use it for another clip.</summary>
public sealed class Playing
{
    double _time;
    int _nextEvent;

    internal Playing(int track) => Track = track;

    /// <summary>Raised at the end or, if the clip loops, after every round.</summary>
    public Signal Completed = new();

    public string Clip => Motion.Name;
    public int Track { get; }
    public float Length => Motion.Length;
    public float Speed { get; set; }
    public bool Loop { get; set; }

    /// <summary>The moment of the clip that is shown, in seconds from its beginning. Setting it skips the events before that moment.</summary>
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

    /// <summary>True if the puppet has changed to a rig without this clip. The clip isn't shown then, but still raises its events.</summary>
    internal bool IsStill { get; private set; }

    /// <summary>True if the clip stands still: it has ended, or only one moment of it is shown.</summary>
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

    /// <summary>Continues with another rig's clip of the same name. Without one, the old clip goes on unseen, but still raises its events.</summary>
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

    /// <summary>Lets time pass, but only to the end of the round. Returns the seconds that are left over.</summary>
    internal float Advance(float seconds)
    {
        var wanted = _time + Math.Max(0, seconds * Speed);
        _time = Math.Min(wanted, Length);
        return wanted > _time ? (float)((wanted - _time) / Speed) : 0;
    }

    /// <summary>The next event whose time has come. Returns each one once a round; null if there is none.</summary>
    internal string? TakeEvent() =>
        _nextEvent < Motion.Events.Count && Motion.Events[_nextEvent].Time <= _time + Clock.Slack ? Motion.Events[_nextEvent++].Name : null;
}
