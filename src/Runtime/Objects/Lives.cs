using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>
/// Calls the callbacks of a world's components: created, activated, started and so on. Flags change first. Before each callback they are checked again, so that
/// any callback can move, switch or destroy any object.
/// </summary>
sealed class Lives(World world)
{
    readonly List<Component> _scratch = [];
    readonly List<Component> _woken = [];
    readonly List<Component> _dying = [];
    readonly Roster<Component> _steppers = new();

    /// <summary>Call it after an object was made, moved or switched. Tells all components that have become active or inactive by that.</summary>
    public void Update(Node node)
    {
        var active = node.ShouldBeActive;
        if (node.ActiveInTree == active)
            return;

        var first = _scratch.Count;
        Switch(node, active);
        using var changed = new ComponentRun(_scratch, first);
        foreach (var component in changed)
        {
            if (active)
                Create(component);
            else
                world.Routines.StopAllOf(component);
        }
        foreach (var component in changed)
        {
            if (!active && component is Shape shape)
                world.Contacts.PartFromAll(shape);
        }
        foreach (var component in changed)
            Update(component);
    }

    /// <summary>Call it after a component was added or switched. Tells the component if it has become active or inactive by that.</summary>
    public void Update(Component component)
    {
        Create(component);
        if (component.IsDestroyed || component.IsAwake == component.IsActive)
            return;

        component.IsAwake = component.IsActive;
        component.MayStep = false;
        if (component.IsAwake && component.Class.Overrides(Callback.Started | Callback.Step))
            _woken.Add(component);
        Call(component, component.IsAwake ? Callback.Activated : Callback.Deactivated);
    }

    public void Destroy(Node node)
    {
        var first = _dying.Count;
        Doom(node);
        for (int i = first, end = _dying.Count; i < end; i++)
            world.Routines.StopAllOf(_dying[i]);
    }

    public void Destroy(Component component)
    {
        Doom(component);
        world.Routines.StopAllOf(component);
    }

    /// <summary>The components that an object has now, for a loop that calls callbacks, which may change them.</summary>
    public ComponentRun Snapshot(Node node)
    {
        var first = _scratch.Count;
        _scratch.AddRange(node.ComponentSpan);
        return new ComponentRun(_scratch, first);
    }

    public void StartWoken()
    {
        var count = _woken.Count;
        for (var i = 0; i < count; i++)
        {
            var component = _woken[i];
            if (!component.IsActive)
                continue;

            component.MayStep = true;
            if (component.Class.Overrides(Callback.Step))
                _steppers.Add(component);
            if (!component.IsStarted)
            {
                component.IsStarted = true;
                Call(component, Callback.Started);
                world.AfterCallback();
            }
        }
        _woken.RemoveRange(0, count);
    }

    public void StepAll()
    {
        foreach (var component in _steppers.Active())
        {
            if (component.MayStep && !component.IsDestroyed)
            {
                Call(component, Callback.Step);
                world.AfterCallback();
            }
        }
    }

    /// <summary>Calls the last callbacks of everything that was destroyed, and of what these callbacks destroy in turn.</summary>
    public void Bury()
    {
        for (var first = 0; first < _dying.Count;)
        {
            var end = _dying.Count;
            for (var i = first; i < end; i++)
            {
                if (_dying[i] is Shape shape)
                    world.Contacts.PartFromAll(shape);
            }
            for (var i = first; i < end; i++)
            {
                if (_dying[i].IsAwake)
                {
                    _dying[i].IsAwake = false;
                    Call(_dying[i], Callback.Deactivated);
                }
            }
            for (; first < end; first++)
            {
                if (_dying[first].IsCreated)
                    Call(_dying[first], Callback.Destroyed);
            }
        }
        _dying.Clear();
    }

    /// <summary>Marks objects that become active or inactive together, and lists their components: parents first if active, otherwise last.</summary>
    void Switch(Node node, bool active)
    {
        node.ActiveInTree = active;
        if (active)
            _scratch.AddRange(node.ComponentSpan);
        else
            node.Sleeps++;
        foreach (var child in node.ChildSpan)
        {
            if (child.Active)
                Switch(child, active);
        }
        if (!active)
            _scratch.AddRange(node.ComponentSpan);
    }

    void Create(Component component)
    {
        if (component.IsCreated || component.IsDestroyed || !component.Node.ActiveInTree)
            return;

        component.IsCreated = true;
        Call(component, Callback.Created);
    }

    void Doom(Node node)
    {
        node.IsDestroyed = true;
        node.ActiveInTree = false;
        foreach (var child in node.ChildSpan)
            Doom(child);
        foreach (var component in node.ComponentSpan)
            Doom(component);
    }

    void Doom(Component component)
    {
        component.IsDestroyed = true;
        _dying.Add(component);
    }

    void Call(Component component, Callback callback)
    {
        if (!component.Class.Overrides(callback))
            return;

        try
        {
            switch (callback)
            {
                case Callback.Step: component.Step(); break;
                case Callback.Created: component.Created(); break;
                case Callback.Activated: component.Activated(); break;
                case Callback.Started: component.Started(); break;
                case Callback.Deactivated: component.Deactivated(); break;
                case Callback.Destroyed: component.Destroyed(); break;
            }
        }
        catch (Exception error)
        {
            world.ReportFailure(component, error, callback.ToString());
        }
    }
}

/// <summary>The components for one loop, kept at the end of a list that all loops share. So loops inside callbacks need no new list.</summary>
readonly ref struct ComponentRun(List<Component> list, int first)
{
    readonly int _count = list.Count - first;

    // If the list has to move to a larger array meanwhile, the old one still contains these components.
    public Span<Component>.Enumerator GetEnumerator() => CollectionsMarshal.AsSpan(list).Slice(first, _count).GetEnumerator();

    public void Dispose() => list.RemoveRange(first, _count);
}
