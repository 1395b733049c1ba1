namespace Lampway;

/// <summary>Shows a tower in a menu: being built, shooting and using its skills, again and again, or just standing.</summary>
public class TowerModel : Component
{
    const float TurnSeconds = 1.6f;

    static readonly ImmutableArray<string> Turns = ["attack_range", "attack_range", "skill_1", "skill_2", "open", "close"];

    Node? _look;
    Routine _performing;

    /// <param name="look">The tower's look in a battle.</param>
    public void Show(Node look)
    {
        var figures = Stand(look);
        _performing = Run(Perform(_look!.Get<StateAnimator>()!, figures));
    }

    /// <summary>Shows the tower without animating it. Returns its figures, so that the caller can animate them.</summary>
    /// <param name="look">The tower's look in a battle.</param>
    public List<Puppet> Stand(Node look)
    {
        _performing.Stop();
        _look?.Destroy();
        _look = look.Copy(Node);

        // Positions in a tower's look are in world units, but menus use screen units.
        List<Visual> visuals = [];
        _look.GetAll(visuals);
        foreach (var visual in visuals)
            visual.Node.Position *= Screen.UnitsPerWorldUnit;
        return [.. visuals.OfType<Puppet>()];
    }

    /// <summary>Animates the tower in real time, because a battle may be paused.</summary>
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
