namespace Runtime;

/// <summary>Refers to a tween. Its methods return it again, for further calls. Once the tween has ended, they do nothing.</summary>
public readonly struct Tween
{
    readonly RunningTween? _running;
    readonly int _use;

    internal Tween(RunningTween running)
    {
        _running = running;
        _use = running.Use;
    }

    /// <summary>True until the tween ends or is stopped, even while it is paused.</summary>
    public bool IsRunning => Running != null;

    RunningTween? Running => _running?.Use == _use && _running.IsAlive ? _running : null;

    public Tween Ease(Ease ease) => With(ease, static (it, ease) => it.Plan.Ease = ease);

    public Tween Delay(float seconds) => With(seconds, static (it, seconds) => it.Plan.DelaySeconds = seconds);

    /// <summary>Makes the tween use real time, so that pausing or speeding up the game doesn't affect it.</summary>
    public Tween RealTime() => With(true, static (it, isReal) => it.Plan.IsRealTime = isReal);

    /// <summary>Makes the value go to its end and back this many times, or forever with -1. Each way takes the tween's seconds.</summary>
    public Tween ThereAndBack(int times = -1) => With(times, static (it, times) => it.Plan.Returns = times);

    /// <summary>Sets an action that is called after each new value.</summary>
    public Tween OnStep(Action action) => With(action, static (it, action) => it.Plan.OnStep = action);

    /// <summary>Sets an action that is called when the whole change is done, but never if the tween ends earlier.</summary>
    public Tween OnDone(Action action) => With(action, static (it, action) => it.Plan.OnDone = action);

    public Tween Pause() => With(true, static (it, isPaused) => it.Plan.IsPaused = isPaused);

    public Tween Resume() => With(false, static (it, isPaused) => it.Plan.IsPaused = isPaused);

    public Tween Stop()
    {
        Running?.Stop();
        return this;
    }

    Tween With<T>(T value, Action<RunningTween, T> set)
    {
        if (Running is { } running)
            set(running, value);
        return this;
    }
}

/// <summary>What a tween changes; with <c>Own</c>, the caller's code decides. Of each other kind, a target has at most one tween.</summary>
enum TweenKind { Own, Move, Scale, Turn, Fade, Color, Fill, Scroll, Punch, Shake, Type }

/// <summary>All settings of a tween. <c>From</c> and <c>To</c> hold up to four numbers, such as the two of a place or the four of a colour.</summary>
record struct TweenPlan(object? Target, TweenKind Kind, float Seconds, Action<RunningTween, float> Show, Vector4 From = default, Vector4 To = default)
{
    public Ease Ease;
    public float DelaySeconds;
    public int Returns;
    public bool IsRealTime, IsPaused;
    public Action<float>? OwnShow;
    public Action? OnStep, OnDone;
}

/// <summary>A running tween. After its end, the object is kept for a later one.</summary>
sealed class RunningTween(World world)
{
    public TweenPlan Plan;
    double _elapsedSeconds;

    /// <summary>Changes when the tween ends, so that old handles no longer work.</summary>
    public int Use { get; private set; }

    public bool IsAlive => Plan.Target is not (null or Node { IsDestroyed: true } or Component { IsDestroyed: true });

    /// <summary>How far a shake currently moves its target from its place.</summary>
    public Vector2 Swing { get; set; }

    public void Begin(in TweenPlan plan)
    {
        Plan = plan;
        _elapsedSeconds = 0;
        Swing = Vector2.Zero;
    }

    public void Step()
    {
        if (Plan.IsPaused)
            return;

        var delta = Plan.IsRealTime ? world.Clock.RealDelta : world.Clock.Delta;
        _elapsedSeconds += delta;
        var seconds = _elapsedSeconds - Plan.DelaySeconds;
        var ways = Plan.Returns == 0 ? 1 : 2.0 * Plan.Returns;
        if ((ways > 0 || Plan.Seconds <= 0) && seconds >= Math.Max(0, Plan.Seconds) * ways - Clock.Slack)
            Finish();
        else if (seconds > 0 && delta > 0)
            Show(Plan.Ease.At((float)(1 - Math.Abs(1 - seconds / Plan.Seconds % 2))));
    }

    public void Stop()
    {
        if (Plan.Kind == TweenKind.Punch)
            Plan.Show(this, 0);
        else if (Plan.Kind == TweenKind.Shake)
            world.Tweens.HideShakes();
        Plan = default;
        Use++;
    }

    /// <summary>Sets the value for an eased share of the change: 0 is the first value, 1 the last. If a callback throws, stops the tween.</summary>
    public void Show(float part)
    {
        var target = Plan.Target!;
        var use = Use;
        try
        {
            Plan.Show(this, part);
            Plan.OnStep?.Invoke();
        }
        catch (Exception error)
        {
            world.ReportFailure(target, error, "a tween, which stops");
            if (Use == use)
                Stop();
        }
    }

    /// <summary>The value at this share of the change. Exactly the first one at 0, and exactly the last one at 1.</summary>
    public Vector4 ValueAt(float part) => part == 1 ? Plan.To : Plan.From + (Plan.To - Plan.From) * part;

    void Finish()
    {
        var use = Use;
        Show(Plan.Returns == 0 ? 1 : 0);

        // The code called for the last value may have stopped the tween.
        if (!IsAlive || Use != use)
            return;

        var target = Plan.Target!;
        var onDone = Plan.OnDone;
        Stop();
        world.Guard(target, onDone);
    }
}
