/*
 * Finds the public instance events and signals of a class by reflection, and attaches listeners to
 * them. Of wraps them in an Outlet, or in an Outlet<T> if they carry a value, and caches the
 * result by type. Subscribe takes a listener from the HandlerWire and adds it to the signal read
 * from the raiser or, for an event, through the event's add accessor.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Runtime;

/// <summary>A public event or signal of a component class, to which templates can connect methods.</summary>
class Outlet(MemberInfo member)
{
    const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;

    /// <summary>
    /// Shared by the whole process. Two threads may both build the entry for a type, but GetOrAdd
    /// keeps one of them.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Dictionary<string, Outlet>> All = new();

    /// <summary>
    /// Null for a field or property, whose signal is read from the raiser instead.
    /// </summary>
    readonly MethodInvoker? _addToEvent = member is EventInfo { AddMethod: { } add } ? MethodInvoker.Create(add) : null;

    public static IReadOnlyDictionary<string, Outlet> None { get; } = new Dictionary<string, Outlet>();

    public string Name => member.Name;

    /// <summary>The type of the event's value; null if it has none.</summary>
    public virtual Type? Carries => null;

    /// <summary>
    /// ToDictionary throws on a repeated name, which reflection can return when a derived class
    /// hides a member, so DistinctBy keeps the first.
    /// </summary>
    public static IReadOnlyDictionary<string, Outlet> Of(Type type) => All.GetOrAdd(type, static type =>
        type.GetMembers(Public).Select(For).OfType<Outlet>().DistinctBy(it => it.Name).ToDictionary(it => it.Name));

    public virtual void Subscribe(Component raiser, HandlerWire wire)
    {
        Action listener = wire.Hear;
        if (SignalOf(raiser) is Signal signal)
            signal += listener;
        else
            AddToEvent(raiser, listener);
    }

    /// <summary>
    /// Both casts give null for an event, which sends Subscribe on to AddToEvent.
    /// </summary>
    protected object? SignalOf(Component raiser) => (member as FieldInfo)?.GetValue(raiser) ?? (member as PropertyInfo)?.GetValue(raiser);

    protected void AddToEvent(Component raiser, Delegate listener) => _addToEvent!.Invoke(raiser, listener);

    static Outlet? For(MemberInfo member) => member switch
    {
        EventInfo { EventHandlerType: { } type } => For(member, type, typeof(Action), typeof(Action<>)),
        FieldInfo { FieldType: var type } => For(member, type, typeof(Signal), typeof(Signal<>)),
        PropertyInfo { PropertyType: var type } => For(member, type, typeof(Signal), typeof(Signal<>)),
        _ => null,
    };

    /// <summary>
    /// An event of type Action&lt;int&gt; becomes an Outlet&lt;int&gt;. Action&lt;int, int&gt; has
    /// another generic definition, so it gives null and is left out.
    /// </summary>
    static Outlet? For(MemberInfo member, Type type, Type plain, Type carrying)
    {
        if (type.IsGenericType && type.GetGenericTypeDefinition() == carrying)
            return (Outlet?)Activator.CreateInstance(typeof(Outlet<>).MakeGenericType(type.GenericTypeArguments), member);
        return type == plain ? new Outlet(member) : null;
    }
}

/// <summary>An event or signal that has a value.</summary>
sealed class Outlet<T>(MemberInfo member) : Outlet(member)
{
    public override Type Carries => typeof(T);

    public override void Subscribe(Component raiser, HandlerWire wire)
    {
        if (SignalOf(raiser) is Signal<T> signal)
            signal += wire.Listener<T>();
        else
            AddToEvent(raiser, wire.Listener<T>());
    }
}
