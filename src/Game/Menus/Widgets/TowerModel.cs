namespace Lampway;

/// <summary>A tower on a screen. It is built, and its crew then shoots and casts, again and again.</summary>
public class TowerModel : Component
{
    const float TurnSeconds = 1.6f;

    static readonly ImmutableArray<string> Turns = ["attack_range", "attack_range", "skill_1", "skill_2", "open", "close"];

    Node? _look;
    Routine _performing;

    /// <param name="look">What a battle would show.</param>
    public void Show(Node look)
    {
        var figures = Stand(look);
        _performing = Run(Perform(_look!.Get<StateAnimator>()!, figures));
    }

    /// <summary>It only stands there. What its figures do is up to the caller.</summary>
    public List<Puppet> Stand(Node look)
    {
        _performing.Stop();
        _look?.Destroy();
        _look = look.Copy(Node);

        // A look counts in world units, and a canvas in screen units.
        List<Visual> visuals = [];
        _look.GetAll(visuals);
        foreach (var visual in visuals)
            visual.Node.Position *= Screen.UnitsPerWorldUnit;
        return [.. visuals.OfType<Puppet>()];
    }

    /// <summary>Also while a battle waits.</summary>
    static IEnumerable<Wait> Perform(StateAnimator tower, List<Puppet> figures)
    {
        while (true)
        {
            tower.Fire("build");
            yield return Wait.RealSeconds(TurnSeconds);
            foreach (var clip in Turns.Where(clip => figures.Exists(figure => figure.Clips.Contains(clip))))
            {
                yield return Wait.RealSeconds(TurnSeconds);
                foreach (var figure in figures.Where(figure => figure.Clips.Contains(clip)))
                {
                    figure.Play(clip);
                    if (clip != "open")
                        figure.Queue("idle", loop: true);
                }
            }
            yield return Wait.RealSeconds(2 * TurnSeconds);
        }
    }
}
