using System.Collections.Concurrent;
using System.Reflection;

namespace Runtime;

/// <summary>Lets templates set a member although its name begins with a capital.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>A member whose value templates can set and copies take over: public, writable, and spelt <c>likeThis</c> or marked as authored.</summary>
sealed record Settable(MemberInfo Member, Type Type)
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Settable[]> All = new();

    public string Name => Member.Name;

    /// <summary>All members of a class that templates can set: those of its base class first, and fields before properties.</summary>
    public static IReadOnlyList<Settable> Of(Type type) => All.GetOrAdd(type, static type =>
    [
        .. type.BaseType == null ? [] : Of(type.BaseType),
        .. type.GetFields(Declared).Where(field => !field.IsInitOnly).Select(field => new Settable(field, field.FieldType))
            .Concat(type.GetProperties(Declared).Where(IsOwnAndWritable).Select(property => new Settable(property, property.PropertyType)))
            .Where(it => (char.IsLower(it.Name[0]) || it.Member.IsDefined(typeof(AuthoredAttribute))) && !IsSubscribedTo(it.Type)),
    ]);

    /// <summary>True for events and signals, which take handlers instead of values.</summary>
    public static bool IsSubscribedTo(Type type) =>
        type == typeof(Signal) || type.IsSubclassOf(typeof(Delegate)) || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Signal<>));

    public object? Get(object on) => Member is FieldInfo field ? field.GetValue(on) : ((PropertyInfo)Member).GetValue(on);

    public void Set(object on, object? value)
    {
        if (Member is FieldInfo field)
            field.SetValue(on, value);
        else
            ((PropertyInfo)Member).SetValue(on, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    static bool IsOwnAndWritable(PropertyInfo property) =>
        property is { GetMethod.IsPublic: true, SetMethod: { IsPublic: true } setter } && setter.GetBaseDefinition() == setter;
}
