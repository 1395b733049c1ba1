using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>Copies object trees, with everything that templates can set on them.</summary>
static class Copier
{
    static readonly ConcurrentDictionary<Type, Members> RecordCopiers = new();
    static readonly MethodInfo CarryValue = Method(nameof(Carry)), CarryList = Method(nameof(ListOf)), CarryArray = Method(nameof(ArrayOf));

    /// <summary>Copies an object with all below it. The copy has no parent yet, and no callback was called for it.</summary>
    public static Node Copy(Node original)
    {
        var copy = original.CopyFrame(null);
        try
        {
            Fill(original);
        }
        finally
        {
            Forget(original);
        }
        return copy;
    }

    /// <summary>While a tree is being copied, returns the copy of an object or component in it. Returns anything else unchanged.</summary>
    public static T Twin<T>(T it) where T : class? => it switch
    {
        Node { Twin: { } twin } => (T)(object)twin,
        Component { Twin: { } twin } => (T)(object)twin,
        _ => it,
    };

    /// <summary>Copies all members that templates can set, from one component, or group of settings in a component, to another.</summary>
    public sealed class Members(Type type)
    {
        // Compiling takes milliseconds, which is only worth it for what is copied often, unlike services.
        const int CopiesBeforeCompiling = 4;

        Action<object, object, Component>? _compiled;
        int _copies;

        /// <summary>Copies all members that templates can set, from one object to another of the same class.</summary>
        /// <param name="holder">The original component: <paramref name="from"/> itself, or the one that contains it.</param>
        public void Copy(object from, object to, Component holder)
        {
            if (_compiled == null && ++_copies <= CopiesBeforeCompiling)
                Reflect(type, from, to, holder);
            else
                (_compiled ??= Compile(type))(from, to, holder);
        }
    }

    static void Reflect(Type type, object from, object to, Component holder)
    {
        foreach (var settable in Settable.Of(type))
        {
            var value = settable.Get(from);
            settable.Set(to, CarrierOf(settable.Type) is { } carrier ? carrier.Invoke(null, [value, holder]) : value);
        }
    }

    static Action<object, object, Component> Compile(Type type)
    {
        var from = Expression.Parameter(typeof(object));
        var to = Expression.Parameter(typeof(object));
        var holder = Expression.Parameter(typeof(Component));
        var original = Expression.Variable(type);
        var copy = Expression.Variable(type);
        List<Expression> body = [Expression.Assign(original, Expression.Convert(from, type)), Expression.Assign(copy, Expression.Convert(to, type))];
        foreach (var settable in Settable.Of(type))
        {
            Expression value = Expression.MakeMemberAccess(original, settable.Member);
            if (CarrierOf(settable.Type) is { } carrier)
                value = Expression.Call(carrier, value, holder);
            body.Add(Expression.Assign(Expression.MakeMemberAccess(copy, settable.Member), value));
        }
        return Expression.Lambda<Action<object, object, Component>>(Expression.Block([original, copy], body), from, to, holder).Compile();
    }

    static void Fill(Node original)
    {
        foreach (var component in original.ComponentSpan)
        {
            var copy = component.Twin!;
            component.Class.Members.Copy(component, copy, component);
            if (component.Wires != null)
            {
                copy.Wires = new List<Wire>(component.Wires.Count);
                foreach (var wire in component.Wires)
                    copy.Wires.Add(wire.CopyTo(copy));
            }
        }
        foreach (var child in original.ChildSpan)
            Fill(child);
    }

    static void Forget(Node original)
    {
        original.Twin = null;
        foreach (var component in original.ComponentSpan)
            component.Twin = null;
        foreach (var child in original.ChildSpan)
            Forget(child);
    }

    static MethodInfo? CarrierOf(Type type)
    {
        if (type.IsValueType || type == typeof(string))
            return null;
        if (type.IsSZArray)
            return CarryArray.MakeGenericMethod(type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return CarryList.MakeGenericMethod(type.GenericTypeArguments);
        return CarryValue.MakeGenericMethod(type);
    }

    /// <summary>What a copy gets for a value of the original: the value's own copy if there is to be one, otherwise the value itself.</summary>
    // Not inlined: with the code of this method and the next two in it, each class's copier would take five times as long to compile.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static T Carry<T>(T value, Component holder)
    {
        if (typeof(T).IsValueType || value == null)
            return value;
        if (holder.Records?.Contains(value, ReferenceEqualityComparer.Instance) != true)
            return (T)Twin<object>(value);

        var record = Activator.CreateInstance(value.GetType())!;
        (holder.Twin!.Records ??= []).Add(record);
        RecordCopiers.GetOrAdd(value.GetType(), static type => new(type)).Copy(value, record, holder);
        return (T)record;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<T>? ListOf<T>(List<T>? list, Component holder)
    {
        if (list == null)
            return null;

        var copy = new List<T>(list.Count);
        foreach (var item in list)
            copy.Add(Carry(item, holder));
        return copy;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static T[]? ArrayOf<T>(T[]? array, Component holder)
    {
        if (array == null)
            return null;

        var copy = new T[array.Length];
        for (var i = 0; i < copy.Length; i++)
            copy[i] = Carry(array[i], holder);
        return copy;
    }

    static MethodInfo Method(string name) => typeof(Copier).GetMethod(name, BindingFlags.NonPublic | BindingFlags.Static)!;
}
