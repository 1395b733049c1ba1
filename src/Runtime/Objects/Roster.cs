using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>
/// The active components that a phase of the tick must visit, in the order in which they were made. Add a component each time it is activated; it is
/// removed automatically. <see cref="Active"/> must be called in every tick, otherwise the added ones pile up.
/// </summary>
sealed class Roster<T> where T : Component
{
    readonly List<T> _members = [];
    readonly List<T> _joining = [];

    public void Add(T component) => _joining.Add(component);

    /// <summary>All that are active now. A callback may switch others off, so check <c>IsActive</c> again for each in the loop.</summary>
    public ReadOnlySpan<T> Active()
    {
        foreach (var component in _joining)
        {
            var place = CollectionsMarshal.AsSpan(_members).BinarySearch(new Age(component.Serial));
            if (place < 0)
                _members.Insert(~place, component);
        }
        _joining.Clear();
        _members.RemoveAll(static component => !component.IsAwake || component.IsDestroyed);
        return CollectionsMarshal.AsSpan(_members);
    }

    readonly struct Age(long serial) : IComparable<T>
    {
        public int CompareTo(T? other) => serial.CompareTo(other!.Serial);
    }
}
