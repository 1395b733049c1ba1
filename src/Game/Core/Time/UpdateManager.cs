namespace Lampway;

/// <summary>Something in a battle that the <see cref="UpdateManager"/> steps.</summary>
public interface IUpdatable
{
    void UpdateManually();
}

/// <summary>Steps all that takes part in a battle, in the order of first registration. Who comes or goes counts from the next pass on.</summary>
public class UpdateManager : Singleton<UpdateManager>
{
    const int UsualCrowd = 256;

    // Whoever leaves keeps a place that is switched off, so coming back from a pool costs nothing.
    readonly OrderedDictionary<IUpdatable, bool> _modules = new(UsualCrowd, ReferenceEqualityComparer.Instance);
    readonly List<(IUpdatable Updatable, bool Joins)> _commands = [];

    public void Register(IUpdatable updatable) => _commands.Add((updatable, true));

    public void Unregister(IUpdatable updatable) => _commands.Add((updatable, false));

    /// <summary>One pass; the battle runs it once a tick. A step that fails is logged once, and stops no other.</summary>
    public void Update()
    {
        ManageIUpdatables();
        var world = World.Current;
        for (var i = 0; i < _modules.Count; i++)
        {
            var (updatable, isOn) = _modules.GetAt(i);
            if (!isOn)
                continue;

            world.Guard(updatable, static it => it.UpdateManually(), updatable);
            world.Contacts.Settle();
        }
    }

    public void ManageIUpdatables()
    {
        foreach (var (updatable, joins) in _commands)
        {
            if (joins || _modules.ContainsKey(updatable))
                _modules[updatable] = joins;
        }
        _commands.Clear();
    }

    /// <summary>The battle is over.</summary>
    [Kept]
    public void Clear()
    {
        _modules.Clear();
        _commands.Clear();
    }
}
