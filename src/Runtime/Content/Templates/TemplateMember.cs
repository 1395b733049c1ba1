using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Runtime;

/// <summary>How files write values of a type: not at all, as plain text, as the name of an object, or as an element.</summary>
enum WrittenAs { Nothing, Literal, Reference, Record }

/// <summary>A member that templates can set: one item or a list of them.</summary>
sealed class TemplateMember
{
    static readonly ConcurrentDictionary<Type, TemplateMember[]> All = new();

    readonly Settable _settable;

    TemplateMember(Settable settable)
    {
        var type = settable.Type;
        _settable = settable;
        IsList = type.IsSZArray || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>));
        ItemType = WithoutNull(!IsList ? type : type.GetElementType() ?? type.GenericTypeArguments[0]);
        Written = HowWritten(ItemType);
        IsRequired = Written != WrittenAs.Nothing && !type.IsValueType && NullabilityOf(settable.Member) == NullabilityState.NotNull;
    }

    public string Name => _settable.Name;
    public bool IsList { get; }
    public Type ItemType { get; }
    public WrittenAs Written { get; }

    /// <summary>An example of how a file sets the member, for the message that its value is missing.</summary>
    public string HowToWrite => Written switch
    {
        WrittenAs.Reference => $"{Name}=\"#{Name}\"",
        WrittenAs.Record => $"<{Name} … />",
        _ => $"{Name}=\"…\"",
    };

    /// <summary>True if the member must get a value, from its class or a template. False for structs, and for types that no file can write.</summary>
    public bool IsRequired { get; }

    /// <summary>All members of a class that templates can set, in the order in which they are set.</summary>
    public static TemplateMember[] Of(Type type) => All.GetOrAdd(type, static type => [.. Settable.Of(type).Select(it => new TemplateMember(it))]);

    public static Type WithoutNull(Type type) => Nullable.GetUnderlyingType(type) ?? type;

    public static WrittenAs HowWritten(Type type)
    {
        if (Literals.CanRead(type))
            return WrittenAs.Literal;
        if (type == typeof(object) || type.IsPrimitive || type.IsAssignableTo(typeof(IEnumerable)))
            return WrittenAs.Nothing;
        if (type == typeof(Node) || type.IsInterface || type.IsAssignableTo(typeof(Component)))
            return WrittenAs.Reference;
        return type.IsAbstract || CanMake(type) ? WrittenAs.Record : WrittenAs.Nothing;
    }

    public static bool CanMake(Type type) => type.IsValueType || (!type.IsAbstract && type.GetConstructor(Type.EmptyTypes) != null);

    public bool IsEmpty(object on) => _settable.Get(on) == null;

    /// <summary>Sets the member to the single item or, if it is a list, to all items.</summary>
    public void Set(object on, List<object> items) => _settable.Set(on, IsList ? ListOf(items) : items[0]);

    IList ListOf(List<object> items)
    {
        if (_settable.Type.IsArray)
        {
            var array = Array.CreateInstanceFromArrayType(_settable.Type, items.Count);
            for (var i = 0; i < items.Count; i++)
                array.SetValue(items[i], i);
            return array;
        }

        var list = (IList)Activator.CreateInstance(_settable.Type)!;
        foreach (var item in items)
            list.Add(item);
        return list;
    }

    static NullabilityState NullabilityOf(MemberInfo member) =>
        (member is FieldInfo field ? new NullabilityInfoContext().Create(field) : new NullabilityInfoContext().Create((PropertyInfo)member)).WriteState;
}
