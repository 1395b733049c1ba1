using System.Diagnostics.CodeAnalysis;

namespace Runtime;

/// <summary>One thing that an object is or does. Templates set its public members, if they are spelt <c>likeThis</c>.</summary>
public abstract class Component
{
    bool _enabled = true;

    /// <summary>Switches only this component off and on, while <see cref="Runtime.Node.Active"/> switches the whole object.</summary>
    public bool enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;

            _enabled = value;
            Node.World.Lives.Update(this);
        }
    }

    public Node Node { get; private set; } = null!;

    public World World => Node.World;

    /// <summary>True if it exists, is enabled and is on an active object.</summary>
    public bool IsActive => _enabled && Node.ActiveInTree && !IsDestroyed;

    internal ComponentClass Class { get; private set; } = null!;

    /// <summary>Larger for components that were made later.</summary>
    internal long Serial { get; private set; }

    internal bool IsCreated, IsStarted, IsDestroyed;

    /// <summary>True from <see cref="Activated"/> until <see cref="Deactivated"/>.</summary>
    internal bool IsAwake;

    /// <summary>True once a tick has reached its start phase since the component was activated. Until then, it doesn't step.</summary>
    internal bool MayStep;

    /// <summary>The handlers that its template names. A copy gets them, too, unlike subscriptions made in code.</summary>
    internal List<Wire>? Wires;

    /// <summary>The records that its template writes as child elements, at any depth. A copy gets its own copies of these, and shares all others.</summary>
    internal List<object>? Records;

    /// <summary>Its copy, while the object tree is being copied.</summary>
    internal Component? Twin;

    /// <summary>Called once, when its object is first active. All members are set by then.</summary>
    public virtual void Created() { }

    public virtual void Activated() { }

    /// <summary>Called once, in the tick after it first became active and before its first step.</summary>
    public virtual void Started() { }

    public virtual void Step() { }

    public virtual void Deactivated() { }

    /// <summary>Called at the end of the tick in which it was destroyed, unless it was never created.</summary>
    public virtual void Destroyed() { }

    /// <summary>Called when the player leaves the window or returns to it.</summary>
    public virtual void Suspended(bool suspended) { }

    /// <summary>Called when a shape on its object begins to overlap one on a layer that it notices.</summary>
    public virtual void Touched(Shape other) { }

    public virtual void Parted(Shape other) { }

    /// <summary>Runs a routine: up to its first wait at once, and further for as long as its object stays active.</summary>
    public Routine Run(IEnumerable<Wait> steps) => World.Routines.Start(steps, this, "");

    public override string ToString() => $"{Node?.Path} ({GetType().Name})";

    /// <summary>What is wrong with the values from its template, besides their types. Each mistake is reported with file and line.</summary>
    protected internal virtual IEnumerable<string> Mistakes() => [];

    /// <summary>Called when its object moves to another layer, or when its scale or that of an object above it changes.</summary>
    internal virtual void NodeChanged() { }

    internal void Attach(Node node, ComponentClass of)
    {
        Node = node;
        Class = of;
        Serial = node.World.NextSerial();
    }
}

/// <summary>A handler named in a template, connected to an event or signal of a component.</summary>
abstract class Wire(string member)
{
    public string Member => member;

    /// <summary>Connects the same handler to a copy of its component. <see cref="Copier.Twin{T}"/> finds what it refers to there.</summary>
    public abstract Wire CopyTo(Component copy);
}

public static class Existence
{
    /// <summary>True if it is neither null nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? it) => it is { IsDestroyed: false };

    /// <summary>True if it is neither null nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? it) => it is { IsDestroyed: false };
}
