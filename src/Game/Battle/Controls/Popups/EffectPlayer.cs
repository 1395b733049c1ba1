namespace Lampway;

/// <summary>Plays bursts of particles. The available kinds are its inactive children.</summary>
public class EffectPlayer : Component
{
    readonly List<Particles> _bursts = [];
    Node[] _kinds = [];

    public override void Created() => _kinds = [.. Node.Children];

    public override void Step()
    {
        foreach (var burst in _bursts)
        {
            if (!burst.IsAlive)
                burst.Node.Destroy();
        }
        _bursts.RemoveAll(static burst => !burst.Exists());
    }

    /// <summary>Removes all bursts. Otherwise they would all play again when the popup is shown the next time.</summary>
    public override void Deactivated()
    {
        foreach (var burst in _bursts)
            burst.Node.Destroy();
        _bursts.Clear();
    }

    public void Show(int index, Vector3 position)
    {
        var burst = _kinds[index].Copy(Node);
        burst.WorldPosition = position;
        burst.Active = true;
        _bursts.Add(burst.Get<Particles>()!);
    }

    protected override IEnumerable<string> Mistakes() => Node.Children
        .Where(kind => kind.Active || kind.Get<Particles>() == null)
        .Select(kind => $"the burst '{kind.Name}' needs Particles and active=\"false\"");
}
