namespace Runtime;

/// <summary>Values that change gradually. They go on while their target is inactive, and vanish when it is destroyed.</summary>
public sealed class Tweens
{
    readonly World _world;
    readonly List<RunningTween> _running = [];
    readonly Stack<RunningTween> _spare = new();
    readonly List<(Node Node, Vector3 Place, Vector3 Shaken)> _shaken = [];

    internal Tweens(World world) => _world = world;

    /// <summary>Calls <paramref name="show"/> once a tick with the share of the change that is done, from 0 to 1.</summary>
    public Tween Run(object target, float seconds, Action<float> show) =>
        Start(new TweenPlan(target, TweenKind.Own, seconds, static (it, part) => it.Plan.OwnShow!(part)) { OwnShow = show });

    /// <summary>Stops all tweens of exactly this object or component.</summary>
    public void Stop(object target) => Stop(target, null);

    internal void Stop(object target, TweenKind? kind)
    {
        foreach (var tween in _running)
        {
            if (tween.Plan.Target == target && (kind == null || tween.Plan.Kind == kind))
                tween.Stop();
        }
    }

    internal Tween Start(in TweenPlan plan)
    {
        if (plan.Kind != TweenKind.Own)
            Stop(plan.Target!, plan.Kind);

        var tween = _spare.TryPop(out var spare) ? spare : new RunningTween(_world);
        tween.Begin(plan);
        _running.Add(tween);
        var handle = new Tween(tween);
        if (plan.Seconds <= 0 && tween.IsAlive)
            tween.Show(1);
        return handle;
    }

    internal void Step()
    {
        for (int i = 0, count = _running.Count; i < count; i++)
        {
            if (_running[i].IsAlive)
            {
                _running[i].Step();
                _world.AfterCallback();
            }
        }

        var kept = 0;
        for (var i = 0; i < _running.Count; i++)
        {
            var tween = _running[i];
            if (tween.IsAlive)
            {
                _running[kept++] = tween;
                continue;
            }
            tween.Stop();
            _spare.Push(tween);
        }
        _running.RemoveRange(kept, _running.Count - kept);
    }

    /// <summary>Moves shaken objects off their places. Only done after everything has moved and contacts were checked, so that shakes decide nothing.</summary>
    /// <param name="cameras">True moves objects with cameras, before the layout. False moves all others, after the layout, which would undo it.</param>
    internal void ShowShakes(bool cameras)
    {
        foreach (var tween in _running)
        {
            if (tween.Plan is { Kind: TweenKind.Shake, Target: Node node } && node.GetBelow<Camera>() != null == cameras)
            {
                var place = node.Position;
                node.Position += new Vector3(tween.Swing, 0);
                _shaken.Add((node, place, node.Position));
            }
        }
    }

    /// <summary>Puts shaken objects back before the game's code sees them, unless they were moved meanwhile.</summary>
    internal void HideShakes()
    {
        foreach (var (node, place, shaken) in _shaken)
        {
            if (node.Position == shaken)
                node.Position = place;
        }
        _shaken.Clear();
    }
}
