namespace Runtime;

/// <summary>Advances the figures, animators and cutscenes of a world.</summary>
sealed class Animations(World world)
{
    readonly Dictionary<(Rig, string), RigClip> _missing = [];

    public Roster<Puppet> Puppets { get; } = new();
    public Roster<StateAnimator> Animators { get; } = new();
    public Roster<Cutscene> Cutscenes { get; } = new();

    public void Step()
    {
        foreach (var puppet in Puppets.Active())
        {
            if (puppet.IsActive)
                puppet.Advance();
        }
        foreach (var animator in Animators.Active())
        {
            if (animator.IsActive)
                animator.Advance();
        }
        foreach (var cutscene in Cutscenes.Active())
        {
            if (cutscene.IsActive)
                cutscene.Advance();
        }
    }

    /// <summary>An empty clip, in place of one that a rig doesn't have. Reports each missing clip once.</summary>
    public RigClip MissingClip(string owner, Rig rig, string name)
    {
        if (_missing.TryGetValue((rig, name), out var clip))
            return clip;

        world.Report(Severity.Error, $"'{owner}' has no clip '{name}', so an empty one takes its place{Spelling.Hint(name, rig.Clips)}");
        return _missing[(rig, name)] = RigClip.Missing(name);
    }
}
