using System.Reflection;

namespace Lampway.Tests;

/// <summary>Finds all objects that a world keeps in memory, directly or through others. Templates and compiled code are left out, because they load on demand.</summary>
sealed class Holdings
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly Dictionary<Type, FieldInfo[]> _fields = [];
    readonly Dictionary<object, object?> _holders = new(ReferenceEqualityComparer.Instance);

    public Holdings(World world)
    {
        _holders[world] = null;
        var found = new Queue<object>([world]);
        while (found.TryDequeue(out var holder))
            Follow(holder, holder, found);
    }

    /// <summary>Describes how each destroyed object is still referenced. If destroyed objects reference each other, only the first is reported.</summary>
    public IEnumerable<string> Remains => _holders.Where(it => IsDestroyed(it.Key) && !WaysUp(it.Value).Any(IsDestroyed)).Select(it => WayTo(it.Key));

    public int Count<T>() => _holders.Keys.OfType<T>().Count();

    static bool IsDestroyed(object it) => it is Node node && !node.Exists() || it is Component component && !component.Exists();

    string WayTo(object it) => string.Join(" < ", WaysUp(it).Select(step => step is Node or Component ? $"{step}" : step.GetType().Name));

    /// <summary>Returns the object, the one that references it, and so on up to the world.</summary>
    IEnumerable<object> WaysUp(object? it)
    {
        for (; it != null; it = _holders.GetValueOrDefault(it))
            yield return it;
    }

    /// <param name="holder">The object that contains the part. For a struct, the object in which that struct is stored.</param>
    void Follow(object part, object holder, Queue<object> found)
    {
        foreach (var it in PartsOf(part))
        {
            if (it is ValueType)
                Follow(it, holder, found);
            else if (it is not (null or string or MemberInfo or Content or ContentFiles or BlindHost or Delegate { Method.DeclaringType: null }) && _holders.TryAdd(it, holder))
                found.Enqueue(it);
        }
    }

    IEnumerable<object?> PartsOf(object it) =>
        it is not Array array ? FieldsOf(it.GetType()).Select(field => field.GetValue(it))
        : MayHold(array.GetType().GetElementType()!) ? array.Cast<object?>()
        : [];

    FieldInfo[] FieldsOf(Type type)
    {
        if (_fields.TryGetValue(type, out var known))
            return known;

        List<FieldInfo> fields = [];
        for (var part = type; part != null; part = part.BaseType)
            fields.AddRange(part.GetFields(Own).Where(field => MayHold(field.FieldType)));
        return _fields[type] = [.. fields];
    }

    bool MayHold(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsFunctionPointer && type != typeof(string) && (!type.IsValueType || FieldsOf(type) is not []);
}
