namespace Lampway;

/// <summary>Something in a battle that the <see cref="UpdateManager"/> updates.</summary>
public interface IUpdatable
{
    void UpdateManually();
}

/// <summary>Updates a battle's registered objects, in the order of first registration. Changes count from the next update on.</summary>
public class UpdateManager : Singleton<UpdateManager>
{
    const int UsualCrowd = 256;

    // Whatever leaves keeps its place, but switched off, so that returning from a pool costs little.
    readonly OrderedDictionary<IUpdatable, bool> _modules = new(UsualCrowd, ReferenceEqualityComparer.Instance);
    readonly List<(IUpdatable Updatable, bool Joins)> _commands = [];

    public void Register(IUpdatable updatable) => _commands.Add((updatable, true));

    public void Unregister(IUpdatable updatable) => _commands.Add((updatable, false));

    /// <summary>Updates every object once. The battle calls it in every tick. A failure is logged once and doesn't stop the other updates.</summary>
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

    /// <summary>Removes everything. Not used: each battle gets a new manager instead.</summary>
    [Kept]
    public void Clear()
    {
        _modules.Clear();
        _commands.Clear();
    }
}
