namespace Runtime;

/// <summary>Refers to a routine, which is code that can wait and go on later. Once the routine has ended, <see cref="Stop"/> does nothing.</summary>
public readonly struct Routine
{
    readonly RunningRoutine? _running;
    readonly int _use;

    internal Routine(RunningRoutine running)
    {
        _running = running;
        _use = running.Use;
    }

    public bool IsRunning => _running != null && _running.Use == _use;

    /// <summary>Stops the routine. If it stops itself, it still runs until its next wait.</summary>
    public void Stop()
    {
        if (IsRunning)
            _running!.Stop();
    }
}

/// <summary>A running routine. After its end, the object is kept for a later one.</summary>
sealed class RunningRoutine(World world)
{
    IEnumerator<Wait>? _steps;
    Moment _began;
    bool _isInside, _isStopped;

    /// <summary>Changes when the routine ends, so that old handles no longer work.</summary>
    public int Use { get; private set; }
    public Component? Owner { get; private set; }
    public string Name { get; private set; } = "";
    public Wait Wait { get; private set; }
    public bool HasEnded => _steps == null;

    /// <summary>The number of the latest <see cref="Routines.Resume"/> call when the routine last ran. It continues only once in each call.</summary>
    public long LastPhase { get; set; }

    public void Begin(IEnumerable<Wait> steps, Component? owner, string name)
    {
        _steps = steps.GetEnumerator();
        Owner = owner;
        Name = name;
        _isStopped = false;
        if (owner != null)
            (owner.Node.Routines ??= []).Add(this);
    }

    /// <summary>Continues the routine until its next wait or its end. False if the current wait isn't over yet.</summary>
    /// <param name="isFirst">True if the routine has just been started, so that there is no wait to check.</param>
    public bool GoOn(bool isFirst = false)
    {
        _isInside = true;
        try
        {
            if (!isFirst && !Wait.IsOver(world.Clock, _began))
                return false;

            if (!_isStopped && _steps!.MoveNext())
            {
                Wait = _steps.Current;
                _began = new Moment(world.Clock.Ticks, world.Clock.Now, world.Clock.RealNow);
            }
            else
            {
                Stop();
            }
        }
        catch (Exception error)
        {
            world.ReportFailure(Owner ?? (object)$"routine '{Name}'", error, "a routine, which ends");
            Stop();
        }
        finally
        {
            _isInside = false;
            if (_isStopped)
                Release();
        }
        return true;
    }

    public void Stop()
    {
        if (_isStopped)
            return;

        _isStopped = true;
        Use++;
        Owner?.Node.Routines!.Remove(this);
        if (!_isInside)
            Release();
    }

    // Cleans up after the routine. Disposing runs its finally blocks, and lets the same iterator run again.
    void Release()
    {
        var steps = _steps!;
        var owner = Owner ?? (object)Name;
        _steps = null;
        Owner = null;
        Wait = default;
        world.Guard(owner, static steps => steps.Dispose(), steps);
    }
}

/// <summary>The routines of a world, in the order in which they were started.</summary>
sealed class Routines(World world)
{
    readonly List<RunningRoutine> _running = [];
    readonly Stack<RunningRoutine> _spare = new();
    long _phase;

    public Routine Start(IEnumerable<Wait> steps, Component? owner, string name)
    {
        if (owner != null && (owner.IsDestroyed || !owner.Node.ActiveInTree))
        {
            world.ReportOnce(Severity.Warning, $"{owner} started a routine while inactive; it doesn't run");
            return default;
        }

        var routine = _spare.TryPop(out var spare) ? spare : new RunningRoutine(world);
        routine.Begin(steps, owner, name);
        routine.LastPhase = _phase;
        _running.Add(routine);
        var handle = new Routine(routine);
        routine.GoOn(isFirst: true);
        return handle;
    }

    public void StopAllOf(Component owner)
    {
        if (owner.Node.Routines is not { } routines)
            return;

        for (var i = routines.Count - 1; i >= 0; i--)
        {
            if (i < routines.Count && routines[i].Owner == owner)
                routines[i].Stop();
        }
    }

    public void Resume(bool atEndOfTick)
    {
        _phase++;

        // A routine that waits for another one is usually older. It is checked again afterwards, otherwise it would continue a tick late.
        var anyEnded = ResumeOnce(atEndOfTick, waitersOnly: false);
        while (anyEnded && !atEndOfTick)
            anyEnded = ResumeOnce(atEndOfTick, waitersOnly: true);

        var kept = 0;
        for (var i = 0; i < _running.Count; i++)
        {
            if (_running[i].HasEnded)
                _spare.Push(_running[i]);
            else
                _running[kept++] = _running[i];
        }
        _running.RemoveRange(kept, _running.Count - kept);
    }

    bool ResumeOnce(bool atEndOfTick, bool waitersOnly)
    {
        var anyEnded = false;
        for (var i = 0; i < _running.Count; i++)
        {
            var routine = _running[i];
            if (routine.HasEnded || routine.LastPhase == _phase || routine.Wait.IsForEndOfTick != atEndOfTick || (waitersOnly && !routine.Wait.IsForRoutine))
                continue;

            if (routine.GoOn())
            {
                routine.LastPhase = _phase;
                anyEnded |= routine.HasEnded;
                world.AfterCallback();
            }
        }
        return anyEnded;
    }
}
