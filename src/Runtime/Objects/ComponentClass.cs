using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Runtime;

/// <summary>The callbacks that a class of components may override.</summary>
[Flags]
enum Callback
{
    Created = 1, Activated = 2, Started = 4, Step = 8, Deactivated = 16, Destroyed = 32, Suspended = 64, Touched = 128, Parted = 256,
}

/// <summary>What is found out once about a class of components, for all worlds.</summary>
sealed class ComponentClass
{
    static readonly ConcurrentDictionary<Type, ComponentClass> All = new();

    readonly Type _type;
    readonly Callback _overridden;
    readonly ConcurrentDictionary<string, Operation[]> _operations = new();

    /// <summary>A public method that takes nothing, or one value of the given type.</summary>
    sealed record Operation(Type? Takes, Action<Component, object?> Call);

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

    /// <summary>Gives the second component what templates can set on the first.</summary>
    public Action<object, object, Component> CopyMembers => field ??= Copier.Compile(_type);

    public static ComponentClass Of(Type type) => All.GetOrAdd(type, static type => new ComponentClass(type));

    public Component Make() => (Component)Activator.CreateInstance(_type)!;

    public bool Overrides(Callback any) => (_overridden & any) != 0;

    /// <summary>The public method of that name which takes the value, else the one which takes nothing.</summary>
    public Action<Component, object?>? OperationFor(string name, object? value)
    {
        Action<Component, object?>? plain = null;
        foreach (var operation in _operations.GetOrAdd(name, OperationsOf, _type))
        {
            if (operation.Takes == null)
                plain = operation.Call;
            else if (value != null ? operation.Takes.IsInstanceOfType(value) : plain == null && !operation.Takes.IsValueType)
                return operation.Call;
        }
        return plain;
    }

    static readonly Func<string, Type, Operation[]> OperationsOf = (name, type) =>
    [
        .. type.GetMethods(BindingFlags.Public | BindingFlags.Instance)
            .Where(method => method.Name == name && !method.IsGenericMethod && method.GetParameters().Length <= 1)
            .OrderBy(method => method.GetParameters().Length)
            .Select(Compile),
    ];

    static Operation Compile(MethodInfo method)
    {
        var takes = method.GetParameters().FirstOrDefault()?.ParameterType;
        var (on, value) = (Expression.Parameter(typeof(Component)), Expression.Parameter(typeof(object)));
        var call = Expression.Call(Expression.Convert(on, method.DeclaringType!), method, takes == null ? [] : [Expression.Convert(value, takes)]);
        return new Operation(takes, Expression.Lambda<Action<Component, object?>>(call, on, value).Compile());
    }
}
