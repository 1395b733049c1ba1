using System.Collections.Concurrent;
using System.Reflection;

namespace Runtime;

/// <summary>A public method with at most one parameter, which templates, animations and <see cref="Node.Tell"/> can call by name.</summary>
sealed class Operation(MethodInfo info)
{
    static readonly ConcurrentDictionary<(Type Class, string Name), Operation[]> All = new();

    readonly MethodInvoker _invoker = MethodInvoker.Create(info);

    public MethodInfo Info => info;
    public Type? Takes { get; } = info.GetParameters().FirstOrDefault()?.ParameterType;

    /// <summary>All operations of a class that have this name. The one without a parameter comes first.</summary>
    public static Operation[] Of(Type type, string name) => All.GetOrAdd((type, name), static key =>
    [
        .. key.Class.GetMethods(BindingFlags.Public | BindingFlags.Instance)
            .Where(method => method.Name == key.Name && CanBe(method))
            .OrderBy(method => method.GetParameters().Length)
            .Select(method => new Operation(method)),
    ]);

    /// <summary>The method with this name that can take the value, or else the one without a parameter. For null, the latter comes first.</summary>
    public static Operation? For(Type type, string name, object? value)
    {
        Operation? plain = null;
        foreach (var operation in Of(type, name))
        {
            if (operation.Takes == null)
                plain = operation;
            else if (value != null ? operation.Takes.IsInstanceOfType(value) : plain == null && !operation.Takes.IsValueType)
                return operation;
        }
        return plain;
    }

    public static bool CanBe(MethodInfo method) => !method.IsGenericMethod && !method.IsSpecialName && method.GetParameters().Length <= 1;

    public void Call(Component target, object? value) => _ = Takes == null ? _invoker.Invoke(target) : _invoker.Invoke(target, value);
}
