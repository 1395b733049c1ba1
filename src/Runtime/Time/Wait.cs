namespace Runtime;

/// <summary>What a routine waits for before it continues.</summary>
public readonly struct Wait
{
    readonly Kind _kind;
    readonly float _seconds;
    readonly object? _awaited;
    readonly Routine _routine;

    enum Kind { Seconds, RealSeconds, EndOfTick, Until, Routine, Task }

    Wait(Kind kind, float seconds = 0, object? awaited = null, Routine routine = default)
    {
        _kind = kind;
        _seconds = seconds;
        _awaited = awaited;
        _routine = routine;
    }

    public static Wait NextTick => default;

    /// <summary>Continues at the end of the tick, when everything is in place; if the routine is already there, at the end of the next.</summary>
    public static Wait EndOfTick => new(Kind.EndOfTick);

    internal bool IsForEndOfTick => _kind == Kind.EndOfTick;

    internal bool IsForRoutine => _kind == Kind.Routine;

    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    public static Wait Until(Func<bool> done) => new(Kind.Until, awaited: done);

    /// <summary>Waits until the routine or task ends, whether it is finished, stopped or failed.</summary>
    public static Wait For(Routine routine) => new(Kind.Routine, routine: routine);

    /// <inheritdoc cref="For(Routine)"/>
    public static Wait For(Task task) => new(Kind.Task, awaited: task);

    internal bool IsOver(Clock clock, in Moment began) => _kind switch
    {
        Kind.Seconds => clock.Ticks > began.Tick && clock.Now - began.Now >= _seconds - Clock.Slack,
        Kind.RealSeconds => clock.Ticks > began.Tick && clock.RealNow - began.RealNow >= _seconds - Clock.Slack,
        Kind.Until => ((Func<bool>)_awaited!)(),
        Kind.Routine => !_routine.IsRunning,
        Kind.Task => ((Task)_awaited!).IsCompleted,
        _ => true,
    };
}

/// <summary>When a wait began: the tick, and the seconds of scaled and of real time.</summary>
readonly record struct Moment(long Tick, double Now, double RealNow);
