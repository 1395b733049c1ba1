namespace Runtime;

/// <summary>Changes values gradually. Tweens go on while their target is inactive, and end when it is destroyed.</summary>
public sealed class Tweens
{
    readonly World _world;
    readonly List<RunningTween> _running = [];
    readonly Stack<RunningTween> _spare = new();
    readonly List<(Node Node, Vector3 Place, Vector3 Shaken)> _shaken = [];

    internal Tweens(World world) => _world = world;

    /// <summary>Keeps calling <paramref name="show"/> with the eased share of the change. Stops early if the target is destroyed.</summary>
    public Tween Run(object target, float seconds, Action<float> show) =>
        Start(new TweenPlan(target, TweenKind.Own, seconds, static (it, part) => it.Plan.OwnShow!(part)) { OwnShow = show });

    /// <summary>Stops the tweens whose target is exactly this object or component. Those of an object's components and children go on.</summary>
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

    /// <summary>Moves shaken objects off their places. Only done after contacts were checked, so that shakes don't affect the game.</summary>
    /// <param name="cameras">True before the layout, for objects that hold a camera. False after it, for others, which it might put back.</param>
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

    /// <summary>Puts shaken objects back, unless they were moved meanwhile.</summary>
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
