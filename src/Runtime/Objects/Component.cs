using System.Diagnostics.CodeAnalysis;

namespace Runtime;

/// <summary>One thing that an object is or does. Templates set its public members, if they are spelt <c>likeThis</c> or marked as authored.</summary>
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

    /// <summary>True if the component may step, unless it is destroyed. After an activation, <see cref="Lives.StartWoken"/> sets it.</summary>
    internal bool MayStep;

    /// <summary>The handlers that its template names. A copy gets them, too, unlike subscriptions made in code.</summary>
    internal List<Wire>? Wires;

    /// <summary>The groups of settings that its template writes as child elements, at any depth. A copy gets its own copies of these.</summary>
    internal List<object>? Records;

    /// <summary>Its copy, while the object tree is being copied.</summary>
    internal Component? Twin;

    /// <summary>Called once, as soon as the component is on an active object. By then, everything that its template sets is set.</summary>
    public virtual void Created() { }

    public virtual void Activated() { }

    /// <summary>Called once after the component first became active, before its first step, but never during the call that activates it.</summary>
    public virtual void Started() { }

    public virtual void Step() { }

    public virtual void Deactivated() { }

    /// <summary>Called after the component was destroyed, usually at the end of the tick. Skipped if <see cref="Created"/> never ran.</summary>
    public virtual void Destroyed() { }

    /// <summary>Called on an active component when the player leaves the window or returns to it.</summary>
    public virtual void Suspended(bool suspended) { }

    /// <summary>Called when a shape on its object begins to touch one on a layer that it notices.</summary>
    public virtual void Touched(Shape other) { }

    public virtual void Parted(Shape other) { }

    /// <summary>Runs a routine on an active object: to its first wait at once, and until the object is inactive or the component destroyed.</summary>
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

    /// <summary>Connects the same handler to a copy of its component. What the handler refers to is replaced by its copy, if it has one.</summary>
    public abstract Wire CopyTo(Component copy);
}

public static class Existence
{
    /// <summary>True if it is neither null nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? it) => it is { IsDestroyed: false };

    /// <summary>True if it is neither null nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? it) => it is { IsDestroyed: false };
}
