namespace Runtime;

/// <summary>One of a puppet's tracks: the clip that plays, those that wait, and ended ones to reuse.</summary>
sealed class PuppetTrack(Puppet puppet, int number)
{
    const int UsualWaiting = 2;

    readonly Queue<Playing> _waiting = new(UsualWaiting);

    // Ended clips, to be reused in a later tick. Filled in advance, so that even a tick in which several replace each other allocates no memory.
    readonly Queue<(Playing Playing, long Tick)> _ended = new(
        [(new(number), -1), (new(number), -1), (new(number), -1), (new(number), -1), (new(number), -1), (new(number), -1)]);

    public Playing? Now { get; private set; }

    public Playing Play(RigClip clip, bool loop)
    {
        Clear();
        var playing = Make(clip, loop);
        Begin(playing);
        return playing;
    }

    public Playing Queue(RigClip clip, bool loop)
    {
        if (Now is null or { IsOver: true })
            return Play(clip, loop);

        var playing = Make(clip, loop);
        _waiting.Enqueue(playing);
        return playing;
    }

    public void Clear()
    {
        Retire(Now);
        Now = null;
        while (_waiting.TryDequeue(out var waiting))
            Retire(waiting);
    }

    public void MoveTo(Rig rig)
    {
        Now?.MoveTo(rig);
        foreach (var waiting in _waiting)
            waiting.MoveTo(rig);
    }

    public void Step(float seconds)
    {
        while (Now is { IsOver: false } playing && puppet.IsActive)
        {
            seconds = playing.Advance(seconds);
            while (playing.TakeEvent() is { } name)
            {
                Tell(puppet.Happened, name);
                if (Now != playing || !puppet.IsActive)
                    return;
            }

            // A clip without length that begins here ends in the next tick. Otherwise a listener that always queues one would keep this loop going.
            if (!playing.IsAtEnd || !Complete(playing) || Now?.Length == 0)
                return;
        }
    }

    /// <summary>Tells listeners that a clip or its round is over, and begins the next, if any. False if a listener has changed what plays.</summary>
    bool Complete(Playing playing)
    {
        puppet.World.Guard(puppet, static completed => completed.Raise(), playing.Completed);
        puppet.World.AfterCallback();
        if (Now == playing)
            Tell(puppet.Completed, playing);
        if (Now != playing)
            return false;

        if (_waiting.TryDequeue(out var next))
        {
            Retire(playing);
            Begin(next);
            puppet.World.AfterCallback();
            return Now == next;
        }

        playing.IsOver = !playing.Loop || playing.Length == 0;
        if (!playing.IsOver)
            playing.Time = 0;
        return true;
    }

    void Begin(Playing playing)
    {
        Now = playing;
        puppet.BeginBlend();
        Raise(puppet.Began, playing);
    }

    Playing Make(RigClip clip, bool loop)
    {
        var playing = _ended.TryPeek(out var oldest) && oldest.Tick < puppet.World.Clock.Ticks ? _ended.Dequeue().Playing : new Playing(number);
        playing.Begin(clip, loop);
        return playing;
    }

    void Retire(Playing? playing)
    {
        if (playing != null)
            _ended.Enqueue((playing, puppet.World.Clock.Ticks));
    }

    void Tell<T>(Signal<T> signal, T value)
    {
        Raise(signal, value);
        puppet.World.AfterCallback();
    }

    void Raise<T>(Signal<T> signal, T value) => puppet.World.Guard(puppet, static it => it.signal.Raise(it.value), (signal, value));
}
