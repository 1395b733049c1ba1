using System.Collections.Concurrent;

namespace Runtime;

/// <summary>The callbacks that a class of components can override.</summary>
[Flags]
enum Callback
{
    Created = 1, Activated = 2, Started = 4, Step = 8, Deactivated = 16, Destroyed = 32, Suspended = 64, Touched = 128, Parted = 256,
}

/// <summary>Knows how to make and copy components of a class, and which callbacks it overrides. Found out once for all worlds.</summary>
sealed class ComponentClass
{
    static readonly ConcurrentDictionary<Type, ComponentClass> All = new();

    readonly Type _type;
    readonly Callback _overridden;

    ComponentClass(Type type)
    {
        _type = type;
        foreach (var callback in Enum.GetValues<Callback>())
        {
            var original = typeof(Component).GetMethod(callback.ToString())!;
            if (type.GetMethod(original.Name, [.. original.GetParameters().Select(p => p.ParameterType)])!.DeclaringType != typeof(Component))
                _overridden |= callback;
        }
    }

    /// <summary>Copies the values of all members that templates can set, from one component to another.</summary>
    public Copier.Members Members => field ??= new(_type);

    public static ComponentClass Of(Type type) => All.GetOrAdd(type, static type => new ComponentClass(type));

    public Component Make() => (Component)Activator.CreateInstance(_type)!;

    public bool Overrides(Callback any) => (_overridden & any) != 0;
}
