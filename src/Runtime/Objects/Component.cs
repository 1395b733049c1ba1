using System.Diagnostics.CodeAnalysis;

namespace Runtime;

/// <summary>One thing that an object is or does. Its public members spelt <c>likeThis</c> are set by templates.</summary>
public abstract class Component
{
    bool _enabled = true;

    /// <summary>Switches this component alone off and on, as <see cref="Runtime.Node.Active"/> does for a whole object.</summary>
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

    /// <summary>Whether it exists, is enabled and stands on an active object.</summary>
    public bool IsActive => _enabled && Node.ActiveInTree && !IsDestroyed;

    internal ComponentClass Class { get; private set; } = null!;

    /// <summary>Its age: a component made later has a larger one.</summary>
    internal long Serial { get; private set; }

    internal bool IsCreated, IsStarted, IsDestroyed;

    /// <summary>It has heard <see cref="Activated"/> and no <see cref="Deactivated"/> since.</summary>
    internal bool IsAwake;

    /// <summary>It has been through a phase of starting since it last woke, and so may step.</summary>
    internal bool MayStep;

    /// <summary>The handlers that its file names. A copy gets them too, unlike subscriptions made in code.</summary>
    internal List<Wire>? Wires;

    /// <summary>The records that its file writes as child elements, at any depth. A copy gets copies of these and shares all others.</summary>
    internal List<object>? Records;

    /// <summary>Its copy, while its tree is being copied.</summary>
    internal Component? Twin;

    /// <summary>Once in its life, when its object is first active; all members are set.</summary>
    public virtual void Created() { }

    public virtual void Activated() { }

    /// <summary>Once in its life, in the tick after it first became active and before its first step.</summary>
    public virtual void Started() { }

    public virtual void Step() { }

    public virtual void Deactivated() { }

    /// <summary>At the end of the tick in which it was destroyed, if it was ever created.</summary>
    public virtual void Destroyed() { }

    /// <summary>The window lost or regained the player.</summary>
    public virtual void Suspended(bool suspended) { }

    /// <summary>A shape on its object began to overlap one that it sees.</summary>
    public virtual void Touched(Shape other) { }

    public virtual void Parted(Shape other) { }

    /// <summary>Runs the steps up to their first wait, and on from there for as long as its object stays active.</summary>
    public Routine Run(IEnumerable<Wait> steps) => World.Routines.Start(steps, this, "");

    public override string ToString() => $"{Node?.Path} ({GetType().Name})";

    /// <summary>What is wrong with the values that a template gave it, beyond their types. Each is reported with file and line.</summary>
    protected internal virtual IEnumerable<string> Mistakes() => [];

    /// <summary>Its object went to another layer, or it or one above it changed scale.</summary>
    internal virtual void NodeChanged() { }

    internal void Attach(Node node, ComponentClass of)
    {
        Node = node;
        Class = of;
        Serial = node.World.NextSerial();
    }
}

/// <summary>A handler named in a template file, joined to an event or signal of a component.</summary>
abstract class Wire(string member)
{
    public string Member => member;

    /// <summary>Joins the like of this handler to a copy of its component; <see cref="Copier.Twin{T}"/> tells what it points at there.</summary>
    public abstract Wire CopyTo(Component copy);
}

public static class Existence
{
    /// <summary>Neither null nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? it) => it is { IsDestroyed: false };

    /// <summary>Neither null nor destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this Node? it) => it is { IsDestroyed: false };
}
