namespace Runtime;

/// <summary>A handle on a running tween; each call returns it. One whose tween has ended does nothing.</summary>
public readonly struct Tween
{
    readonly RunningTween? _running;
    readonly int _use;

    internal Tween(RunningTween running)
    {
        _running = running;
        _use = running.Use;
    }

    /// <summary>Neither done nor stopped, though perhaps paused.</summary>
    public bool IsRunning => Running != null;

    RunningTween? Running => _running?.Use == _use && _running.IsAlive ? _running : null;

    public Tween Ease(Ease ease) => With(ease, static (it, ease) => it.Plan.Ease = ease);

    public Tween Delay(float seconds) => With(seconds, static (it, seconds) => it.Plan.DelaySeconds = seconds);

    /// <summary>Goes on through pause and speed-up.</summary>
    public Tween RealTime() => With(true, static (it, isReal) => it.Plan.IsRealTime = isReal);

    /// <summary>Returns to where it began, each way taking its seconds: so many times, or for ever.</summary>
    public Tween ThereAndBack(int times = -1) => With(times, static (it, times) => it.Plan.Returns = times);

    /// <summary>After each new value.</summary>
    public Tween OnStep(Action action) => With(action, static (it, action) => it.Plan.OnStep = action);

    /// <summary>At its end, but never if it is stopped or replaced.</summary>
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

/// <summary>What a tween changes. Of each ready-made kind a target has at most one.</summary>
enum TweenKind { Own, Move, Scale, Turn, Fade, Color, Fill, Scroll, Punch, Shake, Type }

/// <summary>All that a tween was told. A ready-made one goes between two values, in as many of their four numbers as it needs.</summary>
record struct TweenPlan(object? Target, TweenKind Kind, float Seconds, Action<RunningTween, float> Show, Vector4 From = default, Vector4 To = default)
{
    public Ease Ease;
    public float DelaySeconds;
    public int Returns;
    public bool IsRealTime, IsPaused;
    public Action<float>? OwnShow;
    public Action? OnStep, OnDone;
}

/// <summary>One tween under way. Used again for another when it has ended.</summary>
sealed class RunningTween(World world)
{
    public TweenPlan Plan;
    double _elapsedSeconds;

    /// <summary>Changes when the tween ends, which makes its handles old.</summary>
    public int Use { get; private set; }

    public bool IsAlive => Plan.Target is not (null or Node { IsDestroyed: true } or Component { IsDestroyed: true });

    /// <summary>How far a shake has its target from its place now.</summary>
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

    /// <summary>A tween whose callback throws is stopped.</summary>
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
            world.ReportFailure(target, error, "a tween");
            if (Use == use)
                Stop();
        }
    }

    /// <summary>Exactly the first value at 0 and exactly the last at 1.</summary>
    public Vector4 ValueAt(float part) => part == 1 ? Plan.To : Plan.From + (Plan.To - Plan.From) * part;

    void Finish()
    {
        var use = Use;
        Show(Plan.Returns == 0 ? 1 : 0);

        // Showing runs game code, which may have stopped it.
        if (!IsAlive || Use != use)
            return;

        var target = Plan.Target!;
        var onDone = Plan.OnDone;
        Stop();
        world.Guard(target, onDone);
    }
}
