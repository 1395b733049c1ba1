using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>An object of the world: a name, a place in the tree, and the components that define what it is.</summary>
public sealed partial class Node
{
    List<Node>? _children;
    List<Component>? _components;
    bool _active = true, _isPrototype;
    int _layer;

    public Node(string name, Node? parent = null) : this(parent?.World ?? World.Current, name) => Enter(parent);

    Node(World world, string name)
    {
        World = world;
        Id = world.NextId();
        Name = name;
    }

    public World World { get; }

    /// <summary>Larger for objects that were made later.</summary>
    public int Id { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>From 0 to 31. Decides which shapes its own shapes notice, and which notice them.</summary>
    public int Layer
    {
        get => _layer;
        set
        {
            if (_layer == value)
                return;

            ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)value, 31u, nameof(Layer));
            _layer = value;
            foreach (var component in ComponentSpan)
                component.NodeChanged();
        }
    }

    /// <summary>The object's own switch. It is only active if all objects above it are, too: see <see cref="ActiveInTree"/>.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            World.Lives.Update(this);
        }
    }

    /// <summary>True if the object and all objects above it are active.</summary>
    public bool ActiveInTree { get; internal set; }

    /// <summary>If true, and if the object has no parent, it stays when a new scene replaces everything else.</summary>
    public bool SurvivesLoads { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => _children ?? (IReadOnlyList<Node>)[];

    /// <summary>Its place among its siblings, counted from 0. On a canvas, later ones are usually drawn in front.</summary>
    public int Index
    {
        get => Siblings?.IndexOf(this) ?? -1;
        set
        {
            if (Siblings is { } siblings && siblings.Remove(this))
                siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    /// <summary>The names of all objects from its root down to itself, like "hud/bar/fill".</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    internal bool IsDestroyed;

    /// <summary>How often it has become inactive, to notice if that happens during a callback.</summary>
    internal int Sleeps;

    /// <summary>Its copy, while the tree is being copied.</summary>
    internal Node? Twin;

    /// <summary>The routines that end when it becomes inactive.</summary>
    internal List<RunningRoutine>? Routines;

    /// <summary>True if it belongs to a template's prototype: the original of all copies, which is never active itself.</summary>
    internal bool IsPrototype => Parent?.IsPrototype ?? _isPrototype;

    internal bool ShouldBeActive => _active && !IsDestroyed && (Parent?.ActiveInTree ?? !_isPrototype);

    /// <summary>Its children, for loops that call no callbacks: a callback could change the list.</summary>
    internal ReadOnlySpan<Node> ChildSpan => CollectionsMarshal.AsSpan(_children);

    /// <summary>Its components, for loops that call no callbacks: a callback could change the list.</summary>
    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(_components);

    List<Node>? Siblings => Parent != null ? Parent._children : _isPrototype ? null : World.RootList;

    /// <summary>Makes it the last child of another object, or a root.</summary>
    /// <param name="keepPlace">If true, its place, angle and scale in the world stay the same.</param>
    public void MoveTo(Node? parent, bool keepPlace = false)
    {
        if (IsDestroyed)
            return;
        if (parent != null && parent.IsAtOrBelow(this))
            throw new InvalidOperationException($"{Path} can't be moved below itself");

        if (keepPlace)
            KeepPlaceBelow(parent);
        Siblings?.Remove(this);
        Enter(parent);
    }

    public bool IsAtOrBelow(Node other) => this == other || (Parent?.IsAtOrBelow(other) ?? false);

    /// <summary>The first child with this name, active or not. A path like "bar/fill" continues below it.</summary>
    public Node? Child(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        foreach (var child in ChildSpan)
        {
            if ((slash < 0 ? path : path[..slash]).SequenceEqual(child.Name))
                return slash < 0 ? child : child.Child(path[(slash + 1)..]);
        }
        return null;
    }

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));

    public Component Add(Type type)
    {
        var component = Attach(ComponentClass.Of(type));
        component.IsDestroyed = IsDestroyed;
        World.Lives.Update(component);
        return component;
    }

    /// <summary>Destroys one of its components.</summary>
    public void Remove(Component it)
    {
        if (!it.IsDestroyed && _components?.Remove(it) == true)
            World.Lives.Destroy(it);
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in ComponentSpan)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    /// <summary>The first component of this type on this object or below it. Inactive children only count with <paramref name="inactive"/>.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (Get<T>() is { } own)
            return own;

        foreach (var child in ChildSpan)
        {
            if ((inactive || child._active) && child.GetBelow<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The nearest component of this type, on this object or above it.</summary>
    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    /// <summary>Replaces the list's content with its own components of this type, followed by those below it in the order of the tree.</summary>
    /// <param name="inactive">If true, inactive objects below this one count, too.</param>
    public void GetAll<T>(List<T> into, bool inactive = false) where T : class
    {
        into.Clear();
        Gather(into, inactive);
    }

    /// <summary>Copies the object with all below it. Without a parent, the copy is a root. If active, its components are activated at once.</summary>
    public Node Copy(Node? parent = null)
    {
        var copy = Copier.Copy(this);
        copy.Enter(parent);
        return copy;
    }

    /// <summary>Destroys the object. It stops existing at once; its components are told later, usually at the end of the tick.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        Siblings?.Remove(this);
        World.Lives.Destroy(this);
    }

    /// <summary>Calls the public method with this name on each of its components that has a fitting one. Returns how many had one.</summary>
    public int Tell(string operation, object? value = null)
    {
        var told = 0;
        using var components = World.Lives.Snapshot(this);
        foreach (var component in components)
        {
            if (component.Exists() && Operation.For(component.GetType(), operation, value) is { } found)
            {
                told++;
                World.Guard(component, static it => it.found.Call(it.component, it.value), (found, component, value));
            }
        }
        return told;
    }

    public override string ToString() => Path;

    /// <summary>Makes the root of a template's prototype, which belongs to no tree and is never active.</summary>
    internal static Node Prototype(World world, string name) => new(world, name) { _isPrototype = true };

    /// <summary>Copies this object and all below it, but not yet what templates set on components. Each original has its copy as twin.</summary>
    internal Node CopyFrame(Node? parent)
    {
        var copy = Twin = new Node(World, Name)
        {
            Tag = Tag,
            Parent = parent,
            SurvivesLoads = SurvivesLoads,
            _layer = _layer,
            _active = _active,
            _position = _position,
            _scale = _scale,
            _angle = _angle,
            _innerScale = _innerScale,
            _components = _components == null ? null : new(_components.Count),
            _children = _children == null ? null : new(_children.Count),
        };
        foreach (var component in ComponentSpan)
            component.Twin = copy.Attach(component.Class);
        foreach (var child in ChildSpan)
            copy._children!.Add(child.CopyFrame(copy));
        return copy;
    }

    Component Attach(ComponentClass of)
    {
        var component = of.Make();
        component.Attach(this, of);
        (_components ??= []).Add(component);
        return component;
    }

    void Enter(Node? parent)
    {
        Parent = parent;
        MarkPlaceStale();
        if (parent is { IsDestroyed: true })
        {
            World.Lives.Destroy(this);
            return;
        }

        if (parent != null)
            parent._children ??= [];
        Siblings?.Add(this);
        Box.Refit(this, wholeTree: true);
        World.Lives.Update(this);
    }

    void Gather<T>(List<T> into, bool inactive) where T : class
    {
        foreach (var component in ComponentSpan)
        {
            if (component is T found)
                into.Add(found);
        }
        foreach (var child in ChildSpan)
        {
            if (inactive || child._active)
                child.Gather(into, inactive);
        }
    }
}
